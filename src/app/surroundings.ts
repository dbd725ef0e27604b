import { draw } from '../ui/kit/art/drawing';
import { night } from '../ui/kit/art/night';
import { unicorn } from '../ui/kit/art/unicorn';

/** Wider than the game ever is. */
const WIDE = '(min-aspect-ratio: 76/100)';
/** The part of the scene between moon and meadow, and how large it is drawn. */
const VIEW = { width: 750, height: 520, top: 470, scale: 2 };
/** The game hides its middle, and with it the unicorn's head. */
const scene = night.filter((part) => !('parts' in part) || part.parts !== unicorn);
const PLACE = 'position:fixed;z-index:-1;width:100%;height:100%;object-fit:cover;opacity:0.4';

/** The night of the login beside the game, once a window has room for it. It is painted once and never moves. */
export function showSurroundings(): void {
  const isWide = matchMedia(WIDE);
  if (isWide.matches) paint();
  else isWide.addEventListener('change', paint, { once: true });
}

function paint(): void {
  const { width, height, top, scale } = VIEW;
  const canvas = document.createElement('canvas');
  canvas.width = width * scale;
  canvas.height = height * scale;
  canvas.style.cssText = PLACE;
  const ctx = canvas.getContext('2d')!;
  ctx.scale(scale, scale);
  ctx.translate(0, -top);
  draw(ctx, scene);
  document.body.prepend(canvas);
}
