import type { Thing } from '../world/things/thing';

declare module '../core/events/event-center' {
  interface EventArgs {
    /** The player was hit. Whatever shows it waits for the blow, which lands in so many seconds. */
    SELF_INJURY: [delay: number, attacker: Thing];
    /** The player's target was hit, and has so much health left. */
    THING_INJURY: [id: string, health: number, delay: number];
  }
}
