/*
 * Tests when the red dots of events light up, and what their dialog and stall show, by playing the
 * server. A test fills the design tables and time windows, pushes messages or answers requests
 * already sent, and then compares the names of lit dots or the texts on screen. The amount of
 * money is shared by the whole file, while the scene and server are set up again before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { provideServices } from '../../core/declare-services';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import '../../ui/feature';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import './chain/register';
import './cycle/register';
import { veterans } from './cycle/veterans';
import { allDotsOf, type Feast, tabOf } from './feast';
import { FeastDlg } from './feast-dlg';
import { treasure } from './feasts/treasure';
import { valentine } from './feasts/valentine';
import { managerOf } from './managers';
import './packs/register';
import './sign/register';
import './stall/register';
import { StallView } from './stall/stall-view';

/** All tabs but the first one share the messages of their event. */
const fair: Feast = { ...valentine, system: undefined, tabs: [tabOf(treasure, 'chain')!, ...valentine.tabs] };
/**
 * Turns the ids of lit dots back into their names, so that a failure is readable. The names keep
 * the order of `allDotsOf`, which `toEqual` compares too.
 */
const lit = (feast: Feast) =>
  allDotsOf(feast)
    .filter((dot) => managerOf(feast).checkRedPoint(dot))
    .map((dot) => Object.entries(RedPointId).find(([, id]) => id === dot)![0]);
/**
 * Opens both windows 99 seconds ago and ends them the given seconds from now. A negative number
 * means that the end has passed: −1 leaves the event over for a second, while its stall stays open
 * for another 999.
 */
const letLast = (feast: Feast, seconds: number, stall = 999) => {
  // The server's clock counts milliseconds, the table seconds.
  const now = SvrTimeUtils.svrCurTime / 1000;
  setTable(DataFileName.activityOpenTimeData, [
    { id: feast.window, opentime: `${now - 99}`, endtime: `${now + seconds}` },
    { id: feast.stallWindow, opentime: `${now - 99}`, endtime: `${now + stall}` },
  ]);
};

/**
 * Read at each call of the service, so a test can set it at any time. It holds for every item
 * alike.
 */
let held = 0;
provideServices(services, { getAllItemCountById: () => held });

beforeEach(async () => {
  await loadScene('main');
  await server.open();
});

test('each red dot belongs to its tab, whatever the order of the tabs', () => {
  RedPointManager.getInstance();
  letLast(fair, 99);
  setTable(DataFileName.SMBZGiftData, [{ id: '1', awards: [], currPrice: 0, giftId: '' }]);
  managerOf(fair).initData();
  server.push(MsgId.S2C_674, { intValue: 0, intValue2: 0, intValue3: 1, intValue4: 0 });
  expect(lit(fair)).toEqual(['qrj_zhufu']);
  // The first tab gets its state by a request of its own. The answer must add the gift's dot and
  // leave the one lit by the pushed message alone.
  sentRequestsOf(MsgId.C2S_1286)
    .at(-1)!
    .answer({ list: [{ it1: 1, it2: 1 }] });
  expect(lit(fair)).toEqual(['shenmibaozang_gift', 'qrj_zhufu']);
});

test.each([
  ['too little currency', 3, 0, 0, false],
  ['enough', 4, 0, 0, true],
  ['enough, but the article is bought already', 4, 1, 0, false],
  ['enough, but not today', 4, 0, 5, false],
])('red dot of a stall for a player with %s', (_, money, had, ydcount, isLit) => {
  // The event is over but its stall is not, so the dot has to follow the stall's window.
  letLast(treasure, -1);
  setTable(DataFileName.ConstantData, [{ key: 'most', value: '5' }]);
  // The second article costs 9, more than the player has in any case, so the first one alone
  // decides.
  setTable(DataFileName.SMBZExchangeData, [
    { id: '1', awards: [], currPrice: 4, buyNum: 1 },
    { id: '2', awards: [], currPrice: 9, buyNum: 1 },
  ]);
  held = money;
  const stall = { ...tabOf(treasure, 'stall')!, most: 'most' };
  const feast = { ...treasure, system: undefined, tabs: [stall] };
  managerOf(feast).initData();
  // With a `buyNum` of 1, having bought the first article once uses it up. A `ydcount` of 5
  // reaches the daily limit set above.
  const huodongdata = [1, 2].map((id) => ({ strValue: `${id}`, intValue: id === 1 ? had : 0 }));
  sentRequestsOf(MsgId.C2S_1283).at(-1)!.answer({ ydcount, huodongdata });
  expect(lit(feast)).toEqual(isLit ? ['shenmibaozang_exchange'] : []);
});

