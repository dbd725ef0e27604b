import type { Texture } from 'pixi.js';
import { type IconName, icons } from './icon-names';
import { type SkinName, skins } from './skins';
import { iconTexture, skinTexture } from './textures';

/** Pictures that ship with the game under names of its own, as texts and tables use them. */
const named: Record<string, IconName | SkinName> = {
  pub_jinbi: 'coins',
  pub_jinbi_bang: 'merit',
  pub_zuanshi: 'diamonds',
  pub_zuanshi_bang: 'boundGems',
  pub_vocation_1: 'warrior',
  pub_vocation_2: 'mage',
  pub_vocation_3: 'priest',
  pub_vocation_4: 'rogue',
  pub_vocation_5: 'hunter',
  pub_vocation_6: 'paladin',
  daoshi_icon_04: 'mentor',
  daoshi_icon_05: 'trainee',
  zhanchang_icon_08: 'blueDot',
  zhanchang_icon_09: 'redDot',
  zhanchang_icon_27: 'whiteFlag',
  zhanchang_icon_22: 'redFlag',
  zhanchang_icon_23: 'blueFlag',
  zhandou_icon_zidong_21: 'comboOn',
  zhandou_icon_zidong_22: 'comboOff',
};

const ICON = 64;

const isIcon = (name: string): name is IconName => name in icons;
const isSkin = (name: string): name is SkinName => name in skins;

/** A built-in picture by its name: a skin, an icon (with an outline), or one of the game's own names for them. */
export function frameTexture(name: string, size = ICON, outline?: number): Texture | undefined {
  const picture = named[name] ?? name;
  if (isIcon(picture)) return iconTexture(picture, size, outline);
  return isSkin(picture) ? skinTexture(picture) : undefined;
}
