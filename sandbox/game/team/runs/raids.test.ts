/*
 * Tests raids through connected guests on an open world: rosters, loot, deaths, chests, extra loot
 * and the list of raids. Guests send requests and orders, time is moved on with pass, and the
 * messages they received are compared with the state of their characters. The guests list is
 * shared by the helpers, and its order decides each guest's part in a raid.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenBossRow } from '../../../../src/dungeon/tables.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { tables } from '../../../tables/tables.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import type { Team } from '../../dungeon/party.ts';
import { soloParty, startFreeRun, startRun } from '../../dungeon/runs/runs.ts';
import { bagsOf } from '../../items/bags.ts';
import { isGear } from '../../items/item.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { deathlessRaidsOf } from './entry-checks.ts';

const [RAID, ABYSS] = ['f4101', 'f5101'];

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

/**
 * Guests of the current test, in order of arrival. The first leads the raids that startRaid
 * begins.
 */
const guests: Guest[] = [];
afterEach(async () => {
  for (const guest of guests) {
    // Leaves the run before the connection ends, as accounts are used again in later tests and
    // should not start inside an old raid.
    await guest.ask(MsgId.C2S_214, { str: '' });
    guest.leave();
  }
  // Emptied in place, since the helpers read this same array.
  guests.length = 0;
});

const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;

async function arrive(account: string): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  guests.push(guest);
  return guest;
}

/** Starts a raid in which the first two players have brought teams and the third one is a supporter. */
async function startRaid(mapId: string, accounts: readonly string[]) {
  // One after another, so that the order of arrival is certain. Guests who came before the call
  // take part as well: with 'raider' already there, ['captain'] gives a raid of two, led by the
  // raider.
  for (const account of accounts) await arrive(account);
  const roles = guests.map(roleOf);
  // Has three entries, so a raid started here can have at most three guests.
  const kinds: Team['kind'][] = ['own', 'own', 'support'];
  const teams = roles.map((role, i) => ({ gid: role.id, kind: kinds[i]!, members: [role] }));
  // The solo party supplies the map and the remaining settings; players and teams are then
  // replaced by those of the guests.
  const run = startFreeRun({ ...soloParty(roles[0]!, mapId), players: roles, teams });
  await pass(0.4, ...guests);
  return run;
}

const piecesOf = (role: Role) =>
  bagsOf(role)
    .slotsOf(ItemIndex.pteEquipBag)
    .filter((item) => item);

test('all players of a raid get the list of thirty members, at most once a second', async () => {
  const raider = await arrive('raider');
  await raider.order(`run,${RAID},29`);
  // The level changes between 59 and 60 every 0.2 seconds, so there are 20 changes in 4 seconds.
  // Sending at most once a second keeps the rosters at 5 or fewer.
  for (let i = 0; i < 20; i++) {
    roleOf(raider).setAttributes(attributes({ net_lv: 59 + (i % 2) }));
    await pass(0.2, raider);
  }
  const rosters = raider.all(MsgId.S2C_330);
  // Five teams of five with 0 and one team of five with 1 make the thirty members.
  expect(rosters.at(-1)!.players.map(({ iszhuzhan, teamGroup }) => `${iszhuzhan} ${teamGroup.length}`)).toEqual([
    ...Array<string>(5).fill('0 5'),
    '1 5',
  ]);
  expect([rosters.length <= 5, raider.all(MsgId.S2C_320).length]).toEqual([true, 0]);
});

