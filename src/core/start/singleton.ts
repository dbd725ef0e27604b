import { EventProxy } from '../events/event-proxy';
import { MyLog } from '../my-log';

type Class<T> = new () => T;

/** Base class of the managers. Each class has one instance, from its first use until the main scene ends. */
export class Singleton {
  /** Subscriptions to events, which end with the manager. */
  readonly on = EventProxy.create();

  static getInstance<T extends Singleton>(this: Class<T>): T {
    return SingletonManager.find(this) ?? SingletonManager.create(this);
  }

  /** Called once, when other code can already use the instance. */
  _init(): void {}

  /** Cleans up what `_init` has started. */
  destroy(): void {}
}

export class SingletonManager {
  /** Instances by class. A static field would be shared with subclasses. */
  private static readonly instances = new Map<Class<Singleton>, Singleton>();

  /** Returns the instance, if there is one. For calls that make no sense without it. */
  static find<T extends Singleton>(type: Class<T>): T | undefined {
    return SingletonManager.instances.get(type) as T | undefined;
  }

  static create<T extends Singleton>(type: Class<T>): T {
    const instance = new type();
    SingletonManager.instances.set(type, instance);
    instance._init();
    return instance;
  }

  /**
   * Destroys all managers, the latest first. They stay available until the end, so that no manager is created again by
   * the `destroy` of another.
   */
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
