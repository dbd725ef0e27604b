import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({ rookie: ['target-dummy', 'gold'] });

type OwnIcons = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}
