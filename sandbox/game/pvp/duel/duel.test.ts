/*
 * Plays guild duels from the outside: guests send the client's messages, orders switch the stage,
 * and the clock is moved by hand. The world is opened once and shared, so ranks, teams and the
 * time carry over from test to test. Each test therefore begins a new sign-up, directly or through
 * startBattle, before it checks anything. Some tests also reach into the duel records to set
 * stars, scores or defeats that would take many fights to produce.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../../src/net/refusals.ts';
import { contribution } from '../../../tables/guild-duel.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { accounts, rolesOf } from '../../login/accounts.ts';
import { setSvrTime, svrTime } from '../../server/clock.ts';
import { settlePeriods } from '../../server/periods.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { mailsIn } from '../../social/mail.ts';
import { isOnline } from '../../social/simulated-players.ts';
import { ENTRY, Guest, openWorld } from '../../world/testing/guest.ts';

// Loaded after the rest of the world, on which they depend.
let world: typeof import('./duel-guilds.ts') & typeof import('./simulated-players.ts');
let close: () => Promise<void>;
let lumen: Guest;
let mika: Guest;
let corin: Guest;

const { C2S_1101, C2S_1102, C2S_1104, C2S_1105, C2S_1106, C2S_1108, C2S_1109, C2S_1110, C2S_1111, C2S_1113 } = MsgId;
const { C2S_1114, C2S_1116, C2S_1117 } = MsgId;
const [REGISTER, SIGN_UP] = [{ it: 0 }, { it: 1 }];

const rolesIn = (account: string): Role[] => rolesOf(accounts.get(account)!);
const bandOf = ({ id }: Guest) => world.duelGuildOf(guildOf({ id })!);
const answer = async <Answer>(asked: Promise<{ body: unknown }>): Promise<Answer> => (await asked).body as Answer;
/**
 * The rows have their ids as strings, hence the conversion. A code without a row gives undefined,
 * which the tests below read as "not refused".
 */
const reasonFor = (code: number) =>
  (tables.get(DataFileName.ErrorData) as readonly RefusalRow[]).find(({ id }) => id === `${code}`)?.desc;

/** Lets this much time pass. */
async function passTime(ms: number): Promise<void> {
  // The clock has to move first, because the two steps after it work up to the current time.
  // Passing 0 ms runs them once more at an unchanged time.
  setSvrTime(svrTime() + ms);
  settlePeriods();
  world.simulateUntil();
}

async function form(guest: Guest, account: string): Promise<void> {
  // Fills a grid of three by three places, one request after the other: the character with i = 4
  // gets 1 and 1. Eight characters leave one place free, which is why the last team has two
  // fighters in the first test.
  for (const [i, { id }] of rolesIn(account).entries())
    await guest.ask(C2S_1104, { intValue: 0, intValue2: i % 3, intValue3: Math.floor(i / 3), strValue: id });
}

/** Runs something while no player leads the guild Lanternwatch. */
async function withoutLeader(run: () => Promise<void>): Promise<void> {
  lumen.leave();
  // Leaving takes effect a little later, and until then the simulated officers would still find a
  // leader online.
  await vi.waitFor(() => expect(isOnline(rolesIn('leader')[0]!)).toBe(false));
  await run();
  // The old connection is gone, so the shared variable gets a new guest. Code that runs after
  // withoutLeader must read lumen again and not keep an earlier reference.
  lumen = await Guest.enter('leader', ENTRY);
}

/** Registers both guilds and lets their battle begin, without anything that simulated players would do. */
async function startBattle(): Promise<void> {
  await lumen.order('duel,sign');
  // For each leader, registering comes before signing up, since signing up is refused while the
  // guild isn't registered. Mika's request follows the loop for the same reason.
  for (const leader of [lumen, corin]) for (const deed of [REGISTER, SIGN_UP]) await leader.ask(C2S_1102, deed);
  await mika.ask(C2S_1102, SIGN_UP);
  await lumen.order('duel,against,The Good Chairs');
  await lumen.order('duel,battle');
  // With no challenges left, simulated entrants can't attack, so stars and scores change only
  // through what a test does. The limit is read for each one because a vanguard has 5 instead of
  // 3.
  for (const entrant of world.allEntrants()) if (entrant.isSimulated) entrant.spent = entrant.maxChallenges;
}

