import { CHANNEL_TAG } from '../../core/constants/codes';
import type { ChatLine } from './chat-line';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, ALL } = CHANNEL_TAG;
/** Number of lines that are kept for each channel. */
const MAX_LINES_PER_CHANNEL = 200;

/** Whether two messages hold the same line. A line can arrive in several messages. */
export const isSameLine = (one: ChatLine, other: ChatLine): boolean =>
  one.time === other.time && one.senderId === other.senderId && one.msg === other.msg && one.time > 0;

/** Chat lines of all channels. */
export class ChatHistory {
  private readonly channels = new Map<number, ChatLine[]>(
    [CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, ALL].map((tag) => [tag, []]),
  );

  get channelTags(): number[] {
    return [...this.channels.keys()];
  }

  linesOf(tag: number): ChatLine[] | undefined {
    return this.channels.get(tag);
  }

  hasLine(line: ChatLine): boolean {
    return !!this.linesOf(line.type ?? ALL)?.some((known) => isSameLine(known, line));
  }

  /** Adds a new line at the end, or an old one at its position by time. */
  add(line: ChatLine, isNew = true): void {
    const { type } = line;
    const put = isNew ? appendLine : insertByTime;
    if (type !== undefined && type !== ALL) put(this.ensureChannel(type), line);
    if (type !== JIHESHI) put(this.ensureChannel(ALL), line);
  }

  /** Puts older lines before all known ones of a channel. */
  putBefore(tag: number, lines: readonly ChatLine[]): void {
    this.ensureChannel(tag).unshift(...lines);
  }

  removeLinesFrom(senderId: string): void {
    for (const lines of this.channels.values()) {
      for (let i = lines.length - 1; i >= 0; i--) if (lines[i]!.senderId === senderId) lines.splice(i, 1);
    }
  }

  private ensureChannel(tag: number): ChatLine[] {
    const lines = this.channels.get(tag) ?? [];
    this.channels.set(tag, lines);
    return lines;
  }
}

function appendLine(lines: ChatLine[], line: ChatLine): void {
  lines.push(line);
  if (lines.length > MAX_LINES_PER_CHANNEL) lines.shift();
}

function insertByTime(lines: ChatLine[], line: ChatLine): void {
  const before = lines.findLastIndex(({ time }) => time <= line.time);
  lines.splice(before + 1, 0, line);
  if (lines.length > MAX_LINES_PER_CHANNEL) lines.shift();
}
