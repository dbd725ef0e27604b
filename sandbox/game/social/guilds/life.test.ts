/*
 * Moves the clock forward minute by minute, calls `updateGuildLife` for each step, and checks what
 * simulated members have done to the guilds meanwhile. The tests share one world and the guild of
 * the guest Mika, whose rank they set directly.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { donations } from '../../../tables/guild.ts';
import { clock, ENTRY, Guest, openWorld } from '../../world/testing/guest.ts';
import { isSimulatedOnline, simulatedPlayers } from '../simulated-players.ts';
import { type Guild, GuildEvent, guildLogEntries, Job } from './guild.ts';
import { guildOf, guilds } from './guilds.ts';

let close: () => Promise<void>;
let mika: Guest;
let live: (now: number) => void;
let huntsOf: typeof import('./bosses/hunt.ts').huntsOf;

beforeAll(async () => {
  // Simulated members act only when the test says so.
  vi.stubEnv('TESTING', 'yes');
  close = await openWorld();
  // Loaded after the rest of the world, on which they depend.
  ({ updateGuildLife: live } = await import('./life.ts'));
  ({ huntsOf } = await import('./bosses/hunt.ts'));
  mika = await Guest.enter('member', ENTRY);
});
afterAll(() => close());

/**
 * Counted in minutes, as the number of steps in the loop below.
 */
const HOUR = 60;
const own = (): Guild => guildOf(mika)!;

test('after an hour of simulated life nobody is in two guilds, and the funds match the guild logs', () => {
  // Cost of the hunts that are open now. Opening one lowers the funds without a donation, so
  // `wealth` adds the cost back: funds of 1000 with a hunt for 300 become 700 + 300.
  const spent = (guild: Guild) =>
    [...huntsOf(guild).values()].reduce((sum, { isOpen, row }) => sum + (isOpen ? row.cost1 : 0), 0);
  const wealth = (guild: Guild) => guild.money + spent(guild);
  const before = new Map(Array.from(guilds.values(), (guild) => [guild, wealth(guild)]));
  const told = new Map<Guild, number[]>();
  // Collects the entries as they come, because a guild keeps only its last 100. A donation's
  // second string is its count, which leads to the money for the funds. Other entries add 0.
  guildLogEntries.add('test', (guild, type, [, paid]) => {
    const row = type === GuildEvent.DONATED && donations.find(({ count }) => `${count}` === paid);
    told.set(guild, [...(told.get(guild) ?? []), row ? row.money : 0]);
  });
  for (let minute = 0; minute < HOUR; minute++) {
    clock.now += MINUTE;
    live(clock.now);
  }
  for (const [guild, wealthBefore] of before) {
    const lines = told.get(guild) ?? [];
    expect(wealth(guild) - wealthBefore).toBe(lines.reduce((sum, line) => sum + line, 0));
    expect(guild.members.size).toBeLessThanOrEqual(guild.level.maxCount);
  }
  expect(told.get(own())!.length).toBeGreaterThan(5);
  const all = [...guilds.values()].flatMap(({ members }) => [...members.keys()]);
  expect(new Set(all).size).toBe(all.length);
  // `guildOf` reads a map of its own, which has to agree with the member lists.
  for (const guild of guilds.values()) for (const id of guild.members.keys()) expect(guildOf({ id })).toBe(guild);
});

test('simulated players without a guild accept invitations', async () => {
  const loner = simulatedPlayers().find((one) => one.lv > 20 && isSimulatedOnline(one) && !guildOf(one))!;
  own().members.get(mika.id)!.job = Job.ELITE;
  expect((await mika.ask(MsgId.C2S_256, { str: loner.id })).code).toBe(0);
  for (let i = 0; i < 4; i++) {
    clock.now += MINUTE;
    live(clock.now);
  }
  expect(guildOf(loner)).toBe(own());
});

test('simulated officers answer applicants after a minute, unless a player is an officer', async () => {
  const lonny = await Guest.enter('loner', ENTRY);
  const guild = own();
  guild.applicants.add(lonny.id);
  // The order matters, because Lonny stays in the guild once he is accepted. While Mika is an
  // officer (2), three minutes pass without an answer. When she is a simple member (4), the
  // simulated officers decide.
  for (const [job, isIn] of [
    [2, false],
    [4, true],
  ] as const) {
    guild.members.get(mika.id)!.job = job;
    for (let i = 0; i < 3; i++) {
      clock.now += MINUTE;
      live(clock.now);
    }
    expect(guildOf(lonny) === guild).toBe(isIn);
  }
});
