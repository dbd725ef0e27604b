/*
 * Plays quests against an opened game world, through guests that send the same numbered requests
 * as a client. Hero moves a character to NPCs and goals, GM orders set the level or the point in
 * the story, and pass lets game time run so that ticks send their changes. The tests share that
 * world and partly the account gmerr, so heroAtQuest resets the story first, and the test that
 * moves the server's time sets it back.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { patches } from '../../tables/gatherables.ts';
import { type QuestRow, quests } from '../../tables/quests.ts';
import { characterEvents } from '../characters/events.ts';
import { bagsOf } from '../items/bags.ts';
import { accounts } from '../login/accounts.ts';
import { setSvrTime } from '../server/clock.ts';
import { Plant } from '../world/beings/plants.ts';
import { regionOf } from '../world/region.ts';
import { openWorld, pass } from '../world/testing/guest.ts';
import { Hero } from './testing/hero.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const { S2C_11, S2C_422, S2C_428 } = MsgId;
const [NOT_OFFERED, NOT_TAKEN, NOT_DONE] = [10140, 10141, 10142];

test.each([
  ['gmacc', 1, 'TM1000'],
  ['gmcla', 7, 'TM2000'],
])(
  '%s plays the story from its first word to its last',
  async (account, race, kind) => {
    const hero = await Hero.create(account, race);
    const gold = () => hero.role.netData.getNumber(NET_ATT.net_bind_money);
    for (const quest of quests.filter(({ id }) => id.startsWith(kind))) {
      const { id, name, lv, finishCondition } = quest;
      const isDungeon = finishCondition === 'F_CopyMapSucc';
      // From the first dungeon on, players need experience from elsewhere too.
      const isLate = hero.role.record.lv < lv;
      // A quest above the character's level isn't offered, so the level is raised first; the pass
      // lets a tick announce the new offers.
      if (isLate) await hero.guest.order(`setlv,${lv}`);
      if (isLate) await pass(0.4, hero.guest);
      expect(hero.offers, name).toContain(id);
      expect([name, (await hero.take(quest)).code]).toEqual([name, 0]);
      // The dungeon isn't played here: the deed is told directly to the questbook's listener,
      // which counts it.
      if (isDungeon) characterEvents.performsAction.tell(hero.role, 'finished f1001');
      else if (finishCondition) await hero.doQuest(quest);

      const before = gold();
      const heard = await hero.numbersDuring(async () => expect((await hero.handIn(quest)).code).toBe(0));
      // The message about quests that a new level unlocks may follow a moment later.
      const answer = heard.indexOf(S2C_422);
      // indexOf gives -1 for a message that wasn't sent, so a quest without changed attributes or
      // new offers passes too.
      expect([heard.indexOf(S2C_11) < answer, heard.lastIndexOf(S2C_428) < answer]).toEqual([true, true]);
      const after = gold();
      // Without this kind of reward, indexOf gives -1, the parameters are undefined and the
      // expected gain is 0.
      expect(after - before).toBe(Number(quest.finishResultPars[quest.finishResult.indexOf('addBindMoney')]?.[0] ?? 0));
      expect([(await hero.handIn(quest)).code, gold()]).toEqual([NOT_TAKEN, after]);
    }
    hero.guest.leave();
  },
  60_000,
);

const questNamed = (name: string): QuestRow => quests.find((quest) => quest.name === name)!;

/** A character of the first faction who has reached this point of the story. */
async function heroAtQuest(place: number): Promise<Hero> {
  const hero = accounts.has('gmerr') ? await Hero.logIn('gmerr') : await Hero.create('gmerr', 1);
  await hero.guest.order(`quest,${place}`);
  await pass(0.4, hero.guest);
  return hero;
}

test('items for a quest are taken when it is handed in, and too few are refused', async () => {
  const hero = await heroAtQuest(5);
  const boots = questNamed('Boots That Know the Way');
  const [, hide] = boots.finishConditionPars.map(String) as [string, string];
  bagsOf(hero.role).give(hide, 3);
  await hero.take(boots);
  await pass(0.2, hero.guest);
  // The 3 hides from before the quest was taken count too.
  expect(hero.newsOf(boots)).toMatchObject({ status: 1, list: [{ it1: 0, it2: 3 }] });
  expect((await hero.handIn(boots)).code).toBe(NOT_DONE);
  bagsOf(hero.role).give(hide, 2);
  // Of the 3 + 2 = 5 hides, the quest takes 4, so 1 is left below.
  expect((await hero.handIn(boots)).code).toBe(0);
  // The reward is the piece for a warrior.
  expect([hide, 'E0010011'].map((id) => bagsOf(hero.role).count(id))).toEqual([1, 1]);
  hero.guest.leave();
});

