import { addSkins } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const rows = addSkins({
  /** Two things change places. */
  exchange: {
    radius: 0,
    width: 40,
    height: 40,
    layers: [{ kind: 'path', d: 'M4 12H34M26 4L34 12L26 20M36 28H6M14 20L6 28L14 36', line: '#FFFFFF', size: 4.5 }],
  },
  /** In a place on ink that waits for something. */
  add: {
    radius: 0,
    width: 52,
    height: 52,
    layers: [
      { kind: 'path', d: 'M8 26H44M26 8V44', line: color.ink9, size: 16 },
      { kind: 'path', d: 'M8 26H44M26 8V44', line: color.gold3, size: 9 },
    ],
  },
  /** A step that is done or not. Tinted. */
  pip: { radius: 0, width: 22, height: 22, layers: [{ kind: 'path', d: 'M11 1L21 11L11 21L1 11Z', fill: '#FFFFFF' }] },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
