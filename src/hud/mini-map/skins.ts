import { addSkins } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const miniMapSkins = addSkins({
  /** Arrow for the player on the mini-map. Points up. */
  lensArrow: {
    radius: 0,
    width: 30,
    height: 34,
    layers: [{ kind: 'path', d: 'M15 3L27 31L15 24L3 31Z', fill: '#FFF6E0', line: color.ink9, size: 3 }],
  },
});

type MiniMapSkins = typeof miniMapSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends MiniMapSkins {}
}
