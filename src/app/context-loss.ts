import { getRenderer } from '../engine/game';

/** Milliseconds in which a browser restores a lost WebGL context, if it does so at all. */
const RESTORE_TIMEOUT_MS = 5000;

/**
 * Shows the start page with a button to reload when the browser has lost the game's WebGL context and doesn't restore
 * it. Without it, the game can't draw anything.
 */
export function watchContextLoss(start: HTMLElement): void {
  const { canvas, context } = getRenderer()!;
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    clearTimeout(timer);
    if (!context.isLost) start.remove();
    // Some browsers drop the context of a page in the background, and restore it when the player returns.
    else if (!document.hidden) timer = setTimeout(() => showContextLost(start), RESTORE_TIMEOUT_MS);
  };
  canvas.addEventListener('webglcontextlost', look);
  canvas.addEventListener('webglcontextrestored', look);
  document.addEventListener('visibilitychange', look);
}

function showContextLost(start: HTMLElement): void {
  start.querySelector('span')!.textContent = 'Your browser has stopped showing the game.';
  start.querySelector('i')!.hidden = true;
  start.querySelector('button')!.hidden = false;
  // Some browsers leave a white page behind.
  start.style.background = 'inherit';
  document.body.append(start);
}
