import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({ savings: ['piggy-bank', 'ruby'] });

type OwnIcons = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}
