/*
 * Adds the crests and shields of the prize list to the icon kit and merges their names into its
 * `Icons` type, so that they type-check like built-in ones.
 */
import { addIcons } from '../../ui/kit/icon-names';

const prizeIcons = addIcons({
  goldCrest: ['winged-shield', 'gold'],
  silverCrest: ['winged-shield', 'steel'],
  bronzeCrest: ['winged-shield', 'leather'],
  steelShield: ['checked-shield', 'steel'],
  woodenShield: ['checked-shield', 'leather'],
});

type PrizeIcons = typeof prizeIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends PrizeIcons {}
}
