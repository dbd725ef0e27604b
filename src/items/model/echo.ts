import { ItemIndex } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { getRealItems } from './owned-items';
import type { Piece } from './piece';

/** Bonus for wearing a number of abyss pieces together (Abyss Echo). */
export interface EchoRow {
  num: number;
  desc: string;
  /** Power that the bonus adds. */
  zhanli?: number;
}

/** Sorted by number of pieces, the smallest first. */
export const echoTable = table<EchoRow>(DataFileName.EquipsGongMingData);

const ECHO_SET = ItemIndex.bodyEquip1;

/** Number of abyss pieces in the dungeon set. They count even while the other set is in use. */
export const countAbyssPieces = (): number => getRealItems(ECHO_SET).filter(({ source }) => source === 1).length;

const countAbyssPiecesAmong = (pieces: readonly Piece[]): number =>
  pieces.filter(({ row, item }) => row.pType === ECHO_SET && item?.source === 1).length;

const echoPowerAt = (count: number): number =>
  echoTable.all().reduce((sum, { num, zhanli = 0 }) => sum + (num <= count ? zhanli : 0), 0);

/**
 * Effect on the Abyss Echo if a piece replaces others: the number of abyss pieces, the gain in power, and the lost
 * bonuses.
 */
export function echoEffectOfReplacing(piece: Piece, rivals: readonly Piece[]) {
  const before = countAbyssPieces();
  const after = before + countAbyssPiecesAmong([piece]) - countAbyssPiecesAmong(rivals);
  const lost = echoTable.all().filter(({ num }) => after < num && num <= before);
  return { before, after, gain: echoPowerAt(after) - echoPowerAt(before), lost };
}
