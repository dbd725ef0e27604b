/*
 * Adds the icon for raids and its name to the Icons type.
 */
import { addIcons } from '../../ui/kit/icon-names';

const raidIcons = addIcons({
  /** Marks hired teams. */
  hired: ['swap-bag', 'leather'],
});

type RaidIcons = typeof raidIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends RaidIcons {}
}
