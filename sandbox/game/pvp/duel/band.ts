import { DuelJob, duelRules, tiers } from '../../../tables/guild-duel.ts';
import type { Guild } from '../../social/guilds/guild.ts';
import { personOf } from '../../social/people.ts';
import type { Clash } from './clashes.ts';
import type { Vault } from './vault.ts';

/** Of each member, and how many more a vanguard has. */
const CHALLENGES = 3;
const MORE = 2;
/** Whoever has lost so often is out. */
const LIVES = 3;
/** Members who can have the same job. */
const PLACES = 3;
const jobs = Object.values(DuelJob);

/** A member who has signed up. */
export class Entrant {
  /** Challenges that he has had. */
  spent = 0;
  lost = 0;
  score = 0;
  /** Boxes that he may open when it is over, and those that he has opened. */
  keys = 0;
  opened = 0;
  /** Nobody plays him. */
  readonly isPerson: boolean;

  constructor(
    /** Of his character. */
    readonly id: string,
    readonly band: Band,
  ) {
    this.isPerson = !!personOf(id);
  }

  /** 0: none. */
  get job(): number {
    return this.band.jobs.findIndex((places) => places.includes(this.id)) + 1;
  }

  get most(): number {
    return CHALLENGES + (this.job === DuelJob.VANGUARD ? MORE : 0);
  }

  get isOut(): boolean {
    return this.lost >= LIVES;
  }
}

/** How a duel has ended for a guild. */
export interface Ending {
  /** 1: it has won, 2: it has lost, 3: nobody has. */
  readonly type: 1 | 2 | 3;
  readonly before: { readonly tier: number; readonly points: number };
}

/** A guild as it takes part in duels. */
export class Band {
  points = 0;
  /** This week. */
  hasFought = false;
  /** Whom it has fought last. */
  lastFoe?: Band;
  /** Until the next sign-up. */
  registeredAt?: number;
  entrants = new Map<string, Entrant>();
  /** When others mean to sign up. */
  plans = new Map<string, number>();
  /** The ids of those who have each job. Empty: nobody yet. */
  jobs: readonly string[][] = [];
  foe?: Band;
  isBye = false;
  stars = 0;
  clashes: Clash[] = [];
  ending?: Ending;
  vault?: Vault;

  constructor(
    readonly guild: Guild,
    readonly serverId: string,
  ) {
    this.beginAnew();
  }

  get tier(): number {
    return tiers.findLast(({ score }) => score <= this.points)!.guildRank;
  }

  get isRegistered(): boolean {
    return this.registeredAt !== undefined;
  }

  /** It has found enough members. */
  get isReady(): boolean {
    return this.isRegistered && this.entrants.size >= duelRules.guildJoinCount;
  }

  /** Somebody loses his job. */
  dismiss(id: string): void {
    for (const places of this.jobs) if (places.includes(id)) places[places.indexOf(id)] = '';
  }

  /** Without a foe it has a bye. */
  meet(foe?: Band): void {
    Object.assign(this, { foe, lastFoe: foe, isBye: !foe, stars: 0, clashes: [] });
    for (const entrant of this.entrants.values()) Object.assign(entrant, { spent: 0, lost: 0, score: 0 });
  }

  /** Guilds sign up again. */
  beginAnew(): void {
    Object.assign(this, { registeredAt: undefined, foe: undefined, isBye: false, stars: 0, clashes: [] });
    Object.assign(this, { ending: undefined, vault: undefined });
    this.entrants = new Map();
    this.plans = new Map();
    this.jobs = jobs.map(() => Array<string>(PLACES).fill(''));
  }
}
