/*
 * Plays through teams as clients see them: guests log in to an opened world, send requests, let
 * game time pass and compare the messages they got. `arrive` prepares a guest and lists him in
 * `guests`, and after each test the listed guests are brought home and disconnected, so that
 * accounts can be used again. Some tests also look at the server's own objects, such as `Role` and
 * the room, where messages alone don't show the result.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { Body } from '../../../../src/net/bodies.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../../src/net/refusals.ts';
import { goods } from '../../../tables/items.ts';
import { tables } from '../../../tables/tables.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { Duty, dutyOfPage } from '../../combat/duty.ts';
import { bagsOf } from '../../items/bags.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { runOf } from '../runs/runs.ts';
import { kindOf } from './kinds.ts';
import { roomOf, rooms } from './rooms.ts';

type Room = Body<'Room'>;

const HEROIC = 'f2001';
const [OPEN, APPROVAL, PASSWORD] = [0, 1, 2];

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

/**
 * Works only while the guest is connected, as it searches the connected players. Tests that need
 * the role after a disconnection have to fetch it before.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;

/**
 * Knows only the map `HEROIC`. A guest in another dungeon counts as outside.
 */
const isInside = (guest: Guest): boolean => roleOf(guest).place.mapId === HEROIC;

const guests: Guest[] = [];
async function arrive(account: string): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  guests.push(guest);
  await guest.order('setlv,30');
  bagsOf(roleOf(guest)).give(goods.dungeonTicket, 20);
  await pass(0.4, guest);
  return guest;
}

/** Ends whatever the player is doing. */
async function goHome(guest: Guest): Promise<void> {
  // Any `type` other than 0 ends the search. Neither this request nor the next is refused if there
  // is nothing to end, so both can be sent in every state.
  await guest.ask(MsgId.C2S_310, { type: 1 });
  await guest.ask(MsgId.C2S_306);
  // Leaving the dungeon is asked only in `HEROIC`. A test that enters another map has to leave it
  // itself.
  if (!isInside(guest)) return;
  await guest.ask(MsgId.C2S_214);
  await pass(0.4, guest);
}

afterEach(async () => {
  // `splice(0)` empties the list while handing over its guests, so the next test starts without
  // them.
  for (const guest of guests.splice(0)) {
    await goHome(guest);
    guest.leave();
  }
  // The server notices the end of a connection later. Without the wait, the next test could still
  // find the old players.
  await vi.waitFor(() => expect(players.size).toBe(0));
});

const form = { mapId: HEROIC, allocationType: 0, join: OPEN };
const create = async (guest: Guest, more: RequestBody<302> = {}) =>
  (await guest.ask(MsgId.C2S_302, { ...form, ...more })).body as Room;

const sentenceOf = (code: number): string => {
  const rows = (tables.get(DataFileName.ErrorData) ?? []) as readonly RefusalRow[];
  // A code without a row gives an empty sentence, which the tests read as "not refused".
  return rows.find(({ id }) => id === `${code}`)?.desc ?? '';
};

/** Functions that bring a player into each state. */
const states: readonly ((self: Guest) => Promise<unknown>)[] = [
  async () => {},
  (self) => self.ask(MsgId.C2S_310, { mapId: HEROIC, types: [0] }),
  (self) => create(self, { join: APPROVAL }),
  async (self) => {
    await create(self, { join: APPROVAL });
    // The leader doesn't confirm his own check here, so it is still running when the request under
    // test arrives.
    await self.ask(MsgId.C2S_309);
  },
  async (self) => {
    await self.order(`run,${HEROIC}`);
    await pass(0.4, self);
  },
];

const HERE = 'You are in a team already.';
const AWAY = 'You are still in another place. Leave it first.';
const NONE = 'You are in no team.';
const SOON = 'They are about to set out.';

