import type { Texture } from 'pixi.js';
import { Registry } from '../../core/registry';
import { emojiTexture } from './emoji';
import { type IconName, icons } from './icon-names';
import { type SkinName, skins } from './skins';
import { atlas, iconTexture, skinTexture } from './textures';
import { wordChip } from './word-chip';

/** Icons and skins for the picture names that the game's texts and tables use. Features add their own. */
export const pictureNames = new Registry<string, IconName | SkinName>();

const sharedNames = {
  pub_jinbi: 'coins',
  pub_jinbi_bang: 'boundCoins',
  pub_zuanshi: 'diamonds',
  pub_zuanshi_bang: 'boundGems',
  pub_vocation_1: 'warrior',
  pub_vocation_2: 'mage',
  pub_vocation_3: 'priest',
  pub_vocation_4: 'rogue',
  pub_vocation_5: 'hunter',
  pub_vocation_6: 'paladin',
  zhanchang_icon_08: 'blueDot',
  zhanchang_icon_09: 'redDot',
} as const;
for (const [name, picture] of Object.entries(sharedNames)) pictureNames.add(name, picture);

const DEFAULT_TEXTURE_SIZE = 64;

const isIcon = (name: string): name is IconName => name in icons;
const isSkin = (name: string): name is SkinName => name in skins;

/** Returns a built-in picture by its name: a skin, an icon (with an outline), an emoji, or one of `pictureNames`. */
export function frameTexture(name: string, size = DEFAULT_TEXTURE_SIZE, outline?: number): Texture | undefined {
  // Texts that players or servers send may ask for any size.
  if (!atlas().fits(size, size)) return undefined;
  const picture = pictureNames.get(name) ?? name;
  if (isIcon(picture)) return iconTexture(picture, size, outline);
  return isSkin(picture) ? skinTexture(picture) : (emojiTexture(name, size) ?? wordChip(name, size));
}
