import type { Texture } from 'pixi.js';
import { type IconName, icons } from './icon-names';
import { type SkinName, skins } from './skins';
import { iconTexture, skinTexture } from './textures';

/** Pictures that ship with the game under names of its own, as texts and tables use them. */
const named: Record<string, IconName> = {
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
};

const ICON = 64;

const isIcon = (name: string): name is IconName => name in icons;
const isSkin = (name: string): name is SkinName => name in skins;

/** A built-in picture by its name: a skin, an icon, or one of the game's own names for them. */
export function frameTexture(name: string, size = ICON): Texture | undefined {
  const icon = named[name] ?? name;
  if (isIcon(icon)) return iconTexture(icon, size);
  return isSkin(name) ? skinTexture(name) : undefined;
}
