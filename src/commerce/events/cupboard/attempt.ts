import {
  canMove,
  isInOrder,
  isTidy,
  type Move,
  moved,
  readMoves,
  readShelves,
  type Shelves,
  togetherIn,
  writeMoves,
} from './rules';

/** A cupboard on which somebody is at work. */
export class Attempt {
  shelves: Shelves;
  /** The shelf whose front thing is in his hand. */
  held?: number;
  private done: Move[] = [];

  /** `board`: how it was at first. */
  constructor(
    readonly board: string,
    moves = '',
  ) {
    this.shelves = readShelves(board);
    for (const move of readMoves(moves)) if (canMove(this.shelves, move)) this.move(move);
  }

  /** Since everything was as at first. */
  get moves(): string {
    return writeMoves(this.done);
  }

  get isTidy(): boolean {
    return isTidy(this.shelves);
  }

  canPutOn(shelf: number): boolean {
    return this.held !== undefined && canMove(this.shelves, [this.held, shelf]);
  }

  /** Puts down there what is in the hand, perhaps with all that are like it. Else it goes back, and what is there is taken up. */
  touch(shelf: number | undefined, takesAll: boolean): void {
    const { held, shelves } = this;
    if (shelf !== undefined && held !== undefined && this.canPutOn(shelf)) {
      const move: Move = [held, shelf];
      for (let left = takesAll ? togetherIn(shelves, move) : 1; left > 0; left--) this.move(move);
      this.held = undefined;
      return;
    }
    const front = shelf === held || shelf === undefined ? '' : shelves[shelf]!;
    this.held = front && !isInOrder(front) ? shelf : undefined;
  }

  reset(): void {
    this.shelves = readShelves(this.board);
    this.held = undefined;
    this.done = [];
  }

  private move(move: Move): void {
    this.shelves = moved(this.shelves, move);
    this.done.push(move);
  }
}
