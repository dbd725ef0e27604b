/*
 * Adds an icon and a skin for the list of raids, and extends the shared Icons and Skins interfaces
 * so that their names pass the type checker.
 */
import { addIcons } from '../../../ui/kit/icon-names';
import { addSkins, shape } from '../../../ui/kit/skins';

const raidListIcons = addIcons({ abyss: ['tentacles-skull', 'vellum'] });
const raidListSkins = addSkins({
  /** Shade over the picture of a locked group of raids. */
  shutPlace: { radius: 18, layers: [shape('#0F1530A6')] },
});

type RaidListIcons = typeof raidListIcons;
type RaidListSkins = typeof raidListSkins;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends RaidListIcons {}
}
declare module '../../../ui/kit/skins' {
  interface Skins extends RaidListSkins {}
}
