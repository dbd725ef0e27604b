/*
 * Runs the training of new characters: daily tasks, and rewards for what the whole server has
 * spent or paid since the training began. A character's first entry decides whether he is a
 * newcomer, and ticks then create his `Training` and drive it through `live`. Deeds, claims and
 * pack sales go to the same object, and the first tick after its end mails what is left. The
 * server's totals are tallies that all trainings share, so each training keeps their values from
 * its start for comparison.
 */
import type { ServerSumRow, TaskRewardRow } from '../../../../src/commerce/training/tables.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { PackList } from '../../../../src/core/tables/packs.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { costs, daily, goals, TRAINING_DAYS, topUps, trail, trainingPacks } from '../../../tables/rookie-training.ts';
import { functions } from '../../../tables/unlocking.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/item.ts';
import { mergeStacks } from '../../items/sorting.ts';
import { TaskProgress } from '../../quests/task-progress.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf, endOfDay } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { mailItems } from '../../social/mail.ts';
import { NEWCOMERS_BELOW_LEVEL } from '../offers/timed-offers.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';

const NOTHING_TO_CLAIM = addReason(10591, 'There is nothing to claim.');

/**
 * Looked up while the module loads, so a table without this function stops the server from
 * starting with it.
 */
const OPENS_AT_LEVEL = functions.find(({ id }) => id === 'so_zhaomu')!.openPars[0]!;
/** Milliseconds between two messages about the server's totals. */
const TOTALS_INTERVAL_MS = 10_000;

type ServerTotal = keyof typeof daily;
const totalRows: Readonly<Record<ServerTotal, readonly ServerSumRow[]>> = { cost: costs, topUp: topUps };
/** Tally of all that players of the server have ever spent (`cost`) or paid (`topUp`). */
const serverTotalOf = ({ serverId }: Role, sum: ServerTotal) => tallyOf(sum, serverId, 'ever');

/** Training of a new player, which lasts for five days. */
class Training {
  private readonly tasks: TaskProgress<TaskRewardRow>[] = [];
  /**
   * Ids of claimed rows, from tasks and server totals alike. A row must not share its id with one
   * of another table, or claiming one would block the other.
   */
  private readonly claimed = new Set<string>();
  /**
   * Start of the current day, not the moment of unlocking. With five days, a training that opens
   * on Monday afternoon counts all of Monday as day 1 and ends when Friday does.
   */
  private readonly begin = endOfDay() - DAY;
  private readonly end = this.begin + TRAINING_DAYS * DAY;
  /**
   * The tallies run for ever, so these values are subtracted to get what came in since this object
   * was made.
   */
  private readonly before: Readonly<Record<ServerTotal, number>>;
  /**
   * Last day whose tasks were added. 0 makes the first call of `live` see a new day and add the
   * tasks of day 1.
   */
  private day = 0;
  private nextSums = 0;
  /**
   * Set once the rest has been mailed, or there was nothing to mail.
   */
  private isSettled = false;

  constructor(private readonly role: Role) {
    this.before = { cost: serverTotalOf(role, 'cost').count, topUp: serverTotalOf(role, 'topUp').count };
  }

  get isOver(): boolean {
    return svrTime() >= this.end;
  }

  /**
   * Packs of earlier days stay on sale until the training ends.
   */
  hasBegun(day: number): boolean {
    return !this.isOver && day <= this.day;
  }

  countAction(deed: string): void {
    if (!this.isOver) for (const one of this.tasks) one.countDeed(deed);
  }

  /** Sends the player finished tasks, and the tasks of a new day. */
  live(now: number): void {
    const { player } = this.role;
    // After the end no new day may start. `sendUnclaimed` sets `isSettled`, so the return below
    // also ends the messages about tasks and totals.
    if (this.isOver) this.sendUnclaimed();
    else if (this.startNewDay()) player?.push(MsgId.S2C_597, this.describe());
    if (this.isSettled) return;
    for (const deed of this.tasks)
      if (deed.checkChanged())
        player?.push(goals.includes(deed.row) ? MsgId.S2C_592 : MsgId.S2C_595, deed.describe(now));
    // `nextSums` starts at 0, so the first totals go out at once, and later ones at most every ten
    // seconds.
    if (now < this.nextSums) return;
    this.nextSums = now + TOTALS_INTERVAL_MS;
    player?.push(MsgId.S2C_593, { intValue: this.totalSinceBegin('cost') });
    player?.push(MsgId.S2C_594, { intValue: this.totalSinceBegin('topUp') });
  }

  /**
   * Returns the awards of a row that is due and marks it as claimed, or undefined. After the end
   * nothing can be claimed here, because the rest goes by mail.
   */
  claim(id: string) {
    const row = this.isOver ? undefined : this.due.find((one) => one.id === id);
    if (row) this.claimed.add(id);
    return row?.awards;
  }

