/*
 * Plays the weekly guild bosses through a guest's requests in one open world, and checks answers,
 * guild funds and bag contents. The tests share that guest, the current guild and a week counter.
 * Before each test, the guest joins a newly founded guild as an officer and a new week begins, so
 * bosses, chests and best results start afresh. Where a test is not about unlocking or fighting,
 * it changes the hunt directly instead of sending requests.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { quarries } from '../../../../tables/guild-bosses.ts';
import { goods } from '../../../../tables/items.ts';
import { attributes } from '../../../characters/attributes.ts';
import { runOf } from '../../../dungeon/runs/runs.ts';
import { bagsOf } from '../../../items/bags.ts';
import { ENTRY, Guest, openWorld, pass } from '../../../world/testing/guest.ts';
import { findCharacter, simulatedPlayerOf } from '../../simulated-players.ts';
import { type Guild, Job } from '../guild.ts';
import { addMember, foundGuild, guildOf, guilds, memberOf, removeMember } from '../guilds.ts';
import { addDamage } from './boss-actions.ts';
import { GuildBossRun } from './challenge.ts';
import { huntsOf } from './hunt.ts';
import { fightBoss } from './simulated-members.ts';

/**
 * The order of the keys matters: a boss can only be unlocked after the one before it has fallen.
 */
const [FIRST, SECOND] = [...quarries.keys()] as [string, string];
const NEED = quarries.get(FIRST)!.needDamage;

let close: () => Promise<void>;
let ava: Guest;
let guild: Guild;

const role = () => findCharacter(ava.id)!;
/**
 * The cast checks nothing, so this is only valid while the character is in a boss challenge.
 */
const challenge = () => runOf(role()) as GuildBossRun;
const bossOf = async (mapId: string) =>
  ((await ava.ask(MsgId.C2S_274)).body as Answers[274]).bossInfo.find((boss) => boss.mapId === mapId)!;
const codeOf = async (...request: Parameters<Guest['ask']>) => (await ava.ask(...request)).code;
const stones = () => bagsOf(role()).count(goods.refineStone);

function join(one: Guild, job: number): void {
  // The character is usually still in the guild of the previous test and has to leave it first.
  const before = guildOf(role());
  if (before) removeMember(before, ava.id);
  addMember(one, ava.id, job);
}

/** Another member takes the rest of the boss's health. */
const defeatBoss = (mapId: string) =>
  addDamage(guild, huntsOf(guild).get(mapId)!, { id: 'q1', name: 'Somebody' }, NEED, 0);

beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  await ava.order('setlv,40');
});
afterAll(() => close());

/** Challenges the first boss and deals this much damage. */
async function dealDamage(damage: number): Promise<void> {
  // Skips the unlock request, so neither the guild's funds nor the order of the bosses matter
  // here.
  huntsOf(guild).get(FIRST)!.isOpen = true;
  bagsOf(role()).change((draft) => draft.earn(role(), goods.boundDiamonds, 20));
  await ava.ask(MsgId.C2S_209, { str: FIRST });
  await pass(1, ava);
  const { boss: champion } = challenge();
  // Lowering the health directly makes the damage an exact number, which a real fight wouldn't.
  champion.setHealth(champion.maxHp - damage);
  await pass(1, ava);
}

let week = 0;
async function beginWeek(): Promise<void> {
  // The first call sets day 1, the second day 8, the third day 15. The counter is never reset, so
  // each call ends the week before it, which also replaces all hunts.
  await ava.order(`date,2031/1/${1 + 7 * week++}`);
}

beforeEach(async () => {
  // The random part keeps the founder's id different in each test.
  guild = foundGuild('The Hunters', `founder ${guilds.size + Math.random()}`);
  // Unlocking the first boss takes 10,000 of these funds, which leaves the 2,000 that the first
  // test expects.
  Object.assign(guild, { lv: 3, money: 12_000 });
  join(guild, Job.OFFICER);
  await beginWeek();
  await pass(0.4, ava);
});

