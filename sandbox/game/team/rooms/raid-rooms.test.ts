/*
 * Plays raid lobbies from end to end: guests connect to an opened world, send the client's
 * requests, and the tests compare the messages that come back with the server's own rooms and
 * runs. `arrive` prepares a guest who is fit for a raid, `pass` lets game time go by, and
 * `afterEach` takes the guests out again, since the world and its list of players are shared by
 * all tests. Refusals are compared as sentences rather than codes.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { Body } from '../../../../src/net/bodies.ts';
import { MsgId, type RequestBody } from '../../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../../src/net/refusals.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { Duty, dutyOfPage } from '../../combat/duty.ts';
import { roomOf, rooms } from '../../dungeon/rooms/rooms.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { simulatedPlayers } from '../../social/simulated-players.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { type HiredTeam, hireHandlers } from '../hired-teams.ts';
import { type RaidRoom, SUPPORT } from './raid-room.ts';
import { findRaider } from './raiders.ts';
import { dismissHiredTeam, requireLedRaidRoom } from './requests.ts';

type Room = Body<'Room'>;
type Group = Body<'GroupInfo'>;

const RAID = 'f4101';
const [OPEN, APPROVAL, PASSWORD] = [0, 1, 2];

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

/**
 * Reaches from the client's side to the server's object for the same player. It fails for a guest
 * who isn't connected.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;

const guests: Guest[] = [];
async function arrive(account: string): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  // Registered before the orders below, so that the guest is cleaned up even if one of them fails.
  guests.push(guest);
  await guest.order('setlv,30');
  wearFullSet(roleOf(guest), 30, GearQuality.RARE);
  await guest.order('raid,open,8');
  await guest.order('raid,attempts,2');
  await pass(0.4, guest);
  return guest;
}
const arriveAll = async (...accounts: string[]) => {
  const all: Guest[] = [];
  // The guests enter one after another, so the result has the order of the names and can be
  // destructured.
  for (const account of accounts) all.push(await arrive(account));
  return all;
};

afterEach(async () => {
  // `splice(0)` empties the shared list while handing over its guests, so the next test starts
  // without them.
  for (const guest of guests.splice(0)) {
    await guest.ask(MsgId.C2S_710, { type: 1 });
    await guest.ask(MsgId.C2S_706);
    if (runOf(roleOf(guest))) await guest.ask(MsgId.C2S_214);
    guest.leave();
  }
  // The server notices closed connections a little later. Without this wait, the next test could
  // still meet players of this one.
  await vi.waitFor(() => expect(players.size).toBe(0));
});

/**
 * Creates an open lobby for the common raid, and `more` overrides single settings.
 */
const create = async (guest: Guest, more: RequestBody<702> = {}) =>
  (await guest.ask(MsgId.C2S_702, { mapId: RAID, allocationType: 0, join: OPEN, ...more })).body as Room;

/** Settings of a raid lobby that no simulated player can join. */
const closedRoom = { join: PASSWORD, pwd: '1234' };
/**
 * The password is sent for every lobby, so the same helper works for open and closed ones.
 */
const join = (guest: Guest, { roomId }: Room, iszhuzhan = 0) =>
  guest.ask(MsgId.C2S_704, { roomId, pwd: '1234', iszhuzhan });

/** Returns the last state of the raid lobby that a player was sent. */
async function latestRoomState(guest: Guest): Promise<Room> {
  // Waits for an answer first, so that states sent before it have arrived when the list is read.
  await guest.ask(MsgId.C2S_60);
  return guest.all(MsgId.S2C_703).at(-1)!;
}

const membersOf = async (guest: Guest, { gid }: Group, { roomId: strValue2 }: Room) =>
  ((await guest.ask(MsgId.C2S_720, { strValue: gid, strValue2 })).body as Body<'AroundPlayer'>).players;

/** Takes the first partners on the list, and returns the texts of the refusals. */
async function takePartners(guest: Guest, count: number): Promise<string[]> {
  const partners = (await guest.ask(MsgId.C2S_717)).body as Body<'Partners'>;
  const said: string[] = [];
  // One at a time, as each answer depends on the places that the earlier ones took. A shorter list
  // gives fewer answers.
  for (const { playerMsg } of partners.players.slice(0, count))
    said.push(sentenceOf((await guest.ask(MsgId.C2S_718, { strValue: playerMsg!.id })).code));
  return said;
}

