/*
 * Plays the server and the player: each test pushes messages, lets engine time pass with
 * `runSeconds`, then checks which dialogs are open, which texts are shown and which requests were
 * sent. Importing `./register` installs the handlers that turn those messages into dialogs. The
 * table rows and the player's id and map are set anew before each test, so a test that changes
 * other shared state has to put it back itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { loadScene } from '../../../engine/scenes';
import { runSeconds } from '../../../engine/testing/finger';
import { player } from '../../../engine/testing/player';
import { shownTexts } from '../../../engine/testing/shown-texts';
import type { PartialBody } from '../../../net/bodies';
import { type Answers, MsgId } from '../../../net/message-proto';
import '../../../items/widgets/register';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { PopManager } from '../../../ui/popups/pop-manager';
import './register';

const items = [{ tempId: 'I1', count: 2 }];
/**
 * Lets pending promise callbacks run, so that a request sent from one is there to be checked.
 */
const flush = () => new Promise(setImmediate);

beforeEach(async () => {
  // Two maps are needed because message 213 opens a different dialog on `f2` than on `f1`.
  setTable(DataFileName.MapConfig, [
    { id: 'f1', name: 'The Silent Barrow', special: 1 },
    { id: 'f2', name: 'The Depths', special: 8 },
  ]);
  setTable(DataFileName.FubenConfig, [{ id: 'f2', maxCeng: 20 }]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  // The id `me` marks the player's own row in the statistics. Setting `curMapId` again undoes the
  // change to `f2` in the table of cases.
  Object.assign(GlobalData.playerData, { id: 'me', race: 1, vocation: 6, curMapId: 'f1' });
});

const opened = () => LayerManager.instance!.openDialogNames;

// With neither items nor `msg`, message 202 opens the dialog for an empty chest.
test.each([
  [MsgId.S2C_318, 'f1', { items }, DialogName.FubenReward3Dlg],
  [MsgId.S2C_280, 'f1', { items }, DialogName.FubenReward4Dlg],
  [MsgId.S2C_751, 'f1', { items }, DialogName.FubenReward5Dlg],
  [MsgId.S2C_213, 'f1', {}, DialogName.FubenReward2Dlg],
  [MsgId.S2C_213, 'f2', {}, DialogName.FubenReward7Dlg],
  [MsgId.S2C_202, 'f1', {}, DialogName.FubenNotRewardDlg],
] as const)('message %i on %s opens its dialog', async (id, mapId, body, name) => {
  GlobalData.playerData.curMapId = mapId;
  server.push(id, body as never);
  await player.see(name);
  expect(opened()).toEqual([name]);
});

test('the loot of a boss replaces the list of who got what before', () => {
  // The mocked panel opens nothing, so the empty list below shows that the shares were closed or
  // taken back.
  const reward = vi.spyOn(PopManager, 'showRewardPanel').mockReturnValue();
  server.push(MsgId.S2C_213, {});
  server.push(MsgId.S2C_202, { items });
  expect(reward.mock.lastCall?.[0]).toMatchObject(items);
  expect(opened()).toEqual([]);
});

test('during an automatic walk, rewards are shown only when all bosses are dead', () => {
  const reward = vi.spyOn(PopManager, 'showRewardPanel').mockReturnValue();
  // Drops calls that the spy may still hold from the test before, as the calls are counted below.
  reward.mockClear();
  // Takes one `death` value for each boss: `tellBosses(1, 0)` leaves the second one alive.
  const tellBosses = (...deaths: number[]) =>
    server.push(MsgId.S2C_321, { bossInfo: deaths.map((death) => ({ tId: 'guard', death })) });
  GlobalData.playerData.isFubenAutoGo = true;
  tellBosses(1, 0);
  server.push(MsgId.S2C_202, { items });
  runSeconds(5);
  expect(reward).not.toHaveBeenCalled();
  tellBosses(1, 1);
  server.push(MsgId.S2C_202, { items });
  runSeconds(1);
  // Two calls, because the reward held back during the walk is shown as well: a new message 202
  // takes back waiting shares, but not a waiting reward.
  expect(reward).toHaveBeenCalledTimes(2);
  GlobalData.playerData.isFubenAutoGo = false;
});

const doer = (id: string, hurtCount: number, cureCount: number) => ({ id, name: `s1.${id}`, hurtCount, cureCount });

test('players are ranked by damage or healing, and Exit leaves the dungeon', async () => {
  // Damage adds up to 400, so 300 is 75% and 100 is 25%. Healing adds up to 40, so 30 is 75% and
  // 10 is 25%. The player comes first here, so the order shown must come from ranking.
  const playerList = [doer('me', 100, 0), doer('Maud', 300, 10), doer('Isolde', 0, 30)];
  server.push(MsgId.S2C_340, { hurt: [{ playerList }] });
  server.push(MsgId.S2C_318, { items, time: 1_039_000, left: 112_000 });
  runSeconds(0.5);
  // 1,039,000 ms are 1039 seconds, or 17:19.
  expect(shownTexts()).toMatch(/The Silent Barrow.*Victory.*17:19.*Maud.*300.*75%.*me.*100.*25%.*Isolde.*0%/);
  expect(shownTexts()).toContain('The dungeon closes in 01:52');
  // An unopened chest changes the text of the countdown and brings up `btnOpen`.
  server.push(MsgId.S2C_321, { bossInfo: [{ tId: 'guard', death: 1 }], leftime: 90_000, boxCount: 1 });
  runSeconds(0.1);
  expect(shownTexts()).toContain('All chests open in 01:30');
  await player.tap('btnOpen');
  expect(sentRequestsOf(MsgId.C2S_345)).toHaveLength(1);
  // Without `boxCount` no chest is left, so Exit leaves at once instead of asking for confirmation
  // first.
  server.push(MsgId.S2C_321, { bossInfo: [{ tId: 'guard', death: 1 }], leftime: 60_000 });
  runSeconds(0.1);
  await player.tap('Healing');
  runSeconds(0.5);
  expect(shownTexts()).toMatch(/Isolde.*75%.*Maud.*25%/);
  await player.tap('btnQuit');
  await flush();
  expect(sentRequestsOf(MsgId.C2S_214).map(({ body }) => body.str)).toEqual(['f1']);
});

test('a player who isn’t among the best is listed below them', async () => {
  // The total with the player's 10 is 400, so that share is 2.5%, shown as 3%. `Nr5` is sixth and
  // drops out, while the player keeps the true rank of 7.
  const playerList = [90, 80, 70, 60, 50, 40].map((done, i) => doer(`Nr${i}`, done, 0));
  server.push(MsgId.S2C_340, { hurt: [{ playerList: [...playerList, doer('me', 10, 0)] }] });
  server.push(MsgId.S2C_318, { items });
  runSeconds(0.5);
  expect(shownTexts()).toMatch(/Nr4.*7\. me.*3%/);
  expect(shownTexts()).not.toContain('Nr5');
});

test('the result says if the time was over, and closes when the player leaves the map', () => {
  server.push(MsgId.S2C_318, { timeout: 1 });
  runSeconds(0.5);
  expect(shownTexts()).toContain("Time's up");
  // The dialog closes within `emit`, so no time has to pass before the check.
  EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, 'm1');
  expect(opened()).toEqual([]);
});

