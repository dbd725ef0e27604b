/*
 * Drives the chest dialogs from outside: the tests push or answer server messages, let time run
 * and tap, then check the requests sent and the texts shown. The imports without names are needed
 * for their side effects, as the button is looked up while this module loads. `flush` lets pending
 * promises go on and `runSeconds` advances the game, so a step may need both before its result can
 * be checked. The earlier tests cover the list of all chests, the later ones the personal chest of
 * a boss.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import '../../core/feature';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { PlayerControl } from '../../world/player/player-control';
import '../loot/register';
import { FubenTeamType } from '../rooms/fuben-manager';
import './register';

const { Default, Team } = FubenTeamType;
const button = mainButtons.get('btnChests')!;
const hasDot = () => (button.dots as () => boolean)();
/**
 * `setImmediate` fires after the promise callbacks that are already queued, so awaiting this lets
 * them run first.
 */
const flush = () => new Promise(setImmediate);
const says = vi.spyOn(MsgManager, 'showText');

beforeEach(async () => {
  // The same names in the same order as in `pushChests`, so the digit at index 1 belongs to
  // 'mother'. A list can have at most four digits.
  const names = ['guard', 'mother', 'king', 'queen'];
  setTable(
    DataFileName.FubenBossConfig,
    names.map((id) => ({ id, name: id, mapId: 'f1', model: '', scale: 1, drops: [] })),
  );
  setTable(DataFileName.MonsterData, []);
  // Makes 'key' a known item. The boss chest dialog takes a `strValue` for a price only if it
  // finds such an item.
  setTable(DataFileName.Item, [{ tempId: 'key' }]);
  // The spy is shared by all tests, and some compare its whole list of calls, so earlier calls
  // have to go.
  says.mockReset();
  await loadScene('main');
  await server.open();
  GlobalData.playerData.curMapId = 'f1';
});

/** Pushes the chests of a run, with one digit for each boss: 0 is locked, 1 can be opened, 2 is open. */
function pushChests(states: string): void {
  server.push(MsgId.S2C_343, {
    boxes: [...states].map((state, i) => ({ state: Number(state), bossId: ['guard', 'mother', 'king', 'queen'][i]! })),
  });
  runSeconds(0.1);
}

async function open(states: string, teamMode: number): Promise<void> {
  server.push(MsgId.S2C_321, { teamMode });
  await flush();
  // The team message alone makes the client ask for the list, once, before the button is tapped.
  expect(sentRequestsOf(MsgId.C2S_343)).toHaveLength(1);
  pushChests(states);
  button.onTap!();
  runSeconds(0.5);
}

// Columns: team mode, chest states, the count shown, and whether "Open all" works. With '2210',
// three of four chests aren't locked, which gives 3/4, and the single 1 is enough in default mode.
test.each([
  [Default, '000', '0/3', false],
  [Default, '100', '1/3', true],
  [Default, '2210', '3/4', true],
  [Default, '222', '3/3', false],
  [Team, '000', '0/3', false],
  // Some chests can be opened, but in leader mode all have to be unlocked first.
  [Team, '1110', '3/4', false],
  [Team, '111', '3/3', true],
  [Team, '211', '3/3', true],
  [Team, '222', '3/3', false],
  [Team, '', '0/0', false],
])('mode %i with %s: %s, and can be opened: %s', async (mode, states, count, canOpen) => {
  await open(states, mode);
  expect([shownTexts().includes(count), hasDot()]).toEqual([true, canOpen]);
  await player.tap('Open all');
  await flush();
  // `Number(canOpen)` is the expected number of requests: one if the chests can be opened,
  // otherwise none, and a message appears instead.
  expect(sentRequestsOf(MsgId.C2S_345)).toHaveLength(Number(canOpen));
  expect(says.mock.calls).toEqual(canOpen ? [] : [['No available loot chests']]);
});

