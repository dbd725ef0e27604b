import type { Style } from '../../engine/flex';

const absoluteStyle = (style: Style): Style => ({ position: 'absolute', ...style });

/** Area of the one question that is asked over the world, with its buttons. */
export const questionArea = { left: 96, bottom: 456, width: 352, height: 104 };

/** Area beside the player's own plates, below the notch: shows a new level and what it unlocks. */
export const levelUpArea = { left: 434, right: 90, top: 186 };

/**
 * Pixels above and below the middle of the screen in which the player and the enemies have to stay visible in a fight.
 */
export const fightMargins = { above: 177, below: 108 };

/** Upper and lower end of that area, on a screen of a given height. */
export const fightAreaOf = (height: number) => ({
  top: height / 2 - fightMargins.above,
  bottom: height / 2 + fightMargins.below,
});

/** Positions of the main screen's parts, within the part of the screen that no notch covers. */
export const areas = {
  /** Whole screen, below everything else: things that move across the world. */
  passing: absoluteStyle({ left: 0, right: 0, top: 0, bottom: 0 }),
  /**
   * Columns of buttons below the map, the first one at the edge. While a boss's plate is visible, there is only the
   * first column.
   */
  buttons: absoluteStyle({ right: 6, top: 212, bottom: 560 }),
  /** Plate of the player, and the player's money. */
  player: absoluteStyle({ left: 12, top: 12, width: 344, gap: 8 }),
  target: absoluteStyle({ left: 366, top: 12, width: 222, gap: 14 }),
  map: absoluteStyle({ right: 12, top: 12, width: 130 }),
  /** Quests; below them, the text of a hint and what the player finds. */
  quests: absoluteStyle({ left: 12, top: 186, width: 344 }),
  /** Whole screen: panels of a dungeon run. */
  run: absoluteStyle({ left: 0, right: 0, top: 0, bottom: 0 }),
  /** Notices above the joystick. The first one is the lowest. */
  notices: absoluteStyle({ left: 12, bottom: 424 }),
  /** Questions and the progress of a quest, below the area of a fight. */
  offer: absoluteStyle({ left: questionArea.left, bottom: questionArea.bottom, width: questionArea.width }),
  skills: absoluteStyle({ left: 0, right: 0, top: 0, bottom: 0 }),
  line: absoluteStyle({ left: 12, right: 12, bottom: 142, height: 44 }),
  /** Whole screen, as views of the bottom bar open over the rest. The bar itself is 137 pixels high. */
  bottom: absoluteStyle({ left: 0, right: 0, top: 0, bottom: 0 }),
} as const satisfies Record<string, Style>;

export type Area = keyof typeof areas;
