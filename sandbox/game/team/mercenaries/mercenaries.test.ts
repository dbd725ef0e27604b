/*
 * Plays the life of a mercenary company through requests to a running world, from founding and
 * registering to being hired, paid and ranked. Two guests, a company owner and a raid leader, are
 * shared by the tests, together with their money, registrations and weekly counters. The tests
 * therefore depend on their order: the company founded in the first one is registered in the
 * second and hired in later ones, and the last test counts on the paid hire made before it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { Body } from '../../../../src/net/bodies.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../../src/net/refusals.ts';
import { isPowerInRange, powerRangesFor } from '../../../../src/team/mercenaries/rules.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { tables } from '../../../tables/tables.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { roomOf } from '../../dungeon/rooms/rooms.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { players } from '../../server/player.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { teamPowerOf } from './company.ts';
import { raidRows } from './market.ts';
import { simulatedCompanies } from './simulated-companies.ts';

const RAID = 'f4101';
const PURSE = 20_000;

let close: () => Promise<void>;
/** The owner of a company, and the raid leader who hires it. */
let owner: Guest;
/**
 * Replaced when a test lets the account enter again, so the helpers read this variable at the time
 * of the call.
 */
let leader: Guest;
beforeAll(async () => {
  close = await openWorld();
  owner = await arrive('guard');
  leader = await arrive('healer');
});
afterAll(() => close());

/**
 * Works only while the guest is among the players; otherwise reading the role throws.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;
const read = (guest: Guest, key: keyof typeof NET_ATT) => roleOf(guest).netData.getNumber(NET_ATT[key]);

async function arrive(account: string): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  await guest.order('setlv,30');
  wearFullSet(roleOf(guest), 30, GearQuality.RARE);
  // A known purse lets the tests express the money left as PURSE minus what was paid.
  roleOf(guest).setAttributes(attributes({ net_bind_money: PURSE }));
  return guest;
}

/**
 * ErrorData identifies its rows by strings, so the numeric code is turned into text for the
 * search.
 */
const sentenceOf = (code: number): string => {
  const rows = (tables.get(DataFileName.ErrorData) ?? []) as readonly RefusalRow[];
  return rows.find(({ id }) => id === `${code}`)?.desc ?? '';
};
/** The text of a refusal; empty: the request was accepted. */
async function refusalOf<N extends RequestId>(guest: Guest, id: N, body?: RequestBody<N>): Promise<string> {
  return sentenceOf((await guest.ask(id, body)).code);
}
const ask = async <Answer>(guest: Guest, id: RequestId, body?: object) =>
  (await guest.ask(id, body as never)).body as Answer;

const count = async (guest: Guest) => (await ask<Body<'SoldierInfo'>>(guest, MsgId.C2S_1001)).recruitNum;
/**
 * The fields in more are applied last, so a test can add a range of power or a refresh to the
 * default raid.
 */
const market = (guest: Guest, more: RequestBody<1010> = {}) =>
  ask<Body<'SoldierRecruitInfoList'>>(guest, MsgId.C2S_1010, { strValue: RAID, ...more });
/**
 * Asks as the leader, because marketFor leaves a company out of its owner's list.
 */
const ownTeam = async () => (await market(leader)).list.find(({ name }) => name === 's1.Loose Change')!;

test('a mercenary company needs an unused name', async () => {
  // 'Longer Than Eighteen' has 20 characters, X has one, and the tags contain characters that are
  // neither letters nor spaces.
  const rule = 'Team names have 2 to 18 letters or spaces.';
  const names = {
    X: rule,
    'Longer Than Eighteen': rule,
    '<b>Us</b>': rule,
    'low tide limited': 'taken',
    'no refunds': 'taken',
  };
  // The name stands on both sides of the comparison, so a failure shows which name caused it.
  for (const [name, why] of Object.entries(names))
    expect([name, await refusalOf(owner, MsgId.C2S_1002, { str: name })]).toEqual([
      name,
      why === 'taken' ? 'Another team has this name.' : why,
    ]);
  expect(await refusalOf(owner, MsgId.C2S_1002, { str: 'Loose Change' })).toBe('');
  // This name is unused, so only the existing company can be the reason for the refusal. The
  // leader's attempt differs from the owner's name only in its capitals and shows that these don't
  // matter.
  expect(await refusalOf(owner, MsgId.C2S_1002, { str: 'Two Of Them' })).toBe('You already have a team.');
  expect(await refusalOf(leader, MsgId.C2S_1002, { str: 'loose change' })).toBe('Another team has this name.');
});

