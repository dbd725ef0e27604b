import { createCanvas } from '@napi-rs/canvas';
import { april } from './april.ts';
import { halfyear } from './halfyear.ts';
import { ashes, lane } from './home-places.ts';
import { homecoming } from './homecoming.ts';
import { labour } from './labour.ts';
import { newbie } from './newbie.ts';
import { newyear } from './newyear.ts';
import { runes } from './runes.ts';
import { spring } from './spring.ts';
import { CARD, type Face, GARLAND, HEAD, put, SHARP } from './stage.ts';
import { treasure } from './treasure.ts';
import { valentine } from './valentine.ts';

const faces: Readonly<Record<string, Face>> = {
  april,
  spring,
  halfyear,
  labour,
  newbie,
  treasure,
  newyear,
  valentine,
  runes,
  homecoming,
  lane,
  ashes,
};
export const faceNames = Object.keys(faces);

/** With round corners, as they lie in their frames. */
const sizes = {
  head: { ...HEAD, radius: 18 },
  garland: { ...GARLAND, radius: 38 },
  back: { ...CARD, radius: 0 },
} as const;

/** What a feast's pictures are called after its name. */
export const faceParts = ['head', 'garland', 'back', 'pass', 'pack1', 'pack2', 'pack3', 'stall'] as const;

/** A part of a feast's face, such as "april_head", or the picture of a page of it. */
export function drawFace(name: string): Buffer {
  const [feast = '', part] = name.split('_') as [string, (typeof faceParts)[number]];
  const face = faces[feast]!;
  const { width, height, radius } = part in sizes ? sizes[part as keyof typeof sizes] : sizes.head;
  const canvas = createCanvas(width * SHARP, height * SHARP);
  const g = canvas.getContext('2d');
  g.scale(SHARP, SHARP);
  g.roundRect(0, 0, width, height, radius);
  g.clip();
  if (part === 'back') put(g, face.back);
  else if (part === 'head' || part === 'garland') face[part](g);
  else (face.pages?.[part] ?? face.head)(g);
  return canvas.toBuffer('image/png');
}
