/** Most requests of one player that are handled in a row, before other connections have their turn. */
const MAX_IN_A_ROW = 50;
/** Number of waiting requests above which a connection is closed. */
const MAX_WAITING = 1000;

/**
 * Queue of a player's requests, handled in order. A player who sends many requests at once has to wait, and doesn't
 * block other players.
 */
export class Inbox {
  private waiting: Buffer[] = [];
  private handledInARow = 0;

  constructor(private readonly handle: (request: Buffer) => void) {}

  receive(request: Buffer): void {
    if (this.waiting.push(request) > MAX_WAITING) throw new Error(`more than ${MAX_WAITING} requests wait`);
    this.handleWaiting();
  }

  empty(): void {
    this.waiting = [];
  }

  private handleWaiting(): void {
    while (this.waiting.length && this.handledInARow < MAX_IN_A_ROW) {
      if (!this.handledInARow++) setImmediate(() => this.resume());
      this.handle(this.waiting.shift()!);
    }
  }

  private resume(): void {
    this.handledInARow = 0;
    this.handleWaiting();
  }
}
