import { EventType } from '../core/events/event-type';
import { type Causes, isCause } from '../core/record/causes';
import { Registry } from '../core/registry';
import { services } from '../core/services';
import { Singleton } from '../core/start/singleton';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { TimeManager } from '../core/time/time-manager';
import { isHurried } from '../engine/game';
import { guard } from '../engine/report';
import type { DialogName } from '../ui/dialogs/dialog-name';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { NetClient } from './net-client';

/**
 * What a feature always wants to know of the server. It is asked when the player enters the world and when a lost
 * connection is back, and again when the answer has grown old: with the causes, such as `DAY_UPDATE`, or by itself.
 */
export interface Inquiry extends Causes {
  ask: () => void;
  /** The function of the game that has to be unlocked. */
  gate?: string;
  /** What shows the answer: while one of them is open, others wait. */
  shownIn?: readonly DialogName[];
  /** When the answer grows old by itself, in milliseconds of the server's clock. */
  until?: () => number | undefined;
}

/** By what they are about. */
export const inquiries = new Registry<string, Inquiry>();

/** So many leave in one frame. */
const AT_ONCE = 3;
/** Seconds over which players spread what they ask for on a new day, unless they look at it. */
const MORNING = 3;
/** Seconds between two looks at the clock. */
const WATCH = 1;
/** Milliseconds by which the server's clock may be behind. */
const LATE = 1000;

/** Asks for whatever has grown old: once, and what is open first. */
export class Inquirer extends Singleton {
  private readonly due = new Set<string>();
  /** When answers will grow old by themselves. */
  private readonly ends = new Map<string, number>();
  private sleep = 0;

  override _init(): void {
    for (const [name, { on = [] }] of inquiries.entries())
      for (const key of on) this.on.addEvent(key, () => this.due.add(name));
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => this.want((inquiry) => isCause(inquiry, changes)));
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.want(({ gate }) => gate === id));
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.want(() => true));
    this.on.addEvent(EventType.DAY_UPDATE, () => {
      this.sleep = Math.random() * MORNING;
    });
    TimeManager.doLoop((seconds) => this.ask(seconds), 0);
    TimeManager.doLoop(() => this.watch(), WATCH);
    this.want(() => true);
  }

  private want(isWanted: (inquiry: Inquiry) => boolean): void {
    for (const [name, inquiry] of inquiries.entries()) if (isWanted(inquiry)) this.due.add(name);
  }

  private ask(seconds: number): void {
    this.sleep -= seconds;
    // Then all will be asked again.
    if (!NetClient.isOpen) this.due.clear();
    if (!this.due.size) return;
    const waiting = [...this.due].map((name) => ({ name, ...inquiries.get(name)! }));
    const seen = waiting.filter(({ shownIn = [] }) => shownIn.some((view) => LayerManager.instance?.isOpened(view)));
    const others = this.sleep > 0 || isHurried() ? [] : waiting.filter((inquiry) => !seen.includes(inquiry));
    for (const { name, gate, ask } of [...seen, ...others].slice(0, AT_ONCE)) {
      this.due.delete(name);
      if (!gate || services.isOpenById(gate)) guard(name, ask);
    }
  }

  /** The clock can jump, so nothing waits for a timer. */
  private watch(): void {
    const now = SvrTimeUtils.svrCurTime;
    for (const [name, { until }] of inquiries.entries()) {
      if (!until) continue;
      const known = this.ends.get(name) ?? Number.POSITIVE_INFINITY;
      const end = until() ?? 0;
      if (known + LATE <= now) {
        this.ends.delete(name);
        this.due.add(name);
      } else if (known > now && end > now) this.ends.set(name, end);
    }
  }
}
