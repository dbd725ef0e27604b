import { addSkins, ring, shape } from '../../ui/kit/skins';

const fightSkins = addSkins({
  /** Opaque panel: skill names rise behind it. */
  ringPanel: { radius: 18, layers: [shape('#0D1228', 2), shape(['#26305A', '#1A2146']), ring(2, '#FFFFFF1C')] },
  /** Shades behind the panels, which keep them readable over any background. */
  ringAbove: { radius: 0, height: 220, layers: [shape(['#0F153087', '#0F153000'])] },
  ringBelow: { radius: 0, height: 330, layers: [shape(['#0F153000', '#0F153078'])] },
});

type FightSkins = typeof fightSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends FightSkins {}
}