// The third guest is the supporter and the only one whose tokens rise, by 20 for the one boss. The
// shares of loot name only the two team leaders.
test('team leaders get loot from bosses, and supporters only tokens', async () => {
  const run = await startRaid(RAID, ['raider', 'captain', 'guard']);
  const roles = guests.map(roleOf);
  const tokens = () => roles.map(({ netData }) => netData.getNumber(NET_ATT.net_youqingCoin));
  const before = tokens();
  await guests[0]!.order('clear,1');
  await pass(0.4, ...guests);
  await guests[0]!.ask(MsgId.C2S_344, { str: run.bosses[0]!.row.id });
  // The sharing takes time, so the shares are read only after a long wait.
  await pass(100, ...guests);
  expect(tokens().map((count, i) => count - before[i]!)).toEqual([0, 0, 20]);
  expect(roles.map(({ netData }) => netData.getNumber(NET_ATT.net_yongqiwenzhang))).toEqual([10, 10, 0]);
  const [shares] = guests[1]!.all(MsgId.S2C_213);
  expect(shares!.reward.map(({ player }) => player!.playerMsg!.id)).toEqual([guests[0]!.id, guests[1]!.id]);
  expect(shares!.reward.flatMap(({ items }) => items)).toHaveLength(2);
  const supporter = guests[2]!;
  // An empty bag alone would not show whether messages about loot were sent, so both kinds are
  // checked as well.
  expect([supporter.all(MsgId.S2C_202), supporter.all(MsgId.S2C_213), piecesOf(roles[2]!)]).toEqual([[], [], []]);
});

test('gear from the abyss is marked', async () => {
  const run = await startRaid(ABYSS, ['raider', 'captain']);
  await guests[0]!.order('clear,1');
  await pass(0.4, ...guests);
  await guests[0]!.ask(MsgId.C2S_344, { str: run.bosses[0]!.row.id });
  await pass(100, ...guests);
  const [shares] = guests[0]!.all(MsgId.S2C_213);
  // Both shared pieces must carry the mark, which is 1 in source.
  expect(shares!.reward.flatMap(({ items }) => items.map(({ source }) => source))).toEqual([1, 1]);
});

// Deaths

const REVIVED_BUFF = 'tbjdbybuff';

/**
 * Time has to pass after both orders, so that a tick sees the character dead and then alive.
 * Without the second wait, the next death would not show up as a new one.
 */
const die = async (guest: Guest) => {
  await guest.order('attr,me,death,1');
  await pass(0.4, guest);
  await guest.order('attr,me,death,0');
  await pass(0.4, guest);
};

test('deaths are counted, and the buff after reviving lasts until a boss is defeated or the player leaves', async () => {
  await startRaid(RAID, ['raider', 'captain']);
  const [raider, captain] = guests as [Guest, Guest];
  // Number of stacks of the buff, or undefined once it has ended.
  const courageOf = (guest: Guest) => playedCharacters.get(roleOf(guest))!.fight.buffs.get(REVIVED_BUFF)?.count;
  const { minAttack } = playedCharacters.get(roleOf(raider))!.strength;
  for (let i = 0; i < 6; i++) await die(raider);
  await die(captain);
  expect(raider.all(MsgId.S2C_336).map(({ it }) => it)).toEqual([1, 2, 3, 4, 5, 6]);
  // The sixth death is counted, but the buff stays at five stacks. These raise the attack to 1.5
  // times the value from before the first death.
  expect([courageOf(raider), courageOf(captain)]).toEqual([5, 1]);
  expect(playedCharacters.get(roleOf(raider))!.strength.minAttack / minAttack).toBeCloseTo(1.5);
  await captain.ask(MsgId.C2S_214, { str: RAID });
  await pass(0.4, captain);
  // Leaving ends the captain's buff alone; the raider is still inside and keeps his.
  expect([courageOf(raider), courageOf(captain)]).toEqual([5, undefined]);
  await raider.order('clear,1');
  await pass(0.4, raider);
  // The fall of a boss takes the buff but not the count, which is still 6 when asked for.
  expect([courageOf(raider), (await raider.ask(MsgId.C2S_336)).body]).toMatchObject([undefined, { it: 6 }]);
});

