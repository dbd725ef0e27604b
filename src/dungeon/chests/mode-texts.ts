import { FubenTeamType } from '../rooms/fuben-manager';

/** Texts that say how a team opens its chests. */
export const modeTexts = {
  [FubenTeamType.Default]: 'Default Mode: Open chests via UI/scene interaction',
  [FubenTeamType.Team]: 'Leader Mode: Unlock all loot chests after dungeon completion',
} as const;

/** Short hints that say how a team opens its chests. */
export const modeHints = {
  [FubenTeamType.Default]: 'Open chests here, or where they stand.',
  [FubenTeamType.Team]: 'All chests unlock after the last boss.',
} as const;
