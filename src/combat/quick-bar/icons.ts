/*
 * Registers the icon of the quick bar and adds its name to the shared icon type.
 */
import { addIcons } from '../../ui/kit/icon-names';

const quickBarIcons = addIcons({
  /** Marks skills that auto-battle casts. */
  auto: ['spinning-sword', 'gold'],
});

type QuickBarIcons = typeof quickBarIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends QuickBarIcons {}
}
