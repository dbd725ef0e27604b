import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({
  blocked: ['bordered-shield', 'steel'],
  heart: ['hearts', 'leaf'],
});

type Own = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Own {}
}
