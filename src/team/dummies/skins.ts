import '../../dungeon/run/skins';
import { addSkins, ring } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const dummySkins = addSkins({
  /** Frame round the picture of the selected dummy. */
  chosenDummy: {
    radius: 43,
    width: 86,
    height: 86,
    layers: [ring(3, '#5B3A10', 3), ring(6, '#FFF3C9'), ring(5, color.gold5, -6)],
  },
});

type DummySkins = typeof dummySkins;
declare module '../../ui/kit/skins' {
  interface Skins extends DummySkins {}
}
