import { easings } from '../../../../engine/easing';
import { doorsOfRing, type Ring, ringOf } from './rings';

/** Milliseconds for which the light stays at a door, the increase for each door of the last round, and the maximum. */
const [MIN_STAY_MS, STAY_INCREASE_MS, MAX_STAY_MS] = [50, 20, 300];
/** Milliseconds in which the light goes out, or comes back. At the found door it does both twice. */
const LIGHT_FADE_MS = 200;
const LIGHT_BLINK_MS = 4 * LIGHT_FADE_MS;
/** Milliseconds from one found door to the next. */
const NEXT_DOOR_MS = 250;
const DOOR_TURN_MS = 500;
const RESULT_DELAY_MS = 300;

/**
 * The light runs three laps, and stops at the drawn door in the last one. Each row names the rings of these laps, by
 * the ring of the drawn door.
 */
const lapRings: readonly (readonly [Ring, Ring, Ring])[] = [
  [0, 0, 0],
  [0, 1, 1],
  [0, 1, 2],
];

/** Stay of the light at a door. */
interface LightStop {
  door: number;
  from: number;
  until: number;
  /** Whether the light blinks, as the door is a found one. */
  blinks: boolean;
}

/** Timetable for the animation of a draw, in milliseconds since its beginning. */
export interface LightTimetable {
  stops: readonly LightStop[];
  /** Time at which each door begins to open. */
  doors: ReadonlyMap<number, number>;
  /** Time at which all found doors are open, and the result can be shown. */
  told: number;
  /** Time at which all doors begin to shut. */
  shuts: number;
  ends: number;
}

/** Returns the timetable for a single door: the light runs round until it has found the door. */
export function timetableToDoor(door: number): LightTimetable {
  const [first, second, last] = lapRings[ringOf(door)]!;
  const end = doorsOfRing(last);
  const way = [
    ...[first, second].flatMap(doorsOfRing).map((passed) => ({ passed, stay: MIN_STAY_MS })),
    ...end
      .slice(0, end.indexOf(door))
      .map((passed, i) => ({ passed, stay: Math.min(MAX_STAY_MS, MIN_STAY_MS + STAY_INCREASE_MS * (i + 1)) })),
  ];
  let ms = 0;
  const stops = way.map(({ passed, stay }): LightStop => {
    const from = ms;
    ms += stay;
    return { door: passed, from, until: ms, blinks: false };
  });
  return makeTimetable([door], stops, RESULT_DELAY_MS);
}

/** Returns the timetable for doors that open one after the other. */
export const timetableThroughDoors = (doors: readonly number[]): LightTimetable => makeTimetable(doors, [], 0);

function makeTimetable(doors: readonly number[], way: readonly LightStop[], pause: number): LightTimetable {
  const begin = way.at(-1)?.until ?? 0;
  const found = doors.map((door, i): LightStop => {
    const from = begin + i * (LIGHT_BLINK_MS + NEXT_DOOR_MS);
    return { door, from, until: from + LIGHT_BLINK_MS, blinks: true };
  });
  const told = (found.at(-1)?.until ?? begin) + DOOR_TURN_MS;
  return {
    stops: [...way, ...found],
    // A door that was found twice opens only once.
    doors: new Map(found.toReversed().map(({ door, until }) => [door, until])),
    told,
    shuts: told + pause,
    ends: told + pause + DOOR_TURN_MS,
  };
}

/** Returns the door at which the light is, and its brightness. */
export function lightPositionAt({ stops }: LightTimetable, ms: number): { door: number; alpha: number } | undefined {
  const stop = stops.find(({ from, until }) => ms >= from && ms < until);
  if (!stop) return undefined;
  const { door, from, blinks } = stop;
  return { door, alpha: blinks ? Math.abs(1 - ((ms - from) % (2 * LIGHT_FADE_MS)) / LIGHT_FADE_MS) : 1 };
}

/** Returns the visible share of a door: 1 when it is shut, 0 when it is open. */
export function doorLeafWidthAt({ doors, shuts }: LightTimetable, door: number, ms: number): number {
  const opens = doors.get(door);
  if (opens === undefined || ms < opens) return 1;
  const turned = (since: number) => easings.backIn(Math.min(1, (ms - since) / DOOR_TURN_MS));
  return Math.max(0, ms < shuts ? 1 - turned(opens) : turned(shuts));
}
