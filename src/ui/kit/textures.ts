import shapes from 'virtual:game-icons';
import { Texture } from 'pixi.js';
import { screen } from '../../engine/screen';
import { type Drawing, draw } from './art/drawing';
import { Atlas } from './atlas';
import { canvasSource, clipRound } from './canvas';
import { FIBRE_TILE, paintFibres } from './fibres';
import { type IconName, icons } from './icon-names';
import { type IconLook, paintIcon } from './icons';
import { bleed, measure, paintSkin } from './paint';
import { type Skin, type SkinName, skins } from './skins';

/** Pixels to a design pixel from which on pictures are painted twice as sharp: it takes four times the memory. */
const SHARP = 1.25;

let pages: Atlas | undefined;

/** Opened by the first picture, for the screen that the game runs on then. */
export function atlas(): Atlas {
  pages ??= new Atlas(screen.resolution >= SHARP ? 2 : 1);
  return pages;
}

/** A skin as it is baked: its texture and what never stretches of it. */
export interface BakedSkin {
  texture: Texture;
  /** How far it reaches beyond its shape. */
  out: number;
  side: number;
  top: number;
  bottom: number;
}

const baked = new Map<SkinName, BakedSkin>();

export function bakeSkin(name: SkinName): BakedSkin {
  const known = baked.get(name);
  if (known) return known;
  const skin: Skin = skins[name];
  const { w, h, side, top, bottom } = measure(skin);
  const out = bleed(skin);
  const paint = (ctx: CanvasRenderingContext2D) => paintSkin(ctx, skin, { x: out, y: out, w, h });
  const texture = atlas().get(`skin/${name}`, w + out * 2, h + out * 2, paint);
  const made = { texture, out, side: side + out, top: top + out, bottom: bottom + out };
  baked.set(name, made);
  return made;
}

export const skinTexture = (name: SkinName): Texture => bakeSkin(name).texture;

/** Paints a skin with each step, until there is none left that nobody has asked for: the highest first, which packs tightly. */
export function* bakeSkins(): Generator<BakedSkin> {
  const heightOf = (name: SkinName) => measure(skins[name]).h;
  const names = (Object.keys(skins) as SkinName[]).sort((a, b) => heightOf(b) - heightOf(a));
  for (const name of names) if (!baked.has(name)) yield bakeSkin(name);
}

/** Any shape in any material; `iconTexture` knows those of the interface. */
export const shapeTexture = (shape: string, size: number, look: IconLook): Texture =>
  atlas().get(`icon/${shape}/${size}/${look.material}/${look.outline}`, size, size, (ctx) =>
    paintIcon(ctx, shapes[shape]!, size, look),
  );

export function iconTexture(name: IconName, size: number, outline?: number): Texture {
  const [shape, material] = icons[name];
  return shapeTexture(shape, size, { material, outline });
}

/** A large drawing has a texture of its own. Whoever asks for it destroys it, source and all. */
export function drawingTexture(drawing: Drawing, width: number, height: number, radius = 0): Texture {
  const { ctx, source } = canvasSource(width, height, atlas().resolution);
  clipRound(ctx, width, height, radius);
  draw(ctx, drawing);
  return new Texture({ source });
}

let fibres: Texture | undefined;

/** The fibres of all pages. They repeat, so they can't be in the atlas. */
export function fibreTexture(): Texture {
  if (!fibres) {
    const { ctx, source } = canvasSource(FIBRE_TILE, FIBRE_TILE, atlas().resolution, 'repeat');
    paintFibres(ctx);
    fibres = new Texture({ source });
  }
  return fibres;
}
