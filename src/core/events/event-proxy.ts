import type { Node } from '../../engine/node';
import { type EventArgs, EventCenter, type EventKey, type Handler } from './event-center';

/** Body of a successful message, which has the code 0. */
type SuccessBody<K> = K extends keyof EventArgs
  ? EventArgs[K] extends [code: number, body: infer Body]
    ? Exclude<Body, undefined>
    : never
  : never;

/** Subscriptions to events that end together: when the node is destroyed, or with `destroy`. */
export class EventProxy {
  private readonly unsubscribers: (() => void)[] = [];

  private constructor(private readonly node?: Node) {
    node?.once('destroyed', this.destroy, this);
  }

  /** Creates a proxy. Components and managers have one already, named `on`. Without a node, only `destroy` ends it. */
  static create(node?: Node): EventProxy {
    return new EventProxy(node);
  }

  addEvent<K extends EventKey>(key: K, run: Handler<K>, target?: unknown): void {
    // The answer to a request may arrive after its view was closed.
    if (this.node?.isValid === false) return;
    this.unsubscribers.push(EventCenter.instance.on(key, run, target));
  }

  /** Subscribes to a message of the server. Only successful messages are passed on. */
  handleMessage<K extends EventKey>(key: K, run: (body: SuccessBody<K>) => void): void {
    const listen = (code: number, body: SuccessBody<K> | undefined) => {
      if (code === 0) run(body as SuccessBody<K>);
    };
    this.addEvent(key, listen as unknown as Handler<K>);
  }

  destroy(): void {
    for (const end of this.unsubscribers.splice(0)) end();
  }
}
