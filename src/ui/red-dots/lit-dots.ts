import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { RedPoint } from './red-point-id';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** New state of a red dot. */
    RED_POINT_CHANGE: [dot: { id: RedPoint; isShow: boolean }];
  }
}

/** Stores the state of every red dot, as the component that shows it may be created much later. */
export class LitDots extends Singleton {
  private readonly lit = new Set<RedPoint>();

  override _init(): void {
    this.on.addEvent(EventType.RED_POINT_CHANGE, ({ id, isShow }) => {
      if (isShow) this.lit.add(id);
      else this.lit.delete(id);
    });
  }

  has(id: RedPoint): boolean {
    return this.lit.has(id);
  }
}
