import { paintDrawing } from '../ui/kit/art/drawing';
import { night } from '../ui/kit/art/night';
import { unicorn } from '../ui/kit/art/unicorn';

/** Media query for windows that are wider than the game. */
const WIDE_WINDOW = '(min-aspect-ratio: 76/100)';
/** Part of the login scene that is shown, and the scale in which it is drawn. */
const SHOWN_SCENE_AREA = { width: 750, height: 520, top: 470, scale: 2 };
/** The scene without the unicorn, because the game covers the middle of the window and would hide its head. */
const backgroundScene = night.filter((part) => !('parts' in part) || part.parts !== unicorn);
const CANVAS_STYLE = 'position:fixed;z-index:-1;width:100%;height:100%;object-fit:cover;opacity:0.4';

/**
 * Shows the night scene of the login beside the game, as soon as the window is wide enough. It is drawn once and
 * doesn't move.
 */
export function showBackground(): void {
  const isWide = matchMedia(WIDE_WINDOW);
  if (isWide.matches) drawBackground();
  else isWide.addEventListener('change', drawBackground, { once: true });
}

function drawBackground(): void {
  const { width, height, top, scale } = SHOWN_SCENE_AREA;
  const canvas = document.createElement('canvas');
  canvas.width = width * scale;
  canvas.height = height * scale;
  canvas.style.cssText = CANVAS_STYLE;
  const ctx = canvas.getContext('2d')!;
  ctx.scale(scale, scale);
  ctx.translate(0, -top);
  paintDrawing(ctx, backgroundScene);
  document.body.prepend(canvas);
}
