import { addIcons } from '../../../ui/kit/icon-names';

/** Key for the boxes, and the joke items that jump out of them. */
const icons = addIcons({
  boxKey: ['key', 'gold'],
  sock: ['socks', 'ruby'],
  mouse: ['seated-mouse', 'vellum'],
  spoon: ['spoon', 'steel'],
  bait: ['earth-worm', 'ruby'],
  nightcap: ['winter-hat', 'sapphire'],
});

type OwnIcons = typeof icons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}