test('a quest with a time limit expires, also while the player is offline, and is offered again', async () => {
  let hero = await heroAtQuest(8);
  const soup = questNamed('Soup for Tobin');
  // The quest counts as done on acceptance, which is status 2; the 90000 ms are its time limit.
  expect((await hero.take(soup)).body).toMatchObject({ intValue: 2, strValue2: '90000' });
  hero.guest.leave();
  await pass(30);
  hero = await Hero.logIn('gmerr');
  const [entry] = hero.guest.all(MsgId.S2C_4);
  const [taken] = entry!.taskInfo!.acceptTasks;
  // Going to quest 8 marks the main quests 1 to 7 as handed in, TM100001 to TM100007.
  expect(entry!.taskInfo!.finishTasks).toEqual(Array.from({ length: 7 }, (_, i) => `TM10000${i + 1}`));
  expect(taken).toMatchObject({ id: soup.id, status: 2 });
  expect(taken!.limit).toBeLessThanOrEqual(60_000);
  // 30 s have passed offline, so 60 s more use up the 90 s.
  await pass(60, hero.guest);
  expect(hero.guest.all(MsgId.S2C_429)).toMatchObject([{ strValue: soup.id }]);
  // The tick that removes the quest also offers it again, as it is neither taken nor finished.
  expect(hero.guest.all(MsgId.S2C_428)).toMatchObject([{ str: soup.id }]);
  expect((await hero.handIn(soup)).code).toBe(NOT_TAKEN);
  hero.guest.leave();
});

test.each([
  ['Night Watch', 1],
  ['More Red', 7],
])('%s comes again after days: %i', async (name, days) => {
  const hero = await heroAtQuest(10);
  const quest = questNamed(name);
  await hero.take(quest);
  await hero.guest.order('quest,done');
  await pass(0.2, hero.guest);
  expect((await hero.handIn(quest)).code).toBe(0);
  expect((await hero.take(quest)).code).toBe(NOT_OFFERED);
  const today = Date.now();
  // isFinished compares days or weeks of the server's time, so 1 day ahead frees a daily quest and
  // 7 days a weekly one.
  setSvrTime(today + days * 86_400_000);
  await pass(0.2, hero.guest);
  expect((await hero.take(quest)).code).toBe(0);
  setSvrTime(today);
  hero.guest.leave();
});

test('a gathered plant disappears for all players and grows again', async () => {
  const [ann, ben] = [await Hero.create('gmann', 1), await Hero.create('gmben', 2)];
  const guests = [ann.guest, ben.guest];
  const [GONE, TOO_EARLY] = [10150, 10152];
  const { mapId, x, y } = patches[0]!;
  for (const hero of [ann, ben]) await hero.goTo({ mapId, x, y });
  const plants = () => [...regionOf(mapId).beings].filter((being) => being instanceof Plant && !being.isDead);
  const { id: str } = plants()[0]!;
  const ask = async (number: 541 | 542, { guest }: Hero) => (await guest.ask(number, { str })).code;
  // Starting is open to both players; Ben's end comes at once and is refused, which also clears
  // his gathering. Hence he has to start again below.
  expect([await ask(541, ann), await ask(541, ben), await ask(542, ben)]).toEqual([0, 0, TOO_EARLY]);
  await ask(541, ben);
  await pass(3, ...guests);
  // Ann asks first and gets the plant, so it is gone for Ben although he has waited as long.
  expect([await ask(542, ann), await ask(542, ben)]).toEqual([0, GONE]);
  expect([ann, ben].map(({ role }) => bagsOf(role).count(patches[0]!.plant.itemId))).toEqual([1, 0]);
  await pass(0.2, ...guests);
  for (const guest of guests) expect(guest.all(MsgId.S2C_21).flatMap(({ strs }) => strs)).toContain(str);
  expect(plants()).toHaveLength(3);
  await pass(10, ...guests);
  expect(plants()).toHaveLength(4);
  for (const guest of guests) guest.leave();
});
