import { addSkins, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const rows = addSkins({
  /** How many there are of a material. */
  materialCount: { radius: 15, height: 30, layers: [shape('#0D1228AB', 2), shape('#1D2650')] },
  /** Where something is still to be chosen. */
  chooseTarget: {
    radius: 0,
    width: 52,
    height: 52,
    layers: [
      { kind: 'path', d: 'M8 26H44M26 8V44', line: color.ink9, size: 16 },
      { kind: 'path', d: 'M8 26H44M26 8V44', line: color.gold3, size: 9 },
    ],
  },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
