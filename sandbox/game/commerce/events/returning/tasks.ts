import { TASK_STATUS } from '../../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { returnTasks } from '../../../../tables/returning.ts';
import { award } from '../../../characters/awards.ts';
import { moments } from '../../../characters/moments.ts';
import type { Role } from '../../../characters/role.ts';
import { Undertaking } from '../../../quests/undertaking.ts';
import { svrTime } from '../../../server/clock.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { NOT_DUE } from '../feast-book.ts';
import { Choice, checkHome, dues, type Homecoming, homeOf } from './homecoming.ts';
import { tidings } from './tidings.ts';

const works = returnTasks.map((row) => ({ ...row, id: row.ID }));
type Task = Undertaking<(typeof works)[number]>;

/** What an account does again on its server, with all its characters. */
class Chores {
  readonly claimed = new Set<string>();
  private readonly tasks: readonly Task[];

  constructor(
    private readonly home: Homecoming,
    role: Role,
  ) {
    this.tasks = works.map((row) => new Undertaking(row, role));
  }

  /** Those for a server that is as far as this one. */
  get open(): readonly Task[] {
    return this.tasks.filter(({ row }) => row.serProgress === this.home.progress);
  }

  describe(task: Task) {
    const said = task.describe(svrTime());
    return this.claimed.has(task.row.id) ? { ...said, status: TASK_STATUS.TASK_STATE_PASSED } : said;
  }

  excuse(): void {
    for (const task of this.open) task.excuse();
  }

  get all() {
    return this.open.map((task) => this.describe(task));
  }
}

const books = new WeakMap<Homecoming, Chores>();
export function choresOf(role: Role): Chores | undefined {
  const home = homeOf(role);
  if (home?.choice !== Choice.HOMECOMING || !home.isOn) return undefined;
  const book = books.get(home) ?? new Chores(home, role);
  books.set(home, book);
  return book;
}

moments.does.add('homecoming', (role, deed) => {
  const book = role.player && choresOf(role);
  if (!book) return;
  for (const task of book.open) {
    task.hear(deed);
    if (task.takeNews() && !book.claimed.has(task.row.id)) role.player?.push(MsgId.S2C_1342, book.describe(task));
  }
});

moments.enters.add('homecoming tasks', (role) => {
  const hgHuoDongTask = choresOf(role)?.all ?? [];
  role.extension = { ...role.extension, hgHuoDongTask, hgSerProgress: homeOf(role)?.progress ?? 1 };
});

/** The list says how all of them stand. The dots follow with the next word about any of them. */
export function tellTasks(role: Role): void {
  const taskData = choresOf(role)?.all ?? [];
  role.player?.push(MsgId.S2C_1351, { taskData, serProgress: homeOf(role)?.progress ?? 1 });
  const [task] = taskData;
  if (task) role.player?.push(MsgId.S2C_1342, task);
}
tidings.add('tasks', tellTasks);

on(MsgId.C2S_1335, (player, { str }) => {
  const { role } = player;
  checkHome(role);
  const book = choresOf(role)!;
  const task = book.open.find(({ row }) => row.id === str);
  if (!task?.isDone || book.claimed.has(str)) refuse(NOT_DUE);
  award(player, [task.row.awards]);
  book.claimed.add(str);
  player.push(MsgId.S2C_1342, book.describe(task));
  return { str };
});

dues.add('tasks', (home) => {
  const book = books.get(home);
  const done = book?.open.filter(({ isDone, row }) => isDone && !book.claimed.has(row.id)) ?? [];
  for (const { row } of done) book!.claimed.add(row.id);
  return done.map(({ row }) => row.awards);
});
