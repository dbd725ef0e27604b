import { getRenderer } from '../engine/game';

/** Milliseconds in which a browser brings back the picture that it has taken away, if it ever does. */
const PATIENCE = 5000;

/** Without its picture the game can't say anything: the page's own words come back, and offer to load it anew. */
export function watchPicture(start: HTMLElement): void {
  const { canvas, context } = getRenderer()!;
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    clearTimeout(timer);
    if (!context.isLost) start.remove();
    // Some take it from a page that nobody sees, and bring it back when he returns.
    else if (!document.hidden) timer = setTimeout(() => tell(start), PATIENCE);
  };
  canvas.addEventListener('webglcontextlost', look);
  canvas.addEventListener('webglcontextrestored', look);
  document.addEventListener('visibilitychange', look);
}

function tell(start: HTMLElement): void {
  start.querySelector('span')!.textContent = 'Your browser has stopped showing the game.';
  start.querySelector('i')!.hidden = true;
  start.querySelector('button')!.hidden = false;
  // Some browsers leave a white page.
  start.style.background = 'inherit';
  document.body.append(start);
}
