import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import type { Entrant } from '../fights/entrants';

/** Arena in which a character has signed up: one at most. */
export const SignUpArena = { nowhere: -1, local: 0, cross: 1 } as const;

/** State of the player in one of the arenas, as the server sends it. */
export abstract class ArenaState extends Singleton {
  rankListData: readonly Entrant[] = [];
  /** Rank of the player; below 0 without one. */
  myRank = 0;
  myScore = 0;
  winCount = 0;
  arenaReward: readonly Body<'ArenaReward'>[] = [];
  /** 1: this character has signed up for the week. */
  isBaoMing = -1;
  /** Number of the account's characters that have signed up. */
  baomingCount = 0;
  challengeCount = 0;
  /** Milliseconds until there are new attempts. */
  challengeRefreshTime = 0;
  canBuyCount = 0;
  /** Arena in which this character has signed up: a value of `SignUpArena`. */
  abstract baomingType: number;
  /** Id of the fight to watch again; empty for a new fight. */
  huifangId = '';
  /** Whether new fights are skipped, so that only their results are shown. */
  challengeStatus = false;

  /** State of the chest for a number of victories: 0 not reached, 1 can be claimed, 2 claimed. */
  onGetChallengeStatus(count: number): number {
    return this.arenaReward.find((box) => box.count === count)?.rewardstate ?? 0;
  }

  handleStatus(status: Body<'ArenaRankStatus'>): void {
    this.challengeCount = status.tiaozhanCount;
    this.winCount = status.winCount;
    this.arenaReward = status.arenaReward;
    this.isBaoMing = status.isBaoMing;
    this.baomingCount = status.baomingCount;
    this.challengeRefreshTime = status.leftTime;
    this.canBuyCount = status.canBuyCount;
    this.baomingType = status.type;
  }
}
