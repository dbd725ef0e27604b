import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({
  /** Marks skills that auto-battle casts. */
  auto: ['spinning-sword', 'gold'],
});

type Own = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Own {}
}
