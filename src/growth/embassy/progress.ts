/**
 * The server sends the id of an embassy and the total points of the embassy in one number: id × this factor + points.
 */
const EMBASSY_ID_FACTOR = 10_000_000;

export const packPoints = (id: string, points: number): number => Number(id) * EMBASSY_ID_FACTOR + points;
export const unpackPoints = (packed: number): { id: string; points: number } => ({
  id: `${Math.floor(packed / EMBASSY_ID_FACTOR)}`,
  points: packed % EMBASSY_ID_FACTOR,
});

/**
 * Level and remaining points that follow from the total points. `needAt`: points that a level takes; `undefined` at the
 * last one.
 */
export function embassyProgress(id: string, points: number, needAt: (lv: number) => number | undefined) {
  let [lv, rest] = [1, points];
  for (let need = needAt(lv); need && rest >= need; need = needAt(lv)) {
    rest -= need;
    lv++;
  }
  return { id, lv, domate: rest };
}
