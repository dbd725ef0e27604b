import { median } from './median';
import type { Result, Scene, Show } from './scene';

const ROUNDS = 15;
/** More where these end close to the limit or over it: chance mustn't decide on which side. */
const MORE_ROUNDS = 60;
const CLOSE = 0.9;
/** Rounds in which the script engine learns what it runs often, as in a game that goes on for a while. */
const WARM_UP = 10;
const FRAMES = 100;
/** So often the page gets its turn, and the graphics card's queue runs empty. */
const BREATH = 10;

/** Milliseconds of script a frame, over many frames: single ones are noise. */
async function time(show: Show): Promise<number> {
  let total = 0;
  for (let i = 0; i < FRAMES; i++) {
    if (i % BREATH === 0) await new Promise(requestAnimationFrame);
    const start = performance.now();
    show.frame(i);
    total += performance.now() - start;
    show.tidy?.();
  }
  return total / FRAMES;
}

async function timeWhole(make: () => Show): Promise<number> {
  const show = make();
  for (let i = 0; i < BREATH; i++) {
    show.frame(i);
    show.tidy?.();
  }
  // What its making has left behind isn't the frames' fault.
  window.gc?.();
  const took = await time(show);
  show.end();
  return took;
}

/** Ours and bare take turns, so that whatever slows the machine slows both. */
export async function play(scene: Scene): Promise<Result> {
  const rounds: { ours: number; bare: number }[] = [];
  const ratio = () => median(rounds.map(({ ours, bare }) => ours / bare));
  const playOn = async (count: number) => {
    for (let i = 0; i < count; i++)
      rounds.push({ ours: await timeWhole(scene.ours), bare: await timeWhole(scene.bare) });
  };
  await playOn(WARM_UP);
  rounds.length = 0;
  await playOn(ROUNDS);
  if (ratio() > (scene.limit ?? Number.POSITIVE_INFINITY) * CLOSE) await playOn(MORE_ROUNDS);
  return {
    name: scene.name,
    ours: median(rounds.map(({ ours }) => ours)),
    bare: median(rounds.map(({ bare }) => bare)),
    ratio: ratio(),
    limit: scene.limit,
    counts: await countFrames(scene),
  };
}

async function countFrames({ ours, counts }: Scene): Promise<Record<string, number>> {
  if (!counts) return {};
  const show = ours();
  for (let i = 0; i < BREATH; i++) show.frame(i);
  const before = counts();
  for (let i = 0; i < FRAMES; i++) show.frame(i);
  const after = counts();
  show.end();
  return Object.fromEntries(Object.entries(after).map(([what, count]) => [what, count - before[what]!]));
}
