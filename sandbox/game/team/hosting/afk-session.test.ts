/*
 * Plays AFK sessions from start to end through client messages and GM commands, in one world that
 * both tests share. Time moves in two ways: pass runs the world in small amounts, while the host
 * command moves a single character's session ahead by hours. One test follows a character whose
 * player leaves and returns, the other covers death, a visit to a boss, the time limit and
 * deletion.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { bagsOf } from '../../items/bags.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { regionOf } from '../../world/region.ts';
import { clock, ENTRY, Guest, inPixels, openWorld, pass } from '../../world/testing/guest.ts';
import { rareBossSpawnsFor } from '../rare/rare-boss-spawn.ts';

const HERD = { x: 34, y: 18 };
const HAM = 'I0010003';
let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const castsOf = (guest: Guest, id: string) => guest.all(MsgId.S2C_111).filter((cast) => cast.id === id).length;
const info = async (guest: Guest) => (await guest.ask(MsgId.C2S_404)).body as Answers[404];
/**
 * The bag can be sent several times, so the latest message counts. At least one must have arrived
 * before this is called.
 */
const bagOf = (guest: Guest) => guest.all(MsgId.S2C_8).findLast(({ weidu }) => weidu === ItemIndex.tuoguan)!.items;

test('an AFK character keeps fighting, visible to others, also while his player is offline', async () => {
  const [ava, bram] = [await Guest.enter('ava', HERD), await Guest.enter('bram', { x: 30, y: 18 })];
  await pass(0.4, ava, bram);
  // Remembers how many messages about appearing characters came before AFK time begins, so that
  // only later ones are searched below.
  const seen = bram.all(MsgId.S2C_16).length;
  expect(await ava.ask(MsgId.C2S_402, { it: 0 })).toMatchObject({ code: 0, body: { it: 0 } });
  await pass(20, ava, bram);

  // Both players see the same casts, and the character hasn't disappeared and appeared again.
  expect(castsOf(bram, ava.id)).toBeGreaterThan(3);
  expect(castsOf(ava, ava.id)).toBe(castsOf(bram, ava.id));
  const anew = bram.all(MsgId.S2C_16).slice(seen);
  expect(anew.flatMap(({ players }) => players).some(({ playerMsg }) => playerMsg!.id === ava.id)).toBe(false);
  expect(ava.players()).not.toHaveProperty(ava.id);

  // The player can't control an AFK character.
  const refused = await Promise.all([
    ava.ask(MsgId.C2S_111, { skillId: '500001', targetList: [], startSing: 0 }),
    ava.ask(MsgId.C2S_211, { strValue: 'm1002' }),
    ava.ask(MsgId.C2S_209, { str: 'f1001' }),
  ]);
  // The set merges equal codes, so this passes only if all three requests are refused for the same
  // reason.
  expect(new Set(refused.map(({ code }) => code))).toEqual(new Set([11585]));
  // Moves that the client sent before have no effect.
  expect((await ava.walk(inPixels(HERD), inPixels(ENTRY))).code).toBe(0);
  // Recognises a move of this character that ends at the entry, where the client's walk would have
  // led.
  const isLed = ({ id, points }: { id: string; points: { px: number }[] }) =>
    id === ava.id && points.at(-1)!.px === inPixels(ENTRY).x;
  expect(bram.all(MsgId.S2C_13).some(isLed)).toBe(false);

  // Two of each food are given, so that one remains after the single meal checked below.
  await ava.order('food,2');
  await ava.ask(MsgId.C2S_47, { str: HAM });
  ava.leave();
  await vi.waitFor(() => pass(1, bram));
  const before = castsOf(bram, ava.id);
  await pass(20, bram);
  expect(castsOf(bram, ava.id)).toBeGreaterThan(before + 3);

  // The character eats the food that the player has chosen.
  const self = [...playedCharacters.values()].find(({ id }) => id === ava.id)!;
  // Half of the health is under the share of 0.6 at which eating begins. The meal's buff then
  // prevents a second meal, so the count falls from 2 to 1.
  self.setHealth(Math.round(self.maxHp / 2));
  await pass(1, bram);
  expect(bagsOf(self.role).count(HAM)).toBe(1);

  await bram.order('host,ava,7');
  const back = await Guest.connect();
  await back.logIn('ava');
  await pass(0, back);
  expect(back.all(MsgId.S2C_4).at(-1)).toMatchObject({ tuoguanStatus: 1 });
  await back.ask(MsgId.C2S_23);
  await pass(5, back);
  const { startTime, statistics, log } = await info(back);
  // The command moves the start of the session back while the clock stays. One decimal place
  // allows a difference of 0.05 hours, or 3 minutes, which covers the seconds played before and
  // after it.
  expect((clock.now - startTime) / HOUR).toBeCloseTo(7, 1);
  // This sum includes every common kill, also those that bring no reward because their period has
  // already counted.
  expect(statistics!.monsterNum).toBeGreaterThan(1500);
  expect(bagOf(back).length).toBeGreaterThan(10);
  // An event alternates between two types at most, so three types prove that at least two
  // different events were logged.
  expect(new Set(log!.list.map(({ type }) => type)).size).toBeGreaterThan(2);

  // The player takes control again. After hours of hunting the character may stand elsewhere, perhaps near a rock.
  expect((await back.ask(MsgId.C2S_402, { it: 1 })).code).toBe(0);
  // Both guests go to the same place, so that bram can see the short walk that follows.
  for (const guest of [back, bram]) await guest.order(`map,m1001,${HERD.x},${HERD.y}`);
  await pass(1, back, bram);
  await vi.waitFor(async () => {
    // A monster may hold or have killed the character.
    await back.order('relive');
    const { x, y } = inPixels(HERD);
    expect((await back.walk({ x, y }, { x: x + 5, y })).code).toBe(0);
    await pass(0.2, back, bram);
    const seen = bram.all(MsgId.S2C_13).findLast(({ id }) => id === ava.id);
    expect(seen?.points.at(-1)).toMatchObject({ px: x + 5 });
  });

  const { body } = await back.ask(MsgId.C2S_409, { it: 0 });
  const { items } = body as Answers[409];
  expect(items.length).toBeGreaterThan(10);
  // The first request has emptied the bag of finds, so a second one returns nothing.
  expect(((await back.ask(MsgId.C2S_409, { it: 0 })).body as Answers[409]).items).toEqual([]);
});

