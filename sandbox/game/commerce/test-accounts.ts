import { FAKE_ITEM, ITEM_ID } from '../../../src/core/constants/codes.ts';
import { goods } from '../../tables/items.ts';
import { attributes } from '../characters/attributes.ts';
import { accountOutfitters } from '../characters/test-accounts.ts';
import { progressOf } from '../dungeon/realm/progress.ts';
import { markAllDefeated } from '../dungeon/sweeps/first-kills.ts';
import { bagsOf } from '../items/bags.ts';
import { Job } from '../social/guilds/guild.ts';
import { equipAndPlace } from '../social/guilds/simulated-guilds.ts';
import { realmProgressOf } from '../team/realm/progress.ts';

const money = {
  net_money: 50_000,
  net_bind_money: 200_000,
  net_gold: 5000,
  net_bind_gold: 5000,
  net_yuanjing: 60,
  net_guild_gongxian: 3000,
  net_rongyu: 3000,
  net_zhengfuCoin: 3000,
  net_zhanchangCoin: 3000,
  net_yongqiwenzhang: 900,
  net_heilongCoin: 900,
  net_guShenCoin: 900,
  net_mijingCoin: 900,
};
/** Points with which each of the five reputations has another level, from the first to the last. */
const reputations = {
  net_shengwang_1: 300,
  net_shengwang_2: 1200,
  net_shengwang_3: 3000,
  net_shengwang_4: 9000,
  net_shengwang_5: 20_000,
};
const paymentItems = [
  [FAKE_ITEM.ZHANLING_COIN, 300],
  [ITEM_ID.RMB_ITEM_ID, 60],
] as const;

/** Equips the test account `patron`, who can pay in every shop and has bought nothing yet. */
accountOutfitters.patron = (role) => {
  equipAndPlace(role, Job.MEMBER);
  role.setAttributes(attributes({ ...money, ...reputations }));
  for (const [tempId, count] of paymentItems) bagsOf(role).give(tempId, count);
  // Offers for real money only come after a victory in a dungeon.
  markAllDefeated(role, 'f1002');
};

const sweepAndTickets = [
  [goods.broom, 3],
  [goods.dungeonTicket, 3],
] as const;
/** Floors that `elder` has cleared in the secret realm, also with the rules of the season. */
const clearedFloors = { f3001: 14, f3002: 11, f3003: 9 };

/** Equips the test account `elder` with what `ava` and `patron` have, so that every page shows something. */
accountOutfitters.elder = (role) => {
  accountOutfitters.ava?.(role);
  accountOutfitters.patron?.(role);
  for (const [tempId, count] of sweepAndTickets) bagsOf(role).give(tempId, count);
  for (const [mapId, floor] of Object.entries(clearedFloors)) progressOf(role).setByOrder(mapId, floor, true);
  const realm = realmProgressOf(role);
  realm.setHighestFloor(1, 12);
  realm.setHighestFloor(3, 6);
  realm.fillChest();
};
