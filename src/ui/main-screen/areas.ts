import type { Style } from '../../engine/flex';

const at = (style: Style): Style => ({ position: 'absolute', ...style });

/** Where the pieces of the main screen stand, on the part of the screen that nothing covers. */
export const areas = {
  /** All of it, below everything else: what crosses the world. */
  passing: at({ left: 0, right: 0, top: 0, bottom: 0 }),
  /** Who the player is, and what he owns. */
  player: at({ left: 12, top: 12, width: 344, gap: 8 }),
  target: at({ left: 366, top: 12, width: 222, gap: 14 }),
  map: at({ right: 12, top: 12, width: 130 }),
  /** Columns below the map, the first at the edge. */
  buttons: at({ right: 6, top: 212, bottom: 560 }),
  quests: at({ left: 12, top: 186, width: 344 }),
  /** Above the joystick, upward. */
  notices: at({ left: 12, bottom: 424 }),
  /** Above the skills, upward. */
  offer: at({ right: 12, bottom: 572 }),
  skills: at({ left: 0, right: 0, top: 0, bottom: 0 }),
  line: at({ left: 12, right: 12, bottom: 142, height: 44 }),
  /** All of it: views open over the rest. The bar itself is 137 high. */
  bottom: at({ left: 0, right: 0, top: 0, bottom: 0 }),
} as const satisfies Record<string, Style>;

export type Area = keyof typeof areas;