beforeAll(async () => {
  close = await openWorld();
  world = { ...(await import('./duel-guilds.ts')), ...(await import('./simulated-players.ts')) };
  lumen = await Guest.enter('leader', ENTRY);
  mika = await Guest.enter('member', ENTRY);
  corin = await Guest.enter('eight', ENTRY);
  // Only the two leaders get teams. Mika stays without any, and the last test needs that for its
  // refusal about empty teams.
  await form(lumen, 'leader');
  await form(corin, 'eight');
});
afterAll(async () => {
  await close();
  // The tests have moved the clock days ahead, so it is set back to the real time.
  setSvrTime(Date.now());
});

test('three rounds are fought, and the result is shown and rewarded after watching', async () => {
  await startBattle();
  const { list, my, other } = await answer<Answers[1108]>(lumen.ask(C2S_1108));
  expect([
    my?.guildName,
    other?.guildName,
    list.some(({ playerInfo }) => playerInfo?.playerMsg?.id === corin.id),
  ]).toEqual(['Lanternwatch', 'The Good Chairs', true]);
  const [role] = rolesIn('leader');
  const merit = () => role!.netData.getNumber(Number(contribution));
  const before = merit();
  const { guildCrossRankInfo } = await answer<Answers[1109]>(lumen.ask(C2S_1109, { intValue: 80, strValue: corin.id }));
  // Eight characters on each side make teams of three, three and two.
  expect(guildCrossRankInfo.map(({ attackers, defenders }) => [attackers.length, defenders.length])).toEqual([
    [3, 3],
    [3, 3],
    [2, 2],
  ]);
  const { logInfo } = await answer<Answers[1113]>(lumen.ask(C2S_1113));
  expect(logInfo.every(({ combatLogList }) => combatLogList!.list.length > 10)).toBe(true);
  // Fighting alone pays nothing yet: the contribution arrives only when the report is asked for.
  expect(merit()).toBe(before);
  const report = await answer<Answers[1110]>(lumen.ask(C2S_1110, { str: '' }));
  expect(report.detail.map(({ outcome }) => outcome)).toEqual(logInfo.map(({ outcome }) => outcome));
  // A second request must give the same report without paying again. The next check compares the
  // total gain after both requests with the count of a single one.
  expect(await answer(lumen.ask(C2S_1110, { str: '' }))).toEqual(report);
  expect(merit() - before).toBe(report.itemList.find(({ tempId }) => tempId === contribution)!.count);
  const { logInfoList } = await answer<Answers[1111]>(corin.ask(C2S_1111, { it: 0 }));
  // Matching an array also compares its length, so this proves that exactly one fight is in the
  // log. Its battleType is 1 because Corin's guild defended.
  expect(logInfoList).toMatchObject([{ battleType: 1, attacker: { id: lumen.id }, defender: { id: corin.id } }]);
});

test('without an online player in charge, simulated officers register the guild, and half of its members sign up within two minutes', async () => {
  const status = () => answer<Answers[1101]>(mika.ask(C2S_1101, { str: '' }));
  await withoutLeader(async () => {
    await mika.order('duel,sign');
    expect(await status()).toMatchObject({ activityPhase: 0, isLeaderJoinActivity: 0 });
    await passTime(1.1 * MINUTE);
    // After 1.1 minutes the guild is registered, but Mika hasn't signed up: simulated officers act
    // for the guild, not for a real player.
    expect(await status()).toMatchObject({ isLeaderJoinActivity: 1, isApplyGuildBattle: 0 });
    await passTime(2 * MINUTE);
  });
  const { guildJoinCount, activeMembers } = await status();
  // Before a battle there is no foe, so guildJoinCount is the plain number of entrants. One
  // decimal of precision accepts shares that differ from a half by less than 0.05.
  expect(guildJoinCount / activeMembers).toBeCloseTo(0.5, 1);
});

