import { EventType } from '../core/events/event-type';
import { isTriggeredBy, type UpdateTriggers } from '../core/record/update-triggers';
import { Registry } from '../core/registry';
import { services } from '../core/services';
import { Singleton } from '../core/start/singleton';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { TimeManager } from '../core/time/time-manager';
import { hasUrgentTask } from '../engine/game';
import { guard } from '../engine/report';
import type { DialogName } from '../ui/dialogs/dialog-name';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { NetClient } from './net-client';

/**
 * A request for data that a feature always needs. It is sent when the player enters the world and after a reconnect,
 * and again when the data is outdated: after one of its causes, such as `DAY_UPDATE`, or at the time of `until`.
 */
export interface Inquiry extends UpdateTriggers {
  ask: () => void;
  /** Id of the feature that has to be unlocked before the request is sent. */
  gate?: string;
  /** Dialogs that show the data. While one of them is open, this request is sent before others. */
  shownIn?: readonly DialogName[];
  /** Time at which the data is outdated by itself, in milliseconds of the server's clock. Without it: never. */
  until?: () => number | undefined;
}

/** All inquiries, by the name of their data. */
export const inquiries = new Registry<string, Inquiry>();

/** Maximum number of inquiries that are sent in one frame. */
const MAX_INQUIRIES_PER_FRAME = 3;
/**
 * Maximum number of seconds for which a client waits on a new day, so that not all clients send their inquiries at
 * once. Inquiries for open dialogs don't wait.
 */
const MAX_NEW_DAY_DELAY_SECONDS = 3;
/** Seconds between two checks for outdated data. */
const OUTDATED_CHECK_SECONDS = 1;
/** Milliseconds by which the server's clock may be behind. */
const CLOCK_TOLERANCE_MS = 1000;

/** Sends the inquiries whose data is outdated: each of them once, and those for open dialogs first. */
export class Inquirer extends Singleton {
  private readonly due = new Set<string>();
  /** Times at which data is outdated by itself, by the name of its inquiry. */
  private readonly endTimes = new Map<string, number>();
  private delay = 0;

  override _init(): void {
    for (const [name, { on = [] }] of inquiries.entries())
      for (const key of on) this.on.addEvent(key, () => this.due.add(name));
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) =>
      this.markInquiriesDue((inquiry) => isTriggeredBy(inquiry, changes)),
    );
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.markInquiriesDue(({ gate }) => gate === id));
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.markInquiriesDue(() => true));
    this.on.addEvent(EventType.DAY_UPDATE, () => {
      this.delay = Math.random() * MAX_NEW_DAY_DELAY_SECONDS;
    });
    TimeManager.doLoop((seconds) => this.sendDueInquiries(seconds), 0);
    TimeManager.doLoop(() => this.checkEndTimes(), OUTDATED_CHECK_SECONDS);
    this.markInquiriesDue(() => true);
  }

  private markInquiriesDue(isWanted: (inquiry: Inquiry) => boolean): void {
    for (const [name, inquiry] of inquiries.entries()) if (isWanted(inquiry)) this.due.add(name);
  }

  private sendDueInquiries(seconds: number): void {
    this.delay -= seconds;
    // After the reconnect all inquiries are sent anyway.
    if (!NetClient.isOpen) this.due.clear();
    if (!this.due.size) return;
    const waiting = [...this.due].map((name) => ({ name, ...inquiries.get(name)! }));
    const seen = waiting.filter(({ shownIn = [] }) => shownIn.some((view) => LayerManager.instance?.isOpened(view)));
    const others = this.delay > 0 || hasUrgentTask() ? [] : waiting.filter((inquiry) => !seen.includes(inquiry));
    for (const { name, gate, ask } of [...seen, ...others].slice(0, MAX_INQUIRIES_PER_FRAME)) {
      this.due.delete(name);
      if (!gate || services.isOpenById(gate)) guard(name, ask);
    }
  }

  /**
   * Marks inquiries whose time has come. It compares times because the clock can jump, which a timer wouldn't notice.
   */
  private checkEndTimes(): void {
    const now = SvrTimeUtils.svrCurTime;
    for (const [name, { until }] of inquiries.entries()) {
      if (!until) continue;
      const known = this.endTimes.get(name) ?? Number.POSITIVE_INFINITY;
      const end = until() ?? 0;
      if (known + CLOCK_TOLERANCE_MS <= now) {
        this.endTimes.delete(name);
        this.due.add(name);
      } else if (known > now && end > now) this.endTimes.set(name, end);
    }
  }
}