test('a guild boss is unlocked and fought for three minutes, and each health bar gives one small chest', async () => {
  expect(await codeOf(MsgId.C2S_209, { str: FIRST })).not.toBe(0);
  expect(await codeOf(MsgId.C2S_271, { intValue: 1, strValue: FIRST })).toBe(0);
  expect(guild.money).toBe(2000);
  const before = stones();
  const boxes: number[] = [];
  // Chests depend on the best count of broken bars this week, not on the sum. The second challenge
  // breaks only two bars (10,000 of its 12,000), fewer than the three counted before, so it gives
  // none. The third breaks four (31,000 of 35,000), which is one more than before.
  for (const harm of [20_000, 12_000, 35_000]) {
    bagsOf(role()).change((draft) => draft.earn(role(), goods.boundDiamonds, 20));
    await ava.ask(MsgId.C2S_209, { str: FIRST });
    await pass(1, ava);
    expect(challenge()).toBeInstanceOf(GuildBossRun);
    const { boss: champion } = challenge();
    champion.setHealth(champion.maxHp - harm);
    await pass(1, ava);
    boxes.push(((await ava.ask(MsgId.C2S_277)).body as Answers[277]).boxNum);
    // Lets the three minutes run out, so that the result is sent without the character leaving.
    await pass(180, ava);
    expect(ava.all(MsgId.S2C_280).at(-1)).toMatchObject({ harm });
    await ava.ask(MsgId.C2S_214, { str: FIRST });
    await pass(0.4, ava);
  }
  // The bars of 4,000, 6,000 and 9,000 health are gone with 20,000 damage, and the one of 12,000 with 35,000.
  expect([boxes, stones() - before]).toEqual([[3, 0, 1], 4]);
  expect(await bossOf(FIRST)).toMatchObject({ sumDamage: 67_000, myFreeCount: 0, canQuick: 1, myAwardStatus: 0 });
  const { arenaRankPlayer } = (await ava.ask(MsgId.C2S_275, { str: FIRST })).body as Answers[275];
  expect(arenaRankPlayer).toMatchObject([{ id: ava.id, score: 67_000, rank: 1 }]);
  const { logs } = (await ava.ask(MsgId.C2S_276, { str: FIRST })).body as Answers[276];
  expect(logs.map(({ int2Value }) => int2Value)).toEqual(boxes);
  // The best challenge can be repeated for the same price.
  role().setAttributes(attributes({ net_bind_gold: 30 }));
  const again = async () => codeOf(MsgId.C2S_272, { str: FIRST });
  // 30 covers the fee once but not twice, so the second repeat has to be refused.
  expect([await again(), (await again()) === 0]).toEqual([0, false]);
  // A repeat adds the best single challenge, not the sum: 67,000 + 35,000.
  expect(await bossOf(FIRST)).toMatchObject({ sumDamage: 102_000 });
});

test('the damage of a challenge that was left early counts once', async () => {
  await dealDamage(5000);
  // Leaves long before the time is up. Counting both at the departure and at the end would give
  // 10,000.
  await ava.ask(MsgId.C2S_214, { str: FIRST });
  await pass(0.4, ava);
  expect(await bossOf(FIRST)).toMatchObject({ sumDamage: 5000 });
});

test('a challenge ends with the death of the character, and its damage counts once', async () => {
  await dealDamage(6000);
  await ava.order('attr,me,death,1');
  await pass(4, ava);
  expect(ava.all(MsgId.S2C_280).at(-1)).toMatchObject({ harm: 6000 });
  // The result was already reported after the death, so leaving now must not add the damage again.
  await ava.ask(MsgId.C2S_214, { str: FIRST });
  await pass(0.4, ava);
  expect(await bossOf(FIRST)).toMatchObject({ sumDamage: 6000 });
});

test('a challenge at the end of the week is rewarded once, and does not count for the bosses of the next week', async () => {
  huntsOf(guild).get(FIRST)!.isOpen = true;
  const before = stones();
  await ava.ask(MsgId.C2S_209, { str: FIRST });
  await pass(1, ava);
  const { boss: champion } = challenge();
  champion.setHealth(champion.maxHp - 20_000);
  await pass(1, ava);
  // The week changes in the middle of the fight. The challenge keeps the records it began with, so
  // its damage must not reach the new hunt.
  await beginWeek();
  await pass(1, ava);
  expect((await ava.ask(MsgId.C2S_277)).body).toMatchObject({ boxNum: 3 });
  await ava.ask(MsgId.C2S_214, { str: FIRST });
  await pass(0.4, ava);
  expect([stones() - before, await bossOf(FIRST)]).toMatchObject([3, { sumDamage: 0, enable: 0 }]);
});

