/*
 * Opens the settings dialogs in the real main scene and drives them through node paths, with the
 * host and the server imitated. Before each test the platform is set up and the scene loaded anew;
 * a test that needs another host or channel calls runIn before it opens a dialog, because the
 * dialog picks its options on construction. Server answers come from a spy on
 * NetClient.sendMsgCallBack, which decides by a code whether a request succeeds.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { SetManager } from '../../core/set-manager';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { storage } from '../../engine/storage';
import { serveFiles } from '../../engine/testing/files';
import { Pressable } from '../../engine/touch/pressable';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Input } from '../../ui/kit/form';
import { MsgManager } from '../../ui/messages/msg-manager';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { NativeManager } from '../platform/native-manager';
import type { ChannelName } from '../platform/platform';
import { PlatformManager } from '../platform/platform-manager';
import { switches } from './switches';

const openUrl = vi.fn();

/**
 * Pretends that the game runs in the given host by offering the APIs of that host alone, or none
 * if it is undefined. init comes last, so that it finds the new build values.
 */
function runIn(host: keyof HostApis | undefined, channel: ChannelName): void {
  const apis = host && { [host]: { ...imitations[host]({ account: 'ann', failures: 0 }), openUrl } };
  Object.assign(build, { apis: apis ?? {}, channel });
  PlatformManager.init();
}

const press = (path: string) => stage.find(path)!.getComponent(Pressable)!;
/**
 * Calls the handler directly, past the check for an inactive or disabled button, so the checks in
 * the handlers themselves are tested too.
 */
const touch = (path: string) => press(path).onTap!();
const isShown = (path: string): boolean => stage.find(path)?.isShown ?? false;
const isOpen = (name: DialogName): boolean => LayerManager.instance!.isOpened(name);

beforeEach(async () => {
  for (const say of ['log', 'error'] as const) vi.spyOn(MyLog, say).mockReturnValue();
  serveFiles({});
  openUrl.mockReset();
  runIn(undefined, 'qovexwxmj');
  await loadScene('main');
});
// PlatformManager is shared by the tests, so a review flag left on would hide options in the next
// one.
afterEach(() => Object.assign(PlatformManager, { platformReview: false, platformReview_native: false }));

/** Options that only some hosts and channels have. */
const special = ['Exchange', 'YaoQing', 'Kefu', 'UserCenter', 'LinkFB', 'LinkGoogle'];
/**
 * Together with the list above, this fixes the order of the names in the expected strings of the
 * table below.
 */
const account = ['YinSi', 'XieYi', 'Logout', 'DelRole'];

test.each<[host: keyof HostApis | undefined, channel: ChannelName, shown: string, terms: string]>([
  [undefined, 'qovexwxmj', 'Exchange YaoQing', ''],
  ['wechat', 'qovexwx', 'Exchange YaoQing', ''],
  ['bytedance', 'qovexdxmj', 'Exchange YaoQing Kefu', ''],
  ['huawei', 'qovexwxmj', 'Exchange YaoQing YinSi XieYi DelRole', 'outside'],
  ['xiaomi', 'xiaomiquick', 'Exchange YaoQing YinSi XieYi', 'as text'],
  ['oppo', 'qovexoppo', 'Exchange YaoQing YinSi XieYi', 'as text'],
  ['vivo', 'qovexvivo', 'Exchange YaoQing', ''],
  ['android', 'krtnvs', 'Exchange YaoQing', ''],
  ['android', 'vuskquick', 'Exchange YaoQing YinSi XieYi Logout', 'as a page'],
  ['android', 'vellicorn', 'Exchange Kefu LinkFB LinkGoogle', ''],
  ['ios', 'vellicorn', 'Exchange Kefu UserCenter LinkFB LinkGoogle', ''],
])('%s with channel %s offers %s, and the terms %s', (host, channel, shown, terms) => {
  runIn(host, channel);
  LayerManager.showDlgById(DialogName.SetDlg);
  expect([...special, ...account].filter((name) => isShown(`SetDlg/btn${name}`)).join(' ')).toBe(shown);
  // In this table the rows with account options are those with a way to show the terms, so a
  // filled last column also means a visible account section.
  expect(isShown('SetDlg/node1')).toBe(terms !== '');
  if (!terms) return;
  for (const [button, url] of [
    ['btnYinSi', PlatformManager.privacyPolicyUrl],
    ['btnXieYi', PlatformManager.userAgreementUrl],
  ] as const) {
    touch(`SetDlg/${button}`);
    // 'outside' expects the address to go to openUrl. In the other cases that function has never
    // been called, so lastCall is undefined.
    expect(openUrl.mock.lastCall).toEqual(terms === 'outside' ? [url] : undefined);
  }
  expect(isOpen(DialogName.Webview)).toBe(terms === 'as a page');
  expect(isShown('SetDlg/yinsiNode')).toBe(terms === 'as text');
});

test('while an app store reviews the game there are no gift codes, and no customer service in the overseas edition', () => {
  runIn('android', 'vellicorn');
  PlatformManager.platformReview_native = true;
  LayerManager.showDlgById(DialogName.SetDlg);
  // Without the flag the same host and channel also offer Exchange and Kefu, as the table above
  // shows.
  expect(special.filter((name) => isShown(`SetDlg/btn${name}`))).toEqual(['LinkFB', 'LinkGoogle']);
});

