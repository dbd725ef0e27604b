/*
 * Registers the `greed` icon and adds its name to the `Icons` type.
 */
import '../room-dialogs/icons';
import { addIcons } from '../../ui/kit/icon-names';

const lootIcons = addIcons({
  greed: ['swap-bag', 'leather'],
});

type LootIcons = typeof lootIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends LootIcons {}
}
