/** The number that tells of an embassy holds its id and all points that it was ever given. */
const FIRST = 10_000_000;

export const pack = (id: string, points: number): number => Number(id) * FIRST + points;
export const unpack = (packed: number): { id: string; points: number } => ({
  id: `${Math.floor(packed / FIRST)}`,
  points: packed % FIRST,
});

/** How far all those points lead. `needAt`: what each level takes; nothing at the last one. */
export function standingOf(id: string, points: number, needAt: (lv: number) => number | undefined) {
  let [lv, rest] = [1, points];
  for (let need = needAt(lv); need && rest >= need; need = needAt(lv)) {
    rest -= need;
    lv++;
  }
  return { id, lv, domate: rest };
}