test.each([
  ['comes back tomorrow', 2 * 86_400, true],
  ['is gone with the event', 0, false],
])('an article whose daily limit is reached: %s', (_, stallEnd, isBack) => {
  letLast(treasure, -1, stallEnd);
  setTable(DataFileName.ConstantData, [{ key: 'most', value: '5' }]);
  // Five of nine are bought, so four are left and only the daily limit of 5 stands in the way.
  setTable(DataFileName.SMBZExchangeData, [{ id: '1', awards: [], currPrice: 4, buyNum: 9 }]);
  const stall = { ...tabOf(treasure, 'stall')!, most: 'most' };
  const view = new StallView({ ...treasure, system: undefined, tabs: [stall] }, stall);
  stage.addChild(view.node);
  view.refresh();
  const huodongdata = [{ strValue: '1', intValue: 5 }];
  sentRequestsOf(MsgId.C2S_1283).at(-1)!.answer({ ydcount: 5, huodongdata });
  // Gives the view time to redraw before its texts are read.
  runSeconds(0.1);
  expect(gameInspector.texts().includes('Back tomorrow')).toBe(isBack);
});

test('when an event ends, its open dialog shows only the stall', () => {
  const feast = { ...valentine, system: undefined };
  letLast(feast, 99);
  const dialog = new FeastDlg(feast);
  stage.addChild(dialog.node);
  dialog.refresh();
  // Recognises a tab by its text on screen and returns the kinds, in the order of the event's
  // tabs.
  const shown = () => {
    runSeconds(0.1);
    return feast.tabs.filter(({ text }) => gameInspector.texts().includes(text)).map(({ kind }) => kind);
  };
  expect(shown()).toHaveLength(feast.tabs.length);
  letLast(feast, -1);
  // Changing the table tells nobody, so the dialog has to be notified by hand.
  managerOf(feast).emitChange();
  expect(shown()).toEqual(['stall']);
});

test('the tavern event has red dots for each of its lists, until the event is over', () => {
  // Called only for its effect: the manager has to listen before the first message is pushed.
  managerOf(veterans);
  const goal = { type: 0, need: 1, describe: '', awards: [] };
  setTable(DataFileName.LbMbZeroData, [{ ...goal, id: 'deed' }]);
  setTable(DataFileName.LbMbSecondData, [{ ...goal, id: 'find' }]);
  setTable(DataFileName.LbBuJiData, [{ id: 'gift', awards: [], currPrice: 0, buyNum: 1 }]);
  // Only status 2 is expected to light a dot, so `lzmubiao1` stays dark and `lzmubiao2` lights up.
  const tasks = [
    { id: 'deed', status: 1 },
    { id: 'find', status: 2 },
  ];
  const week = { game: 1, tasks, bought: [{ strValue: 'gift', intValue: 0 }] };
  server.push(MsgId.S2C_652, { ...week, endTime: SvrTimeUtils.svrCurTime + 99_000 });
  // Makes game 1 free. Its dot also needs it to be the current game, which the message before has
  // set.
  server.push(MsgId.S2C_660, { it1: 1, it2: 1 });
  expect(lit(veterans)).toEqual(['lzbuji', 'lzmubiao2', 'lzDiaoYu']);
  // The gift may be bought once, so a count of 1 puts out its dot and no other.
  server.push(MsgId.S2C_655, { strValue: 'gift', intValue: 1 });
  expect(lit(veterans)).toEqual(['lzmubiao2', 'lzDiaoYu']);
  // Repeats the first message, with the gift unbought again, and only moves the end into the past.
  // So it is the end alone that puts out the dots.
  server.push(MsgId.S2C_652, { ...week, endTime: SvrTimeUtils.svrCurTime - 1 });
  expect(lit(veterans)).toEqual([]);
});
