/*
 * Plays two fights in one opened world, with guests who send orders and collect the messages that
 * come back. The tests judge a rush and a boss's last phase by these messages, and by the state of
 * the beings in the region.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { rush as skill } from '../../../tables/boss-skills.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { Boss } from './boss.ts';
import { rush } from './rush.ts';
import { barrowKingAt } from './testing/king.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
// The arrow function reads `close` only at the end, because `beforeAll` assigns it after this line
// has run.
afterAll(() => close());

test('he runs along the path that was shown, and hits everybody on it', async () => {
  const [ava, bram] = [await Guest.enter('ava', ENTRY), await Guest.enter('bram', ENTRY)];
  await pass(0.4, ava, bram);
  // Keeps the order of the guests, so ava is on the way and bram is beside it.
  const [onWay, aside] = [ava, bram].map(({ id }) => [...playedCharacters.values()].find((one) => one.id === id)!);
  const king = barrowKingAt({ x: ENTRY.x - 3, y: ENTRY.y }, onWay!.region);
  onWay!.region.add(king);
  await pass(0.2, ava);
  king.startCasting(rush(king, onWay!, clock.now));
  await pass(0, ava);
  const { points, pathTime } = ava.all(MsgId.S2C_118)[0]!;
  const [from, to] = [points[0]!, points[1]!];
  const length = Math.hypot(to.px - from.px, to.py - from.py);
  // A point in the middle of the first leg, and a point beside the leg, just outside the leg's width.
  const [x, y] = [(from.px + to.px) / 2, (from.py + to.py) / 2];
  onWay!.standAt({ x, y });
  // Moves at a right angle to the leg: for a leg from (0, 0) to (100, 0), bram stands at (50, 61).
  aside!.standAt({ x: x - ((to.py - from.py) / length) * 61, y: y + ((to.px - from.px) / length) * 61 });
  // `pathTime` is in milliseconds, but `pass` takes seconds.
  await pass((pathTime / 1000) * 1.8, ava);
  const blows = ava.all(MsgId.S2C_111).filter(({ skillId }) => skillId === skill.realId);
  const struck = blows.flatMap(({ actors }) => actors.map(({ id }) => id));
  expect([ava, bram].map(({ id }) => struck.includes(id))).toEqual([true, false]);
  await pass((pathTime / 1000) * 2.4, ava);
  const end = points.at(-1)!;
  const place = king.path.positionAt(clock.now);
  expect(Math.hypot(place.x - end.px, place.y - end.py)).toBeLessThan(120);
  // The world stays open for the next test, so the king has to go.
  king.region.beings.delete(king);
  for (const guest of [ava, bram]) guest.leave();
});

test('below a third of his health he goes berserk, and he drops all his rewards', async () => {
  const ava = await Guest.enter('ava', ENTRY);
  await ava.order('setlv,12');
  await ava.order('boss,20006');
  await pass(0.4, ava);
  const { region } = [...playedCharacters.values()].find(({ id }) => id === ava.id)!;
  const king = [...region.beings].find((one) => one instanceof Boss && one.row.id.startsWith('20006'))! as Boss;
  // With 3,000 health this sets 999, strictly below a third.
  king.setHealth(Math.floor(king.maxHp / 3) - 1);
  await pass(0.4, ava);
  expect(ava.all(MsgId.S2C_112).some(({ id, buffs }) => id === king.id && buffs[0]!.tId === 'berserk')).toBe(true);
  while (!king.isDead) {
    // One point of health lets any hit that does damage kill him, and the loop repeats the attack
    // in case one fails.
    king.setHealth(1);
    await ava.ask(MsgId.C2S_111, { skillId: '50000001', targetId: king.id, startSing: -1 });
    await pass(1.6, ava);
  }
  // Counts become strings because the rewards in the table are strings.
  const items = ava.all(MsgId.S2C_18).flatMap(({ list }) => list.map(({ tempId, count }) => [tempId, `${count}`]));
  expect(items).toEqual(expect.arrayContaining(king.row.rewards as string[][]));
  ava.leave();
});
