import '../../../combat/numbers/icons';
import { addIcons } from '../../../ui/kit/icon-names';

const rows = addIcons({
  /** Icon of buttons that replay a fight. */
  replay: ['play-button', 'mint'],
});

type Rows = typeof rows;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