const sentenceOf = (code: number): string => {
  const rows = (tables.get(DataFileName.ErrorData) ?? []) as readonly RefusalRow[];
  // Row ids are strings, hence the conversion. A code without a row gives an empty text, which the
  // tests read as "not refused".
  return rows.find(({ id }) => id === `${code}`)?.desc ?? '';
};

test('simulated players in a raid room bring a whole team', async () => {
  const bram = await arrive('bram');
  await bram.ask(MsgId.C2S_710, { mapId: RAID, types: [0, 1, 2] });
  await pass(12, bram);
  const room = roomOf(roleOf(bram)) as RaidRoom;
  // A player without a master is the head of his group, so his own id is the group's id.
  expect(room.membersOf(bram.id)).toHaveLength(5);
});

test('teams and supporters join until thirty start, with enough tanks and healers', async () => {
  const leader = await arrive('guard');
  const { roomId } = await create(leader);
  // The leader takes one of the five places himself, so four partners fit and the fifth is
  // refused.
  expect(await takePartners(leader, 5)).toEqual(['', '', '', '', 'That team is full.']);
  await pass(90, leader);
  const { code } = await leader.ask(MsgId.C2S_709);
  expect(sentenceOf(code)).toBe('');
  const room = await latestRoomState(leader);
  const teams = room.ginfoList;
  // `playersNum` is 5 although thirty people are there, because it counts teams and leaves the
  // supporters out.
  expect(room).toMatchObject({ roomId, playersNum: 5, playerInfo: [] });
  expect(teams.map(({ iszhuzhan }) => iszhuzhan)).toEqual([0, 0, 0, 0, 0, 1]);
  expect(teams.map(({ vocations }) => vocations.length)).toEqual([5, 5, 5, 5, 5, 5]);
  // Each entry has the form "vocation,page", and both numbers together decide the duty.
  const duties = teams.flatMap(({ vocations }) => vocations).map((one) => one.split(',').map(Number));
  const count = (duty: number) => duties.filter(([vocation, page]) => dutyOfPage(vocation!, page!) === duty).length;
  // Thirty members at one guard and one healer per five would make six of each. The test accepts
  // five.
  expect(Math.min(...[Duty.GUARD, Duty.HEALER].map(count))).toBeGreaterThan(4);
  // All members are simulated players, and none is there twice.
  const names = new Set<string>();
  // The first team is the leader's own and is skipped.
  for (const team of teams.slice(1))
    for (const { playerMsg, iszhuzhan, masterName } of await membersOf(leader, team, room)) {
      names.add(playerMsg!.name);
      expect(iszhuzhan).toBe(team.iszhuzhan);
      // The head of a team has no master, and the others name the head. Supporters have no `owner`
      // in their group, so the expected name is empty for them too.
      expect(masterName).toBe([team.owner?.name, undefined].includes(playerMsg!.name) ? '' : (team.owner?.name ?? ''));
    }
  const known = simulatedPlayers().map(({ role }) => role.record.name);
  // Four simulated teams of five and five supporters make 25 different names, and the second list
  // holds names that belong to no simulated player.
  expect([names.size, [...names].filter((name) => !known.includes(name))]).toEqual([25, []]);
  await pass(5, leader);
  // Only the heads of the other teams and the single supporters report ready, not the partners.
  // Both sides are sorted, since the order of the answers doesn't matter.
  const players = teams.flatMap(({ gid, iszhuzhan }) => (gid === leader.id || iszhuzhan ? [] : gid));
  expect((await latestRoomState(leader)).ready.toSorted()).toEqual([...players, ...room.zzIds].toSorted());
  await leader.ask(MsgId.C2S_705);
  const { party } = runOf(roleOf(leader))!;
  // The run must get the same teams in the same order as the lobby last showed them.
  expect(party.teams?.map(({ gid, kind, members }) => [gid, kind, members.length])).toEqual(
    teams.map(({ gid, vocations }) => [gid, gid === SUPPORT ? 'support' : 'own', vocations.length]),
  );
});

