import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({ supplies: ['quiver', 'leather'], orders: ['scroll-quill', 'vellum'] });

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
