import type { BossRow } from '../../../../../src/social/guild/bosses/tables.ts';
import { quarries } from '../../../../tables/guild-bosses.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Guild } from '../guild.ts';
import { guilds } from '../guilds.ts';

/** Challenge in the log of a guild boss: the character's name, the damage and the number of small chests. */
interface ChallengeEntry {
  readonly name: string;
  readonly intValue: number;
  /** Number of small chests that the challenge has brought. */
  readonly int2Value: number;
}

const MAX_LOG_ENTRIES = 60;

/** Fight of a guild against one of its bosses during one week. */
export class GuildBossHunt {
  isOpen = false;
  /** Damage of each member, by the member's id. */
  readonly harmBy = new Map<string, number>();
  /** Log of challenges, the latest one at the end. */
  log: readonly ChallengeEntry[] = [];
  /** Number of chests that members can still open. */
  chests: number;

  constructor(readonly row: BossRow) {
    this.chests = row.maxChest;
  }

  get harm(): number {
    return [...this.harmBy.values()].reduce((sum, harm) => sum + harm, 0);
  }

  get isFallen(): boolean {
    return this.harm >= this.row.needDamage;
  }

  /** Whether the boss is defeated and all chests are open. */
  get isOver(): boolean {
    return this.isFallen && !this.chests;
  }

  /** Adds a member's damage, at most the health that the boss has left. */
  addDamage(id: string, harm: number): void {
    const counted = Math.min(harm, this.row.needDamage - this.harm);
    if (counted > 0) this.harmBy.set(id, (this.harmBy.get(id) ?? 0) + counted);
  }

  addLogEntry(blow: ChallengeEntry): void {
    this.log = [...this.log, blow].slice(-MAX_LOG_ENTRIES);
  }
}

const makeHunts = () => new Map(Array.from(quarries, ([mapId, row]) => [mapId, new GuildBossHunt(row)] as const));
const huntsOfWeek = oneForEach((_guild: Guild) => ({ hunts: makeHunts() }));

/** Returns the guild's boss fights of this week, by the bosses' maps. */
export const huntsOf = (guild: Guild): ReadonlyMap<string, GuildBossHunt> => huntsOfWeek(guild).hunts;

/** Results of a character against a guild boss this week. They stay when the character changes the guild. */
export interface BossRecord {
  /** Most damage in a single challenge. */
  best: number;
  /** Number of the boss's health bars that the character has broken. */
  bars: number;
  hasOpened: boolean;
}

const recordsByKey = new Map<string, BossRecord>();

export function bossRecordOf(id: string, mapId: string): BossRecord {
  const key = `${id} ${mapId}`;
  const feat = recordsByKey.get(key) ?? { best: 0, bars: 0, hasOpened: false };
  recordsByKey.set(key, feat);
  return feat;
}

/** Starts a new week, in which all guild bosses are healthy again. */
export function resetHunts(): void {
  recordsByKey.clear();
  for (const guild of guilds.values()) huntsOfWeek(guild).hunts = makeHunts();
}
