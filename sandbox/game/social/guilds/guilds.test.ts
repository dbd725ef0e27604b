/*
 * Sends guild requests as three guests in one open world and checks who may do what, and whether
 * members, applicants and invitations agree afterwards. All tests share the guests, so each test
 * starts by taking them out of their guilds and founding a new guild to which Bram has applied.
 * Tests set ranks directly through `addMember`, act through `ask`, and then look at the answer's
 * code, where 0 means done, or at messages that have arrived after `pass`.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { players } from '../../server/player.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { mailsIn } from '../mail.ts';
import { findCharacter } from '../simulated-players.ts';
import { type Guild, Job } from './guild.ts';
import { addMember, foundGuild, guildOf, guilds, memberOf, removeMember, setRank } from './guilds.ts';
import { endWait, removeDeletedCharacter } from './joining.ts';

const { LEADER, OFFICER, ELITE, MEMBER } = Job;

let close: () => Promise<void>;
let ava: Guest;
let bram: Guest;
let orla: Guest;
let guild: Guild;
let founder: string;

const roleOf = ({ id }: Guest) => findCharacter(id)!;
const jobOf = (guest: Guest) => memberOf(roleOf(guest))?.job ?? 0;

beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('smith', ENTRY);
  bram = await Guest.enter('guard', ENTRY);
  orla = await Guest.enter('healer', ENTRY);
});
afterAll(() => close());

/** Ava and Orla are in the guild, Orla with the lowest rank. */
beforeEach(() => {
  for (const guest of [ava, bram, orla]) {
    const before = guildOf(guest);
    if (before) removeMember(before, guest.id);
    // Leaving through `leaveGuild` can start a wait, which would make `requireNoGuild` refuse the
    // guest in a later test.
    endWait(roleOf(guest));
  }
  // Founders of earlier tests stay in their guilds, and `addMember` refuses an id that has a guild
  // already, so each founder needs a new id. No character belongs to it.
  founder = `founder ${guilds.size + Math.random()}`;
  guild = foundGuild('The Test', founder);
  guild.money = 1_000_000;
  guild.applicants.add(bram.id);
});

/**
 * Requests with the ranks that may make them. `wish` gets Orla's id and is a function because the
 * guests don't exist yet when this table is built. An officer can make Orla ELITE but not OFFICER,
 * since that is the officer's own rank.
 */
const deeds: readonly (readonly [
  name: string,
  id: RequestId,
  wish: (id: string) => object,
  jobs: readonly number[],
])[] = [
  ['writes the notice', MsgId.C2S_237, () => ({ strValue: 'Hello' }), [LEADER, OFFICER]],
  ['raises the level', MsgId.C2S_238, () => ({}), [LEADER, OFFICER]],
  ['lifts a member', MsgId.C2S_241, (strValue) => ({ strValue, intValue: ELITE }), [LEADER, OFFICER]],
  ['lifts a member to his own place', MsgId.C2S_241, (strValue) => ({ strValue, intValue: OFFICER }), [LEADER]],
  ['sends a member away', MsgId.C2S_243, (strValue) => ({ strValue }), [LEADER, OFFICER]],
  ['hands the guild over', MsgId.C2S_245, (str1) => ({ str1 }), [LEADER]],
  ['changes the terms', MsgId.C2S_249, () => ({ it1: 0, it2: 20 }), [LEADER, OFFICER]],
  ['lets somebody in', MsgId.C2S_251, () => ({ id: 0, strs: [bram.id] }), [LEADER, OFFICER]],
  ['invites somebody', MsgId.C2S_256, () => ({ str: bram.id }), [LEADER, OFFICER, ELITE]],
];

/**
 * Spreads the map and the set into arrays, because `JSON.stringify` would turn both into `{}` and
 * hide changes of members or applicants.
 */
const stateOf = ({ lv, money, notice, isAutomatic, limitLv, members, applicants }: Guild) =>
  JSON.stringify([lv, money, notice, isAutomatic, limitLv, [...members.values()], [...applicants]]);

