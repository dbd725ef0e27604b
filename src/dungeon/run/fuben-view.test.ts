/*
 * Runs the dungeon screen on a real stage against a fake server, for each kind of run that the map
 * tables can select. A test enters a map, pushes messages as the server would, lets time pass, and
 * then reads the shown texts or the requests that were sent. Leaving is observed in two ways:
 * through the question given to PopManager, and through the request C2S_214. The static managers
 * are spied on across tests, so calls are cleared wherever their number or absence matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { runSeconds, tap } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import type { PartialBody } from '../../net/bodies';
import { type Answers, MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { SlimBar } from '../../ui/kit/bar';
import '../../ui/kit/icons-in-game';
import { combatServices } from '../../combat/services';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { uiServices } from '../../ui/services';
import { MapManager } from '../../world/maps/map-manager';
import { PlayerControl } from '../../world/player/player-control';
import '../affixes/register';
import { FubenView } from './fuben-view';
import { CHESTS_LOST_WARNING } from './leave-run';

const { instance: events } = EventCenter;
/**
 * The names stand for the kinds of run. What makes a map one of them is its row in the two tables
 * below.
 */
const [NORMAL, HEROIC, GUILD, EVENT, REALM] = ['f1001', 'f2001', 'f3', 'f4', 'f3001'];
let view: FubenView;

beforeEach(async () => {
  for (const node of stage.nodes) node.destroy();
  stage.setSize(750, 1334);
  // These special values are the ones that dungeonRunKind compares: 5, 7 and 8 have kinds of their
  // own, while 0 and 1 are told apart by isShow.
  setTable(DataFileName.MapConfig, [
    { id: NORMAL, special: 0 },
    { id: HEROIC, special: 1 },
    { id: GUILD, special: 5 },
    { id: EVENT, special: 7 },
    { id: REALM, special: 8 },
  ]);
  setTable(DataFileName.FubenConfig, [
    { id: NORMAL, isShow: 1 },
    { id: HEROIC, isShow: 2 },
    { id: REALM, isShow: 4, maxCeng: 20 },
  ]);
  setTable(DataFileName.MonsterData, [
    { id: 'guard', name: 'The Hollow Guard', monsteHead: '' },
    { id: 'king', name: 'The Barrow King', monsteHead: '' },
  ]);
  setTable(DataFileName.TouXiangData, []);
  // A new map is needed for each test, or the kills recorded by one would still be known in the
  // next.
  Object.assign(GlobalData.playerData, { id: 'me', bossInfoData: new Map() });
  await server.open();
});

async function enter(mapId: string): Promise<void> {
  // The map must be set before the screen is refreshed, because the kind of run is looked up by
  // its id.
  GlobalData.playerData.curMapId = mapId;
  view = new FubenView();
  stage.addChild(view.node);
  view.refresh();
  runSeconds(0.1);
  await flush();
}
const flush = () => new Promise(setImmediate);

/** Pushes the bosses, with one digit for each: 1 is dead. */
function pushBosses(bosses: string, boxCount = 0): void {
  // Only two bosses have names here, so the string may have two digits at most.
  const bossInfo = [...bosses].map((death, i) => ({ tId: ['guard', 'king'][i]!, death: Number(death) }));
  // The time is in milliseconds: 761,000 is 761 seconds, or 12 minutes and 41 seconds, shown as
  // 12:41.
  server.push(MsgId.S2C_321, { bossInfo, leftime: 761_000, boxCount });
  runSeconds(0.4);
}

// The expected order is the order of the sources in each run kind, so moving a source there
// changes this table.
test.each([
  [NORMAL, [323, 321]],
  [HEROIC, [320, 323, 321]],
  [GUILD, [277]],
  [EVENT, [752]],
  [REALM, [789, 792, 798]],
])('on %s the screen requests what it shows', async (mapId, questions) => {
  await enter(mapId);
  expect(sentRequests.map(({ id }) => id)).toEqual(questions);
});

