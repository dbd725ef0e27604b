import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({ heirloomOffer: ['jewel-crown', 'gold'] });

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
