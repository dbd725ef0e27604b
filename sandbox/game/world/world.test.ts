/*
 * Plays scenes in one shared world with guests who send requests as clients do, and then compares
 * the messages that each guest has received. Time moves on with `pass`, so a scene can wait for
 * seconds or minutes of the world and still expect exact places. The world is opened once for all
 * tests, and the same names enter it again and again; what a test does to a character can
 * therefore matter to the tests after it. Cells and pixels both occur: `inPixels` turns a cell
 * into pixels, and `pointOf` turns pixels into a point of a message.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { ItemIndex, ThingType } from '../../../src/core/constants/codes.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import { grids } from '../../content/maps.ts';
import { gates } from '../../tables/zones.ts';
import { Adventurer } from '../combat/adventurer.ts';
import { issueToken } from '../login/accounts.ts';
import { clock, ENTRY, Guest, inPixels, MAP, openWorld, pass, pointOf } from './testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
  // Simulated characters who hunt would kill the monsters that these tests watch.
  vi.spyOn(Adventurer.prototype as unknown as { act: () => boolean }, 'act').mockReturnValue(false);
});
afterAll(() => close());

test('players see each other walk, also when one arrives in the middle of the walk', async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', { x: 20, y: 19 })]);
  await pass(0.2, ava, bram);
  expect(bram.all(MsgId.S2C_16).flatMap(({ players }) => players.map(({ playerMsg }) => playerMsg!.id))).toContain(
    ava.id,
  );

  const [from, to] = [ENTRY, { x: 18, y: 20 }].map(inPixels) as [Point, Point];
  // Taken before the walk is sent, because Bram must be told exactly this time as its start.
  const start = clock.now;
  await ava.walk(from, to);
  await pass(0.4, bram);
  const orla = await Guest.enter('orla', { x: 16, y: 18 });
  await pass(0.2, orla);
  const walksOf = (guest: Guest) => guest.all(MsgId.S2C_13).filter(({ id }) => id === ava.id);
  expect(walksOf(bram)).toMatchObject([{ mapId: MAP, time: start, points: [from, to].map(pointOf) }]);
  // The server also looks for new beings on its own timer, so Orla may see Ava a little earlier.
  const [seen] = walksOf(orla);
  // Ava walks 250 pixels a second, which is 0.25 a millisecond. The 0.4 seconds before Orla enters
  // make 400 * 0.25 = 100 pixels, the least that Ava must have covered when Orla first sees her.
  const way = (seen!.time - start) * 0.25;
  expect(way).toBeGreaterThanOrEqual(100);
  // Orla gets only the rest of the walk: it begins where Ava is at `seen.time`, not where she set
  // out.
  expect(seen).toMatchObject({ points: [{ px: from.x, py: from.y + way }, pointOf(to)] });

  // Ava stops 121 pixels below her start, short of her target. Bram must be told the cell of this
  // place, not that of the target.
  await ava.ask(MsgId.C2S_14, { mapId: MAP, time: clock.now, points: [pointOf({ x: from.x, y: from.y + 121 })] });
  await pass(0, bram);
  expect(bram.all(MsgId.S2C_14).filter(({ id }) => id === ava.id)).toMatchObject([{ points: [{ x: 18, y: 19 }] }]);
  ava.leave();
  // The server notices a closed connection at some later moment, so time is passed in small steps
  // until Bram is told that Ava has gone.
  await vi.waitFor(async () => {
    await pass(0.2, bram);
    expect(bram.all(MsgId.S2C_21).flatMap(({ strs }) => strs)).toContain(ava.id);
  });
  for (const guest of [bram, orla]) guest.leave();
});

test('other players see a newly equipped weapon', async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await pass(0.2, ava, bram);
  const bow = ava.all(MsgId.S2C_8).find(({ weidu }) => weidu === ItemIndex.bodyEquip1)!.items[0]!;
  await ava.ask(MsgId.C2S_51, bow);
  await ava.order('gear,10,4,0');
  // The newest message about added items is the one that the order has just caused.
  const { uuid, tempId } = ava.all(MsgId.S2C_10).at(-1)!.addList[0]!;
  await ava.ask(MsgId.C2S_52, { uuid, currIndexX: ItemIndex.pteEquipBag, tarIndexX: -1, tarIndexY: -1 });
  await pass(0, bram);
  const seen = bram.all(MsgId.S2C_16).flatMap(({ players }) => players.filter((one) => one.playerMsg!.id === ava.id));
  // Bram is sent Ava's looks three times: with the bow at first sight, with an empty hand after
  // she takes it off, and with the new weapon.
  expect(seen.map(({ equipList }) => equipList[0]!.tempId)).toEqual([bow.tempId, '', tempId]);
  for (const guest of [ava, bram]) guest.leave();
});

test('monsters stroll inside their area', async () => {
  const ava = await Guest.enter('ava', { x: 28, y: 18 });
  await pass(0.2, ava);
  const hoppers = ava.creatures().filter(({ tempId }) => tempId === 'M100001');
  expect(hoppers).toHaveLength(5);
  await pass(120, ava);
  for (const { id } of hoppers) {
    const walks = ava.all(MsgId.S2C_13).filter((walk) => walk.id === id);
    expect(walks.length).toBeGreaterThan(5);
    // The walks of one monster have to join up: each starts later than the one before, at the
    // point where that one ended. The first has no predecessor to compare with.
    for (const [i, { time, points }] of walks.entries()) {
      const [start, ...turns] = points as [Answers[13]['points'][number], ...Answers[13]['points']];
      const before = walks[i - 1];
      if (before) expect([time > before.time, start]).toEqual([true, before.points.at(-1)]);
      for (const { x, y } of turns) {
        // The area is a circle of 5 cells around (34, 18). A turn at (37, 22) is just inside, as
        // the root of 3² + 4² is 5.
        expect(Math.hypot(x - 34, y - 18)).toBeLessThanOrEqual(5);
        expect(grids.get(MAP)!.isBlocked(x, y)).toBe(false);
      }
    }
  }
  ava.leave();
});

test('dead monsters disappear after five seconds, and new ones come after ten', async () => {
  const ava = await Guest.enter('ava', { x: 34, y: 18 });
  await pass(0.2, ava);
  const { id, tempId } = ava.creatures().find((one) => one.tempId === 'M100001')!;
  const goneOnes = () => ava.all(MsgId.S2C_21).flatMap(({ strs }) => strs);
  await ava.order(`attr,${id},health,0`);
  // The waits add up from the moment of death: after 4 seconds the body is still there, after 6 it
  // is gone but has no successor, and after 11 the successor has come. The limits of 5 and 10
  // seconds lie between these checks.
  await pass(4, ava);
  expect(ava.all(MsgId.S2C_11).filter((one) => one.id === id)).toMatchObject([
    { attrs: expect.arrayContaining([{ key: '3018', value: '1' }].map((one) => expect.objectContaining(one))) },
  ]);
  expect(goneOnes()).not.toContain(id);
  await pass(2, ava);
  expect(goneOnes()).toContain(id);
  const heirs = () => ava.all(MsgId.S2C_46).flatMap(({ list }) => list.filter((one) => one.tempId === tempId));
  expect(heirs()).toEqual([]);
  await pass(5, ava);
  expect(heirs()).toMatchObject([{ death: 0, currHp: 120 }]);
  // The successor is a new being with an id of its own, so it has to be found by its `tempId`.
  expect(heirs()[0]!.id).not.toBe(id);
  ava.leave();
});

test('a dead player lies where he died until he revives', async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await pass(0.2, ava, bram);
  const walk = [ENTRY, { x: 18, y: 19 }].map(inPixels);
  await ava.order('attr,me,death,1');
  await pass(0.2, bram);
  // Ava is dead, so this walk must not reach Bram. The same walk after her revival does, which is
  // why he counts one walk in the end and not two.
  await ava.walk(...walk);
  await pass(10, bram);
  await ava.ask(MsgId.C2S_22, { type: 2 });
  await pass(0.2, bram);
  await ava.walk(...walk);
  await pass(0, bram);
  const told = bram.all(MsgId.S2C_11).filter(({ id }) => id === ava.id);
  expect(told.map(({ attrs }) => attrs.find(({ key }) => key === '3018')?.value)).toEqual(['1', '0']);
  // Ava gets no `S2C_19`, the message that puts a character at another place: she revives where
  // she died.
  expect([ava.all(MsgId.S2C_19).length, bram.all(MsgId.S2C_13).filter(({ id }) => id === ava.id).length]).toEqual([
    0, 1,
  ]);
  for (const guest of [ava, bram]) guest.leave();
});

test("a player who dies while walking lies where his own client shows him, and can't move", async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await pass(0.2, ava, bram);
  await ava.walk(inPixels(ENTRY), inPixels({ x: 18, y: 20 }));
  await pass(0.2, ava);
  await ava.order('attr,me,death,1');
  await pass(0.2, bram);
  // Counted before Ava's client reports any stop, so a number above 0 shows that the death itself
  // has halted her for Bram.
  const before = bram.all(MsgId.S2C_14).length;
  const { x, y } = inPixels(ENTRY);
  // A move that was still on its way when the character died.
  await ava.walk({ x, y: y + 60 }, { x, y: y + 90 });
  // After 0.2 seconds the server has her about 50 pixels along, but her client may be further. Its
  // first report, 80, settles where she lies; the second, 100, no longer moves her.
  for (const way of [80, 100]) {
    await ava.ask(MsgId.C2S_14, { mapId: MAP, time: clock.now, points: [pointOf({ x, y: y + way })] });
  }
  await pass(0, bram);
  const stops = bram.all(MsgId.S2C_14).filter(({ id }) => id === ava.id);
  expect([before > 0, stops.at(-1)!.points[0]!.py, ava.all(MsgId.S2C_19)]).toEqual([true, y + 80, []]);
  // Later tests enter the same world as Ava, so she is brought back to life before she leaves.
  await ava.order('attr,me,death,0');
  for (const guest of [ava, bram]) guest.leave();
});

test('a player who has walked to a gate gets to the next map and sees what is there', async () => {
  const gate = gates.find(({ mapId }) => mapId === MAP)!;
  const way = { mapId: MAP, targetId: gate.targetId };
  const ava = await Guest.enter('ava', ENTRY);
  await pass(0.2, ava);
  // The first request is sent far from the gate. Only messages after `before` count below, so the
  // change of map must come from the second request, made at the gate.
  await ava.ask(MsgId.C2S_210, way);
  let from: Point = ENTRY;
  for (const turn of AStarPath.find(ENTRY, { x: gate.currX, y: gate.currY }, grids.get(MAP))!) {
    await ava.walk(inPixels(from), inPixels(turn));
    // Allows 0.3 seconds for each cell of distance, so a diagonal step takes 1.41 * 0.3 = 0.42
    // seconds. The next leg starts where this one ends, so this one must be finished first.
    await pass(Math.hypot(turn.x - from.x, turn.y - from.y) * 0.3, ava);
    from = turn;
  }
  const before = ava.all(MsgId.S2C_37).length;
  await ava.ask(MsgId.C2S_210, way);
  await pass(0.2, ava);
  expect(ava.all(MsgId.S2C_37).slice(before)).toMatchObject([{ mapId: gate.targetId }]);
  const people = ava.creatures().filter(({ type }) => type === ThingType.THING_NPC);
  // The id is built from the map's id without its first letter: a target `X12` would give
  // `N12001`.
  expect(people.map(({ id }) => id)).toContain(`N${gate.targetId.slice(1)}001`);
  ava.leave();
});

test.each<[string, (guest: Guest, roleId: string) => Promise<unknown>]>([
  [
    'a lost connection',
    (guest, roleId) => guest.ask(MsgId.C2S_35, { accountId: 'ava', token: issueToken('ava'), roleId }),
  ],
  ['a new login', (guest) => guest.logIn('ava').then(() => guest.ask(MsgId.C2S_23))],
])('after %s the player is at the same position and is shown everything again', async (how, comeBack) => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await ava.walk(inPixels(ENTRY), inPixels({ x: 18, y: 20 }));
  // Long enough to finish the walk, so Ava leaves from its last cell, (18, 20).
  await pass(2, bram);
  ava.leave();
  const again = await Guest.connect();
  await comeBack(again, ava.id);
  await pass(0.2, again);
  // Bram hasn't moved or left. He is shown only because the new connection starts with nothing on
  // its screen.
  expect(again.players()).toHaveProperty(bram.id);
  if (how === 'a lost connection') expect(again.all(MsgId.S2C_37)).toMatchObject([{ mapId: MAP, x: 18, y: 20 }]);
  const orla = await Guest.enter('orla', ENTRY);
  await pass(0.2, orla);
  expect(orla.players()).toMatchObject({ [ava.id]: { x: 18, y: 20 } });
  for (const guest of [again, bram, orla]) guest.leave();
});

test('only the owner picks up an item', async () => {
  const [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
  await pass(0.2, ava, bram);
  await ava.order('drop,I0010001');
  await pass(0.2, ava, bram);
  const [item] = bram.all(MsgId.S2C_18).flatMap(({ list }) => list);
  expect(item).toMatchObject({ tempId: 'I0010001', ownerId: ava.id, fromX: ENTRY.x, fromY: ENTRY.y });
  await bram.ask(MsgId.C2S_55, { id: item!.id });
  expect(ava.all(MsgId.S2C_28)).toEqual([]);
  await ava.ask(MsgId.C2S_55, { id: item!.id });
  await pass(0.2, ava, bram);
  // Bram is told once that the item was picked up, and Ava not at all. A second message in his
  // list would mean that his own attempt had counted.
  expect([ava, bram].map((guest) => guest.all(MsgId.S2C_28))).toMatchObject([[], [{ str: item!.id }]]);
  for (const guest of [ava, bram]) guest.leave();
});
