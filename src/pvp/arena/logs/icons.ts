import '../../../combat/numbers/icons';
import { addIcons } from '../../../ui/kit/icon-names';

const arenaLogIcons = addIcons({
  /** Icon of buttons that replay a fight. */
  replay: ['play-button', 'mint'],
});

type ArenaLogIcons = typeof arenaLogIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends ArenaLogIcons {}
}
