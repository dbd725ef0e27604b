import type { RealmChestRow } from '../../../../src/dungeon/realm/tables.ts';
import { realmChests, realmPlaces } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { atEndOf } from '../../server/periods.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import type { Clear } from './clears.ts';
import { endOfSeason } from './season.ts';

/** How far somebody has come this season. */
export class Progress {
  /** The highest floor that he has cleared, by place. */
  readonly floors = new Map<string, number>();
  /** The same with the rules of the season. */
  readonly challenges = new Map<string, number>();
  /** Chests that he has opened. */
  readonly claimed = new Set<string>();

  /** `farthest`: the highest floor of all seasons. What it has opened stays open. */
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

  /** What waits in its chests, once. */
  claimAll(): RealmChestRow['rewards'] {
    const due = realmChests.filter((chest) => this.canClaim(chest));
    for (const { id } of due) this.claimed.add(id);
    return due.flatMap(({ rewards }) => rewards);
  }

  note({ mapId, floor, isChallenge }: Pick<Clear, 'mapId' | 'floor' | 'isChallenge'>): void {
    for (const floors of isChallenge ? [this.floors, this.challenges] : [this.floors])
      floors.set(mapId, Math.max(floor, floors.get(mapId) ?? 0));
    this.farthest = Math.max(this.farthest, floor);
  }

  /** As if he had come just so far. */
  pretend(mapId: string, floor: number, isChallenge: boolean): void {
    this.floors.set(mapId, floor);
    if (isChallenge) this.challenges.set(mapId, floor);
    this.farthest = this.best;
  }
}

const all = new Map<Role, Progress>();

export function progressOf(role: Role): Progress {
  const progress = all.get(role) ?? new Progress();
  all.set(role, progress);
  return progress;
}

const letter = {
  sender: 'Keeper of the Stairs',
  title: 'You left a chest behind',
  text: 'The season is over, and I have swept the stairs. Yours was still there, so I packed what was in it.',
};

/** Somebody has cleared a floor, and this was his book when he set out: another season may have begun meanwhile. */
export function noteClear(role: Role, book: Progress, clear: Parameters<Progress['note']>[0]): void {
  book.note(clear);
  const now = progressOf(role);
  if (book === now) return;
  now.farthest = Math.max(now.farthest, book.farthest);
  sendLeftovers(role, letter, book.claimAll());
}

/** Everybody begins at the first floor. What he has earned and hasn't fetched comes by mail. */
export function beginAnew(): void {
  for (const [role, progress] of all) {
    all.set(role, new Progress(progress.farthest));
    sendLeftovers(role, letter, progress.claimAll());
  }
}
atEndOf(endOfSeason, 'floors of the realm', beginAnew);
