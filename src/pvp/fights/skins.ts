import { addSkins, shape } from '../../ui/kit/skins';

const fightSkins = addSkins({
  /** Shades behind the panels, which keep them readable over any background. */
  ringAbove: { radius: 0, height: 220, layers: [shape(['#0F153087', '#0F153000'])] },
  ringBelow: { radius: 0, height: 330, layers: [shape(['#0F153000', '#0F153078'])] },
});

type FightSkins = typeof fightSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends FightSkins {}
}
