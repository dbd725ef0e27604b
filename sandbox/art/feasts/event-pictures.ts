import { createCanvas } from '@napi-rs/canvas';
import { april } from './april.ts';
import { CARD_SIZE, drawThing, type EventPictures, GARLAND_SIZE, HEAD_SIZE, PIXEL_RATIO } from './drawing.ts';
import { halfyear } from './halfyear.ts';
import { ashes, lane } from './home-places.ts';
import { homecoming } from './homecoming.ts';
import { labour } from './labour.ts';
import { newbie } from './newbie.ts';
import { newyear } from './newyear.ts';
import { runes } from './runes.ts';
import { spring } from './spring.ts';
import { treasure } from './treasure.ts';
import { valentine } from './valentine.ts';

const picturesByEvent: Readonly<Record<string, EventPictures>> = {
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
export const eventNames = Object.keys(picturesByEvent);

/** Sizes of the pictures. Their corners are as round as the frames that show them. */
const sizes = {
  head: { ...HEAD_SIZE, radius: 18 },
  garland: { ...GARLAND_SIZE, radius: 38 },
  back: { ...CARD_SIZE, radius: 0 },
} as const;

/** Parts of the file names of an event's pictures: they follow its name. */
export const eventPictureParts = ['head', 'garland', 'back', 'pass', 'pack1', 'pack2', 'pack3', 'stall'] as const;

/** Draws a picture of a seasonal event, such as `april_head`, or the one of a page of it. */
export function drawEventPicture(name: string): Buffer {
  const [feast = '', part] = name.split('_') as [string, (typeof eventPictureParts)[number]];
  const face = picturesByEvent[feast]!;
  const { width, height, radius } = part in sizes ? sizes[part as keyof typeof sizes] : sizes.head;
  const canvas = createCanvas(width * PIXEL_RATIO, height * PIXEL_RATIO);
  const g = canvas.getContext('2d');
  g.scale(PIXEL_RATIO, PIXEL_RATIO);
  g.roundRect(0, 0, width, height, radius);
  g.clip();
  if (part === 'back') drawThing(g, face.back);
  else if (part === 'head' || part === 'garland') face[part](g);
  else (face.pages?.[part] ?? face.head)(g);
  return canvas.toBuffer('image/png');
}
