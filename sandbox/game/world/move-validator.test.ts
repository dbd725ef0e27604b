/*
 * Runs simulated players against the server's check of reported walks. Two tests provoke
 * corrections, by impossible routes and by excess speed, and the last one replays two minutes of
 * honest steering over a slow connection. All of them share the server's clock and the world that
 * is opened once, so what one test changes there carries over to the next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { MsgId, type RequestBody } from '../../../src/net/message-proto.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { decodeCells, MapGrid } from '../../../src/world/grid/map-grid.ts';
import { Random } from '../../art/draw/random.ts';
import { grids } from '../../content/maps.ts';
import { clock, ENTRY, Guest, inPixels, MAP, openWorld, pass, pointOf } from './testing/guest.ts';
import { Runner } from './testing/runner.ts';

let close: () => Promise<void>;
let grid: MapGrid;
beforeAll(async () => {
  close = await openWorld();
  grid = grids.get(MAP)!;
});
afterAll(() => close());

/** Open ground with a wall along x = 21, and a gap at its lower end. */
function buildWall(): void {
  const cells = new Uint8Array(50 * 40);
  for (let y = 0; y < 39; y++) cells[y * 50 + 21] = 1;
  grids.set(MAP, new MapGrid(50, 40, decodeCells(cells)));
}

// The player stands at x = 20. A start at 24 is four cells away, beyond the tolerance of three. A
// start at 22 is near enough, but the detour through the gap in row 39 is far too long. The last
// walk starts correctly, yet its line crosses x = 21.
test.each([
  ['begins too far away', 24, 25],
  ['begins behind a wall', 22, 23],
  ['leads through a wall', 20, 23],
])('a walk that %s ends where the player was', async (_, from, to) => {
  buildWall();
  const cell = { x: 20, y: 17 };
  const cells = [from, to].map((x) => inPixels({ x, y: 17 }));
  const [ava, bram] = await Promise.all([Guest.enter('ava', cell), Guest.enter('bram', cell)]);
  await pass(1, ava, bram);
  await ava.walk(...cells);
  // Sent before the client knew of the correction. The move is possible in itself, but not from the cell where the
  // server has put the player.
  await ava.walk(...[19, 18].map((x) => inPixels({ x, y: 17 })));
  // Starting from the corrected cell answers the correction, so this walk is accepted before the
  // two seconds are over.
  const back = [20, 18].map((x) => inPixels({ x, y: 17 }));
  await ava.walk(...back);
  await pass(0, bram);
  expect(ava.all(MsgId.S2C_19)).toMatchObject([{ id: ava.id, ...cell }]);
  // Bram learns of the refused walk only as a stop at the old cell, and hears nothing of the
  // ignored one.
  const heard = [MsgId.S2C_19, MsgId.S2C_14, MsgId.S2C_13].map((id) =>
    bram.all(id).filter((body) => 'id' in body && body.id === ava.id),
  );
  expect(heard).toMatchObject([[], [{ points: [cell] }], [{ points: back.map(pointOf) }]]);
  for (const guest of [ava, bram]) guest.leave();
  grids.set(MAP, grid);
});

test.each([
  [1, 0],
  [1.5, 1],
])('walking %d times as fast as allowed is corrected %d times', async (haste, times) => {
  const ava = await Guest.enter('ava', ENTRY);
  await pass(1, ava);
  const [from, to] = [ENTRY, { x: 18, y: 19 }].map(inPixels) as [Point, Point];
  for (let i = 0; i < 12; i++) {
    await ava.walk(...(i % 2 ? [to, from] : [from, to]));
    // At 1.5 times the speed, a leg of 480 ms follows after 320 ms. With the tolerance of 1.2 that
    // earns only 384 ms of walking, so the budget shrinks until a walk is refused.
    clock.now += 480 / haste;
  }
  expect(ava.all(MsgId.S2C_19)).toHaveLength(times);
  ava.leave();
});

test('an honest player is never put back, however late his messages come', async () => {
  const random = new Random('finger');
  const ava = await Guest.enter('ava', ENTRY);
  await pass(0.2, ava);
  MapGrid.current = grid;
  const start = clock.now;
  let [time, lastArrival] = [start, start];
  const mail: { id: 13 | 14; arrival: number; body: RequestBody<13> }[] = [];
  const send = (id: 13 | 14, ...points: Point[]) => {
    // Now and then one message is late, and the following ones arrive together with it.
    const delay = random.chance(0.03) ? 900 : random.between(50, 250);
    // Keeps messages in order: if one sent at 1000 arrives at 1900, one sent at 1200 can't arrive
    // earlier.
    lastArrival = Math.max(lastArrival, time + delay);
    mail.push({ id, arrival: lastArrival, body: { mapId: MAP, time, points: points.map(pointOf) } });
  };
  const runner = new Runner(ENTRY, {
    now: () => time,
    setOut: (from, to) => send(13, from, to),
    stop: (at) => send(14, at),
  });
  for (; time < start + 120_000; time += 20) {
    if (random.chance(0.05)) runner.steering.steer({ x: random.between(-1, 1), y: random.between(-1, 1) });
    if (random.chance(0.005)) runner.steering.release();
    runner.frame(0.02);
  }
  runner.steering.release();
  runner.frame(0.02);

  for (const { id, arrival, body } of mail) {
    clock.now = arrival;
    await ava.ask(id, body);
  }
  // Without enough messages, the absence of corrections would prove little.
  expect(mail.length).toBeGreaterThan(300);
  expect(ava.all(MsgId.S2C_19)).toEqual([]);
  const { x, y } = pointOf(runner.place);
  const orla = await Guest.enter('orla', { x, y });
  await pass(0.2, orla);
  expect(orla.players()).toMatchObject({ [ava.id]: { x, y } });
  for (const guest of [ava, orla]) guest.leave();
});
