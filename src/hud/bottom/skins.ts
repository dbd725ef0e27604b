import { addSkins, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const bottomSkins = addSkins({
  /** Line between the experience and the tabs. */
  goldLine: { radius: 0, corner: 10, height: 3, layers: [shape(color.gold3)] },
  /** Background of a view that fills the space above the bar, also beside notches. */
  viewGround: { radius: 0, corner: 10, layers: [shape(color.ink8)] },
});

type BottomSkins = typeof bottomSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends BottomSkins {}
}
