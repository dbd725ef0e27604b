import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({ meal: ['hot-meal', 'gold'] });

type Own = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Own {}
}