// Columns: raid, deaths, whether the chest is paid, and whether the raid counts as cleared without
// dying. Five deaths are the most that still earn a chest, so 5 and 6 test both sides of the
// limit. The abyss gives no chest even without a death.
test.each([
  [RAID, 0, true, true],
  [RAID, 5, true, false],
  [RAID, 6, false, false],
  [ABYSS, 0, false, true],
])(
  '%s, cleared after %i deaths: is there a chest, and does the abyss go on?',
  async (mapId, deaths, isPaid, goesOn) => {
    const [raider] = [await arrive('raider')];
    const role = roleOf(raider);
    // The cases share one account, so an entry from an earlier case would make this one pass
    // without a reason.
    deathlessRaidsOf(role).delete(mapId);
    await startRaid(mapId, ['captain']);
    const diamonds = () => role.netData.getNumber(NET_ATT.net_bind_gold);
    const before = diamonds();
    await raider.order(`raid,deaths,${deaths}`);
    await raider.order('clear');
    await pass(0.4, raider);
    // The chest is recognised by the 20 diamonds in it.
    expect([diamonds() - before, deathlessRaidsOf(role).has(mapId)]).toEqual([isPaid ? 20 : 0, goesOn]);
  },
);

test('the chest of a raid holds wearable gear of that raid and its materials', async () => {
  const raider = await arrive('raider');
  const role = roleOf(raider);
  // Counted beforehand, as the character may own such things already; only the difference is
  // tested.
  const [stones, pieces] = [bagsOf(role).count(goods.refineStone), piecesOf(role).length];
  bagsOf(role).give('I0020071');
  const { uuid } = bagsOf(role)
    .slotsOf(ItemIndex.pBag)
    .find((item) => item?.tempId === 'I0020071')!;
  expect((await raider.ask(MsgId.C2S_6, { tid: 'I0020071', count: 1, uuid })).code).toBe(0);
  expect([bagsOf(role).count(goods.refineStone) - stones, piecesOf(role).length - pieces]).toEqual([10, 1]);
});

// Extra loot

const answer = async (guest: Guest, bossId: string, intValue: number) =>
  (await guest.ask(MsgId.C2S_332, { strValue: bossId, intValue })).code === 0;

/**
 * Plays a raid up to the offers and returns the id of the last boss. The leaders get an offer once
 * the loot is shared out, the supporter gets none.
 */
async function finishRaid() {
  const run = await startRaid(RAID, ['raider', 'captain', 'guard']);
  await guests[0]!.order('clear,1');
  await pass(0.4, ...guests);
  await guests[0]!.order('clear');
  await pass(0.4, ...guests);
  await guests[0]!.ask(MsgId.C2S_345);
  await pass(20, ...guests);
  const offers = () => guests.map((guest) => guest.all(MsgId.S2C_331).length);
  // There is no offer while loot is shared out, because the dialog for the loot would hide the offer.
  expect(offers()).toEqual([0, 0, 0]);
  // Moves on in steps of ten seconds and stops at the first offer, because an offer lasts only 30
  // seconds and the tests still have to answer it.
  for (let i = 0; i < 40 && !offers()[0]; i++) await pass(10, ...guests);
  expect(offers()).toEqual([1, 1, 0]);
  return run.bosses.at(-1)!.row.id;
}

test('extra loot of the last boss can be bought once for a coin, or declined', async () => {
  const bossId = await finishRaid();
  const [raider, captain, guard] = guests as [Guest, Guest, Guest];
  const coinsOf = (guest: Guest) => bagsOf(roleOf(guest)).count(goods.luckyCoin);
  const [coins, left] = [raider, captain].map(coinsOf);
  // Both answers are sent at once. The first takes the coin and removes the offer, so the second
  // finds none and is refused.
  expect(await Promise.all([1, 1].map(() => answer(raider, bossId, 1)))).toEqual([true, false]);
  // Declining removes the offer too, so the captain can't change his mind, and he keeps his coins.
  expect([await answer(captain, bossId, 0), await answer(captain, bossId, 1)]).toEqual([true, false]);
  expect(await answer(guard, bossId, 1)).toBe(false);
  expect([raider, captain].map(coinsOf)).toEqual([coins! - 1, left]);
  expect(raider.all(MsgId.S2C_202).at(-1)!.items).toHaveLength(1);
});

