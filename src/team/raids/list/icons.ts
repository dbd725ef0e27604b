import { addIcons } from '../../../ui/kit/icon-names';
import { addSkins, shape } from '../../../ui/kit/skins';

const icons = addIcons({ abyss: ['tentacles-skull', 'vellum'] });
const skins = addSkins({
  /** Shade over the picture of a locked group of raids. */
  shutPlace: { radius: 18, layers: [shape('#0F1530A6')] },
});

type NewIcons = typeof icons;
type NewSkins = typeof skins;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends NewIcons {}
}
declare module '../../../ui/kit/skins' {
  interface Skins extends NewSkins {}
}
