/*
 * Registers three icons for the event and merges their names into `Icons`, so that typed code
 * accepts them.
 */
import { addIcons } from '../../ui/kit/icon-names';

const raidEventIcons = addIcons({
  bell: ['ringing-bell', 'gold'],
  singingShell: ['scallop', 'vellum'],
  clapperCrystal: ['crystal-growth', 'sapphire'],
});

type RaidEventIcons = typeof raidEventIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends RaidEventIcons {}
}
