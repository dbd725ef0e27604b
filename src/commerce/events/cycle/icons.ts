import { addIcons } from '../../../ui/kit/icon-names';

const rows = addIcons({ stein: ['beer-stein', 'gold'], tidying: ['broom', 'leather'] });

type Rows = typeof rows;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
