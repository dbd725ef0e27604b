import {
  type GradeRow,
  type JackpotRow,
  type RoundRow,
  TreasureType,
} from '../../../../../src/commerce/events/hunts/tables.ts';
import type { Pair } from '../../../../../src/commerce/events/tables.ts';
import { multipliers } from '../../../../tables/feasts/hunts.ts';
import { isSingle } from '../../../../tables/feasts/things.ts';
import { pickRandom } from '../../../items/random.ts';
import { addReason, refuse } from '../../../server/refusals.ts';

const WRONG_COUNT = addReason(11720, 'You can draw once, or 10 times at once.');
export const TEN_DRAWS = 10;

export function checkCount(count: number): void {
  if (count !== 1 && count !== TEN_DRAWS) refuse(WRONG_COUNT);
}

/** Returns a random row, with the chances that the rows have. */
export function chooseByChance<Row extends { chance: number }>(rows: readonly Row[]): Row {
  let luck = Math.random() * rows.reduce((sum, { chance }) => sum + chance, 0);
  for (const row of rows) {
    luck -= row.chance;
    if (luck < 0) return row;
  }
  return rows.at(-1)!;
}

export type Find = { tempId: string; count: number };
const findOf = ([tempId, count]: Pair, times = 1): Find => ({
  tempId,
  count: isSingle(tempId) ? 1 : Number(count) * times,
});

/** Boxes of one draw, with their contents. */
export interface DrawnBoxes {
  /** Quality of the boxes, from 1 to 5. */
  grade: number;
  times: number;
  items: readonly Find[];
}

export function drawBoxes(grades: readonly GradeRow[], count: number): DrawnBoxes {
  const grade = Math.max(count === TEN_DRAWS ? 2 : 1, grades.indexOf(chooseByChance(grades)) + 1);
  const { times } = chooseByChance(multipliers);
  const awards = [...grades[grade - 1]!.awards];
  const items = Array.from({ length: count }, () => {
    const award = pickRandom(awards);
    if (isSingle(award[0]) && awards.length > 1) awards.splice(awards.indexOf(award), 1);
    return findOf(award, times);
  });
  return { grade, times, items };
}

/** Progress of an account towards a prize from the premium vault. */
export class VaultProgress {
  private round = 0;
  private draws = 0;

  constructor(
    private readonly rounds: readonly RoundRow[],
    private readonly prizes: readonly JackpotRow[],
  ) {}

  describe() {
    return { tanBaoLunCi: this.rounds[this.round]!.roundNum, tanBaoCount: this.draws };
  }

  /** Draws a prize. After the last round, the same round is repeated. */
  draw(): JackpotRow {
    this.draws++;
    const isFull = this.draws >= this.rounds[this.round]!.changeDrawNum;
    if (isFull) {
      this.draws = 0;
      this.round = Math.min(this.round + 1, this.rounds.length - 1);
    }
    const vault = isFull ? TreasureType.PREMIUM : TreasureType.STANDARD;
    return chooseByChance(this.prizes.filter(({ treasureType }) => treasureType === vault));
  }

  /** Draws several prizes. The most valuable one comes first, as the client shows it. */
  drawAll(count: number): Find[] {
    return Array.from({ length: count }, () => this.draw())
      .sort((a, b) => b.treasureType - a.treasureType || a.chance - b.chance)
      .map(({ reward }) => findOf(reward[0]!));
  }
}
