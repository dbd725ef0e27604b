import { addIcons } from './icon-names';

/**
 * Icons that several features show, but only in the game: their shapes are downloaded while the player chooses a
 * server.
 */
const inGameIcons = addIcons({
  // Icons of the gear slots.
  weapon: ['broadsword', 'flat'],
  offHand: ['bordered-shield', 'flat'],
  head: ['crested-helmet', 'flat'],
  shoulders: ['shoulder-armor', 'flat'],
  chest: ['breastplate', 'flat'],
  hands: ['gauntlet', 'flat'],
  belt: ['belt', 'flat'],
  legs: ['armored-pants', 'flat'],
  feet: ['boots', 'flat'],
  cloak: ['cape', 'flat'],
  necklace: ['gem-pendant', 'flat'],
  ring: ['ring', 'flat'],
  earrings: ['earrings', 'flat'],
  wrists: ['bracers', 'flat'],
  trinket: ['tribal-pendant', 'flat'],

  // Objects.
  crystals: ['crystal-growth', 'sapphire'],
  manaPotion: ['magic-potion', 'sapphire'],
  strengthPotion: ['standing-potion', 'ember'],
  chestOpen: ['open-treasure-chest', 'gold'],

  // Buttons that open a screen.
  collection: ['secret-book', 'leather'],
  shop: ['shop', 'gold'],
  trophies: ['trophy', 'gold'],
  trials: ['guarded-tower', 'vellum'],
  ranking: ['podium', 'gold'],
  cooking: ['cooking-pot', 'gold'],
  fishing: ['fishing-pole', 'leather'],
  runes: ['rune-stone', 'amethyst'],
  mounts: ['horse-head', 'leather'],

  // Icons of states and actions.
  place: ['position-marker', 'ruby'],
  more: ['hamburger-menu', 'vellum'],
  befriend: ['shaking-hands', 'mint'],
  view: ['spyglass', 'gold'],

  // Shown when a list of players is empty.
  noFriends: ['three-friends', 'flat'],
  noRequests: ['shaking-hands', 'flat'],
});

type InGameIcons = typeof inGameIcons;
declare module './icon-names' {
  interface Icons extends InGameIcons {}
}
