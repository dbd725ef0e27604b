import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DateDisplay, MINUTE } from '../../core/time/time-display';
import type { ChatLine } from './chat-line';

/** Milliseconds within which another line of the same speaker is shown without his name. */
const SAME_SPEAKER_MS = 2 * MINUTE;
/** Milliseconds without any line after which the time is shown. */
const TIME_LABEL_MS = 10 * MINUTE;

/** Chat line with its layout, which depends on the line before. */
export interface LineLayout {
  line: ChatLine;
  /** Whether the speaker has just spoken: his portrait and name are above an earlier line. */
  isMore: boolean;
  /** Text above the line, such as the time after a pause; may be empty. */
  above: string;
}

/** Layouts of all lines in a list. */
export class LineLayouts {
  private known = new Map<ChatLine, readonly [before: ChatLine | undefined, saying: LineLayout]>();

  /**
   * Layouts of the given lines. Lines that still follow the same line keep their layout, and so their row. So does the
   * first line after older ones were dropped.
   */
  layoutsFor(lines: readonly ChatLine[]): LineLayout[] {
    const { known } = this;
    this.known = new Map();
    return lines.map((line, i) => {
      const before = lines[i - 1];
      const old = known.get(line);
      const saying = old && (!before || old[0] === before) ? old[1] : layoutAfter(line, before);
      this.known.set(line, [before, saying]);
      return saying;
    });
  }
}

function layoutAfter(line: ChatLine, before?: ChatLine): LineLayout {
  const gap = before ? line.time - before.time : Number.POSITIVE_INFINITY;
  const isPause = line.time > 0 && gap >= TIME_LABEL_MS;
  const isSameTalk = !!line.senderId && line.senderId === before?.senderId && line.type === before.type;
  return { line, isMore: isSameTalk && gap < SAME_SPEAKER_MS, above: isPause ? timeLabel(line.time) : '' };
}

function timeLabel(time: number): string {
  const daysAgo = (days: number) =>
    DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime - days * DateUtils.ONE_DAY_MS, DateDisplay.DISPLAY_4);
  const day = DateUtils.formatTime2Date(time, DateDisplay.DISPLAY_4);
  const hour = DateUtils.formatTime2Date(time, DateDisplay.DISPLAY_7);
  if (day === daysAgo(0)) return hour;
  return day === daysAgo(1) ? `Yesterday ${hour}` : `${DateUtils.formatDay(time)} ${hour}`;
}
