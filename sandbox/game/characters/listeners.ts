import { Registry } from '../../../src/core/registry.ts';
import { guard } from '../../../src/engine/report.ts';

/**
 * Named listeners for one kind of event. If a listener throws, the error is reported and the others are still called.
 */
export class Listeners<About extends readonly unknown[]> extends Registry<string, (...about: About) => void> {
  /** Calls all listeners. */
  tell(...about: About): void {
    for (const [name, listen] of this.entries()) guard(name, () => listen(...about));
  }
}