/** Refusals by number of the request, for each state: idle, matching, in a team, during a ready check, in a dungeon. */
const rules: Readonly<Record<number, readonly string[]>> = {
  301: ['', '', '', '', ''],
  302: ['', 'Cannot Form team while matchmaking', HERE, HERE, AWAY],
  303: ['', '', '', '', ''],
  304: ['', '', HERE, HERE, AWAY],
  305: [NONE, NONE, 'That was too late.', '', NONE],
  306: ['', '', '', '', ''],
  307: ['', '', '', '', ''],
  309: [NONE, NONE, '', '', NONE],
  310: ['', '', HERE, HERE, AWAY],
  312: [NONE, NONE, '', SOON, NONE],
  313: [NONE, NONE, '', '', NONE],
  316: [NONE, NONE, '', '', NONE],
  317: [NONE, NONE, '', '', NONE],
  322: ['', '', '', '', ''],
  328: [NONE, NONE, '', SOON, NONE],
};
/** Requests of the realm, with those of dungeons that have the same refusals. */
const twins: Readonly<Record<number, number>> = {
  787: 301,
  790: 303,
  783: 304,
  793: 305,
  784: 306,
  791: 307,
  797: 309,
  794: 312,
  786: 313,
  796: 316,
  795: 317,
  785: 322,
};

test('each request is accepted or refused as the player’s state demands', async () => {
  const [self, other] = [await arrive('guard'), await arrive('bram')];
  // With approval, a request to join only adds an applicant. The applicants are kept by role, so
  // the many rounds leave this team with one member and at most one applicant.
  const { roomId } = await create(other, { join: APPROVAL });
  const { players: partners } = (await self.ask(MsgId.C2S_327)).body as Body<'Partners'>;
  const bodies: Readonly<Record<number, object>> = {
    302: form,
    303: { str: roomId },
    304: { roomId },
    310: { mapId: HEROIC, types: [0] },
    312: { intValue: 1 },
    322: { str: roomId },
    328: { strValue: partners.at(-1)!.playerMsg!.id },
  };
  const said: Record<number, string[]> = {};
  // 15 requests in `rules` and 12 in `twins` make 27 numbers, each sent in 5 states: 135 requests
  // in all.
  const numbers = [...Object.keys(rules), ...Object.keys(twins)].map(Number);
  for (const number of numbers) {
    said[number] = [];
    for (const begin of states) {
      await begin(self);
      // A twin borrows the body as well as the expected refusals: 783 is sent with the body of
      // 304.
      const { code } = await self.ask(number as RequestId, bodies[twins[number] ?? number]);
      said[number].push(sentenceOf(code));
      // The request itself may have opened, closed or joined something, so each state is built
      // anew from idle.
      await goHome(self);
    }
  }
  const expected = Object.fromEntries(numbers.map((number) => [number, rules[twins[number] ?? number]]));
  expect(said).toEqual(expected);
});

/**
 * Names carry a prefix that is cut off here: 's1.Bram' becomes 'Bram'.
 */
const namesIn = (room?: Room) => room?.playerInfo.map(({ playerMsg }) => nameWithoutPrefix(playerMsg!.name));

/** State of the team in the last message to this member. */
const heard = (guest: Guest) => guest.all(MsgId.S2C_303).at(-1) as Room | undefined;

