import { GameUtils } from '../../core/game-utils';
import type { Person } from '../../ui/kit/head';
import { avatarPicture } from '../../ui/model/ui-player-head';
import type { Fighter } from './entrants';

/** Fighter as the results and logs of fights describe him. */
export type ResultFighter = Pick<Fighter, 'name' | 'lv' | 'vocation' | 'curTouxinag' | 'fight'> &
  Partial<Pick<Fighter, 'playerInfo'>>;

/** One side of a finished fight. Changes have no sign: the winners gain, the losers lose. */
export interface SideResult {
  hasWon: boolean;
  fighters: readonly ResultFighter[];
  rank: number;
  rankChange: number;
  score: number;
  scoreChange: number;
}

/** Converts a fighter for portraits and rows. */
export const personOf = ({ name, lv, vocation, curTouxinag }: ResultFighter): Person => ({
  name: GameUtils.getRealName(name),
  level: lv,
  vocation,
  head: avatarPicture(curTouxinag),
});
