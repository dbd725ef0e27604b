import type { IconName } from '../../ui/kit/icon-names';
import './icons';

interface ModeLabel {
  text: string;
  icon: IconName;
}

/** Mode with a note that says what it means for the team. */
export interface Mode extends ModeLabel {
  effect: string;
}

const HIGHEST_BID = 'The highest bid gets the item';

/** Ways to share loot in a team, by `AllocationType`. */
export const lootModes: readonly Mode[] = [
  { text: 'Roll', icon: 'dice', effect: 'Dice decide who gets an item' },
  { text: 'Gold Bid', icon: 'coins', effect: HIGHEST_BID },
  { text: 'Diamond Bid', icon: 'diamonds', effect: HIGHEST_BID },
  { text: 'Solo', icon: 'alone', effect: 'Only you and your partners' },
  { text: 'Personal loot', icon: 'personal', effect: 'Everyone gets loot of their own' },
];

/** Team modes, by `FubenTeamType`. */
export const teamModes: readonly Mode[] = [
  { text: 'Default', icon: 'together', effect: 'Everyone moves freely' },
  { text: 'Leader mode', icon: 'leader', effect: 'Members can follow the leader' },
];
