import { FubenTeamType } from '../rooms/fuben-manager';

/** How a party opens its chests. */
export const modeTexts = {
  [FubenTeamType.Default]: 'Default Mode: Open chests via UI/scene interaction',
  [FubenTeamType.Team]: 'Leader Mode: Unlock all loot chests after dungeon completion',
} as const;

/** The same in plain words. */
export const modeHints = {
  [FubenTeamType.Default]: 'Open chests here, or where they stand.',
  [FubenTeamType.Team]: 'All chests unlock after the last boss.',
} as const;
