/** A worn piece of gear. `huanHEquipId` is the gear that it looks like, if that is another one. */
export interface WornPiece {
  readonly tempId?: string;
  readonly huanHEquipId?: string;
}

/** Ids of the gear that is visible on a character, by slot. Empty: nothing is worn there. */
export const looksOf = (worn: readonly (WornPiece | null | undefined)[]): readonly string[] =>
  Array.from(worn, (piece) => piece?.huanHEquipId || piece?.tempId || '');
