import type { Point } from '../../world/geometry/thing-utils';

/** Shape of the area that a monster's skill hits. `TOGETHER`: a circle in which all players have to stand. */
export const MonsterSkillType = { SECTOR: 0, ROUND: 1, RECTANGE: 2, MUL_TAR_ROUND: 3, TOGETHER: 4 } as const;
export type MonsterSkillType = (typeof MonsterSkillType)[keyof typeof MonsterSkillType];

interface WarningPicture {
  effectId: string;
  /** Pixels that the picture reaches at its original scale. */
  size: Point;
}

export const warningPictures: Readonly<Record<number, WarningPicture | undefined>> = {
  [MonsterSkillType.SECTOR]: { effectId: 'shanxing', size: { x: 200, y: 200 } },
  [MonsterSkillType.ROUND]: { effectId: 'yuanxingyujing', size: { x: 150, y: 150 } },
  [MonsterSkillType.RECTANGE]: { effectId: 'juxingyujing', size: { x: 250, y: 50 } },
  [MonsterSkillType.MUL_TAR_ROUND]: { effectId: 'yuanxingyujing', size: { x: 150, y: 150 } },
  [MonsterSkillType.TOGETHER]: { effectId: 'jinseyujing', size: { x: 150, y: 150 } },
};

/** Warning for an area that covers most of a dungeon room. */
const wideWarning: WarningPicture = { effectId: 'fangxingyujing', size: { x: 1000, y: 1000 } };

export const allWarningPictures: readonly WarningPicture[] = [
  ...Object.values(warningPictures).flatMap((one) => one ?? []),
  wideWarning,
];

/**
 * Returns the picture for an area. Rectangles that are nearly square have their own, as the narrow one would be
 * stretched.
 */
export const warningFor = (shape: number, size: Point): WarningPicture | undefined =>
  shape === MonsterSkillType.RECTANGE && size.y * 3 > size.x ? wideWarning : warningPictures[shape];

/** Width, in tens of pixels, of the path along which a monster rushes. */
export const RUSH_WIDTH = 12;
