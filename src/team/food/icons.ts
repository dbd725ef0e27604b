/*
 * Adds the icon `meal`, both at run time and to the `Icons` type.
 */
import { addIcons } from '../../ui/kit/icon-names';

const foodIcons = addIcons({ meal: ['hot-meal', 'gold'] });

type FoodIcons = typeof foodIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends FoodIcons {}
}
