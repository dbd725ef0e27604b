import { beforeAll, expect, test, vi } from 'vitest';
import './features';
import { Prefetcher } from '../core/content/soon-wanted';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { GlobalData } from '../core/record/global-data';
import { services } from '../core/services';
import { counts } from '../core/start/counts';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { stage } from '../engine/game';
import { guard } from '../engine/report';
import { richPictures } from '../engine/rich-text/pictures';
import { loadScene } from '../engine/scenes';
import { arrivals, serve } from '../engine/testing/files';
import { wait } from '../engine/testing/finger';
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
/** Seconds from one picture to the next, as on a slow phone. */
const FRAME = 1 / 20;
const errors: string[] = [];
/** There is no content here, and there are no tables. */
const missing = /: 404|configuration information was not found|no such item/;

/** With nothing, and with each row that its feature names. */
const rowsOf = (name: DialogName): unknown[] => [undefined, ...(samples.get(name)?.() ?? [])];

/** Views stand in dialogs: this one is only a place for them. */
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

/** What the client has asked for, by the numbers of the messages: for all who hear the answer, or for one alone. */
const requests = new Set<number>();
const ownRequests = new Set<number>();
/** Who wants to know that his answer is lost. */
const losses: (() => void)[] = [];
/** What tells the server that he is there, and what is asked for all in any case. */
const known = new Set<number>([MsgId.C2S_7, MsgId.C2S_23]);

function forgetRequests(): void {
  requests.clear();
  ownRequests.clear();
}

/** The line breaks while it opens, with all that it has asked for, and comes back. */
async function openOnBadLine(name: DialogName, params: unknown): Promise<number[]> {
  forgetRequests();
  const end = show(name, params);
  await null;
  wait(0.5, FRAME);
  const [questions, ownQuestions] = [[...requests], [...ownRequests]];
  forgetRequests();
  for (const lose of losses.splice(0)) lose();
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  wait(0.1, FRAME);
  const isClosed = !views.has(name) && !LayerManager.instance!.openDialogs.includes(name);
  end();
  // Whatever is told of it in passing is over.
  wait(6, 1);
  // A dialog that closes when the line is back shows nothing old.
  if (isClosed) return [];
  return [
    ...questions.filter((id) => ![requests, ownRequests, known].some((all) => all.has(id))),
    ...ownQuestions.filter((id) => !ownRequests.has(id)),
  ];
}

/** Samples pretend something only while a dialog opens: each opening asks for its own. */
async function openAndClose(name: DialogName, row: number): Promise<void> {
  const params = rowsOf(name)[row];
  const end = show(name, params);
  await null;
  wait(0.5, FRAME);
  end();
  wait(1, FRAME);
}

beforeAll(async () => {
  // Hours pass here: the day mustn't end in the midst of it.
  SvrTimeUtils.setServerTime(Date.UTC(2026, 0, 5, 17));
  serve({});
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(MyLog, 'warn').mockReturnValue();
  for (const log of [console, MyLog]) {
    vi.spyOn(log, 'error').mockImplementation((...words: unknown[]) => {
      if (!missing.test(words.join(' '))) errors.push(words.join(' '));
    });
  }
  // It looks at the line now and then, and ends when it likes.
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
  await arrivals();
  stage.find('LoadingUI')!.destroy();
  GlobalData.playerData.gm = 1;
  // Whoever closes the choice of a character would leave the game.
  Object.assign(services, { gameRelogin: vi.fn() });
  LayerManager.showDlgById(DialogName.MainUI);
  for (const [name, { ask }] of inquiries.entries()) guard(name, ask);
  for (const id of [...requests, ...ownRequests]) known.add(id);
  errors.length = 0;
});

/** The main screen is there from the beginning to the end. */
const names = dialogs.entries().flatMap(([name]) => (name === DialogName.MainUI ? [] : name));

const views = new Set<DialogName>(names.filter((name) => !isDialog(name)));

test.each(names)('%s opens, and leaves nothing behind', async (name) => {
  for (const row of rowsOf(name).keys()) {
    // What the first opening brings to life stays: managers, and nodes to be used again.
    await openAndClose(name, row);
    await arrivals();
    const before = counts();
    await openAndClose(name, row);
    await arrivals();
    expect(counts()).toEqual(before);
  }
  expect(errors.splice(0)).toEqual([]);
});

test.each(names)('%s asks again when the line has swallowed what it has asked for', async (name) => {
  for (const params of new Set([rowsOf(name)[0], rowsOf(name).at(-1)])) {
    expect(await openOnBadLine(name, params)).toEqual([]);
  }
});

/** The same chance in every run. */
let seed = 7;
const random = () => {
  seed = (seed * 16_807) % 2_147_483_647;
  return seed / 2_147_483_647;
};

function closeAll(): void {
  const layers = LayerManager.instance!;
  // Whoever closes a question reads the next one that waits.
  for (let left = names.length; left && layers.openDialogs.length > 1; left--) {
    for (const name of layers.openDialogs) if (name !== DialogName.MainUI) layers.closeDlg(name);
    wait(1, FRAME);
  }
  // Whatever is told in passing is over.
  wait(6, 1);
}

function openAndCloseAll(): void {
  const layers = LayerManager.instance!;
  const steps = names.flatMap((name) => (views.has(name) ? [] : [name, name])).sort(() => random() - 0.5);
  for (const name of steps) {
    layers.showOrHideDlg(name, rowsOf(name).at(-1));
    wait(random() * 0.2, FRAME);
  }
  closeAll();
}

test('all of them can be opened and closed at any time, one over the other', async () => {
  // Never again are so many nodes of the pools in use.
  for (const name of names) if (!views.has(name)) LayerManager.instance!.showDlg(name, rowsOf(name).at(-1));
  wait(1, FRAME);
  await arrivals();
  closeAll();
  // Maps that aren't there.
  errors.length = 0;
  openAndCloseAll();
  await arrivals();
  const before = counts();
  for (let round = 0; round < ROUNDS; round++) openAndCloseAll();
  await arrivals();
  expect(counts()).toEqual(before);
  expect(errors).toEqual([]);
});
