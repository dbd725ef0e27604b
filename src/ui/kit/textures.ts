import shapes from 'virtual:game-icons';
import { Texture } from 'pixi.js';
import { screen } from '../../engine/screen';
import { type Drawing, paintDrawing } from './art/drawing';
import { Atlas } from './atlas';
import { canvasSource, clipRound } from './canvas';
import { FIBRE_TILE_SIZE, paintFibres } from './fibres';
import { type IconName, icons } from './icon-names';
import { type IconLook, paintIcon } from './icons';
import { measureSkin, paintSkin, skinOverhang } from './paint';
import { type Skin, type SkinName, skins } from './skins';

/**
 * Device pixels per design pixel from which on pictures are painted at double resolution, which takes four times the
 * memory.
 */
const SHARP_RESOLUTION = 1.25;

let sharedAtlas: Atlas | undefined;

/**
 * Returns the atlas that all components share. Created for the first picture, in a resolution that suits the screen.
 */
export function atlas(): Atlas {
  sharedAtlas ??= new Atlas(screen.resolution >= SHARP_RESOLUTION ? 2 : 1);
  return sharedAtlas;
}

/** Painted skin: its texture, and the widths of the borders that never stretch. */
export interface BakedSkin {
  texture: Texture;
  /** Pixels by which the skin reaches beyond its shape. */
  out: number;
  side: number;
  top: number;
  bottom: number;
}

const bakedSkins = new Map<SkinName, BakedSkin>();

export function bakeSkin(name: SkinName): BakedSkin {
  const known = bakedSkins.get(name);
  if (known) return known;
  const skin: Skin = skins[name];
  const { w, h, side, top, bottom } = measureSkin(skin);
  const out = skinOverhang(skin);
  const paint = (ctx: CanvasRenderingContext2D) => paintSkin(ctx, skin, { x: out, y: out, w, h });
  const texture = atlas().get(`skin/${name}`, w + out * 2, h + out * 2, paint);
  const made = { texture, out, side: side + out, top: top + out, bottom: bottom + out };
  bakedSkins.set(name, made);
  return made;
}

export const skinTexture = (name: SkinName): Texture => bakeSkin(name).texture;

/** Paints one skin with each step, until all are painted. Begins with the tallest skins, which fills the atlas best. */
export function* bakeSkins(): Generator<BakedSkin> {
  const heightOf = (name: SkinName) => measureSkin(skins[name]).h;
  const names = (Object.keys(skins) as SkinName[]).sort((a, b) => heightOf(b) - heightOf(a));
  for (const name of names) if (!bakedSkins.has(name)) yield bakeSkin(name);
}

/** Returns an icon of any shape and material. `iconTexture` returns those that have a name. */
export const shapeTexture = (shape: string, size: number, look: IconLook): Texture =>
  atlas().get(`icon/${shape}/${size}/${look.material}/${look.outline}`, size, size, (ctx) =>
    paintIcon(ctx, shapes[shape]!, size, look),
  );

export function iconTexture(name: IconName, size: number, outline?: number): Texture {
  const [shape, material] = icons[name];
  return shapeTexture(shape, size, { material, outline });
}

/** Paints a large drawing into a texture of its own. The caller has to destroy the texture and its source. */
export function drawingTexture(drawing: Drawing, width: number, height: number, radius = 0): Texture {
  const { ctx, source } = canvasSource(width, height, atlas().resolution);
  clipRound(ctx, width, height, radius);
  paintDrawing(ctx, drawing);
  return new Texture({ source });
}

let fibresOfPages: Texture | undefined;

/** Texture of the fibres of all pages. It repeats, so it can't be in the atlas. */
export function fibreTexture(): Texture {
  if (!fibresOfPages) {
    const { ctx, source } = canvasSource(FIBRE_TILE_SIZE, FIBRE_TILE_SIZE, atlas().resolution, 'repeat');
    paintFibres(ctx);
    fibresOfPages = new Texture({ source });
  }
  return fibresOfPages;
}
