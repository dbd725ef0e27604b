import type { Texture } from 'pixi.js';
import { measureSkin, paintSkin, skinOverhang } from './paint';
import { type Skin, type SkinName, skins } from './skins';
import { atlas } from './textures';

/**
 * Returns a round skin painted in another size: stretched, it would become a pill. The middle of the shape is the
 * middle of the texture.
 */
export function roundTexture(name: SkinName, size: number): Texture {
  const skin: Skin = skins[name];
  const { w, h } = measureSkin(skin);
  const out = skinOverhang(skin);
  const side = ((w + out * 2) * size) / w;
  return atlas().get(`round/${name}/${size}`, side, side, (ctx) => {
    ctx.scale(size / w, size / w);
    paintSkin(ctx, skin, { x: out, y: out, w, h });
  });
}
