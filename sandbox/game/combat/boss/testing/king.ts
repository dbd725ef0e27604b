import type { Point } from '../../../../../src/world/geometry/thing-utils.ts';
import { BARROW_KING, monsterRow } from '../../../../tables/monsters.ts';
import type { Region } from '../../../world/region.ts';
import { Boss } from '../boss.ts';

/** The Barrow King where there is no room of his, for somebody of level 12. */
export const kingAt = (cell: Point, region: Region): Boss =>
  new Boss({ ...monsterRow(BARROW_KING), lv: 12 }, { ...cell, width: 26, height: 22 }, region, 0);
