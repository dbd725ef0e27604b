import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({ recommended: ['medal', 'gold'] });

type Own = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Own {}
}