test('after some hundred fights the stars of both guilds are the sum of their log', async () => {
  await mika.order('duel,sign');
  await withoutLeader(() => passTime(3 * MINUTE));
  await mika.order('duel,battle');
  await passTime(DAY - MINUTE);
  const fighting = world.allDuelGuilds().filter(({ foe }) => foe);
  // A fight is in the log of both guilds and is counted twice here, so more than 400 entries mean
  // more than 200 fights.
  expect(fighting.reduce((sum, { clashes }) => sum + clashes.length, 0)).toBeGreaterThan(400);
  for (const band of fighting) {
    const { clashes, stars, entrants } = band;
    expect(clashes).toEqual(band.foe!.clashes);
    // Picks the guild's own side of each fight. The sum can only match because a fight records the
    // stars that were really lost: a guild that had none left is logged with 0, not with -1.
    const own = clashes.map((one) => one.stars[one.attacker.band === band ? 0 : 1]);
    expect(stars).toBe(own.reduce((sum, star) => sum + star, 0));
    for (const entrant of entrants.values()) {
      const won = clashes.filter(({ attacker }) => attacker === entrant).reduce((sum, one) => sum + one.stars[0], 0);
      const defences = clashes.filter(({ defender }) => defender === entrant);
      const held = defences.filter(({ outcome }) => outcome === 2).length;
      // Each star won in an attack counts 10, each defence that held counts 5, and a draw counts
      // nothing. Attacks that brought 3 and 2 stars and one held defence make 10 * 5 + 5 = 55.
      // Outcomes are the attacker's, so 2 is a held defence and 1 a defeat of the defender.
      expect([entrant.score, entrant.lost]).toEqual([
        10 * won + 5 * held,
        defences.filter(({ outcome }) => outcome === 1).length,
      ]);
    }
  }
  const { guildWarRankPlayer } = await answer<Answers[1114]>(mika.ask(C2S_1114));
  expect(guildWarRankPlayer[0]!.score).toBe(Math.max(...world.allEntrants().map(({ score }) => score)));
});

// The gain is relative to 200 points, and the keys are Mika's: one for everybody and another for a
// victory. A place among the best ten percent would add a third, so the numbers also rely on her
// ranking lower.
test.each<[name: string, stars: readonly [number, number], type: number, gain: number, keys: number]>([
  ['victory', [5, 3], 1, 30, 2],
  ['draw', [4, 4], 3, 10, 1],
  ['defeat', [0, 1], 2, -15, 1],
])('settlement: %s', async (_name, [own, other], type, gain, keys) => {
  await startBattle();
  const [band, foe] = [bandOf(lumen), bandOf(corin)];
  // The stars are set by hand after the battle has begun, since its start resets them to 0. With
  // 200 points a defeat can't reach the lower limit of 0, and the full -15 shows.
  Object.assign(band, { stars: own, points: 200 });
  foe.stars = other;
  await lumen.order('duel,truce');
  expect([band.ending!.type, band.points, band.entrants.get(mika.id)!.keys]).toEqual([type, 200 + gain, keys]);
  expect(foe.ending!.type).toBe({ 1: 2, 2: 1, 3: 3 }[type]);
});

test('settlement: with a bye, members get 70 % of the average contribution in their tier', async () => {
  await startBattle();
  const band = bandOf(lumen);
  await lumen.order('duel,bye');
  band.points = 1000;
  const equals = world.allDuelGuilds().filter(({ foe }) => foe);
  // Equal points put these two guilds in the same tier as the one with the bye. With 40 for each
  // of their entrants the average is 40, and 0.7 * 40 = 28. Another fighting guild in that tier
  // would shift the average.
  for (const one of equals.slice(0, 2)) {
    one.points = 1000;
    for (const entrant of one.entrants.values()) entrant.score = 40;
  }
  await lumen.order('duel,truce');
  expect([band.ending!.type, band.points]).toEqual([1, 1020]);
  expect([...band.entrants.values()].every(({ score }) => score === 28)).toBe(true);
});

test('settlement: with too few sign-ups a guild stays out', async () => {
  await lumen.order('duel,sign');
  await lumen.ask(C2S_1102, REGISTER);
  await lumen.ask(C2S_1102, SIGN_UP);
  const band = bandOf(lumen);
  // Replaces the planned sign-ups of the simulated members with one that never comes due, so the
  // guild stays below the required number.
  band.signUpTimes = new Map([['nobody', Number.POSITIVE_INFINITY]]);
  const { points } = band;
  await lumen.order('duel,truce');
  expect([band.foe, band.ending, band.vault, band.points]).toEqual([undefined, undefined, undefined, points]);
});