type Shares = PartialBody<Answers[213]>;

test('all members are listed with their loot, and personal rewards only if there are any', () => {
  const share = (id: string, tempIds: string[]) => ({
    player: { playerMsg: { id, name: `s1.${id}` } },
    items: tempIds.map((tempId) => ({ tempId })),
    specialItemIds: [{ id: 4, strs: ['I2'] }],
  });
  const shares: Shares = { reward: [share('Maud', ['I1', 'I2']), share('Isolde', [])] };
  server.push(MsgId.S2C_213, shares);
  runSeconds(0.5);
  expect(shownTexts()).toMatch(/Maud.*Isolde/);
  expect(shownTexts()).not.toContain('Personal rewards');
  // Both members carry the same `specialItemIds`, but only Maud has `I2`, so one cell is marked.
  expect(countMarks()).toBe(1);
  // Converted to stage coordinates, the mark has to start left of the right edge.
  expect(stage.find('tagSp')!.toGlobal({ x: 0, y: 0 }).x).toBeLessThan(stage.width);
  server.push(MsgId.S2C_213, { ...shares, myItems: items });
  runSeconds(0.5);
  expect(shownTexts()).toContain('Personal rewards');
});

/** Returns the number of cells with a mark. */
function countMarks(node = stage): number {
  // Counts the node itself, then its whole subtree; the initial 0 covers nodes without children.
  return Number(node.label === 'tagSp') + node.nodes.reduce((sum, one) => sum + countMarks(one), 0);
}
