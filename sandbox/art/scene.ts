import { type Drawing, paintDrawing } from '../../src/ui/kit/art/drawing.ts';
import { night } from '../../src/ui/kit/art/night.ts';
import { design } from '../../src/ui/kit/theme.ts';
import { backdropOf } from './crossings/backdrops.ts';
import { homeOf } from './homes/home.ts';
import { SIZE } from './homes/shapes.ts';
import { signOf } from './homes/sign.ts';
import { paintKit } from './kit.ts';

/** Draws the background of a dialog. Names without a scene of their own get a night sky. */
export function drawScene(name: string): Buffer {
  const scene = backdropOf(name) ?? homeOf(name) ?? signOf(name);
  return scene ? paint(scene, SIZE) : paint(night, design);
}

const paint = (drawing: Drawing, { width, height }: { width: number; height: number }): Buffer =>
  paintKit(width, height, (ctx) => paintDrawing(ctx, drawing)).toBuffer('image/png');
