import { measureScene } from '../measure-scene';
import type { Result, Show } from '../scene';
import { openBareWalkers, openWalkers, walkerScene } from './walkers';

declare global {
  interface Window {
    /**
     * Starts to record allocated memory. `stopHeap` returns the number of bytes. Both run in the browser's debugger.
     */
    startHeap(): Promise<void>;
    stopHeap(): Promise<number>;
  }
}

const FEW_WALKERS = 50;
const MANY_WALKERS = 200;
const FRAMES = 120;
const WARM_UP_FRAMES = 30;

let drawCalls = 0;
const { drawElements } = WebGL2RenderingContext.prototype;
WebGL2RenderingContext.prototype.drawElements = function (...args) {
  drawCalls++;
  drawElements.apply(this, args);
};

/** Returns the bytes that a frame allocates. */
async function measureAllocation(make: () => Show): Promise<number> {
  const show = make();
  for (let i = 0; i < WARM_UP_FRAMES; i++) show.frame(i);
  await window.startHeap();
  for (let i = WARM_UP_FRAMES; i < WARM_UP_FRAMES + FRAMES; i++) show.frame(i);
  const bytes = await window.stopHeap();
  show.end();
  return bytes / FRAMES;
}

const allocationPerWalker = async (make: (count: number) => () => Show): Promise<number> =>
  ((await measureAllocation(make(MANY_WALKERS))) - (await measureAllocation(make(FEW_WALKERS)))) /
  (MANY_WALKERS - FEW_WALKERS);

async function measureMemory(): Promise<Result> {
  const [ours, bare] = [await allocationPerWalker(openWalkers), await allocationPerWalker(openBareWalkers)];
  return { name: 'one walker more', unit: 'bytes', ours, bare, ratio: (ours - bare) / 100, limit: 1, counts: {} };
}

/**
 * Returns the number of draw calls for the name plates over the walkers: the difference between a frame with and
 * without them.
 */
function drawCallsForHeads(count: number): number {
  const show = openWalkers(count)();
  for (let i = 0; i < WARM_UP_FRAMES; i++) show.frame(i);
  const draw = (hasHeads: boolean) => {
    show.heads.visible = hasHeads;
    const before = drawCalls;
    show.frame(WARM_UP_FRAMES);
    return drawCalls - before;
  };
  const calls = draw(true) - draw(false);
  show.end();
  return calls;
}

function measureHeads(): Result {
  const [ours, bare] = [drawCallsForHeads(MANY_WALKERS), drawCallsForHeads(FEW_WALKERS)];
  return {
    name: 'heads: 200, 50',
    unit: 'draw calls',
    ours,
    bare,
    ratio: ours / 10,
    limit: 1,
    counts: { more: ours - bare },
  };
}

/** Microseconds by which two measurements of the same scene can differ. */
const NOISE_US = 2;

/** Measures the microseconds for each walker, beyond those of the bare version. */
async function measureTime(): Promise<Result[]> {
  const [many, few] = [await measureScene(walkerScene(MANY_WALKERS)), await measureScene(walkerScene(FEW_WALKERS))];
  const costOf = ({ ours, bare }: Result, count: number) => ((ours - bare) / count) * 1000;
  const [ours, bare] = [costOf(many, MANY_WALKERS), costOf(few, FEW_WALKERS)];
  const ratio = Math.max(ours - NOISE_US, 0) / Math.max(bare, NOISE_US);
  return [many, few, { name: 'time for a walker: 200, 50', unit: 'µs', ours, bare, ratio, limit: 1.1, counts: {} }];
}

/** Measures what must not grow faster than the number of walkers: memory, draw calls and time. */
export const measureGrowth = async (): Promise<Result[]> => [
  await measureMemory(),
  measureHeads(),
  ...(await measureTime()),
];
