import { levelRow, Track } from '../../../../src/team/event/tables.ts';
import { CRYSTAL, levels, quests, SHELL } from '../../../tables/bell.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { dropItem } from '../../combat/rewards.ts';
import { oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { bell } from './bell.ts';

/** State of a reward, with the numbers from the messages. */
export const BellRewardState = { OPEN: 1, CLAIMABLE: 2, CLAIMED: 3, MISSED: 6 } as const;

/** Number of monsters of which one drops a shell, and the actions that bring other materials. */
const MONSTERS_PER_SHELL = 4;
const materialsByDeed = [
  { deed: /^delivered quest /, item: SHELL, count: 2 },
  { deed: /^finished f[12]/, item: CRYSTAL, count: 2 },
  { deed: /^finished f[45]/, item: CRYSTAL, count: 5 },
];

/** Progress, rewards and purchases of a character in the bell event. */
class BellProgress {
  private readonly exp = new Map<number, number>();
  private readonly claimed = new Set<string>();
  private readonly done = new Map<string, number>();
  /** Number of purchases of each pack, by the id of the pack's row. */
  readonly bought = new Map<string, number>();
  hasPrize = false;

  addExp(track: Track, count: number): void {
    this.exp.set(track, (this.exp.get(track) ?? 0) + count);
  }

  countDeed(deed: string): void {
    for (const quest of quests) if (quest.deed.test(deed)) this.done.set(quest.id, (this.done.get(quest.id) ?? 0) + 1);
  }

  private stateOf(id: string, isReached: boolean): number {
    return this.claimed.has(id)
      ? BellRewardState.CLAIMED
      : isReached
        ? BellRewardState.CLAIMABLE
        : BellRewardState.OPEN;
  }

  private levelsOf(track: Track) {
    const exp = this.exp.get(track) ?? 0;
    const rows = levels.filter(({ type }) => type === track);
    const last = rows.at(-1)!;
    // After the last row, each further level needs the same experience.
    const more = exp < last.exp ? 0 : Math.floor((exp - last.exp) / last.again) + 1;
    return Array.from({ length: rows.length + more }, (_, i) => levelRow(rows, i + 1)!).map((row) => ({
      row,
      state: this.stateOf(row.id, exp >= row.exp),
    }));
  }

  private questsOf(track: Track) {
    return quests
      .filter(({ type }) => type === track)
      .map((row) => ({ row, state: this.stateOf(row.id, (this.done.get(row.id) ?? 0) >= row.need) }));
  }

  describe(type: Track) {
    return {
      type,
      exp: this.exp.get(type) ?? 0,
      list: this.levelsOf(type).map(({ row, state }) => ({ it1: row.level, it2: state })),
      tasks: this.questsOf(type).map(({ row, state }) => ({
        strValue: row.id,
        intValue: state,
        intValue2: this.done.get(row.id) ?? 0,
      })),
    };
  }

  /** Claims the rewards of all levels that the character has reached on this track. */
  claimLevels(track: Track) {
    return this.claimDue(this.levelsOf(track));
  }

  claimQuest(track: Track, id: string) {
    return this.claimDue(this.questsOf(track).filter(({ row }) => row.id === id));
  }

  /**
   * Claims the level rewards of both tracks. Rewards of quests are left out, as they are only useful during the event.
   */
  claimAll() {
    return Object.values(Track).flatMap((track) => this.claimLevels(track));
  }

  private claimDue(all: readonly { row: { id: string; award: readonly [string, string] }; state: number }[]) {
    const due = all.filter(({ state }) => state === BellRewardState.CLAIMABLE).map(({ row }) => row);
    for (const { id } of due) this.claimed.add(id);
    return due.map(({ award }) => award);
  }
}

/** Progress and sign-in days of the current event. A new event replaces both. */
const currentProgress = { begin: 0, of: oneForEach((_role: Role) => new BellProgress()) };
const currentSignIns = { begin: 0, of: oneForFamily(() => new SignInDays()) };

/** Days on which an account has signed in, and the claimed rewards for several days. */
class SignInDays {
  readonly signed = new Set<number>();
  readonly sums = new Set<string>();
}

export function bellProgressOf(role: Role): BellProgress {
  if (currentProgress.begin !== bell.end)
    Object.assign(currentProgress, { begin: bell.end, of: oneForEach((_role: Role) => new BellProgress()) });
  return currentProgress.of(role);
}

export function signInDaysOf(role: Role): SignInDays {
  if (currentSignIns.begin !== bell.end)
    Object.assign(currentSignIns, { begin: bell.end, of: oneForFamily(() => new SignInDays()) });
  return currentSignIns.of(role);
}

characterEvents.performsAction.add('bell', (role, deed) => {
  if (!bell.isOn || !role.player) return;
  bellProgressOf(role).countDeed(deed);
  for (const find of materialsByDeed) if (find.deed.test(deed)) bagsOf(role).give(find.item, find.count);
});

let defeatedCount = 0;
characterEvents.killsMonster.add('bell', ({ monster, killers: [best] }) => {
  if (bell.isOn && best?.role.player && monster.might > 0 && ++defeatedCount % MONSTERS_PER_SHELL === 0)
    dropItem(monster, best, SHELL);
});

export const isTrack = (track: number): track is Track => Object.values(Track).some((one) => one === track);
