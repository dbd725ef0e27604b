import { EquipSubType, QUALITY_TYPE } from '../../core/constants/codes';
import { levelOf, type OwnPiece, stageOf } from '../model/piece';
import type { StageRow } from '../model/rows';

/** Types of a refine or reforge request: roll new attributes, or save the ones that were rolled. */
export const [ROLL, SAVE] = [0, 1] as const;

/** Maximum number of locked attributes: all if there are one or two, otherwise all but two. */
export const maxLockedAttributes = (lines: number): number => Math.max(Math.min(lines, 2), lines - 2);

/** Level that gear must have for Rank Up and Temper. */
const REQUIRED_GEAR_LEVEL = 60;
export const canRankUp = ({ row, item }: OwnPiece): boolean => row.upgrade === 1 && item.itemLv === REQUIRED_GEAR_LEVEL;
export const canTemper = ({ row, item }: OwnPiece): boolean => row.refine === 1 && item.itemLv === REQUIRED_GEAR_LEVEL;

export const canReforge = ({ row, item }: OwnPiece): boolean =>
  row.quality >= QUALITY_TYPE.SHISHI && row.random === 1 && item.refineJieji <= 0;

/** Minimum level of gear that can be transformed into abyss gear. */
const MIN_TRANSFORM_LEVEL = 64;
export const canTransform = (piece: OwnPiece): boolean =>
  piece.row.isTransformSy === 1 && piece.item.source !== 1 && levelOf(piece) >= MIN_TRANSFORM_LEVEL;

const isShield = ({ row }: OwnPiece): boolean => row.subType === EquipSubType.SHIELD;

/** Whether two pieces can exchange their refined attributes: they need the same kind, quality and stage. */
export function canExchange(one: OwnPiece, other: OwnPiece, stages: readonly Readonly<StageRow>[]): boolean {
  const stage = stageOf(levelOf(one), stages);
  return (
    !!stage &&
    stage === stageOf(levelOf(other), stages) &&
    one.row.mainType === other.row.mainType &&
    isShield(one) === isShield(other) &&
    one.row.quality === other.row.quality
  );
}

/** Lowest grade of a refined attribute that counts as red. */
const RED_GRADE = 5;
export const countRedAttributes = ({ forgeAttr }: Pick<OwnPiece['item'], 'forgeAttr'>): number =>
  forgeAttr.filter(({ quality }) => quality >= RED_GRADE).length;

/** Number of red attributes with which dissolving a piece refunds its refine stones. */
export const MIN_RED_ATTRIBUTES_FOR_REFUND = 3;
export const refundsRefineStones = (item: Pick<OwnPiece['item'], 'forgeAttr'>): boolean =>
  countRedAttributes(item) >= MIN_RED_ATTRIBUTES_FOR_REFUND;
