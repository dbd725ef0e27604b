import type { Style } from '../../engine/flex';

const at = (style: Style): Style => ({ position: 'absolute', ...style });

/** Of the one question that is asked over the world, with its buttons. */
export const askedPlace = { left: 96, bottom: 456, width: 352, height: 104 };

/** Beside the player's own plates: a new level, and what comes with it. A notch pushes it down. */
export const sky = { left: 434, right: 90, top: 186 };

/** How far above and below the middle of the screen the player, and whoever fights him, have to be seen. */
export const groundAround = { above: 177, below: 108 };

/** Where that begins and ends on a screen of this height. */
export const groundOf = (height: number) => ({
  top: height / 2 - groundAround.above,
  bottom: height / 2 + groundAround.below,
});

/** Where the pieces of the main screen stand, on the part of the screen that nothing covers. */
export const areas = {
  /** All of it, below everything else: what crosses the world. */
  passing: at({ left: 0, right: 0, top: 0, bottom: 0 }),
  /** Columns below the map, the first at the edge. While a boss has his plate there is only that one. */
  buttons: at({ right: 6, top: 212, bottom: 560 }),
  /** Who the player is, and what he owns. */
  player: at({ left: 12, top: 12, width: 344, gap: 8 }),
  target: at({ left: 366, top: 12, width: 222, gap: 14 }),
  map: at({ right: 12, top: 12, width: 130 }),
  /** Quests; then a hint's words, and what he finds. */
  quests: at({ left: 12, top: 186, width: 344 }),
  /** All of it: what a dungeon tells of itself. */
  run: at({ left: 0, right: 0, top: 0, bottom: 0 }),
  /** Above the joystick, upward. */
  notices: at({ left: 12, bottom: 424 }),
  /** What is asked, and how far a quest is: below the ground on which the player fights. */
  offer: at({ left: askedPlace.left, bottom: askedPlace.bottom, width: askedPlace.width }),
  skills: at({ left: 0, right: 0, top: 0, bottom: 0 }),
  line: at({ left: 12, right: 12, bottom: 142, height: 44 }),
  /** All of it: views open over the rest. The bar itself is 137 high. */
  bottom: at({ left: 0, right: 0, top: 0, bottom: 0 }),
} as const satisfies Record<string, Style>;

export type Area = keyof typeof areas;
