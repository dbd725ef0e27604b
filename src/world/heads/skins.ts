import { pictureNames } from '../../ui/kit/frames';
import { addSkins, type Skin, shape, top } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

/** What fills a bar over a figure. */
const strip = (height: number, light: string, from: string, to: string): Skin => ({
  radius: 2,
  width: 60,
  height,
  layers: [shape([from, to]), top(2, light)],
});

const pip = (light: string, dark: string): Skin => ({
  radius: 4,
  width: 8,
  height: 8,
  layers: [shape(color.ink9, 2), shape({ round: [light, dark], at: [0.5, 0.35], reach: 0.6 })],
});

const rows = addSkins({
  /** For the health, and the lower one for what the skills use up. */
  tagBar: { radius: 4, width: 64, height: 12, layers: [shape('#0D1228')] },
  tagBarThin: { radius: 3, width: 64, height: 8, layers: [shape('#0D1228')] },
  tagFoe: strip(8, '#FF9C86', '#E9533F', '#C7362F'),
  tagFriend: strip(8, '#D0F5A6', '#76CB52', '#4C9A3A'),
  tagRage: strip(4, '#D9B48C', '#B98658', '#B98658'),
  tagMana: strip(4, '#7C9CF5', '#3760DC', '#3760DC'),
  tagEnergy: strip(4, '#F2DD82', '#D9B937', '#D9B937'),
  comboOn: pip('#FFE9A8', '#E8772B'),
  comboOff: pip('#3F4E82', '#212A50'),
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}

pictureNames.add('zhandou_icon_zidong_21', 'comboOn');
pictureNames.add('zhandou_icon_zidong_22', 'comboOff');
