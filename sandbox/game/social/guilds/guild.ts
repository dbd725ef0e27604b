import { guildLevels } from '../../../tables/guild.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Item } from '../../items/item.ts';
import { svrTime } from '../../server/clock.ts';

/** Ranks in a guild. A smaller number is a higher rank. */
export const Job = { LEADER: 1, OFFICER: 2, ELITE: 3, MEMBER: 4 } as const;

export interface Member {
  /** Id of the member's character. */
  readonly id: string;
  job: number;
  /** Contribution since the member has joined, and contribution this week. */
  given: number;
  week: number;
  /** Number of donations this week. */
  donations: number;
}

interface GuildLogEntry {
  /** Index of the entry's sentence in the table `bangpai_diarys`. */
  readonly type: number;
  readonly time: number;
  readonly strs: readonly string[];
}

/** Types of entries in the guild log: indices in the table `bangpai_diarys`. */
export const GuildEvent = {
  JOINED: 0,
  DONATED: 1,
  APPOINTED: 2,
  EXPELLED: 3,
  TOOK_OVER: 4,
  LEFT: 5,
  FOUNDED: 6,
  RISEN: 7,
  BOSS_FELL: 8,
  GEAR_GIVEN: 10,
  GEAR_TAKEN: 11,
  GEAR_CLEARED: 12,
  GEAR_DESTROYED: 13,
} as const;

/** Listeners that are called for each new entry in a guild's log. */
export const guildLogEntries = new Listeners<[guild: Guild, type: number, strs: readonly string[]]>();

const MAX_LOG_ENTRIES = 100;

export class Guild {
  lv = 1;
  /** Guild funds. */
  money = 0;
  /** Notice from the officers to all members. */
  notice = '';
  /** Whether applicants are accepted automatically. */
  isAutomatic = false;
  /** Lowest level at which players can join the guild. */
  limitLv = 1;
  readonly members = new Map<string, Member>();
  /** Ids of the characters who have applied, the first one first. */
  readonly applicants = new Set<string>();
  /** Gear that members have donated, the best first. */
  bank: readonly Item[] = [];
  /** Entries of the guild log, the last one at the end. */
  diary: readonly GuildLogEntry[] = [];

  constructor(
    readonly id: string,
    readonly name: string,
  ) {}

  get level() {
    return guildLevels.get(this.lv)!;
  }

  get isFull(): boolean {
    return this.members.size >= this.level.maxCount;
  }

  get leader(): Member {
    return [...this.members.values()].find(({ job }) => job === Job.LEADER)!;
  }

  addLogEntry(type: number, ...strs: readonly string[]): void {
    this.diary = [...this.diary, { type, time: svrTime(), strs }].slice(-MAX_LOG_ENTRIES);
    guildLogEntries.tell(this, type, strs);
  }
}