test.each(deeds)('whoever %s needs the rank for it', async (_name, id, wish, jobs) => {
  for (const job of Object.values(Job)) {
    addMember(guild, ava.id, job);
    addMember(guild, orla.id);
    // Keeps Ava the only leader. `guild.leader` returns the first member with that rank, which
    // would otherwise be the founder.
    if (job === LEADER) guild.members.get(founder)!.job = OFFICER;
    const before = stateOf(guild);
    const { code } = await ava.ask(id, wish(orla.id) as RequestBody<typeof id>);
    expect({ job, isDone: code === 0 }).toEqual({ job, isDone: jobs.includes(job) });
    if (code !== 0) expect(stateOf(guild)).toBe(before);
    // The deed may have let Bram in, sent Orla away or made her leader, so the next rank starts
    // from the founder alone. The founder has to stay, because a guild is deleted with its last
    // member.
    for (const guest of [ava, orla, bram]) if (guildOf(guest)) removeMember(guild, guest.id);
    guild.members.get(founder)!.job = LEADER;
    guild.applicants.add(bram.id);
  }
});

/** Code of the refusal for members whose rank is too low. */
const RANK_TOO_LOW_CODE = 11303;

// These wishes may fail for reasons other than rank, so only the code for a rank that is too low
// counts. Ranks 1 and 2 satisfy `job <= OFFICER`, 3 and 4 don't.
test.each([
  ['destroys gear in the bank', MsgId.C2S_269, { str: 'a piece' }],
  ['clears the bank', MsgId.C2S_282, { it: 0 }],
  ['unlocks a boss', MsgId.C2S_271, { intValue: 1, strValue: 'fgh1001' }],
] as const)('only leader and officers: whoever %s', async (_name, id, wish) => {
  for (const job of Object.values(Job)) {
    addMember(guild, ava.id, job);
    const { code } = await ava.ask(id, wish as RequestBody<typeof id>);
    expect({ job, isHisRight: code !== RANK_TOO_LOW_CODE }).toEqual({ job, isHisRight: job <= OFFICER });
    removeMember(guild, ava.id);
  }
});

test('members can only act on lower ranks', async () => {
  addMember(guild, ava.id, OFFICER);
  addMember(guild, orla.id, OFFICER);
  for (const target of [orla.id, founder, ava.id]) {
    expect((await ava.ask(MsgId.C2S_243, { strValue: target })).code).not.toBe(0);
    expect((await ava.ask(MsgId.C2S_241, { strValue: target, intValue: MEMBER })).code).not.toBe(0);
  }
  expect(guild.members.size).toBe(3);
});

test('an applicant who was accepted twice or has founded a guild meanwhile is in one guild only', async () => {
  const other = foundGuild('The Other', `another ${founder}`);
  addMember(guild, ava.id, OFFICER);
  addMember(other, orla.id, OFFICER);
  other.applicants.add(bram.id);
  const approve = { id: 0, strs: [bram.id] };
  const before = bram.all(MsgId.S2C_252).length;
  // The requests don't wait for each other, so the checks below have to hold whichever of them
  // takes effect first.
  await Promise.all([
    ava.ask(MsgId.C2S_251, approve),
    orla.ask(MsgId.C2S_251, approve),
    bram.ask(MsgId.C2S_231, { str: 'Mine alone' }),
  ]);
  // Searches the member lists themselves, because `guildOf` reads a separate map and would show
  // one guild even if two listed Bram.
  const homes = [...guilds.values()].filter(({ members }) => members.has(bram.id));
  expect(homes).toEqual([guildOf(bram)]);
  await pass(0, bram);
  // Joining and founding send one decision each, so a second one would mean that Bram was taken in
  // twice.
  expect(bram.all(MsgId.S2C_252)).toHaveLength(before + 1);
});

test('applicants stay in the list when the guild is full, and the officer is told why', async () => {
  addMember(guild, ava.id, OFFICER);
  // The growing size keeps the ids different. With 0 places left, `acceptApplicants` goes through
  // `known.slice(0, 0)`, so Bram stays in the list, and it refuses because 1 applicant is more
  // than 0 places.
  while (!guild.isFull) addMember(guild, `guest ${guild.members.size} of ${founder}`);
  const { code } = await ava.ask(MsgId.C2S_251, { id: 0, strs: [bram.id] });
  expect([code !== 0, guildOf(bram), guild.applicants.has(bram.id)]).toEqual([true, undefined, true]);
});

