import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { BoxStatus, HuanHuaStatus, keysOf, suits } from '../../../src/growth/transmog/look-rules.ts';
import type { LookRow } from '../../../src/growth/transmog/tables.ts';
import { type AnswerGiven, MsgId, type Requests } from '../../../src/net/message-proto.ts';
import { LORD } from '../../tables/monsters.ts';
import { boxes, costs, looks, patternIds, TRANSMOG_COIN } from '../../tables/transmog.ts';
import { functions } from '../../tables/unlocking.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { drop } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { part, unseenLooks } from '../items/dissolving.ts';
import { GONE } from '../items/draft.ts';
import type { Item } from '../items/goods.ts';
import { below, pick } from '../items/luck.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { gathered } from './gathered.ts';
import { addGrowth } from './grow-orders.ts';

const UNKNOWN = addReason(11040, 'There is no such look.');
const OWNED = addReason(11041, 'You already have this look.');
const LOCKED = addReason(11042, 'Unlock this look first.');
const OTHERS = addReason(11043, 'Only others can wear that.');
const NAKED = addReason(11044, 'Wear Gear in this slot first.');
const NOT_YET = addReason(11045, 'You need more looks for this box.');
const EMPTY = addReason(11046, 'You have opened this box already.');
const NO_PLAN = addReason(11047, 'There is no room for another plan.');
const NAMELESS = addReason(11048, 'A plan needs a name of up to 12 letters.');
const LOCKED_PIECE = addReason(11049, 'It is locked: unlock it first.');

const { pBag, pteEquipBag, bodyEquip1, bodyEquip2 } = ItemIndex;
const [OPENS] = functions.find(({ id }) => id === 'so_huanhua')!.openPars as [number];
const PLANS = 5;
const LONGEST = 12;
/** Of so many monsters one leaves a few coins, and of so many lords one a pattern. */
const LUCK = 3;

const byId = new Map(looks.map((look) => [look.huanHuaId, look]));
const rowOf = (id: string): LookRow => byId.get(id) ?? refuse(UNKNOWN);
const costAt = (place: number) => costs.find((cost) => cost.place === place) ?? refuse(UNKNOWN);

type Plan = Requests[692];

/** What a character's gear can look like. */
class Looks {
  readonly own = new Set<string>();
  readonly opened = new Set<string>();
  readonly plans: Plan[] = Array.from({ length: PLANS }, (_, i) => ({ index: i + 1, name: `Set ${i + 1}`, suit: [] }));

  constructor(private readonly role: Role) {}

  describe(): AnswerGiven<696> {
    return {
      lockNum: this.own.size,
      huanHua: looks.map((look) => ({ id: look.huanHuaId, state: this.stateOf(look) })),
      huanHuaSuit: this.plans,
      rewardState: boxes.map(({ id, count }) => ({ strValue: id, intValue: this.boxState(id, count) })),
    };
  }

  boxState(id: string, count: number): number {
    if (this.opened.has(id)) return BoxStatus.Claimed;
    return this.own.size >= count ? BoxStatus.Claimable : BoxStatus.Open;
  }

  private stateOf(look: LookRow): number {
    if (this.own.has(look.huanHuaId)) return HuanHuaStatus.UnLocked;
    const hasCoins = this.role.netData.getNumber(NET_ATT.net_huanCoin) >= costAt(look.place[0]!).coin;
    return hasCoins && this.findKeys(look).length ? HuanHuaStatus.CanUnlock : HuanHuaStatus.Locked;
  }

  findKeys(look: LookRow): Item[] {
    const keys = keysOf(look);
    return bagsOf(this.role)
      .slotsOf(look.itemId ? pBag : pteEquipBag)
      .filter((item) => item !== undefined)
      .filter(({ tempId, isLock }) => keys.includes(tempId) && isLock !== 1);
  }
}

const looksOf = oneForEach((role: Role) => new Looks(role));
gathered.push(['gearLooks', 'Gear Looks', (role) => looksOf(role).own.size]);

