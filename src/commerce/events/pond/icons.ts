import { addIcons } from '../../../ui/kit/icon-names';
import '../hunts/icons';

const rows = addIcons({ net: ['fishing-net', 'vellum'], scales: ['fish-scales', 'sapphire'] });

type Rows = typeof rows;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
