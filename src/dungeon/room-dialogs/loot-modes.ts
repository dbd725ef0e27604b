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

/** Team modes, by `FubenTeamType`. `effect`: what the mode means for the members. */
export const teamModes: readonly (ModeLabel & { effect: string })[] = [
  { text: 'Default', icon: 'together', effect: 'everyone moves freely' },
  { text: 'Leader mode', icon: 'leader', effect: 'members can follow the leader' },
];