/** Gear with a look that he lacks is kept, if he wants it. */
unseenLooks.push((role, tempId) => {
  const isUnseen = ({ huanHuaId, tempIds }: LookRow) => tempIds.includes(tempId) && !looksOf(role).own.has(huanHuaId);
  return role.record.lv >= OPENS && looks.some(isUnseen);
});

on(MsgId.C2S_696, ({ role }) => looksOf(role).describe());

/** The piece that is given is gone, and the look stays. */
on(MsgId.C2S_691, ({ role }, { id, uuid }) => {
  const own = looksOf(role);
  const look = rowOf(id);
  if (own.own.has(id)) refuse(OWNED);
  bagsOf(role).change((draft) => {
    if (look.itemId) draft.take(look.itemId);
    else {
      const piece = draft.find(uuid, pteEquipBag);
      if (!look.tempIds.includes(piece.tempId)) refuse(GONE);
      if (piece.isLock === 1) refuse(LOCKED_PIECE);
      part(role, draft, piece);
    }
    draft.spend(role, TRANSMOG_COIN, costAt(look.place[0]!).coin);
    own.own.add(id);
  });
  return { str: id };
});

on(MsgId.C2S_692, ({ role }, { index, suit }) => {
  const own = looksOf(role);
  const plan = own.plans.find((one) => one.index === index) ?? refuse(NO_PLAN);
  plan.suit = suit;
});

on(MsgId.C2S_695, ({ role }, { strValue, strValue2 }) => {
  const own = looksOf(role);
  const name = strValue2.trim();
  if (!name || [...name].length > LONGEST) refuse(NAMELESS);
  const plan = own.plans.find((one) => `${one.index}` === strValue) ?? refuse(NO_PLAN);
  plan.name = name;
  return { strValue, strValue2: name };
});

on(MsgId.C2S_693, ({ role }, { str }) => {
  const own = looksOf(role);
  const box = boxes.find(({ id }) => id === str) ?? refuse(UNKNOWN);
  const state = own.boxState(box.id, box.count);
  if (state === BoxStatus.Claimed) refuse(EMPTY);
  if (state === BoxStatus.Open) refuse(NOT_YET);
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of box.rewards) draft.earn(role, id, Number(count));
  });
  own.opened.add(str);
  return { str };
});

/** Each look that is new costs something; to look like the piece itself costs nothing. */
on(MsgId.C2S_694, ({ role }, { str, list }) => {
  const set = Number(str);
  if (set !== bodyEquip1 && set !== bodyEquip2) refuse(UNKNOWN);
  const { own } = looksOf(role);
  bagsOf(role).change((draft) => {
    for (const { intValue: place, strValue: id } of list) {
      const worn = draft.at(set, place) ?? refuse(NAKED);
      const look = id ? rowOf(id) : undefined;
      const huanHEquipId = look?.showEquipId ?? '';
      if (worn.huanHEquipId === huanHEquipId) continue;
      if (look && !own.has(id)) refuse(LOCKED);
      if (look && !(look.place.includes(place) && suits(look, role.vocation))) refuse(OTHERS);
      if (look) draft.spend(role, `${NET_ATT.net_bind_money}`, costAt(place).money);
      draft.change(worn, { huanHEquipId });
    }
  });
  return { str };
});

moments.strikesDown.add('transmog', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  for (const killer of killers) {
    if (!killer.role.player || killer.strength.lv < OPENS) continue;
    if (isLord || below(LUCK) === 0)
      killer.keep({ net_huanCoin: killer.read(NET_ATT.net_huanCoin) + (isLord ? 20 : 1 + below(LUCK)) });
    if (isLord && below(LUCK) === 0) drop(monster, killer, pick(patternIds));
  }
});

addGrowth('look', 'Looks of gear', 'A number, or "all"; a level below 0 takes them away', (role, id, level) => {
  const own = looksOf(role);
  for (const { huanHuaId } of looks) {
    if (id !== 'all' && id !== huanHuaId) continue;
    if (level > 0) own.own.add(huanHuaId);
    else own.own.delete(huanHuaId);
  }
  role.player?.push(MsgId.S2C_696, own.describe());
});
