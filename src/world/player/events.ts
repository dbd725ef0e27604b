import type { Command } from '../../core/cmd-utils';
import type { Point } from '../geometry/thing-utils';
import type { MapPosition } from '../maps/map-change';

/** Offer to teleport to the destination of the player's walk. */
export interface TeleportOffer {
  type: 'flypos';
  info: MapPosition;
  /** Map to which the player continues from there. */
  targetId?: string;
  nextCmd?: Command;
}

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The character's automatic action has changed. `state`: an `AUTO_STATE`. */
    GUAJI_XUNLU: [state: number, transferId?: string, command?: Command | null];
    /** The player has taken control of the character. */
    PLAYER_TAKES_OVER: [];
    /** Shows the teleport button, or hides it without an offer. */
    SHOW_CHUANSONG: [offer?: TeleportOffer];
    /** The player has another target. `undefined`: none, or one without a panel. */
    VIEW_TARGET_CHANGE: [target?: { targetId: string }];
    /** The player has tapped the ground. `point` is on the stage, `place` on the map. */
    ROCKER_MOUSE_CLICK: [point: Point, place: Point];
  }
}
