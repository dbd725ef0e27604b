import { EquipSubType, QUALITY_TYPE } from '../../core/constants/codes';
import { levelOf, type OwnPiece, stageOf } from '../model/piece';
import type { StageRow } from '../model/rows';

/** What is asked for of refined or reforged lines. */
export const [ROLL, SAVE] = [0, 1] as const;

/** One or two lines may all be locked; of more, two always stay open. */
export const mostLocks = (lines: number): number => Math.max(Math.min(lines, 2), lines - 2);

/** Only gear of this level rises in rank, and is tempered. */
const RIPE = 60;
export const canRankUp = ({ row, item }: OwnPiece): boolean => row.upgrade === 1 && item.itemLv === RIPE;
export const canTemper = ({ row, item }: OwnPiece): boolean => row.refine === 1 && item.itemLv === RIPE;

export const canReforge = ({ row, item }: OwnPiece): boolean =>
  row.quality >= QUALITY_TYPE.SHISHI && row.random === 1 && item.refineJieji <= 0;

/** Gear below this level is too weak for the abyss. */
const DEEP = 64;
export const canTransform = (piece: OwnPiece): boolean =>
  piece.row.isTransformSy === 1 && piece.item.source !== 1 && levelOf(piece) >= DEEP;

const isShield = ({ row }: OwnPiece): boolean => row.subType === EquipSubType.SHIELD;

/** Of one kind, quality and stage: they can exchange their refined lines. */
export function areAlike(one: OwnPiece, other: OwnPiece, stages: readonly Readonly<StageRow>[]): boolean {
  const stage = stageOf(levelOf(one), stages);
  return (
    !!stage &&
    stage === stageOf(levelOf(other), stages) &&
    one.row.mainType === other.row.mainType &&
    isShield(one) === isShield(other) &&
    one.row.quality === other.row.quality
  );
}

/** From this grade on a refined line is red. */
const RED = 5;
export const countReds = ({ forgeAttr }: Pick<OwnPiece['item'], 'forgeAttr'>): number =>
  forgeAttr.filter(({ quality }) => quality >= RED).length;

/** With so many red lines dissolving gives the refine stones back. */
export const REDS = 3;
export const returnsStones = (item: Pick<OwnPiece['item'], 'forgeAttr'>): boolean => countReds(item) >= REDS;
