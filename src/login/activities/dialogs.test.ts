/*
 * Opens the gift dialogs in a loaded scene on imitated hosts, and checks which action the player
 * is offered, what happens to the host's own button and what a claim leads to. A test calls
 * `playOn` to install its host and load the scene, and then `open`. Requests that expect an answer
 * end up in `asked`, from which a test takes the callback to answer by itself; texts for the
 * player end up in `said`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import './register';

const { instance: events } = EventCenter;
const asked = vi.spyOn(NetClient, 'sendMsgCallBack');
const said = vi.spyOn(MsgManager, 'showText');

async function playOn(apis: Partial<HostApis>): Promise<void> {
  build.apis = apis;
  PlatformManager.init();
  await loadScene('main');
}

function open(name: DialogName, params?: unknown): void {
  LayerManager.showDlgById(name, params);
  // Gives the dialog time to come to rest: the club button calls for the host's button only after
  // two frames in a row at the same position.
  runSeconds(0.5);
}

/**
 * Gives the first of the names whose node is on screen, or undefined, so that a test can compare
 * the offered action as one word.
 */
const shown = (...names: string[]): string | undefined => names.find((name) => stage.find(name)?.isShown);
const player = { account: 'ann', failures: 0 };

beforeEach(() => {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(MyLog, say).mockReturnValue();
  // A fetch ends at once with a 404, so the tests don't wait for a server or depend on one.
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  asked.mockReset();
  said.mockReset();
  setTable(DataFileName.WXClubTask, [{ id: '1001', taskTxt: '%s of %s', taskNeed: 1, item: [] }]);
});

/**
 * The dialog compares both values, so changing `location` alone is enough to keep the gift from
 * being earned.
 */
const sideBar = { launch_from: 'homepage', location: 'sidebar_card' };

test.each<[why: string, it1: number, back: object, action: string]>([
  ['has come from the side bar', 0, sideBar, 'btnClaim'],
  ['has come from elsewhere', 0, { ...sideBar, location: 'search' }, 'btnGo'],
  ['has the gift already', 1, sideBar, 'claimed'],
])('a player who %s', async (_, it1, back, action) => {
  await playOn({ bytedance: imitations.bytedance(player) });
  // Set without an update event, so it has to be in place before the dialog is drawn for the first
  // time.
  ActManager.getInstance().dxActivitiesData = { it1, it2: 0, it3: 0 };
  open(DialogName.DXActivitiesDlg);
  // The dialog must be open by now, since it starts to listen in `onLoad`.
  events.emit(EventType.GAME_ENTER_BG_CHANGE, false, back);
  expect(shown('btnClaim', 'btnGo', 'claimed')).toBe(action);
});

test('on a host without desktop shortcuts the player reads that they aren’t supported', async () => {
  await playOn({ bytedance: { ...imitations.bytedance(player), shortcut: undefined } });
  // The text '1' is parsed to index 1, the desktop tab. Showing that tab looks for the shortcut
  // feature, which this host lacks.
  open(DialogName.DXActivitiesDlg, '1');
  expect(said).toHaveBeenCalledWith("Current app version doesn't support this feature - please update");
});

test('the host’s button is hidden while something covers the game’s button', async () => {
  const log: string[] = [];
  const clubButton = vi.fn(() => ({
    show: () => log.push('show'),
    hide: () => log.push('hide'),
    destroy: () => log.push('destroy'),
  }));
  await playOn({ wechat: { ...imitations.wechat(player), clubButton } });
  open(DialogName.WXShareActivitiesDlg);
  const button = stage.find('btnEnterNode')!;
  const { x, y } = button.toGlobal({ x: button.width / 2, y: button.height / 2 });
  // The area starts at its corner, so half of 230 (115) and half of 66 (33) are taken from the
  // middle, at a screen scale of 1. A single call shows that the button isn't laid again in each
  // frame.
  expect(clubButton.mock.calls).toEqual([[{ left: x - 115, top: y - 33, width: 230, height: 66 }, '']]);
  open(DialogName.WxHelpDlg);
  LayerManager.instance!.closeDlg(DialogName.WxHelpDlg);
  runSeconds(0.5);
  LayerManager.instance!.closeDlg(DialogName.WXShareActivitiesDlg);
  runSeconds(0.5);
  // The help dialog covers the button (hide) and goes away (show); then closing the dialog
  // disables the button (hide) and destroys it. There is no 'show' at the start because a newly
  // laid button already counts as touchable.
  expect(log).toEqual(['hide', 'show', 'hide', 'destroy']);
});

test.each<[what: string, code: number, leaves: boolean, asksAgain: boolean]>([
  ['is granted', 0, false, true],
  ['is refused', 10771, false, false],
  ['comes too late for the dialog', 0, true, false],
])('a claim that %s', async (_, code, leaves, asksAgain) => {
  await playOn({ wechat: imitations.wechat(player) });
  ActManager.getInstance().wxActivitiesData = { joinStatus: 2 } as ActManager['wxActivitiesData'];
  open(DialogName.WXShareActivitiesDlg);
  const button = stage.find('btnClaim')!;
  const { x, y } = button.toGlobal({ x: button.width / 2, y: button.height / 2 });
  tap(x, y);
  // The request stays open until the test calls `answer`, which leaves time to close the dialog
  // first.
  const [id, body, answer] = asked.mock.lastCall!;
  expect([id, body]).toEqual([MsgId.C2S_771, { intValue: 2, strValue: 'joinReward' }]);

  if (leaves) LayerManager.instance!.closeDlg(DialogName.WXShareActivitiesDlg);
  runSeconds(0.5);
  // Forgets what was sent while the dialog opened, so that the calls left are those caused by the
  // answer.
  const sent = vi.spyOn(NetClient, 'sendMsg').mockClear();
  answer(undefined, code);
  expect(said.mock.calls).toEqual(asksAgain ? [['Received successfully']] : []);
  expect(sent.mock.calls).toEqual(asksAgain ? [[MsgId.C2S_773]] : []);
});
