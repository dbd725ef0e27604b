import { seededRandom } from '../../../ui/kit/random';

/**
 * Rules of a fishing round. Everything follows from the seed and the time. All times are in milliseconds since the
 * round began.
 */

export const POND_WIDTH = 682;
/** Number of water layers. Each one is darker than the one above. */
export const LAYER_COUNT = 3;

export const ROUND_MS = 20_000;
export const MAX_THROWS = 5;
/** Time from one throw to the next. */
export const THROW_PAUSE_MS = 1500;
/** Time in which the net sinks by one layer. */
export const NET_SINK_MS = 300;
/** Largest distance at which the net catches a fish. */
export const CATCH_DISTANCE = 40;
/** Time in which the net swings from one shore to the other, and the width of each shore. */
const SWING_MS = 3000;
const SHORE_WIDTH = 100;
/** Time until the net has closed round a fish. */
const NET_CLOSE_MS = 100;

const FISH_COUNT = 15;
/** Distance from the edges at which a fish is out of sight. */
const HIDDEN_DISTANCE = 110;
/** Time at which the first fish sets out, and the time from one fish to the next. */
const [FIRST_START, START_INTERVAL] = [-5200, 1500];

/** Kinds of fish in each pool, from the most common to the rarest. Each kind has a shadow of its own. */
export const fishKinds = [
  { points: 2, depth: 0, speed: 110 },
  { points: 3, depth: 0, speed: 140 },
  { points: 5, depth: 1, speed: 150 },
  { points: 8, depth: 1, speed: 190 },
  { points: 15, depth: 2, speed: 220 },
  { points: 40, depth: 2, speed: 290 },
] as const;

/** Fish that crosses the pond once. */
export interface Fish {
  kind: number;
  isLeft: boolean;
  setsOut: number;
  /** Distance from the middle of the fish's layer. Positive: below the middle. */
  aside: number;
}

/**
 * Returns the kind for a random number from 0 to 100. `rates`: the chances in percent, beginning with the most common
 * kind.
 */
function kindFor(luck: number, rates: readonly number[]): number {
  let sum = 0;
  const kind = rates.findIndex((rate) => {
    sum += rate;
    return luck < sum;
  });
  return Math.max(0, kind);
}

/** Returns all fish that cross a pool during a round. */
export function fishIn(seed: number, rates: readonly number[]): readonly Fish[] {
  const random = seededRandom(seed);
  // Neighbouring seeds have similar first numbers, so the first one is skipped.
  random(0, 1);
  return Array.from({ length: FISH_COUNT }, (_, i) => ({
    kind: kindFor(random(0, 100), rates),
    isLeft: random(0, 1) < 0.5,
    setsOut: FIRST_START + i * START_INTERVAL + random(0, START_INTERVAL),
    aside: random(-26, 26),
  }));
}

export function fishX({ kind, isLeft, setsOut }: Fish, time: number): number {
  const way = ((time - setsOut) / 1000) * fishKinds[kind]!.speed - HIDDEN_DISTANCE;
  return isLeft ? POND_WIDTH - way : way;
}

/** Returns the index of the current throw, or else of the last one. */
const lastThrowIndex = (throws: readonly number[], time: number): number => throws.findLastIndex((one) => one <= time);

/** Returns the horizontal position of the net, which doesn't swing while it is in the water. */
export function netX(throws: readonly number[], time: number): number {
  const last = lastThrowIndex(throws, time);
  const swung = last < 0 ? time : Math.max(throws[last]!, time - THROW_PAUSE_MS) - last * THROW_PAUSE_MS;
  const part = (((swung / SWING_MS) % 2) + 2) % 2;
  return SHORE_WIDTH + (POND_WIDTH - SHORE_WIDTH * 2) * (part > 1 ? 2 - part : part);
}

/** Fish that a throw catches, and the time at which the net closes round that fish. */
export interface Catch {
  fish: number;
  at: number;
}

/** Returns the first fish that the net meets on its way down. Fish that were caught before are skipped. */
function firstCatch(all: readonly Fish[], caught: readonly (Catch | undefined)[], x: number, time: number) {
  for (let depth = 0; depth < LAYER_COUNT; depth++) {
    const at = time + NET_SINK_MS * (depth + 1);
    const near = all.flatMap((one, fish) => {
      const far = Math.abs(fishX(one, at) - x);
      const isThere =
        fishKinds[one.kind]!.depth === depth && far <= CATCH_DISTANCE && !caught.some((other) => other?.fish === fish);
      return isThere ? [{ fish, far, at }] : [];
    });
    const nearest = near.sort((one, other) => one.far - other.far)[0];
    if (nearest) return { fish: nearest.fish, at };
  }
  return undefined;
}

/** Returns what each throw has caught, in the order of the throws. */
export function catchesOf(all: readonly Fish[], throws: readonly number[]): readonly (Catch | undefined)[] {
  const caught: (Catch | undefined)[] = [];
  for (const time of throws) caught.push(firstCatch(all, caught, netX(throws, time), time));
  return caught;
}

/**
 * Returns the depth of the net: 0 while it hangs, 1 in the first layer. The net sinks evenly, and is pulled up with a
 * jerk.
 */
export function netDepth(throws: readonly number[], caught: readonly (Catch | undefined)[], time: number): number {
  const last = lastThrowIndex(throws, time);
  if (last < 0) return 0;
  const since = time - throws[last]!;
  const deepest = (caught[last]?.at ?? throws[last]! + NET_SINK_MS * LAYER_COUNT) - throws[last]!;
  if (since < deepest) return since / NET_SINK_MS;
  const part = Math.min(1, Math.max(0, (since - deepest - NET_CLOSE_MS) / (THROW_PAUSE_MS - deepest - NET_CLOSE_MS)));
  return (deepest / NET_SINK_MS) * (1 - part) ** 1.5;
}

/** Whether the net can be thrown at the given time. */
export const canThrow = (throws: readonly number[], time: number): boolean =>
  time >= 0 &&
  time < ROUND_MS &&
  throws.length < MAX_THROWS &&
  time >= (throws.at(-1) ?? -THROW_PAUSE_MS) + THROW_PAUSE_MS;

/** Whether nothing can be caught any more at the given time. */
export const isOver = (throws: readonly number[], time: number): boolean =>
  time >= (throws.length < MAX_THROWS ? ROUND_MS : 0) && time >= (throws.at(-1) ?? -THROW_PAUSE_MS) + THROW_PAUSE_MS;
