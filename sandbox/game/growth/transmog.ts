/*
 * Lets characters unlock looks for gear, wear them, keep plans for combining them and open boxes
 * for the number they own. One GearLooks object per role holds what is unlocked, claimed and
 * planned, while the look being worn is stored on the item itself. Requests check this state, take
 * costs and items through a draft of the bags, and record the result after the steps that can
 * refuse. Monster kills supply coins and patterns, and the numbers owned also go to the collection
 * counts.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { BoxStatus, HuanHuaStatus, suitsClass, unlockingIds } from '../../../src/growth/transmog/look-rules.ts';
import type { LookRow } from '../../../src/growth/transmog/tables.ts';
import { MsgId, type PartialAnswerBody, type Requests } from '../../../src/net/message-proto.ts';
import { LORD } from '../../tables/monsters.ts';
import { boxes, costs, looks, patternIds, TRANSMOG_COIN } from '../../tables/transmog.ts';
import { functions } from '../../tables/unlocking.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { dropItem } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { dismantle, lockedAppearanceChecks } from '../items/dissolving.ts';
import { GONE } from '../items/draft.ts';
import type { Item } from '../items/item.ts';
import { pickRandom, randomBelow } from '../items/random.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { collectionCounts } from './collection-counts.ts';
import { addGrowthOrder } from './growth-command.ts';

const UNKNOWN = addReason(11040, 'There is no such look.');
const ALREADY_OWNED = addReason(11041, 'You already have this look.');
const LOCKED = addReason(11042, 'Unlock this look first.');
const NOT_FOR_CHARACTER = addReason(11043, 'Only others can wear that.');
const SLOT_IS_EMPTY = addReason(11044, 'Wear Gear in this slot first.');
const NOT_ENOUGH_LOOKS = addReason(11045, 'You need more looks for this box.');
const ALREADY_CLAIMED = addReason(11046, 'You have opened this box already.');
const UNKNOWN_PLAN = addReason(11047, 'There is no room for another plan.');
const INVALID_NAME = addReason(11048, 'A plan needs a name of up to 12 letters.');
const PIECE_IS_LOCKED = addReason(11049, 'It is locked: unlock it first.');

const { pBag, pteEquipBag, bodyEquip1, bodyEquip2 } = ItemIndex;
/**
 * Needed at load: without this function in the table, the module can't start. Drops and the check
 * for auto-dissolving both use the level.
 */
const [OPENS_AT_LEVEL] = functions.find(({ id }) => id === 'so_huanhua')!.openPars as [number];
const PLAN_COUNT = 5;
const MAX_NAME_LENGTH = 12;
/** One in this many monsters drops a few coins, and one in this many bosses a pattern. */
const KILLS_PER_DROP = 3;

const byId = new Map(looks.map((look) => [look.huanHuaId, look]));
/**
 * For ids that come from a client: an unknown one ends the request with a refusal, so callers can
 * use the row without a check.
 */
const rowOf = (id: string): LookRow => byId.get(id) ?? refuse(UNKNOWN);
/**
 * Costs depend on the gear slot. A row has coin, the price of unlocking, and money, the price of
 * wearing.
 */
const costAt = (place: number) => costs.find((cost) => cost.place === place) ?? refuse(UNKNOWN);

type Plan = Requests[692];

/** Looks for gear that a character has unlocked, and the character's plans for combining looks. */
class GearLooks {
  readonly own = new Set<string>();
  readonly opened = new Set<string>();
  /**
   * Plans exist from the start, numbered 1 to 5. Requests change their contents but never add one,
   * so any other index is refused.
   */
  readonly plans: Plan[] = Array.from({ length: PLAN_COUNT }, (_, i) => ({
    index: i + 1,
    name: `Set ${i + 1}`,
    suit: [],
  }));

  constructor(private readonly role: Role) {}

