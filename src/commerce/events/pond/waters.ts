import { seeded } from '../../../ui/kit/random';

/** What can be told of a cast by its seed and the time alone. All times are in milliseconds since it began. */

export const WIDTH = 682;
/** Of water, each darker than the one above. */
export const LAYERS = 3;

export const LASTS = 20_000;
export const THROWS = 5;
/** From one throw to the next. */
export const PAUSE = 1500;
/** From one depth to the next. */
export const SINK = 300;
/** So near must a fish be. */
export const REACH = 40;
/** From shore to shore. */
const SWING = 3000;
const SHORE = 100;
/** Until it has closed round a fish. */
const CLOSES = 100;

const SHADOWS = 15;
/** Out of sight on either side. */
const OUTSIDE = 110;
/** When the first one sets out, and how long after it the next. */
const [FIRST, NEXT] = [-5200, 1500];

/** The six kinds of a pool, from the commonest to the rarest. Each has a shadow of its own. */
export const kinds = [
  { points: 2, depth: 0, speed: 110 },
  { points: 3, depth: 0, speed: 140 },
  { points: 5, depth: 1, speed: 150 },
  { points: 8, depth: 1, speed: 190 },
  { points: 15, depth: 2, speed: 220 },
  { points: 40, depth: 2, speed: 290 },
] as const;

/** Crosses the pond once. */
export interface Fish {
  kind: number;
  isLeft: boolean;
  setsOut: number;
  /** Above or below the middle of its layer. */
  aside: number;
}

/** From the commonest on, by their rates in percent. */
function kindFor(luck: number, rates: readonly number[]): number {
  let sum = 0;
  const kind = rates.findIndex((rate) => {
    sum += rate;
    return luck < sum;
  });
  return Math.max(0, kind);
}

/** All that cross a pool during a cast. */
export function fishIn(seed: number, rates: readonly number[]): readonly Fish[] {
  const random = seeded(seed);
  // Neighbouring seeds begin alike.
  random(0, 1);
  return Array.from({ length: SHADOWS }, (_, i) => ({
    kind: kindFor(random(0, 100), rates),
    isLeft: random(0, 1) < 0.5,
    setsOut: FIRST + i * NEXT + random(0, NEXT),
    aside: random(-26, 26),
  }));
}

export function fishX({ kind, isLeft, setsOut }: Fish, time: number): number {
  const way = ((time - setsOut) / 1000) * kinds[kind]!.speed - OUTSIDE;
  return isLeft ? WIDTH - way : way;
}

/** The throw that is under way, or the last one. */
const lastOf = (throws: readonly number[], time: number): number => throws.findLastIndex((one) => one <= time);

/** Over which place it hangs. While it is in the water it doesn't swing. */
export function netX(throws: readonly number[], time: number): number {
  const last = lastOf(throws, time);
  const swung = last < 0 ? time : Math.max(throws[last]!, time - PAUSE) - last * PAUSE;
  const part = (((swung / SWING) % 2) + 2) % 2;
  return SHORE + (WIDTH - SHORE * 2) * (part > 1 ? 2 - part : part);
}

/** What a throw brings, and when the net closes round it. */
export interface Catch {
  fish: number;
  at: number;
}

/** The first one that the net meets on its way down. Whoever was caught before isn't there any more. */
function meet(all: readonly Fish[], caught: readonly (Catch | undefined)[], x: number, time: number) {
  for (let depth = 0; depth < LAYERS; depth++) {
    const at = time + SINK * (depth + 1);
    const near = all.flatMap((one, fish) => {
      const far = Math.abs(fishX(one, at) - x);
      const isThere = kinds[one.kind]!.depth === depth && far <= REACH && !caught.some((other) => other?.fish === fish);
      return isThere ? [{ fish, far, at }] : [];
    });
    const nearest = near.sort((one, other) => one.far - other.far)[0];
    if (nearest) return { fish: nearest.fish, at };
  }
  return undefined;
}

/** What each throw has brought, in their order. */
export function haul(all: readonly Fish[], throws: readonly number[]): readonly (Catch | undefined)[] {
  const caught: (Catch | undefined)[] = [];
  for (const time of throws) caught.push(meet(all, caught, netX(throws, time), time));
  return caught;
}

/** How deep it is: 0 while it hangs, 1 in the first layer. It goes down evenly, and comes up with a pull. */
export function netDepth(throws: readonly number[], caught: readonly (Catch | undefined)[], time: number): number {
  const last = lastOf(throws, time);
  if (last < 0) return 0;
  const since = time - throws[last]!;
  const deepest = (caught[last]?.at ?? throws[last]! + SINK * LAYERS) - throws[last]!;
  if (since < deepest) return since / SINK;
  const part = Math.min(1, Math.max(0, (since - deepest - CLOSES) / (PAUSE - deepest - CLOSES)));
  return (deepest / SINK) * (1 - part) ** 1.5;
}

/** Whether it can fall then. */
export const canThrow = (throws: readonly number[], time: number): boolean =>
  time >= 0 && time < LASTS && throws.length < THROWS && time >= (throws.at(-1) ?? -PAUSE) + PAUSE;

/** Whether nothing can be caught any more. */
export const isOver = (throws: readonly number[], time: number): boolean =>
  time >= (throws.length < THROWS ? LASTS : 0) && time >= (throws.at(-1) ?? -PAUSE) + PAUSE;
