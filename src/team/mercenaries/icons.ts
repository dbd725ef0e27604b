/*
 * Loads the icons and skins of rewards and raids, then adds two more and merges their names into
 * `Icons`.
 */
import '../../ui/rewards/icons';
import '../raids/icons';
import '../raids/list/icons';
import '../raids/skins';
import { addIcons } from '../../ui/kit/icon-names';

const mercenaryIcons = addIcons({
  favourite: ['star-medal', 'ember'],
  /** Shown in place of an empty list. */
  noHires: ['swap-bag', 'flat'],
});

type MercenaryIcons = typeof mercenaryIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends MercenaryIcons {}
}
