import { WebGLRenderer } from 'pixi.js';
import 'pixi.js/filters';
import { drawEvents, resetAfterError } from './drawing';
import { step } from './frame';
import { Node } from './node';
import { beginFrame, pauseBeforeNextFrame } from './pause';
import { guard, report } from './report';
import { schedule } from './schedule';
import { designSize, fitScreenSize, screen } from './screen';
import './texts/glyph-text';
import { cacheTexts } from './texts/text-cache';
import { Touches } from './touch/touch';

/**
 * `limit`: maximum number of frames per second, as not every frame of a fast screen is needed. `speed`: below 1 the
 * game runs in slow motion.
 */
export const frameRate = { limit: Number.POSITIVE_INFINITY, speed: 1 };
const urgentTasks = new Set<object>();
/**
 * While an urgent task runs, each frame is followed by a pause for other work. The pause is `PAUSE_RATIO` times as long
 * as the frame, but not longer than `MAX_PAUSE_MS`.
 */
const PAUSE_RATIO = 2;
const MAX_PAUSE_MS = 200;
/**
 * Milliseconds for which other work waits for an urgent task. On a slow connection such tasks mostly wait for data
 * themselves.
 */
const MAX_URGENT_MS = 3000;
let lastUrgentAt = 0;

/**
 * Starts an urgent task, such as loading what the player waits for, and returns a function that ends it. Until then
 * frames leave time for it: on a slow phone they would take it all.
 */
export function startUrgentTask(): () => void {
  const errand = {};
  urgentTasks.add(errand);
  lastUrgentAt = performance.now();
  return () => void urgentTasks.delete(errand);
}

/** Whether an urgent task runs, and hasn't taken too long already. Work that nobody misses yet can wait for it. */
export const hasUrgentTask = (): boolean => urgentTasks.size > 0 && performance.now() - lastUrgentAt < MAX_URGENT_MS;

/** Calls a function in the first frame without urgent tasks, if `owner` is still valid. */
export function runAfterUrgentTasks(owner: { readonly isValid: boolean }, run: () => void): void {
  const look = () => {
    if (hasUrgentTask()) return;
    end();
    run();
  };
  const end = schedule(owner, look, 0);
}

/** Milliseconds by which a frame may come too early for the frame rate without being skipped. */
const FRAME_TOLERANCE_MS = 4;

/**
 * Milliseconds between two steps while the page is hidden. It gets no frames then, but clocks and connections have to
 * go on.
 */
const HIDDEN_STEP_MS = 500;
/**
 * Number of steps for each drawn frame while the page is hidden. If nothing was drawn, the renderer would keep
 * everything that has changed.
 */
const HIDDEN_STEPS_PER_DRAW = 60;

/** The root of everything that is shown. */
export const stage = new Node('stage');
stage.style = { ...designSize };
stage.enterGame();
stage.updateShown();

export const touches = new Touches(stage);

let renderer: WebGLRenderer | undefined;

/** The renderer, once the game runs in a page. */
export const getRenderer = (): WebGLRenderer | undefined => renderer;

/** Draws the stage into `host`, fills it, and runs until the page closes. */
export async function startGame(host: HTMLElement, canvas?: HTMLCanvasElement): Promise<void> {
  await createRenderer(host, canvas);
  runFrames();
}

/** Creates the renderer and listens to touches. The caller runs the frames. */
export async function createRenderer(host: HTMLElement, canvas?: HTMLCanvasElement): Promise<WebGLRenderer> {
  const webGL = new WebGLRenderer();
  // The default extensions would handle touches a second time.
  await webGL.init({ canvas, background: '#161C38', antialias: false, skipExtensionImports: true });
  renderer = webGL;
  cacheTexts(renderer);
  // PixiJS itself forgets only the first 16 textures that were bound before the WebGL context was lost.
  webGL.runners.contextChange.add({ contextChange: () => webGL.resetState() });
  host.append(renderer.canvas);
  renderer.canvas.style.cssText = 'display:block;width:100%;height:100%;touch-action:none';
  fitToHost(host);
  new ResizeObserver(() => fitToHost(host)).observe(host);
  listenToTouches(renderer.canvas);
  return renderer;
}

export function drawFrame(seconds: number): void {
  step(seconds);
  if (renderer!.context.isLost) return;
  drawEvents.emit('before');
  try {
    renderer!.render({ container: stage });
  } catch (error) {
    resetAfterError(renderer!, stage);
    throw error;
  }
  drawEvents.emit('after');
}

function fitToHost(host: HTMLElement): void {
  const view = fitScreenSize(host.clientWidth || 1, host.clientHeight || 1, devicePixelRatio);
  renderer!.resize(view.width, view.height, view.resolution);
  stage.setSize(view.width, view.height);
  screen.set(view, measureSafeArea(host));
}

/** Measures the safe area by an element to which CSS gives it as padding. */
function measureSafeArea(host: HTMLElement) {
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

function listenToTouches(canvas: HTMLCanvasElement): void {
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

let lastError = '';
/**
 * Runs a frame and reports its error, so that the next frame comes in any case. An error that repeats in each frame is
 * reported once.
 */
function runSafely(frame: typeof drawFrame, seconds: number): void {
  try {
    frame(seconds);
  } catch (error) {
    if (`${error}` !== lastError) report('frame', error);
    lastError = `${error}`;
  }
}

/** Runs the frames. Each of them counts the real time that has passed, however long it was. */
function runFrames(): void {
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
    // The frame that shows the result of an urgent task is followed by a pause too, so that a touch on it is handled at
    // once.
    const isHasty = urgentTasks.size > 0;
    beginFrame();
    if (start - last >= 1000 / frameRate.limit - FRAME_TOLERANCE_MS) runSafely(drawFrame, passed() * frameRate.speed);
    if (!isHasty) next();
    // The timeout runs after the page has shown the frame, so that this time counts too.
    else
      setTimeout(() => pauseBeforeNextFrame(Math.min((performance.now() - start) * PAUSE_RATIO, MAX_PAUSE_MS), next));
  };
  next();
  // Browsers throttle the timers of a hidden page, but not those of a worker. Some security policies forbid workers.
  guard('hidden beat', () => {
    const clock = new Worker(URL.createObjectURL(new Blob([`setInterval(() => postMessage(0), ${HIDDEN_STEP_MS})`])));
    let beats = 0;
    clock.onmessage = () => {
      if (document.hidden) runSafely(++beats % HIDDEN_STEPS_PER_DRAW ? step : drawFrame, passed());
    };
  });
}
