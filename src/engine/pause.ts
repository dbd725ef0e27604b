/** So many milliseconds longer at most does a pause last while there is something else to do. */
const MOST_WORK = 100;

let end = () => {};
let notBefore = 0;
/** Something has come since the last frame began. */
let isOver = false;

/** What has come until now is shown by this frame. */
export function beginFrame(): void {
  isOver = false;
}

/** Leaves all else so many milliseconds, before `next` asks for another frame. */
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
  else setTimeout(() => whenIdle(goOn), time);
}

/** What is awaited comes soon: the next frame waits for it, so many milliseconds at most. */
export function waitForMore(time: number): void {
  notBefore = performance.now() + time;
}

/** It is there, and the next frame shows it. */
export function showNow(): void {
  notBefore = 0;
  isOver = true;
  end();
}

/** Not every browser knows when it has nothing to do. */
function whenIdle(run: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(run, { timeout: MOST_WORK });
  else run();
}
