/*
 * Registers the hall's icons and merges their names into `Icons`, so that `IconName` can cover
 * them.
 */
import { addIcons } from '../../ui/kit/icon-names';

const hallIcons = addIcons({
  stamina: ['hearts', 'leaf'],
  armour: ['templar-shield', 'steel'],
  entry: ['ticket', 'vellum'],
  realm: ['stairs', 'vellum'],
});

type HallIcons = typeof hallIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends HallIcons {}
}
