import type { RealmChestRow } from '../../../../src/dungeon/realm/tables.ts';
import { realmChests, realmPlaces } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { atEndOf } from '../../server/periods.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import type { Clear } from './clears.ts';
import { endOfSeason } from './season.ts';

/** Progress of a character in the realm during a season. */
export class Progress {
  /** Highest floor that the character has cleared in each dungeon. */
  readonly floors = new Map<string, number>();
  /** Highest floor that the character has cleared in each dungeon with the season's rules. */
  readonly challenges = new Map<string, number>();
  /** Ids of the reward chests that the character has opened. */
  readonly claimed = new Set<string>();

  /** `farthest`: highest floor in all seasons. Dungeons that were unlocked by this floor stay open. */
  constructor(public farthest = 0) {}

  get best(): number {
    return Math.max(0, ...this.floors.values());
  }

  isOpen(mapId: string): boolean {
    return this.farthest >= (realmPlaces.get(mapId) ?? Number.POSITIVE_INFINITY);
  }

  canClaim({ id, conditionPara }: RealmChestRow): boolean {
    return this.best >= conditionPara && !this.claimed.has(id);
  }

  /** Opens all reward chests that the character has earned, and returns their contents. */
  claimAll(): RealmChestRow['rewards'] {
    const due = realmChests.filter((chest) => this.canClaim(chest));
    for (const { id } of due) this.claimed.add(id);
    return due.flatMap(({ rewards }) => rewards);
  }

  recordClear({ mapId, floor, isChallenge }: Pick<Clear, 'mapId' | 'floor' | 'isChallenge'>): void {
    for (const floors of isChallenge ? [this.floors, this.challenges] : [this.floors])
      floors.set(mapId, Math.max(floor, floors.get(mapId) ?? 0));
    this.farthest = Math.max(this.farthest, floor);
  }

  /** Sets the result for a dungeon by GM command, even to a lower floor. */
  setByOrder(mapId: string, floor: number, isChallenge: boolean): void {
    this.floors.set(mapId, floor);
    if (isChallenge) this.challenges.set(mapId, floor);
    this.farthest = this.best;
  }
}

const progressByRole = new Map<Role, Progress>();

export function progressOf(role: Role): Progress {
  const progress = progressByRole.get(role) ?? new Progress();
  progressByRole.set(role, progress);
  return progress;
}

const leftoversMail = {
  sender: 'Keeper of the Stairs',
  title: 'You left a chest behind',
  text: 'The season is over, and I have swept the stairs. Yours was still there, so I packed what was in it.',
};

/**
 * Records a cleared floor. `book`: the character's progress when the run began. If that season is over, the rewards are
 * sent by mail.
 */
export function recordClearFor(role: Role, book: Progress, clear: Parameters<Progress['recordClear']>[0]): void {
  book.recordClear(clear);
  const now = progressOf(role);
  if (book === now) return;
  now.farthest = Math.max(now.farthest, book.farthest);
  sendLeftovers(role, leftoversMail, book.claimAll());
}

/** Starts a new season, in which everybody begins at the first floor. Rewards that weren't claimed are sent by mail. */
export function startSeason(): void {
  for (const [role, progress] of progressByRole) {
    progressByRole.set(role, new Progress(progress.farthest));
    sendLeftovers(role, leftoversMail, progress.claimAll());
  }
}
atEndOf(endOfSeason, 'floors of the realm', startSeason);