test('a clock that jumps over three matchups settles each of them once', async () => {
  await mika.order('duel,sign');
  await withoutLeader(async () => {
    await passTime(10.5 * DAY);
    // Settles again at the same time, which must not send a second set of letters.
    await passTime(0);
  });
  // Leaves out letters from earlier tests, which were sent long before the jump.
  const letters = mailsIn(rolesIn('member')[0]!, 1).filter(({ time }) => time > svrTime() - DAY);
  const countOf = (word: string) => letters.filter(({ title }) => title.includes(word)).length;
  // Three battles give three reports, while the rewards for the tier come once.
  expect([countOf('in the duel'), countOf('A week as')]).toEqual([3, 1]);
});

test('only one of two members gets a box or a job that both want', async () => {
  await mika.order('guild,2,Lanternwatch');
  await startBattle();
  const members = [...bandOf(lumen).entrants.values()].filter(({ job }) => !job).map(({ id }) => id);
  // Frees the position, which may already have been filled, so that both requests compete for it.
  bandOf(lumen).jobs[0]![0] = '';
  const place = { intValue: 0, intValue2: 0, intValue3: 0 };
  // Both requests are sent without waiting for the first answer. The one sent first is expected to
  // win, and the order of the results follows the order of the guests.
  const places = await Promise.all(
    [lumen, mika].map((guest, i) => guest.ask(C2S_1106, { ...place, strValue: members[i]! })),
  );
  expect(places.map(({ code }) => reasonFor(code))).toEqual([undefined, 'This slot is taken.']);
  const { guildLeaderArrayList } = await answer<Answers[1105]>(mika.ask(C2S_1105));
  expect(guildLeaderArrayList[0]!.guildLeaderArrayInfo[0]!.playerId).toBe(members[0]);

  // The boxes exist only after the battle is settled, because that is when the guild gets its
  // vault and the entrants their keys.
  await lumen.order('duel,truce');
  const keysOf = async (guest: Guest) => (await answer<Answers[1116]>(guest.ask(C2S_1116))).surplusOpenTime;
  const before = [await keysOf(lumen), await keysOf(mika)];
  const boxes = await Promise.all([lumen, mika].map((guest) => guest.ask(C2S_1117, { it: 7 })));
  expect(boxes.map(({ code }) => reasonFor(code))).toEqual([
    undefined,
    'Somebody else opened this box first. You keep your key.',
  ]);
  // Only the winner pays with a key. The loser's count must be unchanged.
  expect([await keysOf(lumen), await keysOf(mika)]).toEqual([before[0]! - 1, before[1]]);
  const { boxList } = await answer<Answers[1116]>(mika.ask(C2S_1116));
  expect(boxList[7]).toMatchObject({ isOpen: 1, playerId: lumen.id });
});

test('each refusal says why', async () => {
  const why = async (asked: Promise<{ code: number }>) => reasonFor((await asked).code);
  const challenge = (guest: Guest) => why(guest.ask(C2S_1109, { intValue: 100, strValue: corin.id }));
  await mika.order('guild,4,Lanternwatch');
  await lumen.order('duel,sign');
  expect(await why(mika.ask(C2S_1102, REGISTER))).toContain('Only the leader and the officers');
  expect(await why(mika.ask(C2S_1102, SIGN_UP))).toContain('not registered yet');
  await lumen.order('guildlv,2');
  expect(await why(lumen.ask(C2S_1102, REGISTER))).toContain('needs level 3');
  // Raises the level again, since startBattle further down has to register this guild.
  await lumen.order('guildlv,6');
  expect(await challenge(lumen)).toContain('There is no battle now');
  await startBattle();
  expect(await why(mika.ask(C2S_1102, SIGN_UP))).toContain('too late');
  expect(await challenge(mika)).toContain('Your teams are empty');
  const [own, other] = [bandOf(lumen).entrants.get(lumen.id)!, bandOf(corin).entrants.get(corin.id)!];
  other.lost = 3;
  expect(await challenge(lumen)).toContain('beaten three times');
  // The opponent is still out with three defeats, yet the expected reason is now the missing
  // challenge. The attacker's own limit must therefore be checked before the opponent's defeats.
  own.spent = own.maxChallenges;
  expect(await challenge(lumen)).toContain('no challenge left');
});
