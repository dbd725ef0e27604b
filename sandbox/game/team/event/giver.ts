/*
 * Keeps what each character has done for the current bell: experience on each track, counted
 * deeds, claimed rewards and bought packs, and beside it the days on which a family was there.
 * Both stores carry the end time of the bell they belong to, and `giverOf` and `daysOf` swap them
 * for empty ones when that time changes. Listeners count deeds for quests and hand out shells and
 * crystals. Reward states aren't stored but worked out from the counts on each call, and the
 * claiming methods return awards that the caller has to hand over.
 */
import { levelOf, Track } from '../../../../src/team/event/tables.ts';
import { CRYSTAL, levels, quests, SHELL } from '../../../tables/bell.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { drop } from '../../combat/rewards.ts';
import { oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { bell } from './bell.ts';

/** As messages call it. */
export const State = { OPEN: 1, CLAIMABLE: 2, CLAIMED: 3, MISSED: 6 } as const;

/** Of so many monsters one leaves a shell, and this is what else brings something. */
const SHELLS = 4;
/**
 * Each pattern is tested against the start of the deed's text. A deed that begins with "finished
 * f3" matches none of them and brings nothing.
 */
const finds = [
  { deed: /^delivered quest /, item: SHELL, count: 2 },
  { deed: /^finished f[12]/, item: CRYSTAL, count: 2 },
  { deed: /^finished f[45]/, item: CRYSTAL, count: 5 },
];

/** What somebody has done for the bell. */
class Giver {
  private readonly exp = new Map<number, number>();
  /**
   * Ids of levels and quests share this set, so an id must not occur in both tables.
   */
  private readonly claimed = new Set<string>();
  /**
   * Counts go on rising after a quest's need is met, and `describe` reports them uncapped.
   */
  private readonly done = new Map<string, number>();
  /** Packs by their row. */
  readonly bought = new Map<string, number>();
  hasPrize = false;

  raise(track: Track, count: number): void {
    this.exp.set(track, (this.exp.get(track) ?? 0) + count);
  }

  note(deed: string): void {
    for (const quest of quests) if (quest.deed.test(deed)) this.done.set(quest.id, (this.done.get(quest.id) ?? 0) + 1);
  }

  private stateOf(id: string, isReached: boolean): number {
    return this.claimed.has(id) ? State.CLAIMED : isReached ? State.CLAIMABLE : State.OPEN;
  }

  /**
   * Lists the levels up to the first one beyond the table that isn't reached. If the last row
   * needs 500 and each further level 100, then 720 experience gives floor(220 / 100) + 1 = 3 extra
   * levels, of which the third is open. Below 500 there are only the rows of the table.
   */
  private levelsOf(track: Track) {
    const exp = this.exp.get(track) ?? 0;
    const rows = levels.filter(({ type }) => type === track);
    const last = rows.at(-1)!;
    // Past the last one there is always another.
    const more = exp < last.exp ? 0 : Math.floor((exp - last.exp) / last.again) + 1;
    return Array.from({ length: rows.length + more }, (_, i) => levelOf(rows, i + 1)!).map((row) => ({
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

  /** All levels that are reached. */
  claimLevels(track: Track) {
    return this.take(this.levelsOf(track));
  }

  claimQuest(track: Track, id: string) {
    return this.take(this.questsOf(track).filter(({ row }) => row.id === id));
  }

  /** Of both tracks. Quests bring only what can be given to a bell. */
  claimAll() {
    return Object.values(Track).flatMap((track) => this.claimLevels(track));
  }

  /**
   * Marks the rewards as claimed before returning their awards, so a second call returns an empty
   * list. A caller that drops the result loses the awards.
   */
  private take(all: readonly { row: { id: string; award: readonly [string, string] }; state: number }[]) {
    const due = all.filter(({ state }) => state === State.CLAIMABLE).map(({ row }) => row);
    for (const { id } of due) this.claimed.add(id);
    return due.map(({ award }) => award);
  }
}

/** With another bell all begins anew. */
const givers = { begin: 0, of: oneForEach((_role: Role) => new Giver()) };
/**
 * `Days` is declared further down, so this callback must not run before the module has been loaded
 * that far.
 */
const days = { begin: 0, of: oneForFamily(() => new Days()) };

/** On which days a family was there. */
class Days {
  readonly signed = new Set<number>();
  readonly sums = new Set<string>();
}

/**
 * Ask for the giver anew each time instead of keeping it, because after a restart of the bell an
 * old one no longer counts.
 */
export function giverOf(role: Role): Giver {
  if (givers.begin !== bell.end)
    Object.assign(givers, { begin: bell.end, of: oneForEach((_role: Role) => new Giver()) });
  return givers.of(role);
}

export function daysOf(role: Role): Days {
  if (days.begin !== bell.end) Object.assign(days, { begin: bell.end, of: oneForFamily(() => new Days()) });
  return days.of(role);
}

moments.does.add('bell', (role, deed) => {
  if (!bell.isOn || !role.player) return;
  giverOf(role).note(deed);
  for (const find of finds) if (find.deed.test(deed)) bagsOf(role).give(find.item, find.count);
});

let fallen = 0;
// One counter serves all players and isn't reset with a new bell. It stands last in the condition,
// so only kills that qualify raise it: the 4th, 8th and 12th leave a shell.
moments.strikesDown.add('bell', ({ monster, killers: [best] }) => {
  if (bell.isOn && best?.role.player && monster.might > 0 && ++fallen % SHELLS === 0) drop(monster, best, SHELL);
});

export const isTrack = (track: number): track is Track => Object.values(Track).some((one) => one === track);