test('extra loot can be anything in the offer except gear for other classes', async () => {
  const run = await startRaid(RAID, ['raider']);
  const [raider] = guests as [Guest];
  const bossId = run.bosses.at(-1)!.row.id;
  const rows = tables.get(DataFileName.FubenBossConfig) as readonly FubenBossRow[];
  const shown = rows.find(({ id }) => id === bossId)!.drops.map(([id]) => id);
  // One coin for each of the 150 rounds. So many draws make it very unlikely that an item from the
  // list is never found.
  bagsOf(roleOf(raider)).give(goods.luckyCoin, 150);
  for (let i = 0; i < 150; i++) {
    // Without a number the count is 0. bosses[-1] is undefined, so the command falls back to the
    // last boss, the one in bossId.
    await raider.order('raid,offer');
    await answer(raider, bossId, 1);
  }
  const found = new Set(raider.all(MsgId.S2C_202).flatMap(({ items }) => items.map(({ tempId }) => tempId)));
  // Gear is left out here, as pieces for other classes must be missing. The next check makes sure
  // that nothing outside the list was found.
  expect(shown.filter((id) => !isGear(id) && !found.has(id))).toEqual([]);
  expect([...found].filter((id) => !shown.includes(id!))).toEqual([]);
});

test('without a coin the offer stays open, but not for ever', async () => {
  const bossId = await finishRaid();
  const [raider, captain] = guests as [Guest, Guest];
  const bags = bagsOf(roleOf(raider));
  bags.change((draft) => draft.take(goods.luckyCoin, bags.count(goods.luckyCoin)));
  // The missing coin is refused before the offer is deleted, so the same offer can be accepted
  // after coins arrive.
  const isWithout = await answer(raider, bossId, 1);
  bags.give(goods.luckyCoin, 2);
  expect([isWithout, await answer(raider, bossId, 1)]).toEqual([false, true]);
  // After 30 more seconds the end time is reached, and an offer is valid only before it.
  await pass(30, captain);
  expect(await answer(captain, bossId, 1)).toBe(false);
});

test('after a lost connection the open offer and the number of deaths are sent again', async () => {
  await startRaid(RAID, ['raider']);
  const role = roleOf(guests[0]!);
  await guests[0]!.order('raid,offer');
  await guests[0]!.order('raid,deaths,3');
  guests[0]!.leave();
  // Waits until the server has dropped the old connection, so that the login below is a real
  // return.
  await vi.waitFor(() => expect(role.player && players.has(role.player)).toBeFalsy());
  const raider = await Guest.connect();
  // Takes the place of the old guest, so that the cleanup after the test reaches the open
  // connection.
  guests[0] = raider;
  await raider.ask(MsgId.C2S_35, { accountId: 'raider', token: issueToken('raider'), roleId: role.id });
  await pass(0.4, raider);
  // The new guest has only received messages since it connected, so these are the repeated ones:
  // one offer, and the count of 3.
  expect([raider.all(MsgId.S2C_331).length, raider.all(MsgId.S2C_336)]).toMatchObject([1, [{ it: 3 }]]);
});

test('players who have opened the list of raids are told of changes', async () => {
  const raider = await arrive('raider');
  // Removes all victories and deathless clears, so the list doesn't depend on what the account did
  // in earlier tests.
  await raider.order('raid,open,0');
  const { teamFubenlist } = (await raider.ask(MsgId.C2S_721)).body as Answers[721];
  // Attempts left times the flag for being open, so a raid that can't be entered gives 0.
  expect(teamFubenlist.map(({ intValue, intValue2 }) => intValue * intValue2)).toEqual([
    2, 0, 2, 0, 2, 0, 2, 0, 0, 0, 0, 0,
  ]);
  startRun(soloParty(roleOf(raider), RAID));
  await pass(1.2, raider);
  await raider.order('clear');
  await pass(1.2, raider);
  // Entering costs one of the two attempts of the first raid. Clearing it opens the raid after it,
  // which still has both.
  expect(raider.all(MsgId.S2C_722)).toMatchObject([
    { strValue: RAID, intValue: 1, intValue2: 1 },
    { strValue: 'f4102', intValue: 2, intValue2: 1 },
  ]);
});
