import { addSkins, ring, type Skin, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

/** Background of a buff tile. The colour of the rim shows whether the buff helps or harms. */
const tileSkin = (light: string, dark: string, rim: string): Skin => ({
  radius: 12,
  width: 44,
  height: 44,
  layers: [shape(color.ink9, 3), shape({ round: [light, dark], at: [0.5, 0.4], reach: 0.7 }), ring(3, rim)],
});

const buffSkins = addSkins({
  buffGood: tileSkin('#5E9C58', '#23492F', '#9BE48A'),
  buffBad: tileSkin('#A85560', '#4C1A2C', '#FF9B88'),
  buffSweep: { radius: 12, width: 44, height: 44, layers: [shape('#0F153099')] },
});

type BuffSkins = typeof buffSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends BuffSkins {}
}
