/** Something that is worn. It may have the looks of another piece. */
export interface WornPiece {
  readonly tempId?: string;
  readonly huanHEquipId?: string;
}

/** What is seen of a worn set, by place: the equipment whose looks each piece has; empty: nothing. */
export const looksOf = (worn: readonly (WornPiece | null | undefined)[]): readonly string[] =>
  Array.from(worn, (piece) => piece?.huanHEquipId || piece?.tempId || '');
