import { GameUtils } from '../../core/game-utils';
import type { Person } from '../../ui/kit/head';
import { avatarPicture } from '../../ui/model/ui-player-head';
import type { Fighter } from './entrants';

/** What is known of somebody after a fight. */
export type Veteran = Pick<Fighter, 'name' | 'lv' | 'vocation' | 'curTouxinag' | 'fight'> &
  Partial<Pick<Fighter, 'playerInfo'>>;

/** One side of a fight that is over. What has changed has no sign: winners rise, and the others sink. */
export interface FoughtSide {
  hasWon: boolean;
  fighters: readonly Veteran[];
  rank: number;
  rankChange: number;
  score: number;
  scoreChange: number;
}

/** As heads and rows show him. */
export const personOf = ({ name, lv, vocation, curTouxinag }: Veteran): Person => ({
  name: GameUtils.getRealName(name),
  level: lv,
  vocation,
  head: avatarPicture(curTouxinag),
});
