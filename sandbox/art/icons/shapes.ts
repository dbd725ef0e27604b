import { createRequire } from 'node:module';
import type { Canvas } from '@napi-rs/canvas';
import { paintIcon } from '../../../src/ui/kit/icons.ts';
import type { MaterialName } from '../../../src/ui/kit/theme.ts';
import { paintKit } from '../kit.ts';
import { ownShapes } from './own-shapes.ts';

export interface Icon {
  shape: string;
  material: MaterialName;
}

const iconSet: { icons: Record<string, { body: string }> } = createRequire(import.meta.url)(
  '@iconify-json/game-icons/icons.json',
);

export const shapeNames: readonly string[] = [...Object.keys(iconSet.icons), ...Object.keys(ownShapes)];

/** SVG path of a shape in a grid of 512. */
export function shapePath(shape: string): string {
  const path = ownShapes[shape] ?? iconSet.icons[shape]?.body.match(/ d="([^"]+)"/)?.[1];
  if (!path) throw new Error(`no icon "${shape}"`);
  return path;
}

/** Draws an icon in the style of the game's interface. */
export const drawShape = ({ shape, material }: Icon, size: number): Canvas =>
  paintKit(size, size, (ctx) => paintIcon(ctx, shapePath(shape), size, { material }));
