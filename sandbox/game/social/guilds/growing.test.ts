/*
 * Tests how donations, guild levels and guild skills change a guild and the strength of its
 * members, and how an officer summons them. Two guests enter one open world that all tests share,
 * and they get a new guild before each test. Their money, contribution and daily counts aren't
 * reset in between, so a test sets the amounts it depends on. Requests go through the guests like
 * those of a client, while results are mostly read from the characters on the server.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { findCharacter, simulatedPlayers } from '../simulated-players.ts';
import { type Guild, Job } from './guild.ts';
import { addMember, foundGuild, guildOf, guilds, memberOf, removeMember } from './guilds.ts';

const GOLD = NET_ATT.net_bind_money;
const DIAMONDS = NET_ATT.net_bind_gold;

let close: () => Promise<void>;
let ava: Guest;
let orla: Guest;
let guild: Guild;

/**
 * Reads the value that the server holds, so a check doesn't depend on what the guest has been
 * told.
 */
const read = ({ id }: Guest, key: number) => findCharacter(id)!.netData.getNumber(key);
const strengthOf = (guest: Guest) => [NET_ATT.net_maxHp, NET_ATT.net_zhanli].map((key) => read(guest, key));

beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('smith', ENTRY);
  orla = await Guest.enter('healer', ENTRY);
});
afterAll(() => close());

// Takes both guests out of the guild of the previous test first, then makes one an officer and the
// other a plain member of a new guild.
beforeEach(() => {
  for (const guest of [ava, orla]) {
    const before = guildOf(guest);
    if (before) removeMember(before, guest.id);
  }
  // The founder is a made-up id that differs from test to test, so neither guest is the leader.
  guild = foundGuild('The Test', `founder ${guilds.size + Math.random()}`);
  addMember(guild, ava.id, Job.OFFICER);
  addMember(guild, orla.id);
});

test('donations are limited, need the money, and count once', async () => {
  const donate = (it: number) => ava.ask(MsgId.C2S_239, { it });
  await ava.order('attr,me,net_bind_money,7000');
  await ava.order('attr,me,net_bind_gold,60');
  // All seven are sent without waiting for answers. The fourth donation of gold is over the limit,
  // the second of diamonds lacks the money, and the last currency isn't accepted at all.
  const taps = await Promise.all([GOLD, GOLD, GOLD, GOLD, DIAMONDS, DIAMONDS, NET_ATT.net_gold].map(donate));
  expect(taps.map(({ code }) => code === 0)).toEqual([true, true, true, false, true, false, false]);
  // Three donations took 6000 of the 7000 gold, 2000 each, and one took 50 of the 60 diamonds.
  // Refused donations cost nothing.
  expect([GOLD, DIAMONDS].map((key) => read(ava, key))).toEqual([1000, 10]);
  expect({ ...memberOf(ava), money: guild.money }).toMatchObject({ given: 90, week: 90, donations: 4, money: 900 });
  const { body } = await ava.ask(MsgId.C2S_258);
  // One donation of diamonds is still left, which shows that the second was refused for lack of
  // money and not because of the limit.
  expect(body).toMatchObject({
    count: [
      { it1: GOLD, it2: 0 },
      { it1: DIAMONDS, it2: 1 },
    ],
    list: { length: 4 },
  });
  // The limit for donations stays when a character changes the guild.
  removeMember(guild, ava.id);
  addMember(foundGuild('The Other', 'somebody else'), ava.id);
  expect((await donate(GOLD)).code).not.toBe(0);
});

test('a new guild level makes all members stronger at once, and leaving the guild takes that away', async () => {
  guild.money = 1e6;
  const before = strengthOf(orla);
  // The messages so far are counted, so that the later check notices only new ones.
  const told = orla.all(MsgId.S2C_11).length;
  await ava.ask(MsgId.C2S_238);
  await pass(0, orla);
  const [health, power] = strengthOf(orla);
  expect(health).toBe(before[0]! + 50);
  expect(power).toBeGreaterThan(before[1]!);
  expect(orla.all(MsgId.S2C_11).length).toBeGreaterThan(told);
  removeMember(guild, orla.id);
  // The guild gave 50 health before the new level and 100 after it. Leaving takes away all of it,
  // which is 50 less than at the start.
  expect(strengthOf(orla)[0]).toBe(before[0]! - 50);
});

test('guild skills cost contribution, are limited by the guild level, and have no effect without a guild', async () => {
  const learn = async (str: string) => (await ava.ask(MsgId.C2S_262, { str })).code === 0;
  await ava.order('attr,me,net_guild_gongxian,1000');
  const [health] = strengthOf(ava);
  const steps = await Promise.all(Array.from({ length: 6 }, () => learn('1')));
  // Five steps cost 400 of the 1000 contribution. The sixth fails although 600 are left, so the
  // guild level is what limits it.
  expect(steps).toEqual([true, true, true, true, true, false]);
  expect(strengthOf(ava)[0]).toBe(health! + 100);
  expect(read(ava, NET_ATT.net_guild_gongxian)).toBe(600);
  // Skill 6 needs a larger guild, and skill 7 doesn't exist.
  expect([await learn('6'), await learn('7')]).toEqual([false, false]);
  removeMember(guild, ava.id);
  // Leaving removes the 100 health of the skill and the 50 of the guild level. Joining again below
  // brings both back, so the learned steps aren't lost.
  expect(strengthOf(ava)[0]).toBe(health! - 50);
  addMember(guild, ava.id);
  expect(strengthOf(ava)[0]).toBe(health! + 100);
  await ava.order('attr,me,net_guild_gongxian,100');
  // A higher guild level makes room for another step, so now the refusal comes from having only
  // 100 contribution.
  guild.lv = 2;
  expect(await learn('1')).toBe(false);
});

test('an officer calls members to a hunting ground, also those in dungeons', async () => {
  // The officer must be a simulated player without a guild, since they join the test guild in the
  // next step.
  const officer = simulatedPlayers().find((one) => !guildOf(one))!;
  addMember(guild, officer.id, Job.OFFICER);
  await ava.order('map,f1003,10,10');
  await ava.order('summon');
  await pass(0, ava);
  // The text of the latest message holds the caller's name and the map id, separated by a comma.
  // The map differs from the dungeon that the guest was in.
  const [caller, mapId] = ava.all(MsgId.S2C_244).at(-1)!.str.split(',');
  expect([caller, mapId]).toEqual([officer.role.record.name, expect.stringMatching(/^m/)]);
});
