import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { RedPoint } from './red-point-id';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** How a dot is from now on. */
    RED_POINT_CHANGE: [dot: { id: RedPoint; isShow: boolean }];
  }
}

/** Remembers how each dot is, whoever decided it: a marker may come to life long after that. */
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
