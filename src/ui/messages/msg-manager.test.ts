/*
 * Sends messages through the static methods of MsgManager, through events and through a player
 * attribute, then compares the texts that the MsgBoard on the stage really shows. Each test starts
 * after the main scene is loaded and its ready event is emitted. What is shown depends on time, so
 * the tests advance the game with runSeconds before they read the board again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { MsgType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { PlayerAttrChangeManager } from '../../core/record/player-attr-change-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { parseRich } from '../../engine/rich-text/parse';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { RichText } from '../kit/rich-text';
import { uiServices } from '../services';
import { MsgBoard } from './msg-board';
import { MsgManager } from './msg-manager';
import { msgPanels } from './msg-panels';

/**
 * Markup is parsed away, so expected texts are plain. A hidden child is skipped with everything
 * below it, which is how a finished message disappears from the result.
 */
const textsIn = (node: Node): string[] => [
  ...node.components.flatMap((one) =>
    one instanceof RichText
      ? parseRich(one.text)
          .map(({ text }) => text)
          .join('')
      : [],
  ),
  ...node.nodes.filter(({ visible }) => visible).flatMap(textsIn),
];
/**
 * Texts come in the order of the board's view: gains, announcements, news, toasts. A rumour's
 * label precedes its text, so at(-1) yields the announcement itself while nothing later is shown.
 */
const shown = () => textsIn(stage.find('MsgBoard')!);

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  await loadScene('main');
  EventCenter.instance.emit('MAINUI_INIT_FINISH');
  // Only number 1 has a row. For other numbers, showTvMsg joins the words with spaces.
  setTable(DataFileName.MsgData, [{ id: '1', msg: '%s has found %s' }]);
});

test('gains are logged, losses are not', () => {
  // The second value lowers 250 to 100 and must add no line.
  const set = (value: string) => PlayerAttrChangeManager.setPlayerAttr({ id: '', attrs: [{ key: '10001', value }] });
  for (const value of ['250', '100']) set(value);
  expect(shown()).toEqual(['Obtain:  Gold X250']);
});

// The tags around Ann survive as visible letters because showTvMsg escapes each word. A code other
// than 0 drops the message even if it has a body.
test.each([
  [0, { id: 1, strs: ['<u>Ann</u>', 'a horn'] }, ['Rumor', '<u>Ann</u> has found a horn']],
  [0, { id: 9, strs: ['Ann', 'won'] }, ['Rumor', 'Ann won']],
  [1, { id: 1, strs: [] }, []],
])('a broadcast with code %i: %j', (code, body, texts) => {
  EventCenter.instance.emit(353, code, body);
  expect(shown()).toEqual(texts);
});

test('only the newest of the waiting rumours are shown, but all messages of the operator', () => {
  const say = (id: number, text: string) => MsgManager.showTvMsg({ id, strs: [text] });
  say(9, 'now');
  say(0, 'We rest at two.');
  for (let i = 1; i <= 100; i++) say(9, `rumour ${i}`);
  const told: (string | undefined)[] = [];
  // Samples once per second and notes only changes. The final undefined shows that the strip is
  // empty again within the minute.
  for (let seconds = 0; seconds < 60; seconds++) {
    const text = shown().at(-1);
    if (text !== told.at(-1)) told.push(text);
    runSeconds(1);
  }
  expect(told).toEqual(['now', 'We rest at two.', 'rumour 98', 'rumour 99', 'rumour 100', undefined]);
});

test("rumours wait while a dialog is open, messages of the operator don't", () => {
  const say = (id: number, text: string) => MsgManager.showTvMsg({ id, strs: [text] });
  const told = () => {
    // The board passes isOverDialog on to the announcements in its update, so some time has to run
    // first.
    runSeconds(0.5);
    return shown().at(-1);
  };
  say(9, 'a horn is found');
  expect(told()).toBe('a horn is found');
  MsgBoard.instance!.isOverDialog = true;
  expect(told()).toBeUndefined();
  say(0, 'We rest at two.');
  expect(told()).toBe('We rest at two.');
  runSeconds(20);
  expect(told()).toBeUndefined();
  MsgBoard.instance!.isOverDialog = false;
  expect(told()).toBe('a horn is found');
});

test.each([
  ['m1001', false],
  ['f1001', true],
])('on %s no message covers the plate of a boss', (mapId, isMoved) => {
  GlobalData.playerData.curMapId = mapId;
  const isBossThere = vi.spyOn(uiServices, 'isBossThere').mockReturnValue(false);
  const places = () => {
    MsgManager.showErrorText('Attempt Full');
    runSeconds(0.1);
    // Children 1 and 2 of the board are the strip of announcements and the column with the toasts.
    // The toasts move down for a boss on both maps, the strip only on an instance map.
    return MsgBoard.instance!.node.nodes.slice(1, 3).map((one) => one.toGlobal({ x: 0, y: 0 }).y);
  };
  const usual = places();
  isBossThere.mockReturnValue(true);
  expect(places().map((y, i) => y > usual[i]!)).toEqual([isMoved, true]);
  isBossThere.mockRestore();
  expect(places()).toEqual(usual);
});

test('messages for a position without a panel are shown as toasts', () => {
  MsgManager.showMsg('No such item', MsgType.RIGHT_BOTTOM);
  MsgManager.showText('');
  MsgManager.showErrorText('Attempt Full');
  expect(shown()).toEqual(['No such item', 'Attempt Full']);
  runSeconds(3);
  expect(shown()).toEqual([]);
});

test("gains that weren't read when a dialog closes are shown on the page below, otherwise on the main screen", () => {
  const told = vi.fn();
  const isPageOpen = vi.spyOn(uiServices, 'isPageOpen').mockReturnValue(true);
  vi.spyOn(msgPanels, 'get').mockReturnValue(told);
  MsgBoard.instance!.isOverDialog = true;
  for (const gain of ['a horn', 'a hoof', 'a tail']) MsgManager.addMsgLog(gain);
  // While others wait, a gain stays for 0.8 seconds. After 1.2 seconds "a horn" has been read, and
  // "a hoof" has been visible for only 0.4.
  runSeconds(1.2);
  // The message wasn't visible long enough to be read.
  expect(shown()).toEqual(['a hoof']);
  MsgBoard.instance!.isOverDialog = false;
  runSeconds(0.1);
  expect([shown(), told.mock.calls]).toEqual([['a hoof'], []]);
  // With neither dialog nor page, the board clears its log and hands the unread gains to the panel
  // in their order. "a hoof" is among them, as it was visible for about 0.5 seconds.
  isPageOpen.mockRestore();
  runSeconds(1);
  expect([shown(), told.mock.calls]).toEqual([[], [['a hoof'], ['a tail']]]);
});
