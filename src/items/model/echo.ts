import { ItemIndex } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { getRealItems } from './holdings';
import type { Piece } from './piece';

/** What gear from the abyss gives when so many pieces are worn together. */
export interface EchoRow {
  num: number;
  desc: string;
  /** The power that comes with it. */
  zhanli?: number;
}

/** The smallest number first. */
export const echoTable = table<EchoRow>(DataFileName.EquipsGongMingData);

const SET = ItemIndex.bodyEquip1;

/** So many pieces from the abyss does he wear. Those of the first set count, whichever is in use. */
export const countAbyss = (): number => getRealItems(SET).filter(({ source }) => source === 1).length;

const countIn = (pieces: readonly Piece[]): number =>
  pieces.filter(({ row, item }) => row.pType === SET && item?.source === 1).length;

const powerAt = (count: number): number =>
  echoTable.all().reduce((sum, { num, zhanli = 0 }) => sum + (num <= count ? zhanli : 0), 0);

/** How the Echo changes when a piece is worn instead of others: how many there are then, and what power that brings. */
export function echoAfter(piece: Piece, rivals: readonly Piece[]) {
  const before = countAbyss();
  const after = before + countIn([piece]) - countIn(rivals);
  const lost = echoTable.all().filter(({ num }) => after < num && num <= before);
  return { before, after, gain: powerAt(after) - powerAt(before), lost };
}
