import { addSkins } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const tipSkins = addSkins({
  /** Gem beside refined attributes, tinted in the colour of their grade. */
  gem: {
    radius: 0,
    width: 20,
    height: 20,
    layers: [{ kind: 'path', d: 'M10 2L17 10L10 18L3 10Z', line: color.ink9, size: 4, fill: '#FFFFFF' }],
  },
});

type TipSkins = typeof tipSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends TipSkins {}
}
