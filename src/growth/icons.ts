/*
 * Adds three icons to the kit and merges their names into its `Icons` type.
 */
import { addIcons } from '../ui/kit/icon-names';

const growthIcons = addIcons({
  people: ['double-face-mask', 'amethyst'],
  finest: ['star-medal', 'gold'],
  saddle: ['saddle', 'leather'],
});

type GrowthIcons = typeof growthIcons;
declare module '../ui/kit/icon-names' {
  interface Icons extends GrowthIcons {}
}