test('five partners can be registered for raids for which they are strong enough, and the fee is paid once', async () => {
  const { players: partners } = await ask<Body<'Partners'>>(owner, MsgId.C2S_1006, { str: RAID });
  const ids = partners.map(({ playerMsg }) => ({ strValue: playerMsg!.id, intValue: 0 }));
  const five = ids.slice(0, 5);
  // Each try breaks a rule of registerTeam. The second has five entries but only four different
  // ids. f5101 has no row in raidRows, so raidRow refuses it before the team is looked at.
  const tries: readonly [mapId: string, team: typeof five, why: string][] = [
    [RAID, ids.slice(0, 4), 'Not Enough Members'],
    [RAID, [...ids.slice(0, 4), ids[0]!], 'Not Enough Members'],
    [RAID, [...ids.slice(0, 4), { strValue: 'nobody*', intValue: 0 }], 'Nobody like that would fight for others.'],
    ['f4201', five, 'Insufficient CP'],
    ['f5101', five, 'Nobody can be hired for that.'],
  ];
  for (const [mapId, partnerIds, why] of tries)
    expect(await refusalOf(owner, MsgId.C2S_1004, { mapId, partnerIds })).toBe(why);
  // None of the refused tries may cost anything, since payFees runs after the checks.
  expect(read(owner, 'net_bind_money')).toBe(PURSE);
  expect(await refusalOf(owner, MsgId.C2S_1004, { mapId: RAID, partnerIds: five })).toBe('');
  const paid = PURSE - read(owner, 'net_bind_money');
  expect(paid).toBeGreaterThan(0);

  // Only the other raid of that place is left for this team.
  const { list } = await ask<Body<'TeamDungeonMercenaryInfoList'>>(owner, MsgId.C2S_1005);
  // Both raids must hold the same five partners, in the order in which they were sent.
  expect(list.map(({ id, playerInfo }) => [id, playerInfo.map(({ playerMsg }) => playerMsg!.id)])).toEqual(
    [RAID, 'f4102'].map((id) => [id, five.map(({ strValue }) => strValue)]),
  );
  expect(await refusalOf(owner, MsgId.C2S_1005)).toBe('Your team is already registered for every raid open to it.');
  // Two raids have been paid for by now. With equal fees the total is twice the first one, and the
  // limit leaves the second fee some room to differ.
  expect(PURSE - read(owner, 'net_bind_money')).toBeLessThan(paid * 3);
});

test('every raid has a dozen simulated companies, some in each range of power', () => {
  for (const { id, combatRequire } of raidRows()) {
    // A company without this raid contributes an empty array, which flatMap drops.
    const powers = simulatedCompanies().flatMap((firm) =>
      firm.raids.includes(id) ? teamPowerOf(firm.teamFor(id)) : [],
    );
    expect(powers).toHaveLength(12);
    // Building the teams again with makeTeam must give the same powers in the same order as
    // teamFor.
    expect(powers).toEqual(
      simulatedCompanies().flatMap((firm) => (firm.raids.includes(id) ? teamPowerOf(firm.makeTeam(id)) : [])),
    );
    for (const band of powerRangesFor(combatRequire))
      expect([id, band, powers.some((power) => isPowerInRange(band, power))]).toEqual([id, band, true]);
  }
});

const createRoom = async (terms: RequestBody<702> = { join: 2, pwd: '1234' }) => {
  await leader.order('raid,open,8');
  await leader.ask(MsgId.C2S_702, { mapId: RAID, ...terms });
};
/**
 * The intValue 0 asks for hiring; with 1 the same request dismisses the team.
 */
const hire = (strValue: string) => refusalOf(leader, MsgId.C2S_1012, { strValue, intValue: 0 });

test('companies of players come first, and a refresh exchanges all others except favourites', async () => {
  const first = await market(leader);
  expect(first.list.toSorted((a, b) => b.zhanli - a.zhanli)[0]!.name).toBe('s1.Loose Change');
  expect((await market(owner)).list.map(({ name }) => name)).not.toContain('s1.Loose Change');
  // A range other than [0, 0] keeps marketFor from choosing one itself, so the lists can be
  // compared with each other.
  const band = { intValue2: 1, intValue3: -1 };
  const seen = async (intValue: number) =>
    (await market(leader, { ...band, intValue })).list.map(({ teamId }) => teamId);
  // Without a refresh the hash in marketFor gets the same input, so the same companies are busy.
  // If twelve simulated ones are in the range, Math.ceil(12 * 0.7) = 9 stay and 3 are left out.
  const before = await seen(0);
  expect(await seen(0)).toEqual(before);
  const others = await seen(1);
  expect(others).not.toEqual(before);
  // This company could be hired before the refresh but not after it. As a favourite it is no
  // longer among those that can be busy, so it returns although the refresh count stays the same.
  const busy = before.find((id) => !others.includes(id))!;
  await leader.ask(MsgId.C2S_1011, { intValue: 1, strValue: busy });
  expect((await market(leader, band)).list.find(({ teamId }) => teamId === busy)!.isCollect).toBe(1);
});

