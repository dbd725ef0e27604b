import type { IconName } from '../../ui/kit/icon-names';
import './icons';

interface ModeLabel {
  text: string;
  icon: IconName;
}

/** Ways to share loot in a team, by `AllocationType`. */
export const lootModes: readonly ModeLabel[] = [
  { text: 'Roll', icon: 'dice' },
  { text: 'Gold Bid', icon: 'coins' },
  { text: 'Diamond Bid', icon: 'diamonds' },
  { text: 'Solo', icon: 'alone' },
  { text: 'Personal loot', icon: 'personal' },
];

/** Team modes, by `FubenTeamType`. */
export const teamModes: readonly ModeLabel[] = [
  { text: 'Default', icon: 'together' },
  { text: 'Leader mode', icon: 'leader' },
];
