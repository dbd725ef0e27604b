import { CHANNEL_TAG } from '../../core/constants/codes';
import type { ChatLine } from './chat-line';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, ALL } = CHANNEL_TAG;
/** So many lines of a channel are kept. */
const KEPT = 200;

/** Whichever message brings it: the same words of the same speaker at the same moment are one line. */
export const isSame = (one: ChatLine, other: ChatLine): boolean =>
  one.time === other.time && one.senderId === other.senderId && one.msg === other.msg && one.time > 0;

/** What has been said, by channel. */
export class ChatHistory {
  private readonly channels = new Map<number, ChatLine[]>(
    [CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, ALL].map((tag) => [tag, []]),
  );

  get tags(): number[] {
    return [...this.channels.keys()];
  }

  of(tag: number): ChatLine[] | undefined {
    return this.channels.get(tag);
  }

  has(line: ChatLine): boolean {
    return !!this.of(line.type ?? ALL)?.some((known) => isSame(known, line));
  }

  /** A new line comes last, an old one where it belongs by its time. */
  add(line: ChatLine, isNew = true): void {
    const { type } = line;
    const put = isNew ? append : insert;
    if (type !== undefined && type !== ALL) put(this.open(type), line);
    if (type !== JIHESHI) put(this.open(ALL), line);
  }

  /** What was said before all that is known of a channel. */
  putBefore(tag: number, lines: readonly ChatLine[]): void {
    this.open(tag).unshift(...lines);
  }

  purge(senderId: string): void {
    for (const lines of this.channels.values()) {
      for (let i = lines.length - 1; i >= 0; i--) if (lines[i]!.senderId === senderId) lines.splice(i, 1);
    }
  }

  private open(tag: number): ChatLine[] {
    const lines = this.channels.get(tag) ?? [];
    this.channels.set(tag, lines);
    return lines;
  }
}

function append(lines: ChatLine[], line: ChatLine): void {
  lines.push(line);
  if (lines.length > KEPT) lines.shift();
}

function insert(lines: ChatLine[], line: ChatLine): void {
  const before = lines.findLastIndex(({ time }) => time <= line.time);
  lines.splice(before + 1, 0, line);
  if (lines.length > KEPT) lines.shift();
}
