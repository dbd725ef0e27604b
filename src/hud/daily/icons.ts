import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  herbs: ['herbs-bundle', 'leaf'],
  study: ['open-book', 'sapphire'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
