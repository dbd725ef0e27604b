import { Registry } from '../../../src/core/registry.ts';
import { guard } from '../../../src/engine/report.ts';

/** Who wants to hear of something, by name. Each is called by itself: who fails is reported, and stops nobody else. */
export class Listeners<About extends readonly unknown[]> extends Registry<string, (...about: About) => void> {
  tell(...about: About): void {
    for (const [name, listen] of this.entries()) guard(name, () => listen(...about));
  }
}
