import { EventProxy } from '../events/event-proxy';
import { MyLog } from '../my-log';

type Class<T> = new () => T;

/** A manager: the only one of its class, from its first use until the main scene ends. */
export class Singleton {
  /** Events that the manager hears until it ends. */
  readonly on = EventProxy.create();

  static getInstance<T extends Singleton>(this: Class<T>): T {
    return SingletonManager.find(this) ?? SingletonManager.create(this);
  }

  /** Runs once, when others can already reach the instance. */
  _init(): void {}

  /** Ends what `_init` began. */
  destroy(): void {}
}

export class SingletonManager {
  /** By class: a static field would be shared with subclasses. */
  private static readonly instances = new Map<Class<Singleton>, Singleton>();

  /** For calls that are pointless without an instance. */
  static find<T extends Singleton>(type: Class<T>): T | undefined {
    return SingletonManager.instances.get(type) as T | undefined;
  }

  static create<T extends Singleton>(type: Class<T>): T {
    const instance = new type();
    SingletonManager.instances.set(type, instance);
    instance._init();
    return instance;
  }

  /** The last one made goes first. All can be reached until the end, so that none is made anew by another's farewell. */
  static destroyAllInstances(): void {
    const { instances } = SingletonManager;
    const destroyed = new Set<Singleton>();
    const next = () => [...instances.values()].findLast((instance) => !destroyed.has(instance));
    for (let instance = next(); instance; instance = next()) {
      destroyed.add(instance);
      instance.on.destroy();
      try {
        instance.destroy();
      } catch (error) {
        MyLog.error(`${instance.constructor.name}.destroy:`, error);
      }
    }
    instances.clear();
  }
}