test('an applicant is accepted or refused, and can withdraw', async () => {
  const [leader, bram, orla] = [await arrive('guard'), await arrive('bram'), await arrive('orla')];
  const { roomId } = await create(leader, { join: APPROVAL });
  const asking = async () => {
    // Room messages are queued as microtasks behind the answer that caused them. One more round
    // trip gives them time to arrive before the last list is read.
    await leader.ask(MsgId.C2S_60);
    return leader
      .all(MsgId.S2C_313)
      .at(-1)!
      .playerInfo.map(({ playerMsg }) => playerMsg!.id);
  };
  const look = async (guest: Guest) => (await guest.ask(MsgId.C2S_303, { str: roomId })).body as Room;
  await bram.ask(MsgId.C2S_304, { roomId });
  await orla.ask(MsgId.C2S_304, { roomId });
  expect([await asking(), (await look(bram)).myApplyStatus]).toEqual([[bram.id, orla.id], 1]);
  await orla.ask(MsgId.C2S_322, { str: roomId });
  // 0 refuses the applicant and 1 accepts him. Orla has withdrawn herself just before, so the list
  // is empty after this.
  await leader.ask(MsgId.C2S_312, { strValue: bram.id, intValue: 0 });
  expect([await asking(), (await look(bram)).myApplyStatus]).toEqual([[], 0]);
  await bram.ask(MsgId.C2S_304, { roomId });
  await leader.ask(MsgId.C2S_312, { strValue: bram.id, intValue: 1 });
  // From here on the leader isn't asked any more: Orla's request, the same as before, makes her a
  // member at once.
  await leader.ask(MsgId.C2S_316, { strValue: roomId, intValue: 1 });
  await orla.ask(MsgId.C2S_304, { roomId });
  for (const guest of [leader, bram, orla]) {
    await guest.ask(MsgId.C2S_60);
    // The leader opened the team and got it as his answer, so he has no 311. The others were
    // placed and have exactly one each.
    expect([namesIn(heard(guest)), guest.all(MsgId.S2C_311).length]).toEqual([
      ['Ward', 'Bram', 'Orla'],
      Number(guest !== leader),
    ]);
  }
});

// Each row gives the terms of the team, what is added to the request to join, the steps in between
// and the refusal. 'people,4' fills the team, as the leader and 4 others make 5. `zhanli: 1` only
// switches the demand on; the power needed comes from the map's row.
test.each([
  ['a wrong password', { join: PASSWORD, pwd: '1234' }, { pwd: '4321' }, [], 'That is not the password.'],
  ['the right one', { join: PASSWORD, pwd: '1234' }, { pwd: '1234' }, [], ''],
  ['no place', {}, {}, ['people,4'], 'That team is full.'],
  ['too little power', { zhanli: 1 }, {}, [], 'Your power is too low for this team.'],
  ['a player who goes alone with partners', { allocationType: 3 }, {}, [], 'They go alone, with their partners.'],
  ['a running ready check', {}, {}, ['start'], 'They are about to set out.'],
  ['a closed team', {}, {}, ['close'], 'That team is gone.'],
  ['a level that is too low', {}, {}, ['weak'], 'You are not experienced enough for that place.'],
])('%s', async (_, terms, wish, steps, sentence) => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  await leader.order('privilege,2');
  const { roomId } = await create(leader, terms);
  // The steps run after the team was opened, so its opening isn't affected by them. 'weak' changes
  // the one who joins, the others change the team.
  for (const step of steps) {
    if (step === 'start') await leader.ask(MsgId.C2S_309);
    else if (step === 'close') await leader.ask(MsgId.C2S_307);
    else if (step === 'weak') await bram.order('setlv,12');
    else await leader.order(step);
  }
  // Asked before joining, while Bram is still a stranger to the team. For a closed team there is
  // no body, hence the optional access below.
  const seen = (await bram.ask(MsgId.C2S_303, { str: roomId })).body as Room | undefined;
  const { code } = await bram.ask(MsgId.C2S_304, { roomId, ...wish });
  // Only members see the password.
  expect([sentenceOf(code), seen?.realPwd || '']).toEqual([sentence, '']);
});

test('a removed player and the members of a closed team are told why, one who leaves isn’t', async () => {
  const [leader, bram, orla] = [await arrive('guard'), await arrive('bram'), await arrive('orla')];
  const { roomId } = await create(leader, { join: PASSWORD, pwd: '1' });
  const out = async (guest: Guest) => {
    await guest.ask(MsgId.C2S_60);
    return guest.all(MsgId.S2C_308).map(({ playerId }) => playerId);
  };
  const come = (guest: Guest) => guest.ask(MsgId.C2S_304, { roomId, pwd: '1' });
  await come(bram);
  await come(orla);
  await leader.ask(MsgId.C2S_307, { playerId: bram.id });
  // Bram comes back after his removal and then leaves by himself, which must not add a second
  // message. Closing the team reaches only Orla, with an empty id in place of her own.
  await come(bram);
  await bram.ask(MsgId.C2S_306);
  await leader.ask(MsgId.C2S_307);
  expect([await out(leader), await out(bram), await out(orla)]).toEqual([[], [bram.id], ['']]);
});

