import type { Node } from '../../engine/node';
import { type EventArgs, EventCenter, type EventKey, type Handler } from './event-center';

/** The body that comes with code 0. */
type Success<K> = K extends keyof EventArgs
  ? EventArgs[K] extends [code: number, body: infer Body]
    ? Exclude<Body, undefined>
    : never
  : never;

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

  /** Hears a message of the server only if it says that something has succeeded. */
  hear<K extends EventKey>(key: K, run: (body: Success<K>) => void): void {
    const listen = (code: number, body: Success<K> | undefined) => {
      if (code === 0) run(body as Success<K>);
    };
    this.addEvent(key, listen as unknown as Handler<K>);
  }

  destroy(): void {
    for (const end of this.ends.splice(0)) end();
  }
}
