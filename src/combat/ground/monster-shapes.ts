import type { Point } from '../../world/geometry/thing-utils';

/** The shape of the place that a monster's skill hits. `TOGETHER`: a round one in which all of them have to stand. */
export const MonsterSkillType = { SECTOR: 0, ROUND: 1, RECTANGE: 2, MUL_TAR_ROUND: 3, TOGETHER: 4 } as const;
export type MonsterSkillType = (typeof MonsterSkillType)[keyof typeof MonsterSkillType];

interface Warning {
  effectId: string;
  /** How far its picture reaches, in pixels. */
  size: Point;
}

export const warnings: Readonly<Record<number, Warning | undefined>> = {
  [MonsterSkillType.SECTOR]: { effectId: 'shanxing', size: { x: 200, y: 200 } },
  [MonsterSkillType.ROUND]: { effectId: 'yuanxingyujing', size: { x: 150, y: 150 } },
  [MonsterSkillType.RECTANGE]: { effectId: 'juxingyujing', size: { x: 250, y: 50 } },
  [MonsterSkillType.MUL_TAR_ROUND]: { effectId: 'yuanxingyujing', size: { x: 150, y: 150 } },
  [MonsterSkillType.TOGETHER]: { effectId: 'jinseyujing', size: { x: 150, y: 150 } },
};

/** Over most of a room. */
const hall: Warning = { effectId: 'fangxingyujing', size: { x: 1000, y: 1000 } };

export const allWarnings: readonly Warning[] = [...Object.values(warnings).flatMap((one) => one ?? []), hall];

/** A row that is nearly as wide as it is long has a picture of its own: the other one would be stretched. */
export const warningFor = (shape: number, size: Point): Warning | undefined =>
  shape === MonsterSkillType.RECTANGE && size.y * 3 > size.x ? hall : warnings[shape];

/** Tens of pixels: how wide the way is along which somebody rushes. */
export const RUSH_WIDTH = 12;
