import { RewardState } from '../../core/constants/codes';
import type { Body } from '../../net/bodies';
import { FubenTeamType } from '../rooms/fuben-manager';

export type Chest = Body<'CopyBoxInfo'>;

/** Chests of the bosses in the current run, and how the team opens them. */
class CurrentChests {
  list: readonly Chest[] = [];
  teamMode: number = FubenTeamType.Default;

  /** Whether a chest can be opened now. In leader mode all chests have to be unlocked first. */
  get canOpen(): boolean {
    return canOpenChests(this.list, this.teamMode);
  }
}

export const currentChests = new CurrentChests();

const isLocked = ({ state }: Chest): boolean => state === RewardState.UNCLAIMED;

/** Returns how many chests are unlocked, whether they have been opened or not. */
export const countUnlocked = (list: readonly Chest[]): number => list.filter((chest) => !isLocked(chest)).length;

export function canOpenChests(list: readonly Chest[], teamMode: number): boolean {
  if (teamMode === FubenTeamType.Team && list.some(isLocked)) return false;
  return list.some(({ state }) => state === RewardState.CLAIMABLE);
}
