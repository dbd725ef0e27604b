import type { Command } from '../../core/cmd-utils';
import type { Point } from '../geometry/thing-utils';
import type { Place } from '../maps/map-change';

/** A way to be at once where the player is walking to. */
export interface Offer {
  type: 'flypos';
  info: Place;
  /** The map to which he goes on from there. */
  targetId?: string;
  nextCmd?: Command;
}

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** What the character does by itself, as `AUTO_STATE` has it. */
    GUAJI_XUNLU: [state: number, transferId?: string, command?: Command | null];
    /** From now on the player steers by hand. */
    PLAYER_TAKES_OVER: [];
    /** Nothing: there is none any more. */
    SHOW_CHUANSONG: [offer?: Offer];
    /** Nothing: the target isn't worth a panel, or there is none. */
    VIEW_TARGET_CHANGE: [target?: { targetId: string }];
    /** On the stage, and on the map. */
    ROCKER_MOUSE_CLICK: [point: Point, place: Point];
  }
}