test('a run starts when all are ready, and not if somebody isn’t', async () => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  const { roomId } = await create(leader, { join: PASSWORD, pwd: '1' });
  await bram.ask(MsgId.C2S_304, { roomId, pwd: '1' });
  // The simulated member is needed for the first round: both guests confirm in each round, so only
  // he can make the check fail.
  await leader.order('people,1');
  await leader.order('ready,0');
  for (const isReady of [false, true]) {
    await leader.ask(MsgId.C2S_309);
    await pass(5, leader, bram);
    for (const guest of [leader, bram]) await guest.ask(MsgId.C2S_305);
    await pass(16, leader, bram);
    // Counts all messages since login. The failed check sends one 317 to each player; the
    // successful one ends by setting out, which sends none, so the count stays 1 in both rounds.
    const times = [leader, bram].map((guest) => guest.all(MsgId.S2C_317).length);
    // After the failed check nobody is listed as ready. After the successful one the room is
    // closed and sends no more news, so the last list that Bram heard doesn't matter.
    expect([times, heard(bram)?.ready, [leader, bram].map(isInside)]).toEqual([
      [1, 1],
      isReady ? expect.anything() : [],
      [isReady, isReady],
    ]);
  }
  expect(runOf(roleOf(leader))).toBe(runOf(roleOf(bram)));
});

test('a dead member is told to revive, and the others are told who it is', async () => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  const { roomId } = await create(leader);
  await bram.ask(MsgId.C2S_304, { roomId });
  await leader.ask(MsgId.C2S_309);
  await bram.ask(MsgId.C2S_305);
  await bram.order('attr,me,death,1');
  // Bram confirmed while he was alive, so only the leader's confirmation, the last one, makes the
  // team try to enter. That attempt is refused, and each player is then checked again to find out
  // who gets which message.
  await leader.ask(MsgId.C2S_305);
  await pass(0.2, leader, bram);
  const told = [leader, bram].map((guest) => guest.all(MsgId.S2C_20).at(-1)!);
  const name = nameWithoutPrefix(roleOf(bram).record.name);
  expect(told.map(({ code, pars }) => [sentenceOf(code), pars])).toEqual([
    ['%s can not come along yet.', [name]],
    ['Revive first.', []],
  ]);
  await bram.order('attr,me,death,0');
});

async function comeBack(guest: Guest, account: string): Promise<Guest> {
  const after = await Guest.connect();
  await after.ask(MsgId.C2S_35, { accountId: account, token: issueToken(account), roleId: guest.id });
  // The id is set by hand because `roleOf` finds the role by it.
  after.id = guest.id;
  // Takes the place of the old connection, so that the cleanup after the test uses the one that
  // still works.
  guests.splice(guests.indexOf(guest), 1, after);
  await pass(0.4, after);
  return after;
}

// The three numbers tell whether 303, 309 and 20 have arrived. A place is kept for 120 seconds, so
// 10 are harmless and 130 lose it. A search keeps its start while he is away: after 10 seconds it
// is past the 8 after which a team is made, so he gets one soon after his return.
test.each([
  ['a team', 10, [1, 0, 0]],
  ['a team for too long', 130, [0, 0, 1]],
  ['the ready check', 10, [1, 1, 0]],
  ['a search', 10, [1, 0, 0]],
])('a player who loses the connection in %s for %i seconds is back there, or told why not', async (...loss) => {
  const [state, seconds, news] = loss;
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  if (state === 'a search') await bram.ask(MsgId.C2S_310, { mapId: HEROIC, types: [0] });
  else {
    const { roomId } = await create(leader, { join: PASSWORD, pwd: '1' });
    await bram.ask(MsgId.C2S_304, { roomId, pwd: '1' });
    if (state === 'the ready check') await leader.ask(MsgId.C2S_309);
  }
  const role = roleOf(bram);
  bram.leave();
  // The time away should count from the moment the server has dropped the player, not from the
  // moment the client hung up.
  await vi.waitFor(() => expect([...players].some((player) => player.account?.id === 'bram')).toBe(false));
  await pass(seconds);
  const after = await comeBack(bram, 'bram');
  await pass(1, after);
  // Only whether a message came matters, so any higher number is cut to 1.
  const told = [MsgId.S2C_303, MsgId.S2C_309, MsgId.S2C_20].map((id) => Math.min(1, after.all(id).length));
  expect([told, !!roomOf(role)]).toEqual([news, seconds < 120]);
});

