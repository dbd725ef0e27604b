/*
 * Tests the main screen with the parts, buttons and panels that register with it: what is visible
 * as maps, unlocked features and the setting that hides the interface change. Registration happens
 * once, before a screen exists, because a screen creates its parts from that list. Each test
 * starts with no open features and a new screen on an ordinary map, then emits events, lets time
 * run and compares the names of visible nodes.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { provideServices } from '../core/declare-services';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { services } from '../core/services';
import { SetManager } from '../core/set-manager';
import { DataFileName } from '../core/tables/data-file-name';
import { setTable } from '../core/tables/testing';
import { TimeManager } from '../core/time/time-manager';
import { Component } from '../engine/component';
import { step } from '../engine/frame';
import { stage, startUrgentTask } from '../engine/game';
import { runSeconds } from '../engine/testing/finger';
import { NetClient } from '../net/net-client';
import { BaseView } from '../ui/dialogs/base-view';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { mainButtons } from '../ui/main-screen/main-buttons';
import { mainParts } from '../ui/main-screen/main-parts';
import { uiServices } from '../ui/services';
import { LevelUp } from './level-up/level-up';
import { NowOpen } from './level-up/now-open';
import { MainUI } from './main-ui';

const { instance: events } = EventCenter;
const open = new Set<string>();
let screen: MainUI;
const named = (name: string) => Object.assign(new Component(), { name });
const button = { icon: 'gifts', text: 'Gifts', onTap: () => {} } as const;

mainParts.add('tracker', { area: 'quests', order: 10, create: () => named('tracker') });
mainParts.add('skills', { area: 'skills', order: 10, create: () => named('skills'), inDungeons: true });
/** Whether a panel that sends a request when it is shown also listens for the answer. */
let hears: boolean[] = [];
class Panel extends BaseView {
  private isListening = false;
  override onLoad(): void {
    this.isListening = true;
  }
  override refresh(): void {
    // Looks only after the running code has finished, as an answer comes later than its request. A
    // panel that hasn't been loaded by then records `false`.
    queueMicrotask(() => hears.push(this.isListening));
  }
}
dialogs.add(DialogName.FubenView, () => Object.assign(new Panel(), { name: 'FubenView' }));
dialogs.add(DialogName.MailDlg, () => new BaseView());
mainButtons.add('mail', { ...button, order: 20, dialog: DialogName.MailDlg, inDungeons: true });
// No dialog is registered under this name, so the button has to stay hidden.
mainButtons.add('unmade', { ...button, order: 30, dialog: DialogName.BianQiangDlg });
mainButtons.add('locked', { ...button, order: 40, system: 'so_friend' });
mainButtons.add('first', {
  ...button,
  order: 10,
  isShown: async () => open.has('first'),
  asks: [EventType.MAOXIANINFO_UP],
});
provideServices(services, { isOpenById: (id) => open.has(id) });

beforeEach(() => {
  open.clear();
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  vi.spyOn(MyLog, 'error');
  GlobalData.playerData.curMapId = 'm1001';
  screen = new MainUI();
  stage.addChild(screen.node);
  step(0.1);
});

/** Returns which of these nodes are visible. */
async function seen(...names: string[]): Promise<string[]> {
  // `isShown` answers with a promise, so its result has to arrive before the frame that shows it.
  await Promise.resolve();
  await Promise.resolve();
  step(0.1);
  const isSeen = (name: string) => {
    // A node is hidden if one of its parents is. A missing name gets through the loop, hence the
    // check after it.
    for (let node = screen.node.find(name); node; node = node.parentNode) if (!node.visible) return false;
    return !!screen.node.find(name);
  };
  return names.filter(isSeen);
}
const buttons = () => seen('first', 'mail', 'unmade', 'locked');

test('a button is visible while it leads somewhere', async () => {
  expect(await buttons()).toEqual(['mail']);
  setTable(DataFileName.SystemOpenData, [{ id: 'so_friend', name: 'Friends' }]);
  stage.addChild(new NowOpen().node);
  open.add('so_friend').add('first');
  events.emit(EventType.SYSTEM_OPEN, { id: 'so_friend' });
  expect(await buttons()).toEqual(['mail']);
  // The button appears once the player has been told.
  runSeconds(4);
  // The card took 1.7 + 0.5 = 2.2 seconds, so 'locked' is visible by now, but 'first' waits for
  // this event to be asked again.
  events.emit(EventType.MAOXIANINFO_UP);
  expect(await buttons()).toEqual(['first', 'mail', 'locked']);
  open.delete('first');
  events.emit(EventType.MAOXIANINFO_UP);
  expect(await buttons()).toEqual(['mail', 'locked']);
});

test('in a fight, cards of new functions wait until the new level has been celebrated', () => {
  provideServices(uiServices, { isFighting: () => true });
  setTable(DataFileName.SystemOpenData, [{ id: 'so_fuben', name: 'Dungeons' }]);
  for (const part of [new NowOpen(), new LevelUp()]) stage.addChild(part.node);
  // The feature opens before the level changes, yet its card has to come second: in a fight the
  // small wreath stands in the same position.
  events.emit(EventType.SYSTEM_OPEN, { id: 'so_fuben' });
  events.emit(EventType.ATTR_CHANGE, { [NET_ATT.net_lv]: { newValue: 10, oldValue: 9 } });
  const seen = () => {
    runSeconds(0.1);
    TimeManager.getInstance().onFrame(1);
    return [LevelUp.isOn, NowOpen.isOn];
  };
  expect(seen()).toEqual([true, false]);
  // The wreath gives up after 8 seconds without its model. The card then runs for 2.2 seconds, and
  // the next check falls into them.
  runSeconds(8);
  expect(seen()).toEqual([false, true]);
});

test('a dungeon has a panel in place of the quests, also after the interface was hidden', async () => {
  const all = ['tracker', 'skills', 'FubenView', 'mail', 'locked'];
  const enter = (mapId: string) => {
    GlobalData.playerData.curMapId = mapId;
    events.emit(EventType.MAP_ENTER, mapId);
  };
  const hide = (isHidden: boolean) => {
    SetManager.setRuntimeConfig('showMainUI', isHidden ? 0 : 1);
    events.emit(EventType.HIDE_UI1);
  };
  open.add('so_friend');
  enter('f1001');
  expect(await seen(...all)).toEqual(['skills', 'FubenView', 'mail']);
  hide(true);
  expect(await seen(...all)).toEqual([]);
  // While the interface is hidden, a change of map leaves the parts as they are. Showing it again
  // has to catch up with the stored map, or the dungeon's panel would still be there.
  enter('m1001');
  hide(false);
  expect(await seen(...all)).toEqual(['tracker', 'skills', 'mail', 'locked']);
});

test('after a reconnect in a dungeon, its panel gets the answers to its requests even if the main screen is created late', async () => {
  screen.destroy();
  hears = [];
  GlobalData.playerData.curMapId = 'f1001';
  // While this task runs, the new screen holds back its areas for up to 4 seconds. The panel has
  // to wait with them, as it isn't loaded without its area.
  const end = startUrgentTask();
  screen = new MainUI();
  stage.addChild(screen.node);
  expect(await seen('FubenView')).toEqual([]);
  end();
  expect(await seen('FubenView')).toEqual(['FubenView']);
  expect(hears).toEqual([true]);
});
