import type { QualityId } from '../../core/constants/colours';
import { tierTable } from './tables';

/** Each tier has an evening of its own. */
const moods: readonly QualityId[] = [1, 1, 1, 3, 5, 2, 5, 4, 6, 3, 4];

export const moodOf = (tier: number): QualityId => moods[tier - 1] ?? 1;
export const tierName = (tier: number): string => tierTable.get(tier)?.rankName ?? '';
