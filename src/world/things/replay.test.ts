/*
 * Checks how an entity plays walk messages that arrive irregularly, carry an unusable time, or are
 * overtaken by a new path, an attack or death. Each test opens a world, adds an entity, hands it
 * messages through `handleWalkMessage`, and lets time run with `passSeconds` before it looks at
 * place and action.
 */
import { afterEach, expect, it } from 'vitest';
import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { stage } from '../../engine/game';
import { FRAME_SECONDS } from '../../engine/testing/finger';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { createNetData, openWorld, passSeconds } from './testing';
import type { Thing, WalkPoint } from './thing';

const SPEED = 200;
/** Start time on the clock of the walking character, which differs from the client's clock. */
const START_MS = 5_000_000;

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

/**
 * A walk point holds the logical position and the exact pixels, and `WalkReplay` compares the
 * pixels to recognise a stop.
 */
const pointAt = ({ x, y }: Point): WalkPoint => ({ ...ThingUtils.pixesPos2LogicPos(x, y), px: x, py: y });

/**
 * Messages of a character who turns at each corner, in the order of their arrival. `delays`: milliseconds until each
 * arrives.
 */
function walkRound(corners: readonly Point[], delays: readonly number[]) {
  let time = START_MS;
  return corners.map((corner, i) => {
    const next = corners[i + 1];
    const points = next ? [pointAt(corner), pointAt(next)] : [pointAt(corner)];
    const message = { time, points, isStop: !next, arrival: time + delays[i]! };
    // The next message is sent when the character reaches the next corner. The first leg of 220
    // pixels takes 1100 ms at 200 pixels per second.
    if (next) time += (Math.hypot(next.x - corner.x, next.y - corner.y) / SPEED) * 1000;
    return message;
  });
}

const corners = [
  { x: 630, y: 630 },
  { x: 850, y: 630 },
  { x: 850, y: 777 },
  { x: 600, y: 900 },
  { x: 480, y: 700 },
  { x: 505, y: 512 },
];

// A message is due 120 ms after the shortest transmission so far. With delays of 60 and 150, the
// second is due 180 ms after sending and arrives in time. With 50 and 240, it is due after 170 ms
// and comes 70 ms too late, so the character has to wait for it.
it.each([
  ['evenly', [100, 100, 100, 100, 100, 100], 'never rests'],
  ['unevenly', [60, 150, 50, 140, 90, 150], 'never rests'],
  ['faster and faster', [150, 120, 100, 50, 50, 50], 'never rests'],
  ['very late', [50, 240, 250, 50, 240, 130], 'walks on the spot'],
])('when messages arrive %s, a walking entity neither stops nor jumps', (_, delays, how) => {
  const thing = openWorld().add(createNetData('1', { [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 })) as Thing;
  passSeconds(0.1);
  const messages = walkRound(corners, delays);
  const frames: { step: number; action: string }[] = [];
  let now = START_MS;
  let last = thing.node.position.clone();
  // The extra half second is longer than the maximum delay of 300 ms, so the final stop is played
  // as well.
  passSeconds((messages.at(-1)!.arrival - START_MS) / 1000 + 0.5, () => {
    now += FRAME_SECONDS * 1000;
    while (messages.length && messages[0]!.arrival <= now) thing.handleWalkMessage(messages.shift()!);
    const place = thing.node.position.clone();
    // A step of 1 is the distance covered in one frame at full speed, and 0 means that the
    // character stood still.
    frames.push({
      step: Math.hypot(place.x - last.x, place.y - last.y) / (SPEED * FRAME_SECONDS),
      action: thing.actionType,
    });
    last = place;
  });

  const start = frames.findIndex(({ action }) => action === 'walk');
  const end = frames.findIndex(({ action }, i) => i > start && action !== 'walk');
  const steps = frames.map(({ step }) => step);
  expect(frames.slice(end).every(({ action }) => action === 'idle')).toBe(true);
  // The character may cut a corner, but nothing else shortens his steps.
  expect(Math.min(...steps.slice(start + 1, end - 6)) > 0.8).toBe(how === 'never rests');
  // Leaves out the last six frames before the halt, in which the character may slide to his final
  // place.
  expect(Math.max(...steps.slice(0, end - 6))).toBeLessThan(1.01);
  // The slide may be faster: at most 30 pixels in 0.1 seconds are 300 pixels per second, 1.5 times
  // `SPEED`.
  expect(Math.max(...steps)).toBeLessThan(1.51);
  expect(last).toMatchObject(corners.at(-1)!);
});

const cornerAt = (i: number) => pointAt(corners[i]!);

it('a flying entity hovers where it stops, whatever its clock says', () => {
  const place = { [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 };
  const thing = openWorld().add(createNetData('1', { ...place, [NET_ATT.net_fly]: 1 })) as Thing;
  // With `NaN` as its time, the message gets `NaN` as its due time. No comparison with that is
  // true, so `onFrame` plays it at once instead of keeping it forever.
  thing.handleWalkMessage({ time: Number.NaN, points: [cornerAt(0), cornerAt(1)], isStop: false });
  passSeconds(1);
  expect(thing.actionType).toBe(ActionType.FLY);
  // Stops the entity where it already is, so it neither slides nor walks and only its action
  // changes.
  thing.handleWalkMessage({ time: START_MS, points: [pointAt(thing.node)], isStop: true });
  passSeconds(0.5);
  expect(thing.actionType).toBe(ActionType.IDLE_FLY);
});

it('a monster that changes its path, or attacks, drops the rest of the old path', () => {
  const values = { [NET_ATT.net_type]: ThingType.THING_MONSTER, [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 };
  const thing = openWorld().add(createNetData('1', values)) as Thing;
  thing.handleWalkMessage({ time: START_MS, points: [0, 1, 2, 3].map(cornerAt), isStop: false });
  passSeconds(0.5);
  // Lies on the first leg, 70 pixels from its start. The new path leads back to the first corner,
  // while the old one would lead away from it.
  const turn = { x: 700, y: 630 };
  thing.handleWalkMessage({ time: START_MS + 500, points: [turn, corners[0]!].map(pointAt), isStop: false });
  passSeconds(1);
  expect(thing.node.position).toMatchObject(corners[0]!);

  // This walk is still delayed when the attack comes. It starts where the entity stands, so
  // playing any of it after the attack would show in the position.
  thing.handleWalkMessage({ time: START_MS + 2000, points: [0, 1, 2].map(cornerAt), isStop: false });
  thing.notifyUseSkill('attack', { id: 7, skillType: 3, rangeType: 0 }, 0, 0);
  passSeconds(1);
  expect(thing.node.position).toMatchObject(corners[0]!);
});

it('an entity that dies on its way lies where it has died on its own client', () => {
  const thing = openWorld().add(createNetData('1', { [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 })) as Thing;
  thing.handleWalkMessage({ time: START_MS, points: [cornerAt(0), cornerAt(1)], isStop: false });
  passSeconds(0.5);
  thing.notifyDead();
  const { x, y } = thing.node;
  // A living entity would walk 70 pixels, since that is between the limits of 30 and 120. A dead
  // one has to reach the place without leaving the action `DIE`.
  thing.handleWalkMessage({ time: START_MS + 600, points: [pointAt({ x: x + 70, y })], isStop: true });
  passSeconds(0.5);
  expect([thing.node.x, thing.actionType]).toEqual([x + 70, ActionType.DIE]);
});
