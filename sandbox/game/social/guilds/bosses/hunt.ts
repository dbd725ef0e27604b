import type { QuarryRow } from '../../../../../src/social/guild/bosses/tables.ts';
import { quarries } from '../../../../tables/guild-bosses.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Guild } from '../guild.ts';
import { guilds } from '../guilds.ts';

/** What somebody has done to him. */
interface Blow {
  readonly name: string;
  readonly intValue: number;
  /** Small chests that it has brought. */
  readonly int2Value: number;
}

/** So many blows are remembered. */
const KEPT = 60;

/** What a guild does to one of its bosses in a week. */
export class Hunt {
  isOpen = false;
  /** By members. */
  readonly harmBy = new Map<string, number>();
  /** The last one at the end. */
  log: readonly Blow[] = [];
  /** Of the members' own. */
  chests: number;

  constructor(readonly row: QuarryRow) {
    this.chests = row.maxChest;
  }

  get harm(): number {
    return [...this.harmBy.values()].reduce((sum, harm) => sum + harm, 0);
  }

  get isFallen(): boolean {
    return this.harm >= this.row.needDamage;
  }

  /** Nobody finds anything there any more. */
  get isOver(): boolean {
    return this.isFallen && !this.chests;
  }

  /** What he can still suffer counts. */
  strike(id: string, harm: number): void {
    const counted = Math.min(harm, this.row.needDamage - this.harm);
    if (counted > 0) this.harmBy.set(id, (this.harmBy.get(id) ?? 0) + counted);
  }

  write(blow: Blow): void {
    this.log = [...this.log, blow].slice(-KEPT);
  }
}

const begin = () => new Map(Array.from(quarries, ([mapId, row]) => [mapId, new Hunt(row)] as const));
const weekOf = oneForEach((_guild: Guild) => ({ hunts: begin() }));

/** By the maps where they stand. */
export const huntsOf = (guild: Guild): ReadonlyMap<string, Hunt> => weekOf(guild).hunts;

/** What somebody has had of a boss this week, in whatever guild. */
export interface Feat {
  /** The most harm that he has done in one challenge. */
  best: number;
  /** Bars that he has broken. */
  bars: number;
  hasOpened: boolean;
}

const feats = new Map<string, Feat>();

export function featOf(id: string, mapId: string): Feat {
  const key = `${id} ${mapId}`;
  const feat = feats.get(key) ?? { best: 0, bars: 0, hasOpened: false };
  feats.set(key, feat);
  return feat;
}

/** All get up again. */
export function beginAnew(): void {
  feats.clear();
  for (const guild of guilds.values()) weekOf(guild).hunts = begin();
}