  describe(): PartialAnswerBody<696> {
    return {
      lockNum: this.own.size,
      huanHua: looks.map((look) => ({ id: look.huanHuaId, state: this.stateOf(look) })),
      huanHuaSuit: this.plans,
      rewardState: boxes.map(({ id, count }) => ({ strValue: id, intValue: this.boxState(id, count) })),
    };
  }

  /**
   * Claimed comes first, because a box that was opened stays so even if the number of looks falls
   * below its count later.
   */
  boxState(id: string, count: number): number {
    if (this.opened.has(id)) return BoxStatus.Claimed;
    return this.own.size >= count ? BoxStatus.Claimable : BoxStatus.Open;
  }

  private stateOf(look: LookRow): number {
    if (this.own.has(look.huanHuaId)) return HuanHuaStatus.UnLocked;
    // A look may fit several slots; its first one sets the price, here as well as when it is
    // unlocked.
    const hasCoins = this.role.netData.getNumber(NET_ATT.net_huanCoin) >= costAt(look.place[0]!).coin;
    // The coins are compared first, which saves the search through the bags for a look that can't
    // be paid.
    return hasCoins && this.findKeys(look).length ? HuanHuaStatus.CanUnlock : HuanHuaStatus.Locked;
  }

  /**
   * Items in the character's bags that could unlock the look. Looks with an itemId are unlocked by
   * an item from the ordinary bag, the others by a piece of gear from the gear bag. Locked items
   * don't count, just as the request refuses a locked piece.
   */
  findKeys(look: LookRow): Item[] {
    const keys = unlockingIds(look);
    return bagsOf(this.role)
      .slotsOf(look.itemId ? pBag : pteEquipBag)
      .filter((item) => item !== undefined)
      .filter(({ tempId, isLock }) => keys.includes(tempId) && isLock !== 1);
  }
}

const gearLooksOf = oneForEach((role: Role) => new GearLooks(role));
collectionCounts.push(['gearLooks', 'Gear Looks', (role) => gearLooksOf(role).own.size]);

/** Auto-dissolving can keep gear whose look the character lacks. */
lockedAppearanceChecks.push((role, tempId) => {
  // One gear id can belong to several looks, so a single one that is missing is enough to keep the
  // piece. Below the opening level nothing is kept for its look.
  const isUnseen = ({ huanHuaId, tempIds }: LookRow) =>
    tempIds.includes(tempId) && !gearLooksOf(role).own.has(huanHuaId);
  return role.record.lv >= OPENS_AT_LEVEL && looks.some(isUnseen);
});

on(MsgId.C2S_696, ({ role }) => gearLooksOf(role).describe());

/** Unlocks a look. The piece of gear with this look is used up. */
on(MsgId.C2S_691, ({ role }, { id, uuid }) => {
  const own = gearLooksOf(role);
  const look = rowOf(id);
  // Comes before the draft, so that an owned look doesn't use up another piece.
  if (own.own.has(id)) refuse(ALREADY_OWNED);
  bagsOf(role).change((draft) => {
    if (look.itemId) draft.take(look.itemId);
    else {
      const piece = draft.find(uuid, pteEquipBag);
      // The uuid comes from the client and may name any piece in the gear bag, so it has to be one
      // that has this look.
      if (!look.tempIds.includes(piece.tempId)) refuse(GONE);
      if (piece.isLock === 1) refuse(PIECE_IS_LOCKED);
      dismantle(role, draft, piece);
    }
    draft.spend(role, TRANSMOG_COIN, costAt(look.place[0]!).coin);
    // Stands last, so that a refusal in one of the steps before leaves the look locked.
    own.own.add(id);
  });
  return { str: id };
});

on(MsgId.C2S_692, ({ role }, { index, suit }) => {
  const own = gearLooksOf(role);
  const plan = own.plans.find((one) => one.index === index) ?? refuse(UNKNOWN_PLAN);
  plan.suit = suit;
});

