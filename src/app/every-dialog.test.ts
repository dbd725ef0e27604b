import { beforeAll, expect, test, vi } from 'vitest';
import './features';
import { Prefetcher } from '../core/content/soon-wanted';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { GlobalData } from '../core/record/global-data';
import { services } from '../core/services';
import { countObjects } from '../core/start/counts';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { stage } from '../engine/game';
import { guard } from '../engine/report';
import { richPictures } from '../engine/rich-text/pictures';
import { loadScene } from '../engine/scenes';
import { serveFiles, waitForFiles } from '../engine/testing/files';
import { runSeconds } from '../engine/testing/finger';
import { PlatformManager } from '../login/platform/platform-manager';
import { inquiries } from '../net/inquiries';
import { MsgId } from '../net/message-proto';
import { NetClient } from '../net/net-client';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { samples } from '../ui/dialogs/samples';
import { frameTexture } from '../ui/kit/frames';
import { isDialog } from './tools';

const ROUNDS = 5;
/** Seconds between two frames, as on a slow phone. */
const FRAME_SECONDS = 1 / 20;
const errors: string[] = [];
/** Errors about files and table rows, which don't exist in this test. */
const MISSING_CONTENT_ERROR = /: 404|configuration information was not found|no such item/;

/** Parameters to try for a dialog: none, and each of its samples. */
const paramsOf = (name: DialogName): unknown[] => [undefined, ...(samples.get(name)?.() ?? [])];

/** Shows a view in an empty dialog, because views can't be opened by themselves. */
function showView(name: DialogName, params: unknown): () => void {
  const host = new BaseDialog();
  stage.addChild(host.node);
  host.showSubView(name, host, 0, params);
  return () => host.destroy();
}

function showDialog(name: DialogName, params: unknown): () => void {
  LayerManager.instance!.showDlg(name, params);
  return () => LayerManager.instance!.closeDlg(name);
}

const show = (name: DialogName, params: unknown) => (views.has(name) ? showView : showDialog)(name, params);

/**
 * Ids of the messages that the client has sent: those whose answer goes to all listeners, and those with a callback of
 * their own.
 */
const requests = new Set<number>();
const ownRequests = new Set<number>();
/** Callbacks that are called when an answer is lost. */
const losses: (() => void)[] = [];
/** Messages that are sent after every reconnect, whatever is open. */
const expectedRequests = new Set<number>([MsgId.C2S_7, MsgId.C2S_23]);

function forgetRequests(): void {
  requests.clear();
  ownRequests.clear();
}

/**
 * Opens a dialog, and breaks the connection before its requests are answered. Returns the ids of those that aren't sent
 * again after the reconnect.
 */
async function openOnBadLine(name: DialogName, params: unknown): Promise<number[]> {
  forgetRequests();
  const end = show(name, params);
  await null;
  runSeconds(0.5, FRAME_SECONDS);
  const [questions, ownQuestions] = [[...requests], [...ownRequests]];
  forgetRequests();
  for (const lose of losses.splice(0)) lose();
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  runSeconds(0.1, FRAME_SECONDS);
  const isClosed = !views.has(name) && !LayerManager.instance!.openDialogNames.includes(name);
  end();
  // Waits until short messages have disappeared.
  runSeconds(6, 1);
  // A dialog that closes after the reconnect can't show old data.
  if (isClosed) return [];
  return [
    ...questions.filter((id) => ![requests, ownRequests, expectedRequests].some((all) => all.has(id))),
    ...ownQuestions.filter((id) => !ownRequests.has(id)),
  ];
}

/**
 * Opens and closes a dialog. Samples change the game's state only while a dialog opens, so each opening needs its own.
 */
async function openAndClose(name: DialogName, row: number): Promise<void> {
  const params = paramsOf(name)[row];
  const end = show(name, params);
  await null;
  runSeconds(0.5, FRAME_SECONDS);
  end();
  runSeconds(1, FRAME_SECONDS);
}