test('hired teams are paid once, when the raid begins', async () => {
  const team = await ownTeam();
  // Hiring needs a room, so this attempt comes before createRoom.
  expect(await hire(team.teamId)).toBe('You are in no team.');
  await createRoom();
  expect(await hire(team.teamId)).toBe('');
  expect(await hire(team.teamId)).toBe('You have already hired this team.');
  // Dismissing the team gives the recruit back, because countRecruits includes teams that are only
  // waiting.
  await leader.ask(MsgId.C2S_1012, { strValue: team.teamId, intValue: 1 });
  expect(await count(leader)).toBe(0);
  await hire(team.teamId);
  // After this request the waiting team must be gone, with nothing paid.
  await leader.ask(MsgId.C2S_706);
  expect([await count(leader), read(leader, 'net_bind_money')]).toEqual([0, PURSE]);

  // The connection is lost right after hiring.
  await createRoom();
  await hire(team.teamId);
  roleOf(leader).player!.kick();
  // The new connection must find the hired team still waiting: it counts as a recruit but hasn't
  // been paid.
  leader = await Guest.enter('healer', ENTRY);
  expect([await count(leader), read(leader, 'net_bind_money')]).toEqual([1, PURSE]);
  await leader.ask(MsgId.C2S_709);
  await leader.ask(MsgId.C2S_705);
  await pass(0.4, leader, owner);
  expect(runOf(roleOf(leader))!.companions).toHaveLength(5);
  // The count is still 1, since the team now counts among the raids begun this week instead of the
  // waiting teams. Only now is the price missing from the purse.
  expect([await count(leader), read(leader, 'net_bind_money')]).toEqual([1, PURSE - team.price]);
  await leader.ask(MsgId.C2S_214);
  await pass(0.4, leader);

  const wages = await ask<Body<'SoldierRewardInfoList'>>(owner, MsgId.C2S_1007);
  // The owner gets a tenth of the price, rounded down, and 10 tokens. A price of 1234 would bring
  // 123.
  expect(wages).toMatchObject({ canReceiveBindCoin: Math.floor(team.price / 10), canReceiveFriendCoin: 10 });
  expect(wages.list).toMatchObject([{ mapId: RAID, name: roleOf(leader).record.name }]);
  const before = read(owner, 'net_youqingCoin');
  await owner.ask(MsgId.C2S_1008);
  expect(read(owner, 'net_youqingCoin') - before).toBe(10);
  // The first claim took everything, so nothing is left for a second one.
  expect(await refusalOf(owner, MsgId.C2S_1008)).toBe('You have no reward to claim.');
});

test('no simulated team takes the last place while the leader chooses mercenaries', async () => {
  await createRoom({ join: 0 });
  // Asking for the market as leader sets lastChoice of the room. This holds simulated players
  // back: the leader is still alone after 25, but no longer after 45 in all.
  await market(leader);
  await pass(25, leader);
  expect(roomOf(roleOf(leader))!.size).toBe(1);
  await pass(20, leader);
  expect(roomOf(roleOf(leader))!.size).toBeGreaterThan(1);
  await leader.ask(MsgId.C2S_706);
});

test('five teams can be hired and 300 tokens earned per week', async () => {
  await createRoom();
  const weak = (await market(leader, { intValue2: 0, intValue3: 6 })).list.filter(({ price }) => price < 3000);
  // The leader has already begun a raid with one hired team this week, so four more reach the
  // limit of five and the next one is refused.
  for (const { teamId } of weak.slice(0, 4)) expect(await hire(teamId)).toBe('');
  expect(await hire(weak[4]!.teamId)).toBe('Weekly Recruits Exhausted');
  await leader.ask(MsgId.C2S_706);

  // The company is hired more often than any other one.
  for (let i = 0; i < 45; i++) await owner.order(`hired,${RAID}`);
  const own = () => ask<Body<'SoldierInfo'>>(owner, MsgId.C2S_1001);
  // The 45 hires and the earlier one by the leader make 46. At 10 tokens each they would bring
  // 460, but a week is limited to 300. Of these, 10 have been claimed, which leaves 290.
  expect(await own()).toMatchObject({ friendCoin: 300, friendCoinMax: 300 });
  expect(await ask(owner, MsgId.C2S_1007)).toMatchObject({ canReceiveFriendCoin: 290 });
  const ranking = () => ask<Body<'SoldierTeamRankInfoList'>>(leader, MsgId.C2S_1009);
  expect((await ranking()).list[0]).toMatchObject({ name: 's1.Loose Change', rank: 1, soldierNum: 46 });
  // A new week resets the tokens and the leader's recruits, and the ranking leaves out companies
  // without hires.
  clock.now += 7 * DAY;
  expect([(await own()).friendCoin, await count(leader)]).toEqual([0, 0]);
  expect((await ranking()).list.map(({ name }) => name)).not.toContain('s1.Loose Change');
});