test('accounts that are linked can not be linked again', () => {
  runIn('ios', 'vellicorn');
  // Set before the dialog opens, so the first expectation covers the state drawn on loading, and
  // the second one the update through the event.
  NativeManager.linkedIds = ['gg'];
  LayerManager.showDlgById(DialogName.SetDlg);
  const canLink = () => ['btnLinkFB', 'btnLinkGoogle'].map((name) => press(`SetDlg/${name}`).active);
  expect(canLink()).toEqual([true, false]);
  touch('SetDlg/btnLinkFB');
  // The new list contains 'fb' and no longer 'gg', so the two tiles swap their states without the
  // dialog being opened again.
  expect(canLink()).toEqual([false, true]);
});

test('each switch toggles the stored value and emits an event', () => {
  const heard: unknown[] = [];
  const end = EventCenter.instance.on(EventType.SET_CHANGE, (key, value) => heard.push([key, value]));
  const all = Object.values(switches);
  // Reads the saved JSON instead of asking SetManager, which proves that the values have reached
  // the storage.
  const stored = () => all.map(({ key }) => JSON.parse(storage.get('set')!)[key]);
  SetManager.setGlobalConfig('showHurt', 2);
  // Empties the array in place, since the listener holds this same array, and so drops what was
  // heard while the test was being prepared.
  heard.length = 0;
  LayerManager.showDlgById(DialogName.SetDlg);
  for (const { name } of all) touch(`SetDlg/${name}`);
  // Six settings start switched on and go to 0, the last two start switched off and go to 1. A
  // second round of taps turns each value round.
  expect(stored()).toEqual([0, 0, 0, 0, 0, 0, 1, 1]);
  // Expects exactly one event for each tap, in the order of the taps and with the new value.
  expect(heard).toEqual(all.map(({ key }, i) => [key, stored()[i]]));
  for (const { name } of all) touch(`SetDlg/${name}`);
  expect(stored()).toEqual([1, 1, 1, 1, 1, 1, 0, 0]);
  end();
});

test('the text of a report is kept until the server has received it', () => {
  let code = 7;
  // Answers at once and reads code at that moment, so changing the variable later turns the
  // refusal (7) into a success (0).
  const send = vi
    .spyOn(NetClient, 'sendMsgCallBack')
    .mockImplementation((_id, _body, answer) => (answer as (body: undefined, code: number) => void)(undefined, code));
  // Looks the box up on every call, because the dialog is closed and opened again in between.
  const text = () => stage.find('BugDlg/text0')!.getComponent(Input)!;
  LayerManager.showDlgById(DialogName.BugDlg);
  text().enter('  short ');
  touch('BugDlg/btnOk');
  expect(send).not.toHaveBeenCalled();
  text().enter(' The gate is shut. ');
  touch('BugDlg/btnOk');
  expect(send).toHaveBeenCalledWith(29, { intValue: 0, strValue: 'The gate is shut.' }, expect.anything());
  LayerManager.instance!.closeDlg(DialogName.BugDlg);
  LayerManager.showDlgById(DialogName.BugDlg);
  // The draft keeps its outer spaces, although the text that was sent had been trimmed.
  expect(text().text).toBe(' The gate is shut. ');
  code = 0;
  touch('BugDlg/btnOk');
  expect(text().text).toBe('');
});

const confirm = async () => {
  touch('ChangeNameDlg/btnOk');
  // confirm in the dialog awaits the name check before it sends anything, so the test lets pending
  // promises settle first.
  await new Promise(setImmediate);
};

test('after a refused name the player reads why, and can correct it', async () => {
  // One code for each request: the first is refused because the name exists, the second succeeds
  // and closes the dialog.
  const codes = [-2, 0];
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((_id, _body, answer) =>
    (answer as (body: undefined, code: number) => void)(undefined, codes.shift()!),
  );
  const told = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  LayerManager.showDlgById(DialogName.ChangeNameDlg);
  stage.find('ChangeNameDlg/inputName')!.getComponent(Input)!.enter('Ava');
  await confirm();
  expect(told.mock.lastCall).toEqual(['Character name already exists - please choose another']);
  expect(isOpen(DialogName.ChangeNameDlg)).toBe(true);
  await confirm();
  expect(isOpen(DialogName.ChangeNameDlg)).toBe(false);
});

test('several taps send only one request', async () => {
  // The spy never answers, so the first request stays open for the rest of the test.
  const send = vi.spyOn(NetClient, 'sendMsgCallBack').mockReset().mockReturnValue();
  LayerManager.showDlgById(DialogName.ChangeNameDlg);
  stage.find('ChangeNameDlg/inputName')!.getComponent(Input)!.enter('Ava');
  // Not awaited, so the next tap falls into the name check, where busy stops it. The third tap
  // comes when the request is already on its way.
  touch('ChangeNameDlg/btnOk');
  await confirm();
  await confirm();
  expect(send).toHaveBeenCalledOnce();
});
