/** So many requests of one player are heard in a row before others have their turn, and so many may wait. */
const IN_A_ROW = 50;
const MOST = 1000;

/** What a player sends, in its order. Whoever asks for much at once waits, and not all others. */
export class Inbox {
  private waiting: Buffer[] = [];
  private heard = 0;

  constructor(private readonly hear: (request: Buffer) => void) {}

  take(request: Buffer): void {
    if (this.waiting.push(request) > MOST) throw new Error(`more than ${MOST} requests wait`);
    this.work();
  }

  empty(): void {
    this.waiting = [];
  }

  private work(): void {
    while (this.waiting.length && this.heard < IN_A_ROW) {
      if (!this.heard++) setImmediate(() => this.goOn());
      this.hear(this.waiting.shift()!);
    }
  }

  private goOn(): void {
    this.heard = 0;
    this.work();
  }
}
