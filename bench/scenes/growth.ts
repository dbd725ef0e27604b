import { play } from '../play';
import type { Result, Show } from '../scene';
import { bareCrowd, crowd, sceneOf } from './walkers';

declare global {
  interface Window {
    /** The browser notes what is allocated in between, and tells how many bytes it was. */
    startHeap(): Promise<void>;
    stopHeap(): Promise<number>;
  }
}

const FEW = 50;
const MANY = 200;
const FRAMES = 120;
const WARM = 30;

let drawCalls = 0;
const { drawElements } = WebGL2RenderingContext.prototype;
WebGL2RenderingContext.prototype.drawElements = function (...args) {
  drawCalls++;
  drawElements.apply(this, args);
};

/** Bytes that a frame allocates. */
async function weigh(make: () => Show): Promise<number> {
  const show = make();
  for (let i = 0; i < WARM; i++) show.frame(i);
  await window.startHeap();
  for (let i = WARM; i < WARM + FRAMES; i++) show.frame(i);
  const bytes = await window.stopHeap();
  show.end();
  return bytes / FRAMES;
}

const forEach = async (make: (count: number) => () => Show): Promise<number> =>
  ((await weigh(make(MANY))) - (await weigh(make(FEW)))) / (MANY - FEW);

async function memory(): Promise<Result> {
  const [ours, bare] = [await forEach(crowd), await forEach(bareCrowd)];
  return { name: 'one walker more', unit: 'bytes', ours, bare, ratio: (ours - bare) / 100, limit: 1, counts: {} };
}

/** With and without what hangs over the walkers. */
function callsForHeads(count: number): number {
  const show = crowd(count)();
  for (let i = 0; i < WARM; i++) show.frame(i);
  const draw = (hasHeads: boolean) => {
    show.heads.visible = hasHeads;
    const before = drawCalls;
    show.frame(WARM);
    return drawCalls - before;
  };
  const calls = draw(true) - draw(false);
  show.end();
  return calls;
}

function heads(): Result {
  const [ours, bare] = [callsForHeads(MANY), callsForHeads(FEW)];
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

/** Microseconds by which two measurements of the same differ. */
const NOISE = 2;

/** Microseconds for each walker, beyond bare. */
async function time(): Promise<Result[]> {
  const [many, few] = [await play(sceneOf(MANY)), await play(sceneOf(FEW))];
  const costOf = ({ ours, bare }: Result, count: number) => ((ours - bare) / count) * 1000;
  const [ours, bare] = [costOf(many, MANY), costOf(few, FEW)];
  const ratio = Math.max(ours - NOISE, 0) / Math.max(bare, NOISE);
  return [many, few, { name: 'time for a walker: 200, 50', unit: 'µs', ours, bare, ratio, limit: 1.1, counts: {} }];
}

/** What must not grow with the crowd. */
export const growth = async (): Promise<Result[]> => [await memory(), heads(), ...(await time())];