test('the next boss is listed with a button that leads there, and when all are dead, the exit', async () => {
  const walk = vi.spyOn(PlayerControl, 'startAutoMoveToMap').mockReturnValue(undefined);
  await enter(NORMAL);
  // The guard is dead, so the king is the next boss and the only one listed.
  pushBosses('10');
  expect(shownTexts()).toContain('12:41');
  expect(shownTexts()).toContain('The Barrow King');
  expect(shownTexts()).not.toContain('The Hollow Guard');
  await player.tap('btnGo');
  await flush();
  const [question] = sentRequestsOf(MsgId.C2S_319);
  expect(question!.body.str).toBe('king');
  question!.answer({ it1: 40, it2: 9 });
  await flush();
  // Compares just the map and the cell, and leaves the further arguments of the call open.
  expect(walk.mock.calls[0]!.slice(0, 3)).toEqual([NORMAL, 40, 9]);
  expect(shownTexts()).not.toContain('Click to Exit');
  pushBosses('11');
  // A normal dungeon has no questions, so the request to leave follows directly.
  await player.tap('Click to Exit');
  await flush();
  expect(sentRequestsOf(MsgId.C2S_214).map(({ body }) => body.str)).toEqual([NORMAL]);
});

// A row without a question expects the player to leave at once. The two rows with one dead boss
// differ only in the unopened chest, which selects the more specific text.
test.each([
  { mapId: NORMAL, bosses: '00' },
  { mapId: HEROIC, bosses: '10', question: "Exit unfinished dungeon? You won't get your entry back." },
  {
    mapId: HEROIC,
    bosses: '10',
    chests: 1,
    question: "Exit unfinished dungeon? You'll lose your entry and all unopened chests.",
  },
  { mapId: HEROIC, bosses: '11', chests: 1, question: CHESTS_LOST_WARNING },
  { mapId: HEROIC, bosses: '11' },
  { mapId: GUILD, question: 'Exit now? This challenge will be over, and another one today costs diamonds.' },
  { mapId: EVENT, question: 'Leave now? No rewards for no DMG was dealt.' },
])('a player who leaves $mapId with $bosses is asked: $question', async ({ mapId, bosses, chests, question }) => {
  const pop = vi.spyOn(PopManager, 'showPop').mockReturnValue();
  // The spy may still hold the call of an earlier row, which lastCall would then return.
  pop.mockClear();
  await enter(mapId);
  if (bosses) pushBosses(bosses, chests);
  await player.tap('tuichuBtn');
  await flush();
  const hasLeft = () => sentRequestsOf(MsgId.C2S_214).length > 0;
  // Checks both halves together: either a question is shown and nothing has been sent, or nothing
  // is shown and the player has left.
  expect([pop.mock.lastCall?.[0], hasLeft()]).toEqual([question, !question]);
  // The third argument is the callback that confirms the question. In rows without a question
  // there is none, and the player has already left.
  pop.mock.lastCall?.[2]?.();
  await flush();
  expect(hasLeft()).toBe(true);
});

test('there is no question about leaving when the time is over or the dungeon has closed', async () => {
  const takeBack = vi.spyOn(PopManager, 'withdrawQuestion');
  const pop = vi.spyOn(PopManager, 'showPop').mockReturnValue();
  await enter(HEROIC);
  pushBosses('10');
  await player.tap('tuichuBtn');
  // The question is still open when the map changes, so it has to be withdrawn.
  events.emit(EventType.MAP_WILL_CHANGE, 'm1');
  expect(takeBack.mock.lastCall).toEqual(["Exit unfinished dungeon? You won't get your entry back."]);
  pushBosses('10');
  await player.tap('tuichuBtn');
  takeBack.mockClear();
  // The player would leave the chests behind without having been warned.
  pushBosses('11', 1);
  // The run is now finished with a chest left, so the open question no longer fits and is taken
  // back.
  expect(takeBack.mock.lastCall).toEqual(["Exit unfinished dungeon? You won't get your entry back."]);
  pop.mockClear();
  pushBosses('10');
  // After this message an unfinished run is no longer a reason to ask, although a boss is still
  // alive.
  server.push(MsgId.S2C_318, { timeout: 1 });
  await player.tap('tuichuBtn');
  expect(pop).not.toHaveBeenCalled();
  // Chests of the first boss open by themselves before the dungeon closes.
  pushBosses('10', 1);
  // The same bosses with one unopened chest do lead to a question, but to the one about lost
  // chests and not the one about an unfinished dungeon.
  await player.tap('tuichuBtn');
  expect(pop.mock.calls.map(([question]) => question)).toEqual([CHESTS_LOST_WARNING]);
  await enter(GUILD);
  await player.tap('tuichuBtn');
  takeBack.mockClear();
  pop.mockClear();
  // This message ends the guild challenge. The open question is withdrawn, and the next tap asks
  // nothing although the condition of that question is constant.
  server.push(MsgId.S2C_280, { harm: 5 });
  await player.tap('tuichuBtn');
  expect(takeBack).toHaveBeenCalled();
  expect(pop).not.toHaveBeenCalled();
});

