import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  /** Marks hired teams. */
  hired: ['swap-bag', 'leather'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
