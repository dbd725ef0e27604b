import { draw } from '../../src/ui/kit/art/drawing.ts';
import { night } from '../../src/ui/kit/art/night.ts';
import { design } from '../../src/ui/kit/theme.ts';
import { paintKit } from './kit.ts';

/** What stands behind a dialog until it has a scene of its own. */
export const drawScene = (): Buffer =>
  paintKit(design.width, design.height, (ctx) => draw(ctx, night)).toBuffer('image/png');
