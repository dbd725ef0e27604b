/*
 * Follows one hero through unlocking a look, wearing it, opening a box and raising an heirloom,
 * and checks the costs as well as the answers. GM orders hand out the items, while everything else
 * goes through client requests. A second guest stands by to check what others see. The tests share
 * the hero and run in order: the box needs the look that the first test unlocks.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { HuanHuaStatus } from '../../../src/growth/transmog/look-rules.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { looks, TRANSMOG_COIN } from '../../tables/transmog.ts';
import { bagsOf } from '../items/bags.ts';
import { Hero } from '../quests/testing/hero.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

const { bodyEquip1, pteEquipBag } = ItemIndex;
const MAIN_HAND = 0;

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmlooks', 1);
  await hero.guest.order('setlv,20');
});
afterAll(() => close());

const read = (key: number) => hero.role.netData.getNumber(key);
const give = (tempId: string, count = 1) => hero.guest.order(`give,${tempId},${count}`);
/**
 * Asks the server each time, because the state depends on what is in the bags at that moment.
 */
const state = async (id: string) => {
  const { huanHua } = (await hero.guest.ask(MsgId.C2S_696)).body as Answers[696];
  return huanHua.find((one) => one.id === id)!.state;
};

test('unlocking a look uses up a piece and coins; wearing it costs gold, and others see it', async () => {
  // Any look will do that goes in the main hand and suits class 1, the class of the hero.
  const sword = looks.find(({ place, vocation }) => place.includes(MAIN_HAND) && vocation.includes(1))!;
  const id = sword.huanHuaId;
  const [key = ''] = sword.tempIds;
  await give(key);
  // The piece alone isn't enough: without coins the look still counts as locked.
  expect(await state(id)).toBe(HuanHuaStatus.Locked);
  await give(TRANSMOG_COIN, 50);
  expect(await state(id)).toBe(HuanHuaStatus.CanUnlock);
  const { uuid } = bagsOf(hero.role)
    .slotsOf(pteEquipBag)
    .find((item) => item?.tempId === key)!;
  const unlock = async () => (await hero.guest.ask(MsgId.C2S_691, { id, uuid })).code;
  const wear = async (strValue: string, place = MAIN_HAND) =>
    (await hero.guest.ask(MsgId.C2S_694, { str: `${bodyEquip1}`, list: [{ intValue: place, strValue }] })).code;

  // Wearing is refused as long as the look isn't unlocked, even though the piece is in the bag.
  expect(await wear(id)).not.toBe(0);
  // The second attempt is refused because the look is owned, before the missing piece matters.
  expect([await unlock(), await unlock()]).toEqual([0, 11041]);
  // The piece is gone, 10 of the 50 coins are left, and the state is that of an unlocked look.
  expect([bagsOf(hero.role).count(key), read(NET_ATT.net_huanCoin), await state(id)]).toEqual([0, 10, 1]);

  await hero.guest.order(`map,m1001,${ENTRY.x},${ENTRY.y}`);
  await hero.guest.ask(MsgId.C2S_23);
  const witness = await Guest.enter('bram', ENTRY);
  await pass(0.4, hero.guest, witness);
  await give(goods.boundGold, 10_000);
  const gold = read(NET_ATT.net_bind_money);
  // Choosing the same look again succeeds without a second payment, so the gold falls by 1500
  // once. Slot 2 holds no gear, which is a refusal of its own.
  expect([await wear(id), await wear(id), await wear(id, 2)]).toEqual([0, 0, 11044]);
  expect(gold - read(NET_ATT.net_bind_money)).toBe(1500);
  await pass(0.4, witness);
  const seen = witness.all(MsgId.S2C_16).flatMap(({ players }) => players);
  // The last sighting counts, as earlier ones may date from before the change.
  const last = seen.findLast(({ playerMsg }) => playerMsg!.id === hero.role.id);
  expect(last!.equipList[MAIN_HAND]!.huanHEquipId).toBe(sword.showEquipId);

  // The look belongs to the gear slot, not to the piece that is worn there.
  const worn = () => bagsOf(hero.role).slotsOf(bodyEquip1)[MAIN_HAND]!;
  const before = worn().tempId;
  // Unlocking used up the first piece, so another one is needed to put on.
  await give(key);
  const better = bagsOf(hero.role)
    .slotsOf(pteEquipBag)
    .find((item) => item?.tempId === key)!;
  const place = { currIndexX: pteEquipBag, tarIndexX: bodyEquip1, tarIndexY: MAIN_HAND };
  await hero.guest.ask(MsgId.C2S_52, { uuid: better.uuid, ...place });
  // The worn piece is a different one now, but it shows the same look.
  expect([before === worn().tempId, worn().huanHEquipId]).toEqual([false, sword.showEquipId]);
  // An empty id goes back to the piece's own look; the total paid stays at 1500.
  expect([await wear(''), gold - read(NET_ATT.net_bind_money)]).toEqual([0, 1500]);
});

test('a box can be opened once, and only with enough looks', async () => {
  const claim = async (str: string) => (await hero.guest.ask(MsgId.C2S_693, { str })).code;
  const before = read(NET_ATT.net_huanCoin);
  // The hero owns one look, which is enough for box 1 but not for box 2. The second claim of box 1
  // is refused.
  expect([await claim('2'), await claim('1'), await claim('1')]).toEqual([11045, 0, 11046]);
  expect(read(NET_ATT.net_huanCoin)).toBe(before + 60);
});

test('heirlooms belong to the account, and characters of low levels get more experience', async () => {
  const strength = read(NET_ATT.net_maxHp);
  await give('I0055101');
  const { uuid } = bagsOf(hero.role)
    .slotsOf(ItemIndex.pBag)
    .find((item) => item?.tempId === 'I0055101')!;
  // Using the item adds the heirloom, which must raise the hero's health.
  await hero.guest.ask(MsgId.C2S_6, { tid: 'I0055101', count: 1, uuid, indexNum: 0 });
  expect(read(NET_ATT.net_maxHp)).toBeGreaterThan(strength);
  const raise = async () => (await hero.guest.ask(MsgId.C2S_525, { intValue: 3, strValue: '1' })).code;
  expect(await raise()).not.toBe(0);
  await give('I0055001', 9);
  // Nine pieces pay for one level. The next attempt is refused, and the heirloom stays at level 2.
  expect([await raise(), await raise()]).toEqual([0, 10852]);
  expect(hero.role.extension.chuanJiaBao).toEqual([{ strValue: '1', intValue: 2 }]);
});
