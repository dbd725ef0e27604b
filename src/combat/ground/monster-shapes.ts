import type { Point } from '../../world/geometry/thing-utils';

/** The shape of the place that a monster's skill hits. `TOGETHER`: a round one in which all of them have to stand. */
export const MonsterSkillType = { SECTOR: 0, ROUND: 1, RECTANGE: 2, MUL_TAR_ROUND: 3, TOGETHER: 4 } as const;
export type MonsterSkillType = (typeof MonsterSkillType)[keyof typeof MonsterSkillType];

/** The warning of each shape, and how far its picture reaches in pixels. */
export const warnings: Readonly<Record<number, { effectId: string; size: Point } | undefined>> = {
  [MonsterSkillType.SECTOR]: { effectId: 'shanxing', size: { x: 200, y: 200 } },
  [MonsterSkillType.ROUND]: { effectId: 'yuanxingyujing', size: { x: 150, y: 150 } },
  [MonsterSkillType.RECTANGE]: { effectId: 'juxingyujing', size: { x: 250, y: 50 } },
  [MonsterSkillType.MUL_TAR_ROUND]: { effectId: 'yuanxingyujing', size: { x: 150, y: 150 } },
  [MonsterSkillType.TOGETHER]: { effectId: 'jinseyujing', size: { x: 150, y: 150 } },
};

/** Tens of pixels: how wide the way is along which somebody rushes. */
export const RUSH_WIDTH = 12;
