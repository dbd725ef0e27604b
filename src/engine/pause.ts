/** Maximum number of milliseconds by which a pause gets longer while the browser has other work. */
const MAX_IDLE_WAIT_MS = 100;

let end = () => {};
let notBefore = 0;
/** Whether `showNow` was called since the last frame began. */
let isOver = false;

/** Called when a frame begins: it shows everything that has arrived until now. */
export function beginFrame(): void {
  isOver = false;
}

/** Leaves so many milliseconds for other work, before `next` requests another frame. */
export function pause(time: number, next: () => void): void {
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

/** Lets the next frame wait for something that arrives soon, so many milliseconds at most. */
export function waitForMore(time: number): void {
  notBefore = performance.now() + time;
}

/** Ends the wait of `waitForMore`: what has arrived is shown in the next frame. */
export function showNow(): void {
  notBefore = 0;
  isOver = true;
  end();
}

/** Some browsers have no `requestIdleCallback`. */
function runWhenIdle(run: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(run, { timeout: MAX_IDLE_WAIT_MS });
  else run();
}
