import type { Thing } from '../world/things/thing';

declare module '../core/events/event-center' {
  interface EventArgs {
    /** The player was hit. `delay`: seconds until the hit lands and can be shown. */
    SELF_INJURY: [delay: number, attacker: Thing];
    /** The player's target was hit. `health`: what it has left; `delay`: seconds until the hit lands. */
    THING_INJURY: [id: string, health: number, delay: number];
  }
}
