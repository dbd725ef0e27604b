/** Maximum number of milliseconds by which a pause gets longer while the browser has other work. */
const MAX_IDLE_WAIT_MS = 100;

let end = () => {};
let notBefore = 0;
/** Whether `endFrameDelay` was called since the last frame began. */
let isOver = false;

/** Called at the beginning of a frame, which shows everything that has arrived so far. */
export function beginFrame(): void {
  isOver = false;
}

/** Leaves `time` milliseconds for other work, before `next` requests another frame. */
export function pauseBeforeNextFrame(time: number, next: () => void): void {
  const goOn = () => {
    if (end !== goOn) return;
    const rest = notBefore - performance.now();
    if (rest > 0) return void setTimeout(goOn, rest);
    end = () => {};
    next();
  };
  end = goOn;
  if (isOver) goOn();
  else setTimeout(() => runWhenIdle(goOn), time);
}

/** Lets the next frame wait for a picture or the like that arrives soon, but for `time` milliseconds at most. */
export function delayNextFrame(time: number): void {
  notBefore = performance.now() + time;
}

/** Ends the wait of `delayNextFrame`: the next frame shows what has arrived. */
export function endFrameDelay(): void {
  notBefore = 0;
  isOver = true;
  end();
}

/** Some browsers have no `requestIdleCallback`. */
function runWhenIdle(run: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(run, { timeout: MAX_IDLE_WAIT_MS });
  else run();
}
