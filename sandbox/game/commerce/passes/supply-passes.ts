/*
 * Runs two passes that end for good on the same day: one counts monsters killed by an account's
 * hunters, the other adds up the levels of its characters. Progress is worked out anew for each
 * request and handed to the pass's `LadderBook`, which keeps no count itself. Levels can also be
 * bought, which raises the progress without changing kills or characters. From the end on, claims
 * are refused and what was reached goes out by mail.
 */
import { BUY_LEVELS_TRACK, LEVEL_PRICE, SupplyPass } from '../../../../src/commerce/passes/tables.ts';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { supplyRows } from '../../../tables/passes.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { SERVER_OPENED_AT, svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf, endingOnceAt } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';
import { LadderBook } from '../ladder-book.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';

const NOTHING_TO_CLAIM = addReason(10931, 'There is nothing to claim.');
/** End of both passes: 60 days after the server's opening. */
const END_TIME = SERVER_OPENED_AT + 60 * DAY;

/**
 * Passes by the id of the row that sells them. Handlers below take an empty result to mean another
 * product, so a pass must not have the value 0.
 */
const rechargeIds: Readonly<Record<string, SupplyPass>> = { 2102: SupplyPass.hunters, 2103: SupplyPass.career };

class SupplyProgress {
  readonly rows: typeof supplyRows;
  readonly book: LadderBook;
  /** Number of levels that the account has bought. */
  bought = 0;

  constructor(readonly type: SupplyPass) {
    this.rows = supplyRows.filter((row) => row.type === type);
    this.book = new LadderBook(this.rows);
  }

  /** Progress of an account, including the levels that were bought. */
  countOf(role: Role, kills: number): number {
    // Characters of level 30 and 25 make 55. A role without a family counts alone.
    const levels = (familyOf(role) ?? [role]).reduce((sum, { netData }) => sum + netData.getNumber(NET_ATT.net_lv), 0);
    const own = this.type === SupplyPass.hunters ? kills : levels;
    const needs = this.rows.map(({ conditionPara }) => Number(conditionPara));
    // Bought levels come on top of those reached by play. With needs of 10, 20, 30 and 40, own
    // progress of 15 and two bought levels, 1 + 2 = 3 are reached, and the result is 30. This
    // relies on rows in ascending order.
    const reached = needs.filter((need) => need <= own).length + this.bought;
    // More levels than rows give the last need, and no level gives 0. `max` keeps own progress
    // that lies between two needs, such as 15 with nothing bought.
    return Math.max(own, needs[Math.min(reached, needs.length) - 1] ?? 0);
  }
}

const supplyStateOf = oneForFamily(() => ({
  kills: 0,
  passes: new Map(Object.values(SupplyPass).map((type) => [type as number, new SupplyProgress(type)])),
}));

characterEvents.killsMonster.add('hunters', ({ killers }) => {
  // Kills count for the account even before the pass is paid for. Two hunters who share a kill add
  // one each.
  for (const { role } of killers) if (role.vocation === VOCATION.HUNTER) supplyStateOf(role).kills++;
});

function supplyOf(role: Role, type: number): SupplyProgress {
  // The type comes from the client, so an unknown one is refused here for all callers.
  return supplyStateOf(role).passes.get(type) ?? refuse(NOTHING_TO_CLAIM);
}
const countOf = (role: Role, type: number) => supplyOf(role, type).countOf(role, supplyStateOf(role).kills);

on(MsgId.C2S_931, ({ role }, { it: type }) => supplyOf(role, type).book.describe(countOf(role, type)));

on(MsgId.C2S_932, (player, { it1: type, it2: id, it3: track }) => {
  const { role } = player;
  if (svrTime() >= END_TIME) refuse(NOTHING_TO_CLAIM);
  const supply = supplyOf(role, type);
  // In this branch `id` is the number of levels to buy, not a row.
  if (track === BUY_LEVELS_TRACK) {
    const count = countOf(role, type);
    // Rows still out of reach limit the purchase: with 10 rows and 7 reached, 3 can be bought.
    const ahead = supply.rows.filter(({ conditionPara }) => Number(conditionPara) > count).length;
    if (!(id >= 1 && id <= ahead)) refuse(NOTHING_TO_CLAIM);
    bagsOf(role).pay({ net_gold: id * LEVEL_PRICE });
    supply.bought += id;
    return { intValue: type, intValue2: track, strs: [] };
  }
  // `id` plays no part here, as everything due on the track is claimed at once.
  const ids = supply.book.claim(track, countOf(role, type), (awards) => award(player, awards));
  if (!ids.length) refuse(NOTHING_TO_CLAIM);
  return { intValue: type, intValue2: track, strs: ids };
});

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'Your supplies',
  text: 'The supply wagons have left for good. These had your name on them.',
};

/** Sends an account by mail all rewards that were reached and not claimed. */
function sendAll(role: Role): void {
  // `claimAll` marks what it returns, so a second call sends just what has become due since.
  const awards = [...supplyStateOf(role).passes].flatMap(([type, { book }]) => [...book.claimAll(countOf(role, type))]);
  sendLeftovers(role, leftoversMail, awards);
}
atEndOf(endingOnceAt(END_TIME), 'supply passes', () => {
  for (const role of mailReceivers()) sendAll(role);
});

/** Whether a pass is of use for the account: one pass only counts kills by hunters. */
const isUsefulFor = (role: Role, type: number): boolean =>
  type !== SupplyPass.hunters || (familyOf(role) ?? [role]).some(({ vocation }) => vocation === VOCATION.HUNTER);

const soldBy = (role: Role, id: string) => supplyOf(role, rechargeIds[id]!).book;
saleConditions.add('supply passes', (role, { row }) => {
  const type = rechargeIds[row.id];
  // Other products pass at once. A supply pass is sold until its end, once per account, and the
  // hunters' pass needs a hunter in the family.
  return !type || (svrTime() < END_TIME && isUsefulFor(role, type) && !soldBy(role, row.id).isPaid);
});
sold.add('supply passes', (role, { row }) => {
  if (!rechargeIds[row.id]) return;
  // Set before the mail is sent, as the paid rewards would otherwise still be locked.
  soldBy(role, row.id).isPaid = true;
  // If the payment arrives after the end of the passes, the rewards are sent by mail.
  if (svrTime() >= END_TIME) sendAll(role);
});

// Tells the client at login when each useful pass ends.
characterEvents.becomesReady.add('supply passes', (role) => {
  for (const type of Object.values(SupplyPass))
    if (isUsefulFor(role, type)) role.player?.push(MsgId.S2C_933, { intValue: type, strValue: `${END_TIME}` });
});