on(MsgId.C2S_695, ({ role }, { strValue, strValue2 }) => {
  const own = gearLooksOf(role);
  const name = strValue2.trim();
  // Blanks at the ends don't count, and a name of blanks is refused as empty. Spreading counts
  // whole code points: an emoji that takes two units of a string is one letter here.
  if (!name || [...name].length > MAX_NAME_LENGTH) refuse(INVALID_NAME);
  // This request sends the plan's number as text, unlike the one that changes its contents.
  const plan = own.plans.find((one) => `${one.index}` === strValue) ?? refuse(UNKNOWN_PLAN);
  plan.name = name;
  return { strValue, strValue2: name };
});

on(MsgId.C2S_693, ({ role }, { str }) => {
  const own = gearLooksOf(role);
  const box = boxes.find(({ id }) => id === str) ?? refuse(UNKNOWN);
  // Claimed and still closed boxes get different refusals; what remains is a box that can be
  // claimed.
  const state = own.boxState(box.id, box.count);
  if (state === BoxStatus.Claimed) refuse(ALREADY_CLAIMED);
  if (state === BoxStatus.Open) refuse(NOT_ENOUGH_LOOKS);
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of box.rewards) draft.earn(role, id, Number(count));
  });
  // Marked after the rewards are handed over, so a refusal in between doesn't use up the box.
  own.opened.add(str);
  return { str };
});

/** Changes the looks of worn gear. Each new look has a price; going back to the piece's own look is free. */
on(MsgId.C2S_694, ({ role }, { str, list }) => {
  const set = Number(str);
  // There are two sets of worn gear; any other container, or text that isn't a number, is refused.
  if (set !== bodyEquip1 && set !== bodyEquip2) refuse(UNKNOWN);
  const { own } = gearLooksOf(role);
  bagsOf(role).change((draft) => {
    for (const { intValue: place, strValue: id } of list) {
      const worn = draft.itemAt(set, place) ?? refuse(SLOT_IS_EMPTY);
      const look = id ? rowOf(id) : undefined;
      const huanHEquipId = look?.showEquipId ?? '';
      // Comes before the checks and the payment, so a client can send its whole list and pays just
      // for the slots that change.
      if (worn.huanHEquipId === huanHEquipId) continue;
      if (look && !own.has(id)) refuse(LOCKED);
      // The look must fit the slot it is put in as well as the character's class.
      if (look && !(look.place.includes(place) && suitsClass(look, role.vocation))) refuse(NOT_FOR_CHARACTER);
      // The slot sets the price, not the look. An empty id has no look and skips the payment.
      if (look) draft.spend(role, `${NET_ATT.net_bind_money}`, costAt(place).money);
      // Stored as the look's showEquipId, or as empty text for the piece's own look.
      draft.change(worn, { huanHEquipId });
    }
  });
  return { str };
});

characterEvents.killsMonster.add('transmog', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  for (const killer of killers) {
    // Each killer is treated separately, with rolls of their own. Those without a player or below
    // the opening level get nothing.
    if (!killer.role.player || killer.strength.lv < OPENS_AT_LEVEL) continue;
    // A lord always gives 20 coins. Other monsters give some in one of three cases, and then 1 to
    // 3. The value passed on is the new total, hence the sum with what the killer has.
    if (isLord || randomBelow(KILLS_PER_DROP) === 0)
      killer.keep({
        net_huanCoin: killer.read(NET_ATT.net_huanCoin) + (isLord ? 20 : 1 + randomBelow(KILLS_PER_DROP)),
      });
    // A separate roll: one lord in three also drops a pattern, picked at random.
    if (isLord && randomBelow(KILLS_PER_DROP) === 0) dropItem(monster, killer, pickRandom(patternIds));
  }
});

addGrowthOrder('look', 'Looks of gear', 'A number, or "all"; a level below 0 takes them away', (role, id, level) => {
  const own = gearLooksOf(role);
  for (const { huanHuaId } of looks) {
    if (id !== 'all' && id !== huanHuaId) continue;
    if (level > 0) own.own.add(huanHuaId);
    else own.own.delete(huanHuaId);
  }
  // Sends the complete state, since "all" may have changed every look and the boxes depend on
  // their number.
  role.player?.push(MsgId.S2C_696, own.describe());
});
