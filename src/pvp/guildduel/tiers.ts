import type { QualityId } from '../../core/constants/colours';
import { tierTable } from './tables';

/** Quality whose colours the evening sky behind each tier's crest has. */
const skyQualities: readonly QualityId[] = [1, 1, 1, 3, 5, 2, 5, 4, 6, 3, 4];

export const skyQuality = (tier: number): QualityId => skyQualities[tier - 1] ?? 1;
export const tierName = (tier: number): string => tierTable.get(tier)?.rankName ?? '';