/** Functions that prepare each state of a raid lobby. The leader has a lobby, and two other players are in the game. */
const prepareState: Readonly<Record<string, (leader: Guest, self: Guest, room: Room) => Promise<unknown>>> = {
  async idle() {},
  // Four more teams beside the leader's use up the five team places, while supporters still fit.
  full: (leader) => leader.order('people,4'),
  // Four teams and five supporters use up the places of both kinds.
  supported: (leader) => leader.order('people,9'),
  check: (leader) => leader.ask(MsgId.C2S_709),
  spent: (_, self) => self.order('raid,attempts,0'),
  searching: (_, self) => self.ask(MsgId.C2S_710, { mapId: RAID, types: [0] }),
  member: (_, self, room) => join(self, room),
};
const SPENT = 'You have no attempt left this week, and no ticket for another one.';

// Each row has a state, then the expected answer for joining with a team, then the one for joining
// as a supporter. The row "spent" shows that a supporter needs no attempt.
test.each([
  ['idle', '', ''],
  ['full', 'That team is full.', ''],
  ['supported', 'That team is full.', 'That team is full.'],
  ['check', 'They are about to set out.', 'They are about to set out.'],
  ['spent', SPENT, ''],
  ['searching', '', ''],
  ['member', 'You are in a team already.', 'You are in a team already.'],
])('%s: who can join with a team, and who as a supporter', async (state, ...sentences) => {
  const [leader, self] = (await arriveAll('guard', 'bram')) as [Guest, Guest];
  const room = await create(leader, closedRoom);
  const said: string[] = [];
  for (const iszhuzhan of [0, 1]) {
    // The state is prepared anew for each try, because leaving the lobby at the end of a try
    // undoes states such as "member".
    await prepareState[state]!(leader, self, room);
    said.push(sentenceOf((await join(self, room, iszhuzhan)).code));
    await self.ask(MsgId.C2S_706);
  }
  expect(said).toEqual(sentences);
});

test('supporters join without partners, and the abyss has no supporters', async () => {
  const [leader, bram, orla] = (await arriveAll('guard', 'bram', 'orla')) as [Guest, Guest, Guest];
  const room = await create(leader, { join: APPROVAL });
  await join(bram, room, 1);
  await join(orla, room);
  await leader.ask(MsgId.C2S_60);
  const { playerInfo } = leader.all(MsgId.S2C_713).at(-1)!;
  // Applicants are listed in the order in which they applied, with the supporter first here.
  expect(playerInfo.map(({ iszhuzhan }) => iszhuzhan)).toEqual([1, 0]);
  await leader.ask(MsgId.C2S_712, { intValue: 1 });
  const { ginfoList, zzIds, playersNum } = await latestRoomState(leader);
  // Once accepted, the supporter moves behind the team that applied after him.
  expect(ginfoList.map(({ gid }) => gid)).toEqual([leader.id, orla.id, SUPPORT]);
  expect([zzIds, playersNum, bram.all(MsgId.S2C_711).length]).toEqual([[bram.id], 2, 1]);
  expect(await takePartners(bram, 1)).toEqual(['Whoever supports the others comes alone.']);
  await leader.ask(MsgId.C2S_707);
  const abyss = await create(leader, { ...closedRoom, mapId: 'f5101' });
  // The abyss has no places for supporters, so even an empty lobby answers like a full one.
  expect(sentenceOf((await join(bram, abyss, 1)).code)).toBe('That team is full.');
  // Filling the lobby with simulated players must not produce supporters either, whatever number
  // is asked for.
  await leader.order('people,9');
  expect(roomOf(roleOf(leader))!.members.some(({ isSupport }) => isSupport)).toBe(false);
});

