/*
 * Counts the runes that each character summons in a week, hands out rewards for reached numbers,
 * and sells goods for rune dust. The handlers reach a character's week through runeWeekOf, which
 * creates it if needed and refreshes its class, so tasks, red dot and goods follow the class
 * chosen at that moment. Purchase limits live in tallies and not in the week. When the week ends,
 * due rewards go out by mail and counting starts again.
 */
import type { RuneGoodsRow, RuneTaskRow } from '../../../../../src/commerce/events/runes/tables.ts';
import { TASK_STATUS } from '../../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { RUNE_DUST, runeGoods, runeTasks } from '../../../../tables/rune-week.ts';
import { award } from '../../../characters/awards.ts';
import { characterEvents } from '../../../characters/events.ts';
import type { Role } from '../../../characters/role.ts';
import { runesSummoned, summonedClassOf } from '../../../growth/rune-summons.ts';
import { on } from '../../../server/handlers.ts';
import { atEndOf } from '../../../server/periods.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';
import { leftOf, NOT_SOLD, type PurchaseLimit, sellItems } from '../../shops/selling.ts';

const NOT_DUE = addReason(11785, 'Summon more runes to claim this.');

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** Number of runes that a character has summoned this week, and the rewards for that. */
class RuneWeek {
  count = 0;
  /** Numbers of summons whose rewards were claimed. Each class has its own reward for the same number. */
  private readonly claimed = new Set<string>();

  constructor(public vocation: number) {}

  get tasks() {
    return runeTasks.filter(({ vocation }) => vocation === this.vocation).map((row) => this.describe(row));
  }

  get due(): RuneTaskRow[] {
    return runeTasks.filter(
      (row) => row.vocation === this.vocation && this.describe(row).status === TASK_STATE_COMPLETE,
    );
  }

  /**
   * Stores the needed number and not the row's id. Once the reward for 10 summons is claimed for
   * one class, the row for 10 of another class is passed as well.
   */
  claim(row: RuneTaskRow): void {
    this.claimed.add(row.finishConditionPars[0]!);
  }

  private describe({ id, finishConditionPars: [need = ''] }: RuneTaskRow) {
    const status = this.count >= Number(need) ? TASK_STATE_COMPLETE : TASK_STATE_ACCEPTED;
    // A claimed number wins over the count, so its status stays passed however many summons
    // follow.
    return { id, status: this.claimed.has(need) ? TASK_STATE_PASSED : status, list: [{ it1: 0, it2: this.count }] };
  }
}

const runeWeeks = new Map<Role, RuneWeek>();

/** Returns the character's week, for the class whose runes are summoned now. */
function runeWeekOf(role: Role): RuneWeek {
  const week = runeWeeks.get(role) ?? new RuneWeek(0);
  runeWeeks.set(role, week);
  // The class is set anew at each access while count and claimed numbers stay. Without a summoned
  // class, the character's own vocation counts.
  week.vocation = summonedClassOf(role) || role.vocation;
  return week;
}

const updateRedDot = (role: Role) => role.player?.push(MsgId.S2C_996, { it: Number(runeWeekOf(role).due.length > 0) });

characterEvents.becomesReady.add('rune week', updateRedDot);
runesSummoned.add('rune week', (role, count) => {
  runeWeekOf(role).count += count;
  updateRedDot(role);
});

on(MsgId.C2S_992, ({ role }) => ({ robotTask: runeWeekOf(role).tasks }));

on(MsgId.C2S_993, (player, { str: id }) => {
  const week = runeWeekOf(player.role);
  // Searching only the due rows refuses unknown ids, rows of another class, numbers not yet
  // reached and claimed rewards alike.
  const row = week.due.find((one) => one.id === id) ?? refuse(NOT_DUE);
  award(player, row.awards);
  week.claim(row);
  updateRedDot(player.role);
});

const leftoversMail = {
  sender: 'The Rune Cellar',
  title: 'Rune Welfare',
  text: 'These were still humming for you when we wanted to lock up. Please take them. All night they have hummed.',
};

atEndOf('week', 'rune week', () => {
  // The copy is needed because the map is cleared before the loop. updateRedDot then creates a
  // fresh week with count 0 for the character, while the rewards still come from the old one.
  const ended = [...runeWeeks];
  runeWeeks.clear();
  for (const [role, { due }] of ended) {
    sendLeftovers(
      role,
      leftoversMail,
      due.flatMap(({ awards }) => awards),
    );
    updateRedDot(role);
  }
});

// Exchange for rune dust

const allowancesOf = (role: Role, { id, lifeMaxCount, WeekLimitMaxCount }: RuneGoodsRow): readonly PurchaseLimit[] => [
  { tally: tallyOf(`rune goods ${id}`, role, 'ever'), most: lifeMaxCount },
  { tally: tallyOf(`rune goods ${id}`, role, 'week'), most: WeekLimitMaxCount },
];
/**
 * Goods belong to the class whose runes are summoned now, so the list changes with that choice.
 */
const goodsFor = (role: Role) => runeGoods.filter(({ vocation }) => vocation === runeWeekOf(role).vocation);

on(MsgId.C2S_994, ({ role }) => ({
  limitlist: goodsFor(role).map((row) => {
    // Relies on the order in allowancesOf: the lifetime limit comes first and is sent as type, the
    // weekly one second.
    const [type, countweek] = allowancesOf(role, row).map(leftOf);
    return { itemId: row.id, type, countweek, count: -1 };
  }),
}));

on(MsgId.C2S_995, ({ role }, { key, value }) => {
  const row = goodsFor(role).find(({ id }) => id === key) ?? refuse(NOT_SOLD);
  // Only the first entry of the row's awards is sold.
  const [itemId, itemCount] = row.awards[0]!;
  const deal = { itemId, itemCount: Number(itemCount), money: RUNE_DUST, price: row.currPrice };
  sellItems(role, { ...deal, allowances: allowancesOf(role, row) }, value);
  return { strValue: key, intValue: value };
});
