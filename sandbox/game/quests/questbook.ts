import { factionOf } from '../../../src/core/record/identity.ts';
import { TASK_TYPE } from '../../../src/core/record/quests.ts';
import type { Given } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { type QuestRow, quests } from '../../tables/quests.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from '../items/bags.ts';
import { svrTime } from '../server/clock.ts';
import { dayOf, weekOf } from '../server/days.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { Undertaking } from './undertaking.ts';

const NOT_OFFERED = addReason(10140, 'Nobody offers you this quest now.');
const NOT_TAKEN = addReason(10141, 'You have no such quest any more.');
const NOT_DONE = addReason(10142, 'There is something left to do.');

/** So many levels below an experienced character's own lies what he has behind him. */
const EXPERIENCE = 2;

const isMain = ({ type }: QuestRow): boolean => type === TASK_TYPE.TASK_MAINLINE;
const isDoneOnce = ({ reTaksTimes, weekReTaks }: QuestRow): boolean => !reTaksTimes && !weekReTaks;

const questsOf = (race: number): readonly QuestRow[] => quests.filter(({ id }) => id[2] === `${factionOf(race)}`);

/** The quests of a character: those that he can take, has taken, and has handed in. */
class Questbook {
  private rows: readonly QuestRow[];
  private readonly taken = new Map<string, Undertaking<QuestRow>>();
  /** When he has handed them in. */
  private readonly passed = new Map<string, number>();
  /** Those of which he knows. */
  private offered = new Set<string>();

  constructor(private readonly role: Role) {
    const { lv, race } = role.record;
    this.rows = questsOf(race);
    for (const row of this.rows) if (isDoneOnce(row) && row.lv < lv - EXPERIENCE) this.pass(row);
  }

  /** He belongs to the other faction now. Each quest becomes its twin there, whether it is done or in hand. */
  changeSides(): void {
    const { race } = this.role.record;
    const twinOf = (id: string) => id.replace(/(?<=^T[A-Z])\d/, `${factionOf(race)}`);
    const [taken, passed] = [[...this.taken.values()], [...this.passed]];
    this.rows = questsOf(race);
    this.taken.clear();
    this.passed.clear();
    for (const [id, at] of passed) this.passed.set(twinOf(id), at);
    for (const undertaking of taken) {
      const row = this.rows.find(({ id }) => id === twinOf(undertaking.row.id));
      if (row) this.taken.set(row.id, undertaking.turnTo(row));
    }
  }

  /** Main quests can be called by their numbers. */
  find(id: string): QuestRow | undefined {
    return this.rows.find((row) => row.id === id || (isMain(row) && `${row.order}` === id));
  }

  /** As if he had come so far in the story that this one is the next. */
  skipTo(row: QuestRow): void {
    this.taken.clear();
    this.passed.clear();
    const isBefore = ({ order, lv }: QuestRow) => (isMain(row) ? order < row.order : lv < row.lv);
    for (const one of this.rows) if (isMain(one) && isBefore(one)) this.pass(one);
  }

  /** What he has taken is as good as done. */
  excuse(): void {
    for (const undertaking of this.taken.values()) undertaking.excuse();
  }

  /** He has done something, such as "killed M100001". */
  hear(deed: string): void {
    for (const undertaking of this.taken.values()) undertaking.hear(deed);
  }

  /** Some leave what he has to bring to nobody else. */
  findAt(monster: string): void {
    for (const { row, isDone } of this.taken.values()) {
      const [count, id] = row.finishConditionPars;
      if (row.leftBy === monster && !isDone) bagsOf(this.role).give(`${id}`, Number(count));
    }
  }

  accept(id: string, now: number): Undertaking<QuestRow> {
    const row = this.rows.find((one) => one.id === id && this.isOpen(one)) ?? refuse(NOT_OFFERED);
    const undertaking = new Undertaking(row, this.role, row.limit && now + row.limit * 1000);
    this.taken.set(id, undertaking);
    this.offered.delete(id);
    return undertaking;
  }

  /** From then on it can't be handed in once more. */
  handIn(id: string): QuestRow {
    const undertaking = this.taken.get(id) ?? refuse(NOT_TAKEN);
    if (!undertaking.isDone) refuse(NOT_DONE);
    undertaking.pay();
    this.pass(undertaking.row);
    moments.does.tell(this.role, `delivered ${id}`);
    moments.does.tell(this.role, `delivered quest ${undertaking.row.type}`);
    return undertaking.row;
  }

  private pass({ id }: QuestRow): void {
    this.taken.delete(id);
    this.passed.set(id, svrTime());
  }

  private isOpen(row: QuestRow): boolean {
    const { id, lv, after } = row;
    if (this.taken.has(id) || this.isBehindHim(row)) return false;
    return lv <= this.role.record.lv && (!after || this.passed.has(after));
  }

  /** Some come again every day or every week. */
  private isBehindHim({ id, reTaksTimes, weekReTaks }: QuestRow): boolean {
    const at = this.passed.get(id);
    if (at === undefined) return false;
    if (reTaksTimes) return dayOf(at) === dayOf(svrTime());
    return !weekReTaks || weekOf(at) === weekOf(svrTime());
  }

  /** Takes away those whose time is over, and tells which. */
  private dropLate(now: number): string[] {
    const late = [...this.taken].filter(([, { end }]) => end && now >= end).map(([id]) => id);
    for (const id of late) this.taken.delete(id);
    return late;
  }

  /** All of them, for whoever enters. */
  describe(now: number): Given<Answers[4]>['taskInfo'] {
    this.dropLate(now);
    const open = this.rows.filter((row) => this.isOpen(row));
    this.offered = new Set(open.map(({ id }) => id));
    const taken = [...this.taken.values()];
    for (const undertaking of taken) undertaking.takeNews();
    return {
      finishTasks: this.rows.filter((row) => this.isBehindHim(row)).map(({ id }) => id),
      canAcceptTasks: [...this.offered],
      acceptTasks: taken.map((undertaking) => undertaking.describe(now)),
    };
  }

  /** Tells him what has changed since the last time. */
  live(now: number): void {
    const { player } = this.role;
    for (const strValue of this.dropLate(now)) player?.push(MsgId.S2C_429, { strValue });
    for (const undertaking of this.taken.values()) {
      if (undertaking.takeNews()) player?.push(MsgId.S2C_423, undertaking.describe(now));
    }
    for (const row of this.rows) {
      if (this.offered.has(row.id) || !this.isOpen(row)) continue;
      this.offered.add(row.id);
      player?.push(MsgId.S2C_428, { str: row.id });
    }
  }
}

export const questbookOf = oneForEach((role: Role) => new Questbook(role));
moments.lives.add('quests', (role) => questbookOf(role).live(Date.now()));
moments.does.add('quests', (role, deed) => questbookOf(role).hear(deed));
