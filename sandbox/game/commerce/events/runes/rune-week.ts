import type { RuneGoodsRow, RuneTaskRow } from '../../../../../src/commerce/events/runes/tables.ts';
import { TASK_STATUS } from '../../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { RUNE_DUST, runeGoods, runeTasks } from '../../../../tables/rune-week.ts';
import { award } from '../../../characters/awards.ts';
import { moments } from '../../../characters/moments.ts';
import type { Role } from '../../../characters/role.ts';
import { summonedClassOf, summoned } from '../../../growth/rune-summons.ts';
import { on } from '../../../server/handlers.ts';
import { atEndOf } from '../../../server/periods.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';
import { type Allowance, leftOf, NOT_SOLD, sell } from '../../shops/selling.ts';

const NOT_DUE = addReason(11785, 'Summon more runes to claim this.');

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** Somebody's summons of this week. */
class RuneWeek {
  count = 0;
  /** By what they have needed: another class has other runes for the same. */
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

  claim(row: RuneTaskRow): void {
    this.claimed.add(row.finishConditionPars[0]!);
  }

  private describe({ id, finishConditionPars: [need = ''] }: RuneTaskRow) {
    const status = this.count >= Number(need) ? TASK_STATE_COMPLETE : TASK_STATE_ACCEPTED;
    return { id, status: this.claimed.has(need) ? TASK_STATE_PASSED : status, list: [{ it1: 0, it2: this.count }] };
  }
}

const weeks = new Map<Role, RuneWeek>();

/** With the class for which he summons now. */
function weekOf(role: Role): RuneWeek {
  const week = weeks.get(role) ?? new RuneWeek(0);
  weeks.set(role, week);
  week.vocation = summonedClassOf(role) || role.vocation;
  return week;
}

const light = (role: Role) => role.player?.push(MsgId.S2C_996, { it: Number(weekOf(role).due.length > 0) });

moments.isReady.add('rune week', light);
summoned.add('rune week', (role, count) => {
  weekOf(role).count += count;
  light(role);
});

on(MsgId.C2S_992, ({ role }) => ({ robotTask: weekOf(role).tasks }));

on(MsgId.C2S_993, (player, { str: id }) => {
  const week = weekOf(player.role);
  const row = week.due.find((one) => one.id === id) ?? refuse(NOT_DUE);
  award(player, row.awards);
  week.claim(row);
  light(player.role);
});

const letter = {
  sender: 'The Rune Cellar',
  title: 'Rune Welfare',
  text: 'These were still humming for you when we wanted to lock up. Please take them. All night they have hummed.',
};

atEndOf('week', 'rune week', () => {
  const ended = [...weeks];
  weeks.clear();
  for (const [role, { due }] of ended) {
    sendLeftovers(
      role,
      letter,
      due.flatMap(({ awards }) => awards),
    );
    light(role);
  }
});

// For dust

const allowancesOf = (role: Role, { id, lifeMaxCount, WeekLimitMaxCount }: RuneGoodsRow): readonly Allowance[] => [
  { tally: tallyOf(`rune goods ${id}`, role, 'ever'), most: lifeMaxCount },
  { tally: tallyOf(`rune goods ${id}`, role, 'week'), most: WeekLimitMaxCount },
];
const goodsFor = (role: Role) => runeGoods.filter(({ vocation }) => vocation === weekOf(role).vocation);

on(MsgId.C2S_994, ({ role }) => ({
  limitlist: goodsFor(role).map((row) => {
    const [type, countweek] = allowancesOf(role, row).map(leftOf);
    return { itemId: row.id, type, countweek, count: -1 };
  }),
}));

on(MsgId.C2S_995, ({ role }, { key, value }) => {
  const row = goodsFor(role).find(({ id }) => id === key) ?? refuse(NOT_SOLD);
  const [itemId, itemCount] = row.awards[0]!;
  const deal = { itemId, itemCount: Number(itemCount), money: RUNE_DUST, price: row.currPrice };
  sell(role, { ...deal, allowances: allowancesOf(role, row) }, value);
  return { strValue: key, intValue: value };
});
