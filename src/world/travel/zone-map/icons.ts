/*
 * Adds the three buff icons to the shared icons, both at run time and in their type.
 */
import { addIcons } from '../../../ui/kit/icon-names';

const mapIcons = addIcons({
  rageFound: ['enrage', 'ruby'],
  healthFound: ['health-increase', 'leaf'],
  speedFound: ['wingfoot', 'sapphire'],
});

type MapIcons = typeof mapIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends MapIcons {}
}
