/*
 * Adds the icons that daily tasks show for gathering (`herbs`) and learning (`study`).
 */
import { addIcons } from '../../ui/kit/icon-names';

const dailyIcons = addIcons({
  herbs: ['herbs-bundle', 'leaf'],
  study: ['open-book', 'sapphire'],
});

type DailyIcons = typeof dailyIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends DailyIcons {}
}
