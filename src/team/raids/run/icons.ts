/*
 * Registers the icon for raid runs and adds its name to the shared `Icons` type.
 */
import { addIcons } from '../../../ui/kit/icon-names';

const raidRunIcons = addIcons({
  fallen: ['death-skull', 'vellum'],
});

type RaidRunIcons = typeof raidRunIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends RaidRunIcons {}
}
