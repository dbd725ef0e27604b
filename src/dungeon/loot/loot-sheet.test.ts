import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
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
import { PopManager } from '../../ui/popups/pop-manager';
import '../run/results/register';
import { currentLoot } from './current-loot';
import { describeLootRow } from './row-state';
import './register';

const names = ['me', 'Maud'];
const playerMsg = names.map((id) => ({ id, name: `s1.${id}` }));
const flush = () => new Promise(setImmediate);

/** Pushes two groups, one of which is being given away. */
function pushGroups(curIndex: number, type = 0): void {
  const leftime = SvrTimeUtils.svrCurTime / 1000 + 30;
  const item = [0, 20, 50].map((needNum, i) => ({ type: i && 1, needNum, item: { tempId: `E${i}` } }));
  const msg = [0, 1].map((i) => ({ item, leftime, status: i < curIndex ? 2 : i === curIndex ? 1 : 0 }));
  server.push(MsgId.S2C_202, { msg, curIndex, type, playerMsg });
  runSeconds(0.5);
}

const choices = () => sentRequestsOf(MsgId.C2S_203).map(({ body }) => Object.values(body));
const opened = () => LayerManager.instance!.openDialogNames;
const has = async (name: string) => (await player.tap(name).then(...[() => true, () => false])) as boolean;

beforeEach(async () => {
  currentLoot.endSharing();
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', race: 1, vocation: 6, curMapId: 'f1' });
  GlobalData.playerData.netData.setValue(NET_ATT.net_gold, 30);
});

test('diamonds have to be confirmed, and the question closes when the piece is gone', async () => {
  pushGroups(0);
  await player.tap('need2');
  await player.see('Insufficient Diamonds');
  await player.tap('need1');
  await player.see('Confirm');
  pushGroups(1);
  await player.gone('Confirm');
  await player.tap('need1');
  server.push(MsgId.S2C_212);
  await player.gone('Confirm');
  expect(choices()).toEqual([]);
});

test('a piece that the player can’t afford isn’t highlighted', () => {
  pushGroups(0);
  expect([0, 1, 2].map((row) => describeLootRow(currentLoot.loot!, 0, row).isUseful)).toEqual([true, true, false]);
});

test('after a refusal the player can choose again', async () => {
  pushGroups(0);
  await player.tap('greed0');
  runSeconds(0.1);
  expect(await has('greed1')).toBe(false);
  sentRequestsOf(MsgId.C2S_203)[0]!.refuse();
  await flush();
  runSeconds(0.1);
  expect(await has('greed1')).toBe(true);
});

test('the result of a run opens after the loot sheet, and leads back to a folded sheet', async () => {
  pushGroups(0);
  server.push(MsgId.S2C_318, { left: 60_000 });
  runSeconds(0.5);
  expect(opened()).toEqual(['FubenRewardDlg']);
  currentLoot.foldSheet();
  await player.see('The loot is still being shared out');
  await player.tap('btnShare');
  await player.see('need0');
  server.push(MsgId.S2C_212);
  await player.see('The dungeon closes in 00:5');
});

test('large bids have to be confirmed', async () => {
  pushGroups(0, 1);
  await player.tap('raise0');
  await player.tap('raise0');
  await player.tap('bid0');
  await player.see('Are you sure');
  expect(choices()).toEqual([]);
  await player.tap('Confirm');
  expect(choices()).toEqual([[0, 0, 1000]]);
});

test('a bid is higher than all others, and the question shows the whole sum', async () => {
  pushGroups(0, 1);
  const bids = (...sums: number[]) => sums.map((bidNum, i) => ({ bidNum, playerMsg: playerMsg[i]! }));
  const hearBids = (seconds: number, ...sums: number[]) => {
    server.push(MsgId.S2C_208, { index: 0, item: { tempId: 'E0' }, playerBid: bids(...sums) });
    runSeconds(seconds);
  };
  hearBids(1, 50, 850);
  // Another member bids just before the player taps.
  hearBids(0.1, 50, 1850);
  await player.tap('bid0');
  expect(choices()).toEqual([[0, 0, 810]]);
  sentRequestsOf(MsgId.C2S_203)[0]!.answer();
  await flush();
  hearBids(1, 860, 2000);
  await player.see('2,010');
  await player.tap('bid0');
  await player.see('2010. Are you sure');
});

test('an answer counts for the group of its request, whichever group is open', async () => {
  pushGroups(0);
  await player.tap('need0');
  await player.tap('Loot 2');
  runSeconds(0.5);
  sentRequestsOf(MsgId.C2S_203)[0]!.answer();
  await flush();
  runSeconds(0.1);
  expect(await has('need0')).toBe(false);
  await player.tap('Loot 1');
  runSeconds(0.5);
  expect([await has('need1'), await has('need0')]).toEqual([false, true]);
});

test('a folded loot sheet stays closed until the player opens it', () => {
  pushGroups(0);
  LayerManager.instance!.topDialog!.onClickCloseBtn();
  pushGroups(1);
  expect(opened()).toEqual([]);
  EventCenter.instance.emit(EventType.FUBEN_REWARD_SHOW);
  runSeconds(0.1);
  expect([opened(), currentLoot.hasButton]).toEqual([[DialogName.FubenRewardDlg], true]);
  expect(shownTexts()).toContain('Highest roller wins');
  server.push(MsgId.S2C_212);
  expect([opened(), currentLoot.hasButton]).toEqual([[], false]);
});

test.each([EventType.MAP_WILL_CHANGE, EventType.SOCKET_RECONNECT_SUCCEED])('%s closes the loot sheet', (event) => {
  pushGroups(0);
  EventCenter.instance.emit(event as 'MAP_WILL_CHANGE', 'm1');
  expect(opened()).toEqual([]);
  expect(currentLoot.loot).toBeUndefined();
});

test('items in a message with loot groups are shown as rewards, without the loot sheet', () => {
  const reward = vi.spyOn(PopManager, 'showRewardPanel').mockReturnValue();
  const items = [{ tempId: 'I1', count: 2 }];
  server.push(MsgId.S2C_202, { items, msg: [{ status: 1 }] });
  runSeconds(0.5);
  expect(reward.mock.lastCall?.[0]).toMatchObject(items);
  expect(opened()).toEqual([]);
});