test('there is no question about leaving while the player is already on the way out', async () => {
  const pop = vi.spyOn(PopManager, 'showPop').mockReturnValue();
  pop.mockClear();
  await enter(HEROIC);
  pushBosses('11');
  // Holds the map change in the state of not having arrived, which is what being on the way out
  // means here.
  const hasArrived = vi.spyOn(MapManager.getInstance().change, 'hasArrived', 'get').mockReturnValue(false);
  events.emit(EventType.MAP_WILL_CHANGE, 'm1');
  await player.tap('tuichuBtn');
  // Restored before the check, so that a failing expectation can't leave the getter replaced for
  // later tests.
  hasArrived.mockRestore();
  expect(pop).not.toHaveBeenCalled();
});

type Person = PartialBody<NonNullable<Answers[320]['players'][number]['playerMsg']>>;

test('the other members are shown with their health and state', async () => {
  await enter(HEROIC);
  const members: Person[] = [
    { id: 'me', name: 's1.Elowen' },
    { id: 'maud', name: 's1.Maud', currHp: 0, maxHp: 0 },
    { id: 'sable', name: 's1.Sable', death: 1 },
    { id: 'tamsin', name: 's1.Tamsin' },
  ];
  // The member's own values are spread last, so Maud's 0 of 0 replaces the default of 50 of 100.
  const players = members.map((one) => ({ playerMsg: { currHp: 50, maxHp: 100, ...one } }));
  // The distances run parallel to all players, including the player himself. Tamsin is at index 3
  // and gets 2, which is shown as having left.
  server.push(MsgId.S2C_320, { players, dis: [0, 0, 0, 2], leaderId: 'maud' });
  runSeconds(0.1);
  const plates = [0, 1, 2, 3].map((i) => stage.find(`role${i}`)!);
  // There are four plates, but the player's own entry is left out, so the three others fill the
  // first three.
  expect(plates.map(({ isShown }) => isShown)).toEqual([true, true, true, false]);
  expect(plates.map((plate) => plate.find('leader')!.isShown)).toEqual([true, false, false, false]);
  expect(shownTexts()).toMatch(/Maud \|.*Sable fell.*Tamsin left/);
  expect(shownTexts()).not.toContain('Elowen');
  // The server hasn't sent Maud's health.
  const health = plates.slice(0, 3).map((plate) => {
    // The bar lies two levels below the plate, so the children of all children are searched.
    const parts = plate.nodes.flatMap(({ nodes }) => nodes);
    return parts.map((node) => node.getComponent(SlimBar)).find(Boolean)?.part;
  });
  // Maud's 0 / 0 is not a number and is shown as a full bar. Sable has 50 of 100 but is dead, so
  // her bar is empty. Tamsin's 50 of 100 gives 0.5.
  expect(health).toEqual([1, 0, 0.5]);
});

test('the boss list is hidden while the plate of a boss is shown', async () => {
  await enter(NORMAL);
  pushBosses('00');
  // No event tells the screen about the plate. It has to notice the change by itself as time
  // passes, hence the short run after each switch.
  const isThere = vi.spyOn(uiServices, 'isBossThere').mockReturnValue(true);
  runSeconds(0.1);
  expect(shownTexts()).not.toContain('The Hollow Guard');
  isThere.mockReturnValue(false);
  runSeconds(0.1);
  expect(shownTexts()).toContain('The Hollow Guard');
});

test('the Damage button is there from the start, and opens after the first hit', async () => {
  const refuse = vi.spyOn(MsgManager, 'showText');
  await enter(NORMAL);
  const touch = () => {
    // Taps a point inside the button, converted from its own coordinates to those of the stage.
    const { x, y } = view.node.find('btnDamage')!.toGlobal({ x: 40, y: 30 });
    tap(x, y);
    runSeconds(0.1);
    return shownTexts().includes('DMG Dealt');
  };
  // The elements are evaluated from left to right, so the tap has happened before the refusals are
  // read.
  expect([touch(), refuse.mock.calls]).toEqual([false, [['No damage yet.']]]);
  // Even an empty message is enough to make the button open the dialog.
  server.push(MsgId.S2C_340, {});
  expect(touch()).toBe(true);
});

