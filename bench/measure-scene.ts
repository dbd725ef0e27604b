import { median } from './median';
import type { Result, Scene, Show } from './scene';

const ROUNDS = 15;
/** Additional rounds for scenes whose ratio is close to their limit or above it, so that chance doesn't decide. */
const MORE_ROUNDS = 60;
const CLOSE_TO_LIMIT = 0.9;
/** Rounds before the measurement, in which the script engine compiles what runs often. */
const WARM_UP_ROUNDS = 10;
const FRAMES = 100;
/** Number of frames after which the page gets a turn, so that the queue of the graphics card is emptied. */
const FRAMES_PER_TURN = 10;

/** Returns the milliseconds of script for a frame. It is an average of many frames, as single ones vary. */
async function measureFrame(show: Show): Promise<number> {
  let total = 0;
  for (let i = 0; i < FRAMES; i++) {
    if (i % FRAMES_PER_TURN === 0) await new Promise(requestAnimationFrame);
    const start = performance.now();
    show.frame(i);
    total += performance.now() - start;
    show.tidy?.();
  }
  return total / FRAMES;
}

async function measureShow(make: () => Show): Promise<number> {
  const show = make();
  for (let i = 0; i < FRAMES_PER_TURN; i++) {
    show.frame(i);
    show.tidy?.();
  }
  // Collects garbage, so that memory left over from creating the scene doesn't slow down its frames.
  window.gc?.();
  const took = await measureFrame(show);
  show.end();
  return took;
}

/**
 * Measures a scene. The game's version and the bare one take turns, so that a slow moment of the machine affects both.
 */
export async function measureScene(scene: Scene): Promise<Result> {
  const rounds: { ours: number; bare: number }[] = [];
  const ratio = () => median(rounds.map(({ ours, bare }) => ours / bare));
  const playOn = async (count: number) => {
    for (let i = 0; i < count; i++)
      rounds.push({ ours: await measureShow(scene.ours), bare: await measureShow(scene.bare) });
  };
  await playOn(WARM_UP_ROUNDS);
  rounds.length = 0;
  await playOn(ROUNDS);
  if (ratio() > (scene.limit ?? Number.POSITIVE_INFINITY) * CLOSE_TO_LIMIT) await playOn(MORE_ROUNDS);
  return {
    name: scene.name,
    ours: median(rounds.map(({ ours }) => ours)),
    bare: median(rounds.map(({ bare }) => bare)),
    ratio: ratio(),
    limit: scene.limit,
    counts: await countSideEffects(scene),
  };
}

async function countSideEffects({ ours, counts }: Scene): Promise<Record<string, number>> {
  if (!counts) return {};
  const show = ours();
  for (let i = 0; i < FRAMES_PER_TURN; i++) show.frame(i);
  const before = counts();
  for (let i = 0; i < FRAMES; i++) show.frame(i);
  const after = counts();
  show.end();
  return Object.fromEntries(Object.entries(after).map(([what, count]) => [what, count - before[what]!]));
}
