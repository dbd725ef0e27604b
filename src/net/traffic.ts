import { titleOf } from './message-proto';

const KEPT = 20;

/** The last messages in both directions, for whoever tests the game. */
export class Traffic {
  /** Used again and again: this runs for every message. */
  private readonly passages = Array.from({ length: KEPT }, () => ({
    side: 'C2S' as 'C2S' | 'S2C',
    number: 0,
    code: 0,
  }));
  private count = 0;

  note(side: 'C2S' | 'S2C', number: number, code = 0): void {
    const passage = this.passages[this.count++ % KEPT]!;
    passage.side = side;
    passage.number = number;
    passage.code = code;
  }

  /** The newest last, such as "C2S_27 (…)" and its answer "S2C_27: 0 (…)". */
  get last(): string[] {
    const oldest = this.count % KEPT;
    const inOrder = [...this.passages.slice(oldest), ...this.passages.slice(0, oldest)].filter(({ number }) => number);
    return inOrder.map(({ side, number, code }) => titleOf(side, number, side === 'S2C' ? code : undefined));
  }
}