beforeAll(async () => {
  // A time in the middle of the day: the tests take hours of game time, and the day mustn't end.
  SvrTimeUtils.setServerTime(Date.UTC(2026, 0, 5, 17));
  serveFiles({});
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(MyLog, 'warn').mockReturnValue();
  for (const log of [console, MyLog]) {
    vi.spyOn(log, 'error').mockImplementation((...words: unknown[]) => {
      if (!MISSING_CONTENT_ERROR.test(words.join(' '))) errors.push(words.join(' '));
    });
  }
  // Background downloads are turned off, because they start timers of their own.
  vi.spyOn(Prefetcher.prototype, '_init').mockReturnValue();
  vi.spyOn(NetClient, 'connect').mockReturnValue(new Promise(() => {}));
  vi.spyOn(NetClient, 'sendMsg').mockImplementation((id) => void requests.add(id));
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((id, _body, { onLost }) => {
    ownRequests.add(id);
    if (onLost) losses.push(onLost);
  });
  richPictures.find = frameTexture;
  PlatformManager.init();
  PlatformManager.ip = '/game/1';
  await loadScene('main');
  await waitForFiles();
  stage.find('LoadingUI')!.destroy();
  GlobalData.playerData.gm = 1;
  // Closing the dialog for choosing a character would leave the game.
  Object.assign(services, { gameRelogin: vi.fn() });
  LayerManager.showDlgById(DialogName.MainUI);
  for (const [name, { ask }] of inquiries.entries()) guard(name, ask);
  for (const id of [...requests, ...ownRequests]) expectedRequests.add(id);
  errors.length = 0;
});

/** All dialogs except the main screen, which stays open. */
const names = dialogs.entries().flatMap(([name]) => (name === DialogName.MainUI ? [] : name));

const views = new Set<DialogName>(names.filter((name) => !isDialog(name)));

test.each(names)('%s leaves no nodes, listeners, timers or animations behind when it closes', async (name) => {
  for (const row of paramsOf(name).keys()) {
    // Opened once before counting: managers and pooled nodes that are created then stay.
    await openAndClose(name, row);
    await waitForFiles();
    const before = countObjects();
    await openAndClose(name, row);
    await waitForFiles();
    expect(countObjects()).toEqual(before);
  }
  expect(errors.splice(0)).toEqual([]);
});

test.each(names)('%s repeats its requests after a reconnect if their answers were lost', async (name) => {
  for (const params of new Set([paramsOf(name)[0], paramsOf(name).at(-1)])) {
    expect(await openOnBadLine(name, params)).toEqual([]);
  }
});

/** Random numbers that are the same in every run. */
let seed = 7;
const random = () => {
  seed = (seed * 16_807) % 2_147_483_647;
  return seed / 2_147_483_647;
};

function closeAll(): void {
  const layers = LayerManager.instance!;
  // Closing a confirm dialog opens the next one in the queue.
  for (let left = names.length; left && layers.openDialogNames.length > 1; left--) {
    for (const name of layers.openDialogNames) if (name !== DialogName.MainUI) layers.closeDlg(name);
    runSeconds(1, FRAME_SECONDS);
  }
  // Waits until short messages have disappeared.
  runSeconds(6, 1);
}

function openAndCloseAll(): void {
  const layers = LayerManager.instance!;
  const steps = names.flatMap((name) => (views.has(name) ? [] : [name, name])).sort(() => random() - 0.5);
  for (const name of steps) {
    layers.showOrHideDlg(name, paramsOf(name).at(-1));
    runSeconds(random() * 0.2, FRAME_SECONDS);
  }
  closeAll();
}

test('dialogs can be opened and closed at any time, also one over the other', async () => {
  // All dialogs at once, so that the pools never need more nodes later.
  for (const name of names) if (!views.has(name)) LayerManager.instance!.showDlg(name, paramsOf(name).at(-1));
  runSeconds(1, FRAME_SECONDS);
  await waitForFiles();
  closeAll();
  // Errors about missing maps
  errors.length = 0;
  openAndCloseAll();
  await waitForFiles();
  const before = countObjects();
  for (let round = 0; round < ROUNDS; round++) openAndCloseAll();
  await waitForFiles();
  expect(countObjects()).toEqual(before);
  expect(errors).toEqual([]);
});