  describe() {
    const told = (rows: readonly TaskRewardRow[]) =>
      this.tasks.filter(({ row }) => rows.includes(row)).map((deed) => deed.describe(0));
    return {
      day: this.day,
      endTime: this.end,
      goals: told(goals),
      trail: told(trail),
      claimed: [...this.claimed],
      cost: this.totalSinceBegin('cost'),
      topUp: this.totalSinceBegin('topUp'),
    };
  }

  /** Adds the tasks of a new day, which count from now on. Returns whether a new day has begun. */
  private startNewDay(): boolean {
    const before = this.day;
    this.day = dayOf(svrTime()) - dayOf(this.begin) + 1;
    // Covers days that the player has missed. If he was last here on day 1 and comes back on day
    // 4, the tasks of days 2, 3 and 4 are added together.
    const news = [...goals, ...trail].filter(({ day }) => day > before && day <= this.day);
    this.tasks.push(...news.map((row) => new TaskProgress(row, this.role)));
    return this.day !== before;
  }

  /** Amount that all players of the server have spent or paid since the training began, including simulated players. */
  private totalSinceBegin(sum: ServerTotal): number {
    // Simulated players contribute evenly, up to the end of the training. If they bring 1000 a
    // day, they have brought 1500 after a day and a half; with a tally that rose from 200 to 700,
    // the total is 2000.
    const strangers = (daily[sum] * (Math.min(svrTime(), this.end) - this.begin)) / DAY;
    return Math.floor(strangers) + serverTotalOf(this.role, sum).count - this.before[sum];
  }

  /**
   * Rows that are earned and not yet claimed: finished tasks, and server totals whose day has come
   * and whose amount is reached. Both `claim` and the final mail take from this list, so a claimed
   * reward isn't mailed as well.
   */
  private get due() {
    const deeds = this.tasks.filter(({ isDone }) => isDone).map(({ row }) => row);
    const sums = (['cost', 'topUp'] as const).flatMap((sum) =>
      totalRows[sum].filter(({ day, need }) => day <= this.day && need <= this.totalSinceBegin(sum)),
    );
    return [...deeds, ...sums].filter(({ id }) => !this.claimed.has(id));
  }

  /** Sends rewards by mail that the player has earned and never claimed. */
  private sendUnclaimed(): void {
    if (this.isSettled) return;
    // Set before the early return, so that a training with nothing left is settled too and isn't
    // examined at every tick.
    this.isSettled = true;
    const left = this.due.flatMap(({ awards }) => awards);
    if (!left.length) return;
    mailItems(this.role, {
      box: 1,
      sender: 'Fernhollow Post',
      title: 'Rookie Training',
      text: 'The sergeant says that you have earned this. He also says that he would never say so.',
      items: mergeStacks(left.map(([id, count]) => makeItem(id, Number(count)))),
    });
  }
}

const levelOf = ({ netData }: Role) => netData.getNumber(NET_ATT.net_lv);
/**
 * Training begins when the feature unlocks for a newcomer. A character who already has a higher level at the first
 * login gets none.
 */
const trainingOf = oneForEach((role: Role) => ({
  isNewcomer: levelOf(role) < NEWCOMERS_BELOW_LEVEL,
  now: undefined as Training | undefined,
}));

// Called only for its effect: it records now whether the character is a newcomer. If the first
// look came later, he might have outgrown the level in the meantime.
characterEvents.enters.add('training', (role) => void trainingOf(role));
// A character without a training gets an empty message.
characterEvents.becomesReady.add('training', (role) => {
  role.player?.push(MsgId.S2C_597, trainingOf(role).now?.describe() ?? {});
});
characterEvents.ticks.add('training', (role, now) => {
  const own = trainingOf(role);
  // Time passes for the training only while the player's character is shown, so the final mail
  // also waits for that.
  if (!role.player?.showsCharacter || !own.isNewcomer) return;
  // `now` is kept after the training is over, which prevents a second one. A new training lives
  // through its first tick at once.
  if (!own.now && levelOf(role) >= OPENS_AT_LEVEL) own.now = new Training(role);
  own.now?.live(now);
});
characterEvents.performsAction.add('training', (role, deed) => trainingOf(role).now?.countAction(deed));

on(MsgId.C2S_591, (player, { intValue, strValue }) => {
  award(player, trainingOf(player.role).now?.claim(strValue) ?? refuse(NOTHING_TO_CLAIM));
  return { intValue, strValue };
});

saleConditions.add('training', (role, { pack }) => {
  // Each registered condition is asked about each sale, so this one has to agree to whatever isn't
  // a training pack.
  if (pack?.type !== PackList.TRAINING) return true;
  // Each pack of this type needs a row in `trainingPacks`; without one, this line throws.
  const { day } = trainingPacks.find(({ giftId }) => giftId === pack.id)!;
  return !!trainingOf(role).now?.hasBegun(day);
});

// Counts for the server whether or not this character has a training, because others measure their
// progress by the same tally.
characterEvents.spendsDiamonds.add('training', (role, diamonds) => {
  serverTotalOf(role, 'cost').count += diamonds;
});
sold.add('training', (role, { row }, { means }) => {
  if (!means) serverTotalOf(role, 'topUp').count += row.rmb;
});
