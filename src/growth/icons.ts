import { addIcons } from '../ui/kit/icon-names';

const rows = addIcons({
  people: ['double-face-mask', 'amethyst'],
  finest: ['star-medal', 'gold'],
  saddle: ['saddle', 'leather'],
});

type Rows = typeof rows;
declare module '../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
