import { guildLevels } from '../../../tables/guild.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Item } from '../../items/goods.ts';
import { svrTime } from '../../server/clock.ts';

/** What somebody is in his guild: whoever has the smaller number stands above the others. */
export const Job = { LEADER: 1, OFFICER: 2, ELITE: 3, MEMBER: 4 } as const;

export interface Member {
  /** Of his character. */
  readonly id: string;
  job: number;
  /** What he has given since he came, and this week. */
  given: number;
  week: number;
  /** How often he has donated this week. */
  donations: number;
}

/** Something that a guild remembers. */
interface Entry {
  /** The place of its sentence in `bangpai_diarys`. */
  readonly type: number;
  readonly time: number;
  readonly strs: readonly string[];
}

/** The sentences of the diary. */
export const Event = {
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

/** Whoever wants to hear of each new line of a diary. */
export const diaries = new Listeners<[guild: Guild, type: number, strs: readonly string[]]>();

/** So much of the past is kept. */
const KEPT = 100;

export class Guild {
  lv = 1;
  /** Its funds. */
  money = 0;
  /** What its officers have written for all. */
  notice = '';
  /** Whoever applies is let in by itself. */
  isAutomatic = false;
  /** For newcomers. */
  limitLv = 1;
  readonly members = new Map<string, Member>();
  /** Who would like to join, the first one first. */
  readonly applicants = new Set<string>();
  /** Gear that its members have given, the best first. */
  bank: readonly Item[] = [];
  /** The last entry at the end. */
  diary: readonly Entry[] = [];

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

  write(type: number, ...strs: readonly string[]): void {
    this.diary = [...this.diary, { type, time: svrTime(), strs }].slice(-KEPT);
    diaries.tell(this, type, strs);
  }
}
