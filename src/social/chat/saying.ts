import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DateDisplay, MINUTE } from '../../core/time/time-display';
import type { ChatLine } from './chat-line';

/** Who speaks on within this time isn't introduced again. */
const BREATH = 2 * MINUTE;
/** After a pause as long as this the time is told. */
const PAUSE = 10 * MINUTE;

/** A line between others: what has been said before it decides how it stands there. */
export interface Saying {
  line: ChatLine;
  /** He has just spoken: his head and his name stand over the line before. */
  isMore: boolean;
  /** Stands above the line, such as the time after a pause. */
  above: string;
}

/** How the lines of a list stand below each other. */
export class Sayings {
  private known = new Map<ChatLine, readonly [before: ChatLine | undefined, saying: Saying]>();

  /**
   * Lines that still follow the same one keep their sayings, and so their rows. So does the one that comes first after
   * the oldest line has been dropped.
   */
  of(lines: readonly ChatLine[]): Saying[] {
    const { known } = this;
    this.known = new Map();
    return lines.map((line, i) => {
      const before = lines[i - 1];
      const old = known.get(line);
      const saying = old && (!before || old[0] === before) ? old[1] : follow(line, before);
      this.known.set(line, [before, saying]);
      return saying;
    });
  }
}

function follow(line: ChatLine, before?: ChatLine): Saying {
  const gap = before ? line.time - before.time : Number.POSITIVE_INFINITY;
  const isPause = line.time > 0 && gap >= PAUSE;
  const isSameTalk = !!line.senderId && line.senderId === before?.senderId && line.type === before.type;
  return { line, isMore: isSameTalk && gap < BREATH, above: isPause ? timeOf(line.time) : '' };
}

function timeOf(time: number): string {
  const daysAgo = (days: number) =>
    DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime - days * DateUtils.ONE_DAY_MS, DateDisplay.DISPLAY_4);
  const day = DateUtils.formatTime2Date(time, DateDisplay.DISPLAY_4);
  const hour = DateUtils.formatTime2Date(time, DateDisplay.DISPLAY_7);
  if (day === daysAgo(0)) return hour;
  return day === daysAgo(1) ? `Yesterday ${hour}` : `${DateUtils.dayOf(time)} ${hour}`;
}
