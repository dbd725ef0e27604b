import { RewardState } from '../../core/constants/codes';
import type { Body } from '../../net/bodies';
import { FubenTeamType } from '../rooms/fuben-manager';

export type Chest = Body<'CopyBoxInfo'>;

/** What the bosses of the run leave, as the player may know it, and how his party opens it. */
class CurrentChests {
  list: readonly Chest[] = [];
  teamMode: number = FubenTeamType.Default;

  /** Whether there is something to open. Where a leader leads, all have to be there. */
  get canOpen(): boolean {
    return canOpen(this.list, this.teamMode);
  }
}

export const currentChests = new CurrentChests();

const isLocked = ({ state }: Chest): boolean => state === RewardState.UNCLAIMED;

/** Opened or not. */
export const countWon = (list: readonly Chest[]): number => list.filter((chest) => !isLocked(chest)).length;

export function canOpen(list: readonly Chest[], teamMode: number): boolean {
  if (teamMode === FubenTeamType.Team && list.some(isLocked)) return false;
  return list.some(({ state }) => state === RewardState.CLAIMABLE);
}
