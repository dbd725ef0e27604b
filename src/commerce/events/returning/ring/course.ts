import { easings } from '../../../../engine/easing';
import { around, type Ring, ringOf } from './rings';

/** Milliseconds that the light stays before a door. On the last lap each is slower than the one before. */
const [FAST, SLOWER, SLOWEST] = [50, 20, 300];
/** It goes out and comes back, twice. */
const FADE = 200;
const BLINK = 4 * FADE;
/** From there to the next door that opens. */
const NEXT = 250;
const TURN = 500;
const PAUSE = 300;

/** The rings that the light goes round, by the ring of the door that it looks for. */
const laps: readonly (readonly [Ring, Ring, Ring])[] = [
  [0, 0, 0],
  [0, 1, 1],
  [0, 1, 2],
];

/** The light stands before a door. */
interface Stop {
  door: number;
  from: number;
  until: number;
  /** This is the one. */
  blinks: boolean;
}

/** All that is to be seen of a draw, in milliseconds since it began: whoever shows it only looks up where it is. */
export interface Course {
  stops: readonly Stop[];
  /** When each door begins to open. */
  doors: ReadonlyMap<number, number>;
  /** All of them are open. */
  told: number;
  /** They begin to shut, all together. */
  shuts: number;
  ends: number;
}

/** The light runs round until it has found the door. */
export function courseTo(door: number): Course {
  const [first, second, last] = laps[ringOf(door)]!;
  const end = around(last);
  const way = [
    ...[first, second].flatMap(around).map((passed) => ({ passed, stay: FAST })),
    ...end
      .slice(0, end.indexOf(door))
      .map((passed, i) => ({ passed, stay: Math.min(SLOWEST, FAST + SLOWER * (i + 1)) })),
  ];
  let ms = 0;
  const stops = way.map(({ passed, stay }): Stop => {
    const from = ms;
    ms += stay;
    return { door: passed, from, until: ms, blinks: false };
  });
  return open([door], stops, PAUSE);
}

/** One door after the other. */
export const courseThrough = (doors: readonly number[]): Course => open(doors, [], 0);

function open(doors: readonly number[], way: readonly Stop[], pause: number): Course {
  const begin = way.at(-1)?.until ?? 0;
  const found = doors.map((door, i): Stop => {
    const from = begin + i * (BLINK + NEXT);
    return { door, from, until: from + BLINK, blinks: true };
  });
  const told = (found.at(-1)?.until ?? begin) + TURN;
  return {
    stops: [...way, ...found],
    // One that is found twice is open already.
    doors: new Map(found.toReversed().map(({ door, until }) => [door, until])),
    told,
    shuts: told + pause,
    ends: told + pause + TURN,
  };
}

/** Where the light is, and how bright. */
export function lightAt({ stops }: Course, ms: number): { door: number; alpha: number } | undefined {
  const stop = stops.find(({ from, until }) => ms >= from && ms < until);
  if (!stop) return undefined;
  const { door, from, blinks } = stop;
  return { door, alpha: blinks ? Math.abs(1 - ((ms - from) % (2 * FADE)) / FADE) : 1 };
}

/** How much of a door is to be seen: 1 when it is shut, 0 when it is open. */
export function leafAt({ doors, shuts }: Course, door: number, ms: number): number {
  const opens = doors.get(door);
  if (opens === undefined || ms < opens) return 1;
  const turned = (since: number) => easings.backIn(Math.min(1, (ms - since) / TURN));
  return Math.max(0, ms < shuts ? 1 - turned(opens) : turned(shuts));
}
