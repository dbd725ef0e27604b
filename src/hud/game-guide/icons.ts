/*
 * Adds the handbook icon and merges its name into the shared Icons type.
 */
import { addIcons } from '../../ui/kit/icon-names';

const gameGuideIcons = addIcons({
  handbook: ['rule-book', 'ruby'],
});

type GameGuideIcons = typeof gameGuideIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends GameGuideIcons {}
}