test('later lists keep the team mode, and a refusal says why the chests can’t be opened', async () => {
  await open('110', Team);
  // This list comes without a team mode, so the text checked next proves that the dialog kept the
  // one it was opened with.
  pushChests('111');
  expect(shownTexts()).toContain('Leader Mode');
  await player.tap('Open all');
  await flush();
  sentRequestsOf(MsgId.C2S_345)[0]!.refuse();
  await flush();
  expect(says.mock.lastCall).toEqual(['Auto-opening loot chests - please wait for distribution']);
  // Rows are numbered from 0, so `chest1` is the second chest, the one of 'mother'.
  await player.tap('chest1/btnOpen');
  await flush();
  expect(sentRequestsOf(MsgId.C2S_344)[0]!.body.str).toBe('mother');
  sentRequestsOf(MsgId.C2S_344)[0]!.answer();
  // The first request came from the team message in `open`, the second follows the answer for the
  // single chest.
  expect(sentRequestsOf(MsgId.C2S_343)).toHaveLength(2);
  // One entry is enough: the dialog closes on a list of loot that isn't empty.
  server.push(MsgId.S2C_202, { msg: [{}] });
  runSeconds(0.5);
  expect(LayerManager.instance!.isOpened(DialogName.FubenBoxDlg)).toBe(false);
});

test('messages about items don’t cover the loot sheet', async () => {
  await open('100', Default);
  for (const find of ['Ink', 'Ore']) MsgManager.addMsgLog(`Obtain: ${find}`);
  await player.see('Obtain: Ink');
  server.push(MsgId.S2C_202, { msg: [{ status: 1 }] });
  runSeconds(1);
  expect(LayerManager.instance!.topDialog?.dlgName).toBe(DialogName.FubenRewardDlg);
  expect(shownTexts()).not.toContain('Obtain');
});

test.each(['btnClose', 'Open', 'another map'])(
  'the player can act again after the personal boss chest was closed by: %s',
  async (way) => {
    const control = PlayerControl.getInstance();
    // Sets the state that the character has while gathering, which the dialog has to end when it
    // is destroyed.
    control.isCollecting = true;
    LayerManager.showDlgById(DialogName.FubenBossTreasureDlg, { id: 'm1', bossId: 'king' });
    runSeconds(0.5);
    await flush();
    // A known item with an amount of 0 means that the chest is free.
    sentRequestsOf(MsgId.C2S_541)[0]!.answer({ strValue: 'key', intValue: 0 });
    await player.see('Free');
    expect(control.isCollecting).toBe(true);
    if (way === 'another map') EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, 'm1');
    else await player.tap(way);
    await flush();
    // The dialog closes only when the server has accepted the request, so this way needs an answer
    // after the tap.
    if (way === 'Open') sentRequestsOf(MsgId.C2S_542)[0]!.answer({ str: 'm1' });
    await flush();
    runSeconds(0.5);
    expect(control.isCollecting).toBe(false);
  },
);

type Asked = ReturnType<typeof sentRequestsOf<typeof MsgId.C2S_541>>[number];
// The number is the wait in seconds until the button works. An answer of 4000 without an item is a
// time in milliseconds, so 4. After a refusal or silence, the dialog's own limit of 3 seconds
// applies.
test.each<[string, (chest: Asked) => void, number]>([
  ['the seconds to wait', (chest) => chest.answer({ intValue: 4000 }), 4],
  ['a refusal', (chest) => chest.refuse(), 3],
  ['nothing', () => {}, 3],
])('a personal boss chest can be opened even if the server sends %s', async (_, reply, seconds) => {
  LayerManager.showDlgById(DialogName.FubenBossTreasureDlg, { id: 'm1', bossId: 'king' });
  runSeconds(0.5);
  await flush();
  reply(sentRequestsOf(MsgId.C2S_541)[0]!);
  await flush();
  expect(shownTexts()).not.toMatch(/Cost|Free/);
  await player.tap('Open');
  await flush();
  // The first tap hits a busy button and must not send anything.
  expect(sentRequestsOf(MsgId.C2S_542)).toEqual([]);
  runSeconds(seconds);
  await player.tap('Open');
  await flush();
  expect(sentRequestsOf(MsgId.C2S_542)).toMatchObject([{ body: { str: 'm1' } }]);
});

test('without a key for the boss chest, the player sees which one is missing and where to get it', async () => {
  // Replaced by a mock that only records its calls, so no popup opens over the dialog.
  const showWays = vi.spyOn(PopManager, 'showItemNotEnoughTip').mockReturnValue();
  LayerManager.showDlgById(DialogName.FubenBossTreasureDlg, { id: 'm1', bossId: 'king' });
  runSeconds(0.5);
  await flush();
  // The price is one key and the player has none, so 0 < 1 stops the opening before a request is
  // sent.
  sentRequestsOf(MsgId.C2S_541)[0]!.answer({ strValue: 'key', intValue: 1 });
  await player.tap('Open');
  await flush();
  expect([showWays.mock.calls, sentRequestsOf(MsgId.C2S_542)]).toEqual([[['key']], []]);
});
