import { addSkins, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const stroke = (d: string) =>
  ({
    radius: 0,
    width: 24,
    height: 14,
    layers: [{ kind: 'path', d, line: '#FFFFFF', size: 4 }],
  }) as const;

const rows = addSkins({
  /** Of a run: who comes next. */
  plateGold: { radius: 18, layers: [shape('#0D1228AB', 2), shape(['#2C3768E6', '#1D2550E6']), ring(2, '#F3CB6DB0')] },
  /** There is more below it, or it can be folded again. Tinted. */
  unfold: stroke('M3 3L12 11L21 3'),
  fold: stroke('M3 11L12 3L21 11'),
  /** Round what goes on by itself until it is touched again. */
  switchedOn: { radius: 20, width: 70, height: 70, layers: [ring(4, color.gold3), ring(2, '#FFF3C9', -4)] },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
