import { DuelJob, duelRules, tiers } from '../../../tables/guild-duel.ts';
import type { Guild } from '../../social/guilds/guild.ts';
import { simulatedPlayerOf } from '../../social/simulated-players.ts';
import type { DuelFight } from './rounds.ts';
import type { Vault } from './vault.ts';

/** Challenges that each member has in a battle, and additional challenges of a vanguard. */
const CHALLENGES_PER_MEMBER = 3;
const VANGUARD_BONUS = 2;
/** Number of defeats after which a member can't be challenged any more. */
const MAX_DEFEATS = 3;
/** Number of members who can have the same job in the guild's formation. */
const POSITIONS_PER_JOB = 3;
const jobs = Object.values(DuelJob);

/** Guild member who has signed up for the duel. */
export class Entrant {
  /** Number of challenges that the member has used. */
  spent = 0;
  lost = 0;
  score = 0;
  /** Number of boxes in the vault that the member may open, and number of boxes that the member has opened. */
  keys = 0;
  opened = 0;
  /** Whether the member is a simulated player. */
  readonly isSimulated: boolean;

  constructor(
    /** Id of the member's character. */
    readonly id: string,
    readonly band: DuelGuild,
  ) {
    this.isSimulated = !!simulatedPlayerOf(id);
  }

  /** Number of the member's job in the guild's formation; 0: none. */
  get job(): number {
    return this.band.jobs.findIndex((places) => places.includes(this.id)) + 1;
  }

  get maxChallenges(): number {
    return CHALLENGES_PER_MEMBER + (this.job === DuelJob.VANGUARD ? VANGUARD_BONUS : 0);
  }

  get isOut(): boolean {
    return this.lost >= MAX_DEFEATS;
  }
}

/** Result of a battle for one guild. */
export interface BattleResult {
  /** 1: won, 2: lost, 3: draw. */
  readonly type: 1 | 2 | 3;
  readonly before: { readonly tier: number; readonly points: number };
}

/** Guild that takes part in guild duels. */
export class DuelGuild {
  points = 0;
  /** Whether the guild has fought this week. */
  hasFought = false;
  /** Opponent of the previous battle. */
  lastFoe?: DuelGuild;
  /** Time at which the guild was registered; undefined if it isn't registered. Cleared before each sign-up. */
  registeredAt?: number;
  entrants = new Map<string, Entrant>();
  /** Times at which the simulated members will sign up, by the members' ids. */
  signUpTimes = new Map<string, number>();
  /** Ids of the members who have each job; an empty string is a free position. */
  jobs: readonly string[][] = [];
  foe?: DuelGuild;
  isBye = false;
  stars = 0;
  clashes: DuelFight[] = [];
  ending?: BattleResult;
  vault?: Vault;

  constructor(
    readonly guild: Guild,
    readonly serverId: string,
  ) {
    this.reset();
  }

  get tier(): number {
    return tiers.findLast(({ score }) => score <= this.points)!.guildRank;
  }

  get isRegistered(): boolean {
    return this.registeredAt !== undefined;
  }

  /** Whether enough members have signed up. */
  get isReady(): boolean {
    return this.isRegistered && this.entrants.size >= duelRules.guildJoinCount;
  }

  /** Removes a member from the formation. */
  removeFromJob(id: string): void {
    for (const places of this.jobs) if (places.includes(id)) places[places.indexOf(id)] = '';
  }

  /** Begins a battle. Without an opponent the guild has a bye: it gets points without a fight. */
  startBattle(foe?: DuelGuild): void {
    Object.assign(this, { foe, lastFoe: foe, isBye: !foe, stars: 0, clashes: [] });
    for (const entrant of this.entrants.values()) Object.assign(entrant, { spent: 0, lost: 0, score: 0 });
  }

  /** Clears the data of the last battle before the next sign-up. */
  reset(): void {
    Object.assign(this, { registeredAt: undefined, foe: undefined, isBye: false, stars: 0, clashes: [] });
    Object.assign(this, { ending: undefined, vault: undefined });
    this.entrants = new Map();
    this.signUpTimes = new Map();
    this.jobs = jobs.map(() => Array<string>(POSITIONS_PER_JOB).fill(''));
  }
}