test('a member who has donated can open one chest, as long as some are left', async () => {
  const open = (mapId = FIRST) => codeOf(MsgId.C2S_273, { str: mapId });
  huntsOf(guild).get(FIRST)!.isOpen = true;
  expect(await open()).not.toBe(0);
  defeatBoss(FIRST);
  expect(await bossOf(FIRST)).toMatchObject({ sumDamage: NEED, lefttimeBox: 50, myAwardStatus: 1 });
  // The boss has fallen and chests are left, but the member hasn't donated often enough yet.
  expect(await open()).not.toBe(0);
  memberOf(role())!.donations = 9;
  const before = stones();
  // Both requests are sent before either is answered. The first one marks the chest as opened, so
  // the second one is refused.
  expect((await Promise.all([open(), open()])).filter((code) => code === 0)).toHaveLength(1);
  expect(stones() - before).toBe(4);
  expect(await bossOf(FIRST)).toMatchObject({ lefttimeBox: 49, myAwardStatus: 2 });
  // Changing the guild doesn't help either.
  const other = foundGuild('The Others', `another ${guild.id}`);
  join(other, Job.MEMBER);
  // `bossOf` isn't affected, but `defeatBoss` works on this variable and would otherwise damage
  // the old guild's boss.
  guild = other;
  defeatBoss(FIRST);
  memberOf(role())!.donations = 9;
  // The opened mark belongs to the character and the boss, not to the guild, so it still counts
  // here.
  expect(await open()).not.toBe(0);
  defeatBoss(SECOND);
  // This character has opened no chest of the second boss, so the mark can't be the reason for a
  // refusal; an empty stock is enough.
  huntsOf(guild).get(SECOND)!.chests = 0;
  expect(await open(SECOND)).not.toBe(0);
});

test('simulated members challenge a boss once a day, and unlock the next one', () => {
  const [watch] = guilds.values();
  // The second round must change nothing, as everybody has used up the challenge of the day.
  for (let round = 0; round < 2; round++)
    for (const id of watch!.members.keys()) if (simulatedPlayerOf(id)) fightBoss(simulatedPlayerOf(id)!.role);
  const hunts = [...huntsOf(watch!).values()];
  const names = hunts.flatMap(({ log }) => log.map(({ name }) => name));
  expect(names.length).toBeGreaterThan(20);
  // Equal sizes mean that no name is in the logs twice, across all bosses of the guild.
  expect(new Set(names).size).toBe(names.length);
  for (const { harm, isOpen } of hunts) expect(harm).toBeLessThanOrEqual(isOpen ? NEED : 0);
});

test('bosses are unlocked in order by officers who can pay, and stay defeated until the end of Sunday', async () => {
  const unlock = (strValue: string, intValue = 1) => codeOf(MsgId.C2S_271, { intValue, strValue });
  expect(await unlock(SECOND)).not.toBe(0);
  defeatBoss(FIRST);
  // The fallen boss adds 5,000 to the 12,000 of the start.
  expect(guild.money).toBe(17_000);
  expect(await unlock(SECOND)).not.toBe(0);
  guild.money = 30_000;
  // The funds would now be enough, so only the lower rank can cause the refusal.
  memberOf(role())!.job = Job.ELITE;
  expect(await unlock(SECOND)).not.toBe(0);
  memberOf(role())!.job = Job.OFFICER;
  // The price is exactly 30,000: funds equal to the price are accepted.
  expect([await unlock(SECOND), guild.money]).toEqual([0, 0]);
  // The second boss is unlocked but not defeated, and the funds are empty.
  expect(await unlock([...quarries.keys()][2]!)).not.toBe(0);
  await beginWeek();
  expect(await bossOf(FIRST)).toMatchObject({ enable: 0, sumDamage: 0, lefttimeBox: 50, myAwardStatus: 0 });
});
