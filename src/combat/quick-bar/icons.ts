import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({
  /** What the character does by himself. */
  auto: ['spinning-sword', 'gold'],
});

type Own = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Own {}
}
