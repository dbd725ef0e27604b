import type { MaterialName } from './theme';

/** Shape and material of an icon. The build includes those shapes whose names stand in a table like this. */
export type IconRow = readonly [shape: string, material: MaterialName | 'flat'];

/**
 * Icons that several features show before the player is in the game; `icons-in-game.ts` has those that are only shown
 * later. All others stand in an `icons.ts` beside their feature.
 */
const sharedIcons = {
  // Places and modes of the game.
  city: ['elven-castle', 'gold'],
  role: ['visored-helm', 'steel'],
  adventure: ['compass', 'vellum'],
  guild: ['vertical-banner', 'ruby'],

  // Currencies.
  coins: ['two-coins', 'gold'],
  boundCoins: ['crown-coin', 'ember'],
  diamonds: ['cut-diamond', 'sapphire'],
  boundGems: ['emerald', 'mint'],
  honour: ['laurel-crown', 'gold'],

  // Icons of the classes.
  warrior: ['battle-axe', 'steel'],
  mage: ['wizard-staff', 'amethyst'],
  priest: ['ankh', 'gold'],
  rogue: ['daggers', 'steel'],
  hunter: ['pocket-bow', 'leather'],
  paladin: ['templar-shield', 'gold'],

  // Objects.
  horn: ['hunting-horn', 'gold'],
  healthPotion: ['health-potion', 'ruby'],

  // Buttons that open a screen.
  mail: ['envelope', 'vellum'],
  friends: ['three-friends', 'mint'],
  chat: ['chat-bubble', 'vellum'],
  settings: ['cog', 'steel'],
  bag: ['knapsack', 'leather'],
  gifts: ['present', 'ruby'],
  calendar: ['calendar', 'ruby'],
  film: ['play-button', 'ruby'],
  arena: ['crossed-swords', 'steel'],
  map: ['treasure-map', 'vellum'],
  notice: ['scroll-unfurled', 'vellum'],
  account: ['person', 'mint'],
  forge: ['anvil-impact', 'steel'],

  // Icons of states and actions.
  chestClosed: ['locked-chest', 'gold'],
  power: ['crossed-swords', 'gold'],
  levelUp: ['round-star', 'gold'],
  time: ['hourglass', 'gold'],
  search: ['magnifying-glass', 'flat'],
  lock: ['padlock', 'gold'],
  done: ['check-mark', 'leaf'],
  tick: ['check-mark', 'mint'],
  refresh: ['clockwise-rotation', 'vellum'],
  first: ['laurels-trophy', 'gold'],
  second: ['laurels-trophy', 'steel'],
  third: ['laurels-trophy', 'leather'],
  delete: ['trash-can', 'steel'],
  info: ['info', 'vellum'],
  warning: ['hazard-sign', 'gold'],
  refused: ['cancel', 'ruby'],
  leave: ['exit-door', 'leather'],
  write: ['quill-ink', 'vellum'],
  copy: ['files', 'vellum'],
  link: ['linked-rings', 'gold'],
  gate: ['magic-portal', 'sapphire'],
} as const satisfies Record<string, IconRow>;
type SharedIcons = typeof sharedIcons;

export interface Icons extends SharedIcons {}
export type IconName = keyof Icons;

/** All icons of the interface, by name. */
export const icons = { ...sharedIcons } as Icons;

/** Adds the icons of a feature, which also has to declare them in `Icons`. */
export function addIcons<const Rows extends Record<string, IconRow>>(rows: Rows): Rows {
  for (const name of Object.keys(rows)) if (name in icons) throw new Error(`two icons are called "${name}"`);
  Object.assign(icons, rows);
  return rows;
}
