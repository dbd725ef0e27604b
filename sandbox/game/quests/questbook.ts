import { factionOf } from '../../../src/core/record/identity.ts';
import { TASK_TYPE } from '../../../src/core/record/quests.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { type QuestRow, quests } from '../../tables/quests.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from '../items/bags.ts';
import { svrTime } from '../server/clock.ts';
import { dayOf, weekOf } from '../server/days.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { TaskProgress } from './task-progress.ts';

const NOT_OFFERED = addReason(10140, 'Nobody offers you this quest now.');
const NOT_TAKEN = addReason(10141, 'You have no such quest any more.');
const NOT_DONE = addReason(10142, 'There is something left to do.');

/** Levels below an experienced character's own level: all easier quests count as done from the start. */
const LEVELS_DONE_BEFORE = 2;

const isMain = ({ type }: QuestRow): boolean => type === TASK_TYPE.TASK_MAINLINE;
const isUnrepeatable = ({ reTaksTimes, weekReTaks }: QuestRow): boolean => !reTaksTimes && !weekReTaks;

const questsOf = (race: number): readonly QuestRow[] => quests.filter(({ id }) => id[2] === `${factionOf(race)}`);

/** Quests of a character: quests that can be accepted, accepted quests, and finished quests. */
class Questbook {
  private rows: readonly QuestRow[];
  private readonly taken = new Map<string, TaskProgress<QuestRow>>();
  /** Time at which each quest was last handed in. */
  private readonly handedInAt = new Map<string, number>();
  /** Ids of the quests that the player was told can be accepted. */
  private knownOffers = new Set<string>();

  constructor(private readonly role: Role) {
    const { lv, race } = role.record;
    this.rows = questsOf(race);
    for (const row of this.rows) if (isUnrepeatable(row) && row.lv < lv - LEVELS_DONE_BEFORE) this.markHandedIn(row);
  }

  /** Replaces each quest by its counterpart of the other faction. The progress stays. */
  changeFaction(): void {
    const { race } = this.role.record;
    const twinOf = (id: string) => id.replace(/(?<=^T[A-Z])\d/, `${factionOf(race)}`);
    const [taken, passed] = [[...this.taken.values()], [...this.handedInAt]];
    this.rows = questsOf(race);
    this.taken.clear();
    this.handedInAt.clear();
    for (const [id, at] of passed) this.handedInAt.set(twinOf(id), at);
    for (const undertaking of taken) {
      const row = this.rows.find(({ id }) => id === twinOf(undertaking.row.id));
      if (row) this.taken.set(row.id, undertaking.copyFor(row));
    }
  }

  /** Finds a quest by its id, or a main quest by its number. */
  find(id: string): QuestRow | undefined {
    return this.rows.find((row) => row.id === id || (isMain(row) && `${row.order}` === id));
  }

  /** Sets the story to the point at which this quest comes next. */
  skipTo(row: QuestRow): void {
    this.taken.clear();
    this.handedInAt.clear();
    const isBefore = ({ order, lv }: QuestRow) => (isMain(row) ? order < row.order : lv < row.lv);
    for (const one of this.rows) if (isMain(one) && isBefore(one)) this.markHandedIn(one);
  }

  /** Completes all accepted quests, by GM command. */
  completeAll(): void {
    for (const undertaking of this.taken.values()) undertaking.completeByCommand();
  }

  /** Counts an action, such as "killed M100001", for all accepted quests. */
  countDeed(deed: string): void {
    for (const undertaking of this.taken.values()) undertaking.countDeed(deed);
  }

  /** Gives a quest item that some monsters drop to the character, if an accepted quest needs the item. */
  giveQuestItems(monster: string): void {
    for (const { row, isDone } of this.taken.values()) {
      const [count, id] = row.finishConditionPars;
      if (row.leftBy === monster && !isDone) bagsOf(this.role).give(`${id}`, Number(count));
    }
  }

  accept(id: string, now: number): TaskProgress<QuestRow> {
    const row = this.rows.find((one) => one.id === id && this.canAccept(one)) ?? refuse(NOT_OFFERED);
    const undertaking = new TaskProgress(row, this.role, row.limit && now + row.limit * 1000);
    this.taken.set(id, undertaking);
    this.knownOffers.delete(id);
    return undertaking;
  }

  /** Finishes a quest and takes the items that have to be handed in. Throws a refusal if the quest isn't done. */
  handIn(id: string): QuestRow {
    const undertaking = this.taken.get(id) ?? refuse(NOT_TAKEN);
    if (!undertaking.isDone) refuse(NOT_DONE);
    undertaking.takePayment();
    this.markHandedIn(undertaking.row);
    characterEvents.performsAction.tell(this.role, `delivered ${id}`);
    characterEvents.performsAction.tell(this.role, `delivered quest ${undertaking.row.type}`);
    return undertaking.row;
  }

  private markHandedIn({ id }: QuestRow): void {
    this.taken.delete(id);
    this.handedInAt.set(id, svrTime());
  }

  private canAccept(row: QuestRow): boolean {
    const { id, lv, after } = row;
    if (this.taken.has(id) || this.isFinished(row)) return false;
    return lv <= this.role.record.lv && (!after || this.handedInAt.has(after));
  }

  /** Whether the quest is finished. Daily and weekly quests can be done again in the next period. */
  private isFinished({ id, reTaksTimes, weekReTaks }: QuestRow): boolean {
    const at = this.handedInAt.get(id);
    if (at === undefined) return false;
    if (reTaksTimes) return dayOf(at) === dayOf(svrTime());
    return !weekReTaks || weekOf(at) === weekOf(svrTime());
  }

  /** Removes accepted quests whose time is up, and returns their ids. */
  private removeExpired(now: number): string[] {
    const late = [...this.taken].filter(([, { end }]) => end && now >= end).map(([id]) => id);
    for (const id of late) this.taken.delete(id);
    return late;
  }

  /** Describes all quests for a player who enters the game. */
  describe(now: number): PartialBody<Answers[4]>['taskInfo'] {
    this.removeExpired(now);
    const open = this.rows.filter((row) => this.canAccept(row));
    this.knownOffers = new Set(open.map(({ id }) => id));
    const taken = [...this.taken.values()];
    for (const undertaking of taken) undertaking.checkChanged();
    return {
      finishTasks: this.rows.filter((row) => this.isFinished(row)).map(({ id }) => id),
      canAcceptTasks: [...this.knownOffers],
      acceptTasks: taken.map((undertaking) => undertaking.describe(now)),
    };
  }

  /** Sends the player the quests that have changed or are new. */
  sendChanges(now: number): void {
    const { player } = this.role;
    for (const strValue of this.removeExpired(now)) player?.push(MsgId.S2C_429, { strValue });
    for (const undertaking of this.taken.values()) {
      if (undertaking.checkChanged()) player?.push(MsgId.S2C_423, undertaking.describe(now));
    }
    for (const row of this.rows) {
      if (this.knownOffers.has(row.id) || !this.canAccept(row)) continue;
      this.knownOffers.add(row.id);
      player?.push(MsgId.S2C_428, { str: row.id });
    }
  }
}

export const questbookOf = oneForEach((role: Role) => new Questbook(role));
characterEvents.ticks.add('quests', (role) => questbookOf(role).sendChanges(Date.now()));
characterEvents.performsAction.add('quests', (role, deed) => questbookOf(role).countDeed(deed));
