import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({ rookie: ['target-dummy', 'gold'] });

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