test('a deleted guild takes its invitations with it', async () => {
  removeMember(guild, founder);
  const own = foundGuild('The Short One', ava.id);
  await ava.ask(MsgId.C2S_256, { str: bram.id });
  await pass(0, bram);
  const invitedBy = () =>
    bram
      .all(MsgId.S2C_255)
      .at(-1)
      ?.list.map(({ id }) => id);
  // Nothing is left from earlier tests, because joining a guild drops all invitations of a
  // character.
  expect(invitedBy()).toEqual([own.id]);
  // Ava can leave although she is the leader, because she is the only member. The guild is deleted
  // with her.
  await ava.ask(MsgId.C2S_248);
  await pass(0, bram);
  expect(invitedBy()).toEqual([]);
});

test('members are told of each change once, and the one who made it at once', async () => {
  addMember(guild, ava.id, LEADER);
  guild.members.get(founder)!.job = OFFICER;
  addMember(guild, orla.id);
  for (const guest of [ava, orla]) await guest.ask(MsgId.C2S_233);
  await pass(3, ava, orla);
  const news = (guest: Guest) => guest.all(MsgId.S2C_234);
  const before = [news(ava).length, news(orla).length];
  await ava.ask(MsgId.C2S_237, { strValue: 'Soup at eight' });
  await pass(0, ava, orla);
  // `toMatchObject` also compares the length of arrays, so this means exactly one message.
  expect(news(ava).slice(before[0])).toMatchObject([{ info: 'Soup at eight' }]);
  expect(news(orla)).toHaveLength(before[1]!);
  await pass(3, orla);
  expect(news(orla).slice(before[1])).toMatchObject([{ info: 'Soup at eight' }]);
  expect(news(orla).at(-1)).not.toHaveProperty('lv');
  setRank(guild, guild.members.get(orla.id)!, ELITE);
  await pass(0, orla);
  expect(orla.all(MsgId.S2C_242).at(-1)).toMatchObject({ it: ELITE });
  expect(jobOf(orla)).toBe(ELITE);
});

test('an expelled member is told, and a deleted character leaves the guild', async () => {
  addMember(guild, ava.id, OFFICER);
  addMember(guild, orla.id);
  const heard = orla.all(MsgId.S2C_248).length;
  await ava.ask(MsgId.C2S_243, { strValue: orla.id });
  await pass(0, orla);
  expect(mailsIn(roleOf(orla), 1).at(-1)).toMatchObject({ sender: 'The Test' });
  expect(orla.all(MsgId.S2C_248)).toHaveLength(heard + 1);

  const rival = await Guest.enter('rival', ENTRY);
  addMember(guild, rival.id, OFFICER);
  expect((await rival.ask(MsgId.C2S_27, { str: rival.id })).code).toBe(0);
  expect([...guild.members.keys()]).toEqual([founder, ava.id]);
  // When the last member of an account leaves, the account's other characters can found a guild.
  removeMember(guild, ava.id);
  const own = foundGuild('The Orphans', ava.id);
  addMember(own, bram.id);
  addMember(own, orla.id, OFFICER);
  // Called directly, so that Ava's character still exists for the next test. Orla takes over
  // although Bram joined before her, because officer (2) sorts before member (4). Contribution
  // only decides between equal ranks.
  removeDeletedCharacter(roleOf(ava));
  expect(own.leader.id).toBe(orla.id);
});

test('a leader who was offline for too long can be replaced, and is told by mail', async () => {
  const champion = await Guest.enter('champion', ENTRY);
  const role = roleOf(champion);
  const own = foundGuild('The Forsaken', role.id);
  addMember(own, ava.id, OFFICER);
  await ava.order('addgold,5000');
  const impeach = async () => (await ava.ask(MsgId.C2S_247)).code === 0;
  expect(await impeach()).toBe(false);
  champion.leave();
  await vi.waitFor(() => expect(role.player && players.has(role.player)).toBeFalsy());
  await pass(1);
  const { now } = clock;
  clock.now = now + 8 * DAY;
  // The elements are evaluated in order, so both ranks are read after the leader has been
  // replaced.
  expect([await impeach(), jobOf(ava), jobOf(champion)]).toEqual([true, LEADER, OFFICER]);
  expect(mailsIn(role, 1).at(-1)).toMatchObject({ sender: 'The Forsaken' });
  clock.now = now;
});