test('the guide shows the exit once, when the player has taken the reward of the first dungeon', async () => {
  const guide = vi.spyOn(combatServices, 'manualTriggerGuide').mockReturnValue();
  await enter(NORMAL);
  // The first reward is closed while no boss is known to be dead, so it must not trigger the
  // guide.
  events.emit(EventType.CLOSE_DIALOG, DialogName.ShowReward);
  pushBosses('11');
  expect(guide).not.toHaveBeenCalled();
  // The dialog is closed twice to show that the guide starts only the first time.
  for (let i = 0; i < 2; i++) events.emit(EventType.CLOSE_DIALOG, DialogName.ShowReward);
  expect(guide.mock.calls).toEqual([['fubentuichu', true]]);
});

test('in the great realm a bar shows the progress, and deaths cost time', async () => {
  await enter(REALM);
  // Takes the remaining time in seconds and sends it in milliseconds. The value of time is the
  // loss that the screen shows, so 10 appears as -10.
  const tell = (bosses: string, left: number, time = 0) => {
    const bossInfo = [...bosses].map((death, i) => ({ tId: ['guard', 'king'][i]!, death: Number(death) }));
    server.push(MsgId.S2C_798, { bossInfo, leftime: left * 1000, time });
  };
  const head = stage.find('spBossIcon')!;
  tell('00', 700);
  runSeconds(0.4);
  const start = head.toGlobal({ x: 0, y: 0 }).x;
  // One of two bosses is dead, and 690 seconds are shown as 11:30.
  tell('10', 690, 10);
  runSeconds(0.4);
  expect(shownTexts()).toContain('-10');
  expect(shownTexts()).toContain('11:30');
  // The distance the icon has moved for one boss. It is measured from the start, so the test
  // doesn't depend on the layout.
  const half = head.toGlobal({ x: 0, y: 0 }).x - start;
  tell('11', 690);
  // Long enough for the lost time to disappear and for the icon to reach its new place.
  runSeconds(1.5);
  expect(shownTexts()).not.toContain('-10');
  expect(head.toGlobal({ x: 0, y: 0 }).x - start).toBeCloseTo(2 * half);
  // Without this check an icon that never moves would pass, as 0 is twice 0.
  expect(half).toBeGreaterThan(0);
  expect(shownTexts()).toContain('Click to Exit');
  expect(sentRequests.map(({ id }) => id)).not.toContain(MsgId.C2S_343);
});

test.each([
  { floor: 7, ischallenge: 0, signs: 0 },
  { floor: 8, ischallenge: 1, signs: 1 },
  { floor: 16, ischallenge: 1, signs: 2 },
  { floor: 20, ischallenge: 1, signs: 0 },
])('on floor $floor $signs affixes are shown', async ({ floor, ischallenge, signs }) => {
  const season = { id: '2', affix01: 'a', affoxIcon01: 'echo', affix02: 'b', affoxIcon02: 'breath' };
  setTable(DataFileName.damiJingSaiJiData, [season]);
  // Only rows whose seasonType matches the answer below count. With type 2, floor 8 falls into 8
  // to 11 and has one affix, and floor 16 falls into 12 to 18 and has two. Floor 20 is covered by
  // type 1 alone, so it shows none.
  setTable(DataFileName.damiJingCiZhuiData, [
    { index: '1', seasonType: 1, id: ['8', '20'], affixes: ['a', 'b'] },
    { index: '2', seasonType: 2, id: ['8', '11'], affixes: ['a'] },
    { index: '3', seasonType: 2, id: ['12', '18'], affixes: ['a', 'b'] },
  ]);
  await enter(REALM);
  // The message is pushed twice, yet the affixes may be requested only once.
  for (let i = 0; i < 2; i++) server.push(MsgId.S2C_789, { floor, ischallenge });
  await flush();
  const questions = sentRequestsOf(MsgId.C2S_803);
  // The flag is 0 or 1, so it doubles as the expected number of requests: floor 7 is no challenge
  // and asks nothing.
  expect(questions).toHaveLength(ischallenge);
  questions[0]?.answer({ intValue: 2 });
  await flush();
  runSeconds(0.1);
  expect(shownTexts()).toContain(`${floor}F`);
  expect(stage.find('ciTiaoIconNode')!.nodes).toHaveLength(signs);
});
