import type { Node } from '../../engine/node';
import { EventCenter, type EventKey, type Handler } from './event-center';

/** Listeners that end together: with their node, or when their owner destroys them. */
export class EventProxy {
  private readonly ends: (() => void)[] = [];

  private constructor(private readonly node?: Node) {
    node?.once('destroyed', this.destroy, this);
  }

  /** Components and managers have one already, which is called `on`. Without a node it ends with `destroy`. */
  static create(node?: Node): EventProxy {
    return new EventProxy(node);
  }

  addEvent<K extends EventKey>(key: K, run: Handler<K>, target?: unknown): void {
    // An answer may come to a view that is closed by then.
    if (this.node?.isValid === false) return;
    this.ends.push(EventCenter.instance.on(key, run, target));
  }

  destroy(): void {
    for (const end of this.ends.splice(0)) end();
  }
}