test('a leaving player takes his partners along, and no partner is there twice', async () => {
  const [leader, bram] = (await arriveAll('guard', 'bram')) as [Guest, Guest];
  const room = await create(leader, closedRoom);
  const offered = async (guest: Guest) =>
    ((await guest.ask(MsgId.C2S_717)).body as Body<'Partners'>).players.map(({ playerMsg }) => playerMsg!.id);
  const [first] = await offered(leader);
  await join(bram, room);
  // Picks a partner who is offered to both sides of the story by way of Bram's list, but not the
  // first one on the leader's.
  const shared = (await offered(bram)).find((id) => id !== first)!;
  await leader.ask(MsgId.C2S_718, { strValue: shared });
  expect(sentenceOf((await bram.ask(MsgId.C2S_718, { strValue: shared })).code)).toBe('That one is here already.');
  // A partner stays on the list of the player who has taken him and vanishes from the other
  // player's list.
  expect([await offered(leader), await offered(bram)].map((ids) => ids.includes(shared))).toEqual([true, false]);
  expect(await takePartners(bram, 3)).toEqual(['', '', '']);
  const { ginfoList } = await latestRoomState(leader);
  // The first member is Bram himself, so his partners begin after him.
  const [partner] = (await membersOf(leader, ginfoList[1]!, room)).slice(1);
  expect(partner!.masterName).toBe('s1.Bram');
  await bram.ask(MsgId.C2S_723, { strValue: partner!.playerMsg!.id, intValue: 1 });
  await leader.ask(MsgId.C2S_719, { str: partner!.playerMsg!.id });
  // The leader and the shared partner make 2. Bram with three partners made 4, and the leader has
  // just removed one of them.
  expect((await latestRoomState(leader)).ginfoList.map(({ vocations }) => vocations.length)).toEqual([2, 3]);
  await leader.ask(MsgId.C2S_707, { playerId: bram.id });
  await bram.ask(MsgId.C2S_60);
  expect(bram.all(MsgId.S2C_708)).toMatchObject([{ playerId: bram.id }]);
  // Removing Bram also removes his two remaining partners, so only the leader's team is left.
  expect((await latestRoomState(leader)).ginfoList).toHaveLength(1);
});

/** Makes a hired team for a raid lobby. */
function makeHiredTeam(room: RaidRoom, owner: Role): HiredTeam {
  // An empty seat asks for a team leader, who brings at least two members, so `brings` is set.
  const { role, brings } = findRaider(room, {});
  const members = [role, ...brings!.map((one) => one.role)].map((one) => ({ role: one, skillSet: 0, master: owner }));
  // The prefix keeps the team's id apart from the owner's own id, under which his own team is
  // grouped if he joins the same lobby.
  return { teamId: `c${owner.id}`, name: 'The Late Shift', owner, price: 120, members };
}

test('hired teams follow another team, are paid when the raid begins, and are released if it fails', async () => {
  const [leader, bram] = (await arriveAll('guard', 'bram')) as [Guest, Guest];
  const log: string[] = [];
  const deeds = ['check', 'pay', 'release'] as const;
  // The replaced handlers only write down their names, so the test sees the order of the calls
  // without any payment.
  const spies = deeds.map((deed) => vi.spyOn(hireHandlers, deed).mockImplementation(() => void log.push(deed)));
  const hire = async () => {
    const info = await create(leader, closedRoom);
    const room = requireLedRaidRoom(roleOf(leader));
    room.hireTeam(makeHiredTeam(room, roleOf(bram)));
    return { info, room };
  };
  const { info, room } = await hire();
  const company = room.hiredTeams[0]!;
  // Turns a thrown refusal into its sentence, for calls that go directly to the server's code
  // instead of through a request.
  const refused = (act: () => void) => {
    try {
      act();
    } catch (error) {
      return sentenceOf((error as { code: number }).code);
    }
    return '';
  };
  expect(refused(() => room.hireTeam(company))).toBe('You have already hired this team.');
  // The owner of the hired team joins and leaves without it.
  await join(bram, info);
  const follow = (guest: Guest) => guest.ask(MsgId.C2S_1013, { strValue: company.teamId, strValue2: bram.id });
  expect(sentenceOf((await follow(bram)).code)).toBe('Only the leader can do that.');
  await follow(leader);
  const hired = async () => (await latestRoomState(leader)).ginfoList.find(({ isrobot }) => isrobot);
  // The team keeps following Bram's team, and he is shown as its owner although he is in the lobby
  // separately.
  expect(await hired()).toMatchObject({ gid: company.teamId, price: 120, followGid: bram.id, owner: { id: bram.id } });
  await bram.ask(MsgId.C2S_706);
  // With Bram's team gone, the hired team falls back to the leader's.
  expect((await hired())?.followGid).toBe(leader.id);
  expect(refused(() => dismissHiredTeam(roleOf(bram), company.teamId))).toBe('You are in no team.');
  dismissHiredTeam(roleOf(leader), company.teamId);
  // `splice(0)` reads the log and clears it, so each later comparison sees only new calls.
  expect([await hired(), log.splice(0)]).toEqual([undefined, ['release']]);
  await leader.ask(MsgId.C2S_706);
  await hire();
  await leader.ask(MsgId.C2S_706);
  // A leader who leaves without dismissing the hired team must release it all the same.
  expect(log.splice(0)).toEqual(['release']);
  await hire();
  await leader.ask(MsgId.C2S_709);
  // Nobody has to report ready, as the lobby holds just the leader and hired members.
  expect((await latestRoomState(leader)).ready).toEqual([]);
  await leader.ask(MsgId.C2S_705);
  expect(runOf(roleOf(leader))?.party.teams?.[1]).toMatchObject({ kind: 'hired', follows: leader.id });
  // Looks at the last two calls, because the ready check may have logged checks before. Payment
  // must come last, with no release after it.
  expect(log.slice(-2)).toEqual(['check', 'pay']);
  for (const spy of spies) spy.mockRestore();
});

