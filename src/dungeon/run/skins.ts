import { addSkins, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const runSkins = addSkins({
  /** Background of the boss list in a run. */
  plateGold: { radius: 18, layers: [shape('#0D1228AB', 2), shape(['#2C3768E6', '#1D2550E6']), ring(2, '#F3CB6DB0')] },
  /** Frame of a button whose function is switched on. */
  switchedOn: { radius: 20, width: 70, height: 70, layers: [ring(4, color.gold3), ring(2, '#FFF3C9', -4)] },
});

type RunSkins = typeof runSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends RunSkins {}
}
