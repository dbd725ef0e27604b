import { messageTitle } from './message-proto';

const MAX_STORED_MESSAGES = 20;

/** Remembers the last messages in both directions, for testers. */
export class Traffic {
  /** These objects are used again and again, as this runs for every message. */
  private readonly entries = Array.from({ length: MAX_STORED_MESSAGES }, () => ({
    side: 'C2S' as 'C2S' | 'S2C',
    number: 0,
    code: 0,
  }));
  private count = 0;

  addMessage(side: 'C2S' | 'S2C', number: number, code = 0): void {
    const passage = this.entries[this.count++ % MAX_STORED_MESSAGES]!;
    passage.side = side;
    passage.number = number;
    passage.code = code;
  }

  /** Titles of the messages, the newest last, such as "C2S_27 (…)" and its answer "S2C_27: 0 (…)". */
  get messageTitles(): string[] {
    const oldest = this.count % MAX_STORED_MESSAGES;
    const inOrder = [...this.entries.slice(oldest), ...this.entries.slice(0, oldest)].filter(({ number }) => number);
    return inOrder.map(({ side, number, code }) => messageTitle(side, number, side === 'S2C' ? code : undefined));
  }
}