async function comeBack(guest: Guest, account: string): Promise<Guest> {
  const after = await Guest.connect();
  await after.ask(MsgId.C2S_35, { accountId: account, token: issueToken(account), roleId: guest.id });
  // This guest was connected without `Guest.enter`, so the id is set by hand. `roleOf` and the
  // cleanup need it.
  after.id = guest.id;
  guests.push(after);
  await pass(0.4, after);
  return after;
}

test('after a lost connection the room and its ready check are sent again; without the leader the check ends', async () => {
  const [leader, bram, orla] = (await arriveAll('guard', 'bram', 'orla')) as [Guest, Guest, Guest];
  const room = await create(leader, closedRoom);
  await join(bram, room, 1);
  await join(orla, room);
  await leader.ask(MsgId.C2S_709);
  bram.leave();
  // The closed connection can't answer the requests in `afterEach`, so the guest is taken off the
  // list. `comeBack` adds the new one.
  guests.splice(guests.indexOf(bram), 1);
  await vi.waitFor(() => expect(players.size).toBe(2));
  await pass(5);
  const after = await comeBack(bram, 'bram');
  // The new connection starts with no messages, so exactly one of each proves that both were sent
  // again.
  expect([MsgId.S2C_703, MsgId.S2C_709].map((id) => after.all(id).length)).toEqual([1, 1]);
  leader.leave();
  guests.splice(guests.indexOf(leader), 1);
  await vi.waitFor(() => expect(players.size).toBe(2));
  await pass(125, after, orla);
  // The two remaining players hear of the end, though neither of them left or was removed.
  expect([after, orla].map((guest) => guest.all(MsgId.S2C_708))).toMatchObject([
    [{ playerId: '' }],
    [{ playerId: '' }],
  ]);
});

test('searching for a raid finds several and joins one, and nobody is in two rooms', async () => {
  const [leader, bram, orla] = (await arriveAll('guard', 'bram', 'orla')) as [Guest, Guest, Guest];
  await pass(1);
  const { room: listed } = (await leader.ask(MsgId.C2S_701)).body as Body<'RoomList'>;
  expect(listed.length).toBeGreaterThanOrEqual(2);
  const room = await create(leader, closedRoom);
  for (const guest of [bram, orla]) await guest.ask(MsgId.C2S_710, { mapId: RAID, types: [2] });
  // Stops shortly before the search ends: 7.8 here and 0.6 below make 8.4, and the match for Bram
  // falls in between.
  await pass(7.8);
  // Orla joins a lobby just before the matchmaking finds one for her.
  await join(orla, room);
  await pass(0.6, bram, orla);
  expect(bram.all(MsgId.S2C_711)).toMatchObject([{ mapId: RAID, allocationType: 2 }]);
  // Orla has one such message, for the lobby she joined herself, so her search must have ended
  // with joining.
  expect(orla.all(MsgId.S2C_711)).toMatchObject([{ roomId: room.roomId }]);
  // Partners are left out because they have a master. What remains are the players and supporters,
  // each of whom may appear in one room only.
  const ids = rooms().flatMap(({ members }) => members.flatMap(({ role, master }) => (master ? [] : role.id)));
  expect(new Set(ids).size).toBe(ids.length);
});
