import { WebGLRenderer } from 'pixi.js';
import 'pixi.js/filters';
import { closeFrame, drawing } from './drawing';
import { step } from './frame';
import { Node } from './node';
import { beginFrame, pause } from './pause';
import { guard, report } from './report';
import { schedule } from './schedule';
import { design, fitView, screen } from './screen';
import './texts/glyph-text';
import { keepLetters } from './texts/kept-letters';
import { Touches } from './touch/touch';

/**
 * Frames a second at most: devices with fast screens needn't draw them all. With a speed below 1 everything happens as
 * slowly.
 */
export const frameRate = { limit: Number.POSITIVE_INFINITY, speed: 1 };
const errands = new Set<object>();
/** A frame is followed by so many times as long as it took, or by so many milliseconds, in which all else has its turn. */
const ROOM = 2;
const MOST_ROOM = 200;
/** So many milliseconds at most does all else wait for an errand: on a slow line most of them have nothing to do. */
const PATIENCE = 3000;
let lastErrand = 0;

/** Until the function that comes back is called, frames leave room for what is awaited: on a slow phone they take it all. */
export function hurry(): () => void {
  const errand = {};
  errands.add(errand);
  lastErrand = performance.now();
  return () => void errands.delete(errand);
}

/** Whether something is awaited, and not for long: what nobody misses yet can wait as well. */
export const isHurried = (): boolean => errands.size > 0 && performance.now() - lastErrand < PATIENCE;

/** Runs with the first frame in which nothing is awaited, if `owner` is still valid. */
export function whenCalm(owner: { readonly isValid: boolean }, run: () => void): void {
  const look = () => {
    if (isHurried()) return;
    end();
    run();
  };
  const end = schedule(owner, look, 0);
}

/** Milliseconds by which frames come too early. */
const EARLY = 4;

/** While the page is hidden it gets no frames: a slow beat keeps clocks and connections alive. */
const HIDDEN_BEAT = 500;
/** Of so many beats one draws: until then the renderer keeps all that has changed. */
const UNSEEN = 60;

/** The root of everything that is shown. */
export const stage = new Node('stage');
stage.style = { ...design };
stage.wake();
stage.settle();

export const touches = new Touches(stage);

let renderer: WebGLRenderer | undefined;

/** The renderer, once the game runs in a page. */
export const getRenderer = (): WebGLRenderer | undefined => renderer;

/** Draws the stage into `host`, fills it, and runs until the page closes. */
export async function startGame(host: HTMLElement, canvas?: HTMLCanvasElement): Promise<void> {
  await openScreen(host, canvas);
  beat();
}

/** Makes the screen and listens to its touches; frames are up to the caller. */
export async function openScreen(host: HTMLElement, canvas?: HTMLCanvasElement): Promise<WebGLRenderer> {
  const webGL = new WebGLRenderer();
  // Its extensions would bring touches of their own.
  await webGL.init({ canvas, background: '#161C38', antialias: false, skipExtensionImports: true });
  renderer = webGL;
  keepLetters(renderer);
  // Of the pictures that a lost screen has held PixiJS forgets only the first 16.
  webGL.runners.contextChange.add({ contextChange: () => webGL.resetState() });
  host.append(renderer.canvas);
  renderer.canvas.style.cssText = 'display:block;width:100%;height:100%;touch-action:none';
  fit(host);
  new ResizeObserver(() => fit(host)).observe(host);
  listen(renderer.canvas);
  return renderer;
}

export function drawFrame(seconds: number): void {
  step(seconds);
  if (renderer!.context.isLost) return;
  drawing.emit('before');
  try {
    renderer!.render({ container: stage });
  } catch (error) {
    closeFrame(renderer!, stage);
    throw error;
  }
  drawing.emit('after');
}

function fit(host: HTMLElement): void {
  const view = fitView(host.clientWidth || 1, host.clientHeight || 1, devicePixelRatio);
  renderer!.resize(view.width, view.height, view.resolution);
  stage.setSize(view.width, view.height);
  screen.set(view, insetsOf(host));
}

/** The page measures the safe area through a box that CSS pads with it. */
function insetsOf(host: HTMLElement) {
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:absolute;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
  host.append(probe);
  const style = getComputedStyle(probe);
  const [top, right, bottom, left] = [style.paddingTop, style.paddingRight, style.paddingBottom, style.paddingLeft].map(
    (side) => Number.parseFloat(side) || 0,
  ) as [number, number, number, number];
  probe.remove();
  return { top, right, bottom, left };
}

function listen(canvas: HTMLCanvasElement): void {
  const on = (
    type: 'pointerdown' | 'pointermove' | 'pointerup' | 'pointercancel',
    run: (event: PointerEvent) => void,
  ) =>
    canvas.addEventListener(type, (event) => {
      event.preventDefault();
      run(event);
    });
  const tell = (hook: 'start' | 'move' | 'end') => (event: PointerEvent) =>
    touches[hook](event.pointerId, event.offsetX / screen.scale, event.offsetY / screen.scale, event.timeStamp);
  on('pointerdown', (event) => {
    canvas.setPointerCapture(event.pointerId);
    tell('start')(event);
  });
  on('pointermove', tell('move'));
  on('pointerup', tell('end'));
  on('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener('wheel', (event) => {
    event.preventDefault();
    const { scale } = screen;
    touches.wheel(event.offsetX / scale, event.offsetY / scale, event.deltaX / scale, event.deltaY / scale);
  });
  document.addEventListener('visibilitychange', () => touches.cancelAll());
}

let told = '';
/** Whatever fails in a frame, the next one comes. What fails in each of them is told once. */
function survive(frame: typeof drawFrame, seconds: number): void {
  try {
    frame(seconds);
  } catch (error) {
    if (`${error}` !== told) report('frame', error);
    told = `${error}`;
  }
}

/** Frames count the real time that has passed, however long it was. */
function beat(): void {
  let last = performance.now();
  const passed = () => {
    const now = performance.now();
    const seconds = (now - last) / 1000;
    last = now;
    return seconds;
  };
  const next = () => requestAnimationFrame(draw);
  const draw = () => {
    const start = performance.now();
    // The frame that shows what was awaited leaves room as well: for whoever touches it.
    const isHasty = errands.size > 0;
    beginFrame();
    if (start - last >= 1000 / frameRate.limit - EARLY) survive(drawFrame, passed() * frameRate.speed);
    if (!isHasty) next();
    // The timer ends when the page shows the frame, which takes time as well.
    else setTimeout(() => pause(Math.min((performance.now() - start) * ROOM, MOST_ROOM), next));
  };
  next();
  // Pages throttle their own timers when hidden, but not those of a worker. Some policies forbid it.
  guard('hidden beat', () => {
    const clock = new Worker(URL.createObjectURL(new Blob([`setInterval(() => postMessage(0), ${HIDDEN_BEAT})`])));
    let beats = 0;
    clock.onmessage = () => {
      if (document.hidden) survive(++beats % UNSEEN ? step : drawFrame, passed());
    };
  });
}
