import type { MaterialName } from './theme';

/** A row: the shape's name stands in the file itself, so that the build ships it. */
export type Icon = readonly [shape: string, material: MaterialName | 'flat'];

/**
 * What several features show on the way into the game; `icons-in-game.ts` has what they show in it. The others stand in an
 * `icons.ts` beside their feature.
 */
const shared = {
  // Parts of the game.
  city: ['elven-castle', 'gold'],
  role: ['visored-helm', 'steel'],
  adventure: ['compass', 'vellum'],
  guild: ['vertical-banner', 'ruby'],

  // Money.
  coins: ['two-coins', 'gold'],
  boundCoins: ['crown-coin', 'ember'],
  diamonds: ['cut-diamond', 'sapphire'],
  boundGems: ['emerald', 'mint'],
  honour: ['laurel-crown', 'gold'],

  // Vocations.
  warrior: ['battle-axe', 'steel'],
  mage: ['wizard-staff', 'amethyst'],
  priest: ['ankh', 'gold'],
  rogue: ['daggers', 'steel'],
  hunter: ['pocket-bow', 'leather'],
  paladin: ['templar-shield', 'gold'],

  // Things.
  horn: ['hunting-horn', 'gold'],
  healthPotion: ['health-potion', 'ruby'],

  // Screens.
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

  // States and actions.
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
} as const satisfies Record<string, Icon>;
type Shared = typeof shared;

export interface Icons extends Shared {}
export type IconName = keyof Icons;

/** Every icon of the interface by its name. */
export const icons = { ...shared } as Icons;

/** Adds those of a feature, which names them in `Icons` too. */
export function addIcons<const Rows extends Record<string, Icon>>(rows: Rows): Rows {
  for (const name of Object.keys(rows)) if (name in icons) throw new Error(`two icons are called "${name}"`);
  Object.assign(icons, rows);
  return rows;
}
