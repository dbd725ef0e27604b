/*
 * Registers the looks of bars and combo points while the module loads, so importing it for its
 * side effect is enough. The same object also supplies the types: its keys are merged into the
 * `Skins` interface, so a skin added here becomes a known name without a second list.
 */
import { pictureNames } from '../../ui/kit/frames';
import { addSkins, type Skin, shape, top } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

/** Skin for the filled part of a bar above a figure. */
const barSkin = (height: number, light: string, from: string, to: string): Skin => ({
  radius: 2,
  width: 60,
  height,
  layers: [shape([from, to]), top(2, light)],
});

const comboPointSkin = (light: string, dark: string): Skin => ({
  radius: 4,
  width: 8,
  height: 8,
  layers: [shape(color.ink9, 2), shape({ round: [light, dark], at: [0.5, 0.35], reach: 0.6 })],
});

/**
 * The fillings are 4 pixels smaller than their backgrounds in both directions: 60 × 8 in 64 × 12,
 * and 60 × 4 in 64 × 8. Centred, they leave an edge of 2 pixels.
 */
const headSkins = addSkins({
  /** Backgrounds of the health bar, and of the lower bar for mana, rage or energy. */
  tagBar: { radius: 4, width: 64, height: 12, layers: [shape('#0D1228')] },
  tagBarThin: { radius: 3, width: 64, height: 8, layers: [shape('#0D1228')] },
  tagFoe: barSkin(8, '#FF9C86', '#E9533F', '#C7362F'),
  tagFriend: barSkin(8, '#D0F5A6', '#76CB52', '#4C9A3A'),
  tagRage: barSkin(4, '#D9B48C', '#B98658', '#B98658'),
  tagMana: barSkin(4, '#7C9CF5', '#3760DC', '#3760DC'),
  tagEnergy: barSkin(4, '#F2DD82', '#D9B937', '#D9B937'),
  comboOn: comboPointSkin('#FFE9A8', '#E8772B'),
  comboOff: comboPointSkin('#3F4E82', '#212A50'),
});

type HeadSkins = typeof headSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends HeadSkins {}
}

pictureNames.add('zhandou_icon_zidong_21', 'comboOn');
pictureNames.add('zhandou_icon_zidong_22', 'comboOff');
