import '../../../combat/numbers/icons';
import { addIcons } from '../../../ui/kit/icon-names';

const rows = addIcons({
  /** To see something once more. */
  replay: ['play-button', 'mint'],
});

type Rows = typeof rows;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
