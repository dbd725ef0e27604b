import type { Point } from '../../../../../src/world/geometry/thing-utils.ts';
import { BARROW_KING, monsterRow } from '../../../../tables/monsters.ts';
import type { Region } from '../../../world/region.ts';
import { Boss } from '../boss.ts';

/** Adds the Barrow King outside the usual dungeon, with the strength for a character of level 12. */
export const barrowKingAt = (cell: Point, region: Region): Boss =>
  new Boss({ ...monsterRow(BARROW_KING), lv: 12 }, { ...cell, width: 26, height: 22 }, region, 0);
