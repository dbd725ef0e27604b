import type { RealmChestRow } from '../../../../src/dungeon/realm/tables.ts';
import { realmChests, realmPlaces } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/goods.ts';
import { atEndOf } from '../../server/periods.ts';
import { post } from '../../social/mail.ts';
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
  box: 1,
  sender: 'Keeper of the Stairs',
  title: 'You left a chest behind',
  text: 'The season is over, and I have swept the stairs. Yours was still there, so I packed what was in it.',
} as const;

/** Everybody begins at the first floor. What he has earned and hasn't fetched comes by mail. */
export function beginAnew(): void {
  for (const [role, progress] of all) {
    const waiting = realmChests.filter((chest) => progress.canClaim(chest)).flatMap(({ rewards }) => rewards);
    all.set(role, new Progress(progress.farthest));
    if (waiting.length) post(role, { ...letter, items: waiting.map(([id, count]) => makeItem(id, Number(count))) });
  }
}
atEndOf(endOfSeason, 'floors of the realm', beginAnew);
