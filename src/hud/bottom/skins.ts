import { addSkins, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const rows = addSkins({
  /** Between the experience and the tabs. */
  goldLine: { radius: 0, corner: 10, height: 3, layers: [shape(color.gold3)] },
  /** Behind a view that fills the room above the bar, and round notches. */
  viewGround: { radius: 0, corner: 10, layers: [shape(color.ink8)] },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