test('an AFK character revives on the spot, visits a living boss, and stops when the time is over', async () => {
  const orla = await Guest.enter('orla', HERD);
  await orla.order('setlv,20');
  const [hop] = rareBossSpawnsFor(2);
  // The boss has to be alive at the start, as its death during the visit is checked later.
  hop!.respawn();
  await orla.ask(MsgId.C2S_403, { autoBuyDrug: 1, autoTransfer: 1, monsterId: [hop!.id] });
  await orla.order('map,m1002');
  await pass(1, orla);
  const [prey] = [...regionOf('m1002').beings].filter((one) => one instanceof Monster && one.row.lv < 10);
  const { x, y } = prey!.cellAt(clock.now);
  // A new session takes its first enemy's name from the huntable monsters near the character, so
  // AFK time has to begin beside one.
  await orla.order(`map,m1002,${x},${y}`);
  await pass(0.4, orla);
  expect((await orla.ask(MsgId.C2S_402, { it: 0 })).code).toBe(0);

  const visitor = [...playedCharacters.values()].find(({ id }) => id === orla.id)!;
  visitor.standIn!.setDead(true);
  // The character is still dead after 28 seconds and alive after 32, so the time to revive lies
  // between these.
  await pass(28, orla);
  expect(visitor.isDead).toBe(true);
  await pass(4, orla);
  expect(visitor.isDead).toBe(false);

  await pass(170, orla);
  // The character has left the hunting ground for the boss's map. The next check expects the boss
  // dead and the character back on m1002.
  expect(visitor.region.mapId).toBe('m1001');
  await pass(120, orla);
  expect([hop!.isAlive, visitor.region.mapId]).toEqual([false, 'm1002']);
  expect((await info(orla)).statistics).toMatchObject({ bossNum: 1 });

  // A finished task adds half an hour to the AFK time.
  await orla.order('hosttask,tg01');
  expect((await orla.ask(MsgId.C2S_412, { str: 'tg01' })).code).toBe(0);
  // The same task can't be claimed twice, so the limit grows by only one half hour.
  expect((await orla.ask(MsgId.C2S_412, { str: 'tg01' })).code).toBeGreaterThan(0);
  await orla.order('host,orla,8.2');
  await pass(1, orla);
  // About 5 minutes were played before, so the session is now about 8.3 hours old. It still runs
  // only thanks to the added half hour, and another 0.3 hours take it past 8.5.
  expect(clock.now - orla.all(MsgId.S2C_404).at(-1)!.startTime).toBeGreaterThan(8 * HOUR);
  expect(visitor.standIn).toBeDefined();
  await orla.order('host,orla,0.3');
  await pass(1, orla);
  expect(visitor.standIn).toBeUndefined();
  // The AFK log stays until the player has read it, also on the next day.
  const { statistics, log } = await info(orla);
  expect(statistics!.monsterNum).toBeGreaterThan(1000);
  // Each boss is visited only once.
  expect(statistics!.bossNum).toBe(1);
  await orla.order('host,orla,20');
  await pass(1, orla);
  // Skipping time still moves the start of an ended session, which changes the averages per
  // minute. Therefore only the number of monsters and the log are compared, not the whole
  // statistics.
  expect(await info(orla)).toMatchObject({ statistics: { monsterNum: statistics!.monsterNum }, log });
  expect((await orla.ask(MsgId.C2S_402, { it: 1 })).code).toBe(0);
  // A start time of 0 means that no session is left, now that the player has ended it.
  expect((await info(orla)).startTime).toBe(0);

  // A deleted character disappears from the map.
  await orla.ask(MsgId.C2S_409, { it: 1 });
  expect((await orla.ask(MsgId.C2S_402, { it: 0 })).code).toBe(0);
  await orla.ask(MsgId.C2S_27, { str: orla.id });
  // Deletion takes the role off the account's list, by which a session knows that it is over. The
  // world has to run on before the character is gone from the map.
  await pass(1);
  expect(regionOf('m1002').find(orla.id)).toBeUndefined();
});