// The reason is stored in each case and dropped once the notice was delivered. In the second kind
// of loss `afterDelivery` is replaced by a function that never runs its callback, so the reason
// stays and is read after the return. 'was told' lets the callback run, and nothing is left to
// tell.
test.each([
  ['was away', 'removed him', ['The leader removed you']],
  ['was away', 'disbanded the team', ['Your team was disbanded']],
  ['had lost his connection unnoticed', 'disbanded the team', ['Your team was disbanded']],
  ['was told', 'disbanded the team', []],
])('a player who %s while the leader %s is told %j when he is back', async (state, deed, reasons) => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  const { roomId } = await create(leader);
  await bram.ask(MsgId.C2S_304, { roomId });
  // The server hasn't noticed yet that the connection is lost.
  if (state === 'had lost his connection unnoticed') vi.spyOn(roleOf(bram).player!, 'afterDelivery').mockReturnValue();
  if (state === 'was away') {
    bram.leave();
    await vi.waitFor(() => expect(players.size).toBe(1));
  }
  // With Bram's id only he is removed; without an id the same request closes the team.
  await leader.ask(MsgId.C2S_307, { roomId, ...(deed === 'removed him' && { playerId: bram.id }) });
  await bram.keepAlive();
  const after = await comeBack(bram, 'bram');
  await pass(1, after);
  const read = after.all(MsgId.S2C_20).map(({ code }) => sentenceOf(code));
  expect(read).toEqual(reasons.map((reason) => expect.stringContaining(reason)));
});

test('a team is closed when its leader leaves', async () => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  const { roomId } = await create(leader, { join: PASSWORD, pwd: '1' });
  await bram.ask(MsgId.C2S_304, { roomId, pwd: '1' });
  leader.leave();
  // The leader arrived first, so this takes him off the list. His connection is gone and couldn't
  // answer the requests of the cleanup.
  guests.shift();
  await vi.waitFor(() => expect(players.size).toBe(1));
  // 125 seconds are more than the 120 for which a lost leader keeps his place. His removal closes
  // the team, which Bram hears as a 308 with an empty id.
  await pass(125, bram);
  expect(bram.all(MsgId.S2C_308)).toMatchObject([{ playerId: '' }]);
});

test('a player in a team or in matchmaking can’t be played AFK, as he has to confirm the ready check', async () => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  await create(leader, { join: PASSWORD, pwd: '1' });
  // The leader stands for the player in a team, Bram for the one in matchmaking. A team with a
  // password is passed over by matchmaking, so Bram doesn't end up there.
  await bram.ask(MsgId.C2S_310, { mapId: HEROIC, types: [0] });
  for (const guest of [leader, bram])
    expect(sentenceOf((await guest.ask(MsgId.C2S_402, { it: 0 })).code)).toBe('Leave your team first.');
});

