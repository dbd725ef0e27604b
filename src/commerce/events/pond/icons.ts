/*
 * Registers two icons and merges their names into the shared `Icons` type.
 */
import { addIcons } from '../../../ui/kit/icon-names';
import '../hunts/icons';

const icons = addIcons({ net: ['fishing-net', 'vellum'], scales: ['fish-scales', 'sapphire'] });

type OwnIcons = typeof icons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}
