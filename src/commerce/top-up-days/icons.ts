import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({ savings: ['piggy-bank', 'ruby'] });

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