test('simulated players fill open teams and searches, and start runs', async () => {
  const [leader, bram, orla] = [await arrive('guard'), await arrive('bram'), await arrive('orla')];
  await create(leader);
  // The other map keeps the two out of the leader's team. Both search for the same, so one party
  // takes them together: 2 players and 3 simulated ones.
  for (const guest of [bram, orla]) await guest.ask(MsgId.C2S_310, { mapId: 'f2002', types: [1, 2] });
  // Covers the 8 seconds after which a search without a fitting team makes a new one.
  await pass(15, bram, orla);
  const party = bram.all(MsgId.S2C_311)[0] as Room;
  // The mode is drawn from the accepted ones, 1 and 2, so 0 would mean that the wish was ignored.
  expect(party.allocationType).toBeGreaterThan(0);
  expect(roomOf(roleOf(orla))).toBe(roomOf(roleOf(bram)));
  await pass(10, bram, orla);
  for (const guest of [bram, orla]) await guest.ask(MsgId.C2S_305);
  await pass(8, leader, bram);
  expect([bram, orla].map((guest) => roleOf(guest).place.mapId)).toEqual(['f2002', 'f2002']);
  expect(heard(leader)?.playersNum).toBe(5);
  const open = rooms().filter((room) => room.isOpen && !room.players.length && kindOf(room.terms.mapId) === 'dungeon');
  expect(open.length).toBeGreaterThanOrEqual(3);
  const { pushMessage } = (await leader.ask(MsgId.C2S_356)).body as Body<'PushMessageResps'>;
  const shown = pushMessage.filter(({ type }) => type === CHANNEL_TAG.JIHESHI).map(({ msg }) => msg);
  // Teams whose players have left are open too, and weren't announced.
  expect(open.some(({ id }) => shown.some((msg) => msg.includes(id)))).toBe(true);
  // Both are in 'f2002', which the cleanup doesn't recognise as a dungeon to leave.
  await bram.ask(MsgId.C2S_214);
  await orla.ask(MsgId.C2S_214);
});

test('partners look like the original, have their master’s level, and can be added once', async () => {
  const [leader, bram] = [await arrive('guard'), await arrive('bram')];
  await create(leader);
  const { players: partners, skillPrograms } = (await leader.ask(MsgId.C2S_327)).body as Body<'Partners'>;
  const duties = partners.map(({ playerMsg, currSkillIndex }) => dutyOfPage(playerMsg!.vocation, currSkillIndex));
  expect(partners.map(({ playerMsg }) => playerMsg!.lv)).toEqual(Array(6).fill(30));
  expect(duties).toEqual(expect.arrayContaining([Duty.GUARD, Duty.HEALER]));
  expect(nameWithoutPrefix(partners[0]!.playerMsg!.name)).toBe('Bram');
  expect(skillPrograms).toHaveLength(6);
  const [{ playerMsg }] = partners as [(typeof partners)[number]];
  // The same partner is asked for twice. The later comparison expects exactly one member besides
  // the leader, so the second request must add nobody.
  for (const intValue of [0, 0]) await leader.ask(MsgId.C2S_328, { strValue: playerMsg!.id, intValue });
  await leader.ask(MsgId.C2S_60);
  expect(heard(leader)?.playerInfo[1]).toMatchObject({ playerMsg: { zhanli: playerMsg!.zhanli } });
  await leader.ask(MsgId.C2S_334, { strValue: playerMsg!.id, intValue: 1 });
  const [, partner] = roomOf(roleOf(leader))!.members;
  // Changes the partner only. The check below that Bram's own value is still 0 shows that a
  // partner doesn't share attributes with the character he is modelled on.
  partner!.role.setAttributes(attributes({ net_dead: 1 }));
  await pass(0.4, leader);
  expect(heard(leader)?.playerInfo.slice(1)).toMatchObject([{ masterName: 's1.Ward', playerMsg: { name: 's1.Bram' } }]);
  expect([partner!.skillSet, roleOf(bram).netData.getNumber(NET_ATT.net_dead)]).toEqual([1, 0]);
  // Looking up the partner's id must lead to the profile of the original, here Bram himself.
  const profile = (await bram.ask(MsgId.C2S_25, { strValue2: playerMsg!.id })).body as Body<'ViewPlayer'>;
  expect(profile.playerMsg).toMatchObject({ id: roleOf(bram).id, lv: 30 });
  await leader.ask(MsgId.C2S_329, { str: playerMsg!.id });
  await leader.ask(MsgId.C2S_60);
  expect(heard(leader)?.playersNum).toBe(1);
});
