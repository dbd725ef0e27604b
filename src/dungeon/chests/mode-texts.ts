import { FubenTeamType } from '../rooms/fuben-manager';

/** Texts that say how a team opens its chests. */
export const chestModeTexts = {
  [FubenTeamType.Default]: 'Default Mode: Open chests via UI/scene interaction',
  [FubenTeamType.Team]: 'Leader Mode: Unlock all loot chests after dungeon completion',
} as const;

/** Short hints that say how a team opens its chests. */
export const chestModeHints = {
  [FubenTeamType.Default]: 'Open chests here, or where they stand.',
  [FubenTeamType.Team]: 'Defeat all bosses first.',
} as const;
