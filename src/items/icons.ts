/*
 * Registers icons for the item screens and one picture name when the module is imported, and
 * merges the icon keys into the kit's Icons interface for type checking.
 */
import { pictureNames } from '../ui/kit/frames';
import { addIcons } from '../ui/kit/icon-names';

const itemIcons = addIcons({
  looks: ['mirror-mirror', 'amethyst'],
  shirt: ['shirt', 'ruby'],
  unlocked: ['padlock', 'flat'],
  profile: ['spyglass', 'leather'],
  echo: ['echo-ripples', 'amethyst'],
  hammer: ['thor-hammer', 'steel'],
  padlockOpen: ['padlock-open', 'flat'],
});

pictureNames.add('pub_jifen', 'guildGearPoint');

type ItemIcons = typeof itemIcons;
declare module '../ui/kit/icon-names' {
  interface Icons extends ItemIcons {}
}
