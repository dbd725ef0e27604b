import type { IconName } from '../../ui/kit/icon-names';
import './icons';

interface LootMode {
  text: string;
  icon: IconName;
}

/** How a party shares what it finds, by `AllocationType`. */
export const lootModes: readonly LootMode[] = [
  { text: 'Roll', icon: 'dice' },
  { text: 'Gold Bid', icon: 'coins' },
  { text: 'Diamond Bid', icon: 'diamonds' },
  { text: 'Solo', icon: 'alone' },
  { text: 'Personal loot', icon: 'personal' },
];

/** How it goes, by `FubenTeamType`. */
export const teamModes: readonly LootMode[] = [
  { text: 'Default', icon: 'together' },
  { text: 'Leader mode', icon: 'leader' },
];
