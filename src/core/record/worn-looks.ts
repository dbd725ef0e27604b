/** A worn piece of gear. `huanHEquipId`: other gear that this piece looks like. */
export interface WornPiece {
  readonly tempId?: string;
  readonly huanHEquipId?: string;
}

/** Ids of the gear that is visible on a character, by slot. Empty: nothing is worn there. */
export const visibleGear = (worn: readonly (WornPiece | null | undefined)[]): readonly string[] =>
  Array.from(worn, (piece) => piece?.huanHEquipId || piece?.tempId || '');
