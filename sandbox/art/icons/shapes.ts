import { createRequire } from 'node:module';
import type { Canvas } from '@napi-rs/canvas';
import { paintIcon } from '../../../src/ui/kit/icons.ts';
import type { MaterialName } from '../../../src/ui/kit/theme.ts';
import { paintKit } from '../kit.ts';

export interface Icon {
  shape: string;
  material: MaterialName;
}

const set: { icons: Record<string, { body: string }> } = createRequire(import.meta.url)(
  '@iconify-json/game-icons/icons.json',
);

export const shapeNames: readonly string[] = Object.keys(set.icons);

/** An icon as the game's own interface paints it. */
export function drawShape({ shape, material }: Icon, size: number): Canvas {
  const path = set.icons[shape]?.body.match(/ d="([^"]+)"/)?.[1];
  if (!path) throw new Error(`no icon "${shape}"`);
  return paintKit(size, size, (ctx) => paintIcon(ctx, path, size, { material }));
}
