import {
  applyMove,
  canMove,
  countMovableTogether,
  isShelfFinished,
  isTidy,
  type Move,
  readMoves,
  readShelves,
  type Shelves,
  writeMoves,
} from './rules';

/** State of the tidying game: the shelves, the moves so far, and the item in the player's hand. */
export class Attempt {
  shelves: Shelves;
  /** Index of the shelf whose front item the player has taken up. */
  held?: number;
  private done: Move[] = [];

  /** `board`: the shelves at the beginning of the game, as text. */
  constructor(
    readonly board: string,
    moves = '',
  ) {
    this.shelves = readShelves(board);
    for (const move of readMoves(moves)) if (canMove(this.shelves, move)) this.move(move);
  }

  /** All moves since the beginning of the game, as text. */
  get moves(): string {
    return writeMoves(this.done);
  }

  get isTidy(): boolean {
    return isTidy(this.shelves);
  }

  canPutHeldItemOn(shelf: number): boolean {
    return this.held !== undefined && canMove(this.shelves, [this.held, shelf]);
  }

  /**
   * Handles a tap on a shelf. Puts the held item down there, with `takesAll` together with others of its kind. If that
   * isn't possible, takes up the front item of the shelf instead.
   */
  handleTouch(shelf: number | undefined, takesAll: boolean): void {
    const { held, shelves } = this;
    if (shelf !== undefined && held !== undefined && this.canPutHeldItemOn(shelf)) {
      const move: Move = [held, shelf];
      for (let left = takesAll ? countMovableTogether(shelves, move) : 1; left > 0; left--) this.move(move);
      this.held = undefined;
      return;
    }
    const front = shelf === held || shelf === undefined ? '' : shelves[shelf]!;
    this.held = front && !isShelfFinished(front) ? shelf : undefined;
  }

  reset(): void {
    this.shelves = readShelves(this.board);
    this.held = undefined;
    this.done = [];
  }

  private move(move: Move): void {
    this.shelves = applyMove(this.shelves, move);
    this.done.push(move);
  }
}
