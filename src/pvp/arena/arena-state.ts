import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import type { Entrant } from '../fights/entrants';

/** Where a character can have signed up: in one arena at most. */
export const SignedUp = { nowhere: -1, local: 0, cross: 1 } as const;

/** How the player stands in an arena, as the server tells it. */
export abstract class ArenaState extends Singleton {
  rankListData: readonly Entrant[] = [];
  /** Below 0: he has none. */
  myRank = 0;
  myScore = 0;
  winCount = 0;
  arenaReward: readonly Body<'ArenaReward'>[] = [];
  /** 1: this character has signed up for the week. */
  isBaoMing = -1;
  /** How many characters of the account have. */
  baomingCount = 0;
  challengeCount = 0;
  /** Milliseconds until there are new attempts. */
  challengeRefreshTime = 0;
  canBuyCount = 0;
  /** Where this character has signed up. */
  abstract baomingType: number;
  /** The fight that may be watched once more. */
  huifangId = '';
  /** Fights are over at once, without being watched. */
  challengeStatus = false;

  /** Of the box for so many victories: 0 not yet, 1 it can be claimed, 2 it was. */
  onGetChallengeStatus(count: number): number {
    return this.arenaReward.find((box) => box.count === count)?.rewardstate ?? 0;
  }

  hearStatus(status: Body<'ArenaRankStatus'>): void {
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
