/*
 * Drives the bottom bar with taps, links and map changes, and reads the results as text. The test
 * views, the tab event and the messages write to one log in the order in which they happen, and
 * `takeLog` empties it, so an expectation covers what came after the last reading. The bar is new
 * for each test, while the listeners and spies are set up once.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AUTO_STATE } from '../../core/constants/const';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { step } from '../../engine/frame';
import { stage, touches } from '../../engine/game';
import { middleOf, visibleArea } from '../../engine/shown';
import { runSeconds, tap } from '../../engine/testing/finger';
import type { Touch } from '../../engine/touch/touch';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { MsgManager } from '../../ui/messages/msg-manager';
import { MainBottom } from './main-bottom';
import '../../ui/kit/icons-in-game';

const { instance: events } = EventCenter;
const [DUNGEONS, ROLE, HOME, COLLECTION, CITY] = [0, 1, 2, 3, 4];

/** Events since the last call of `takeLog`. */
const log: string[] = [];
const takeLog = () => log.splice(0).join(', ');

/**
 * Logs what the bar hands to a page: a page index, or an object if the link also names a button.
 */
class View extends BaseView {
  override refresh(page: unknown): void {
    log.push(`${this.name} ${JSON.stringify(page)}`);
  }
}
// The collection gets no view here, which the test of tabs that can't be opened relies on.
for (const name of [DialogName.FubenMeetingView, DialogName.RoleInfoView, DialogName.City])
  dialogs.add(name, () => Object.assign(new View(), { name }));
events.on(EventType.MAIN_VIEW_CHANGE, (index) => log.push(`tab ${index}`));
vi.spyOn(MsgManager, 'showText').mockImplementation((text) => void log.push(text));
vi.spyOn(MsgManager, 'showErrorText').mockImplementation((text) => void log.push(text));

const locked = new Set<string>();
provideServices(services, { isOpenById: (id) => !locked.has(id) });
setTable(DataFileName.SystemOpenData, [{ id: 'so_chengzhen', desc: 'After the quest "Gates"' }]);

let bar: MainBottom;
/**
 * Sets the map as well as sending it: the bar checks the id in the event, then asks `GameUtils`
 * without passing one.
 */
const enter = (mapId: string) => {
  GlobalData.playerData.curMapId = mapId;
  events.emit(EventType.MAP_WILL_CHANGE, mapId);
};
const go = (index: number, more = {}) => events.emit(EventType.SWITCH_MAIN_VIEW, { index, ...more });
const shown = () =>
  [DialogName.FubenMeetingView, DialogName.RoleInfoView, DialogName.City].filter((name) => bar.subViewIsOpen(name));

beforeEach(() => {
  bar?.destroy();
  locked.clear();
  GlobalData.playerData.curMapId = 'm1001';
  bar = new MainBottom();
  stage.addChild(bar.node);
  // Lets the bar load, then drops whatever that has logged.
  step(0.1);
  takeLog();
});

test('a tap opens a tab, and a second one closes it', () => {
  bar.onTabClick(ROLE);
  // The view comes before the tab in the log, because the bar refreshes the view first and emits
  // the event afterwards.
  expect([takeLog(), shown()]).toEqual(['RoleInfoView 0, tab 1', ['RoleInfoView']]);
  bar.onTabClick(CITY);
  expect([takeLog(), shown()]).toEqual(['City 0, tab 4', ['City']]);
  bar.onTabClick(CITY);
  // Closing reports the tapped tab, 4, and not the home tab that is open afterwards.
  expect([takeLog(), shown()]).toEqual(['tab 4', []]);
  bar.onTabClick(HOME);
  expect(takeLog()).toBe('');
});

test('a double tap opens a tab, and the next tap closes it', () => {
  const { x, y } = middleOf(visibleArea(stage.find('tabRole')!));
  const touch = (pause: number) => {
    tap(x, y);
    runSeconds(pause);
    return shown();
  };
  // The second tap comes 0.2 seconds after the first and is ignored as part of a double tap. The
  // third comes 0.5 seconds later and closes the tab.
  expect([touch(0.2), touch(0.5), touch(0)]).toEqual([['RoleInfoView'], ['RoleInfoView'], []]);
});

test('a link opens a tab on one of its pages, also when the tab is open', () => {
  go(DUNGEONS, { parIndex: 2 });
  expect(takeLog()).toBe('FubenMeetingView 2, tab 0');
  go(DUNGEONS, { btnClick: 'tuanben' });
  // A link to the open tab refreshes it, where a tap would close it. The page index falls back to
  // 0.
  expect(takeLog()).toBe('FubenMeetingView {"parIndex":0,"btnClick":"tuanben"}, tab 0');
  bar.onTabClick(HOME);
  bar.onTabClick(DUNGEONS);
  expect(takeLog()).toBe('tab 2, FubenMeetingView 0, tab 0');
  // No tab has this index, so the bar returns before it closes or logs anything.
  go(-1);
  expect([takeLog(), shown()]).toEqual(['', ['FubenMeetingView']]);
});

test("a tab that can't be opened says why", () => {
  locked.add('so_chengzhen');
  go(CITY);
  go(COLLECTION);
  expect([takeLog(), shown()]).toEqual(['After the quest "Gates", Feature not available', []]);
});

test("entering a dungeon closes the open view, and only the character's page can be opened", () => {
  go(CITY);
  takeLog();
  enter('f1001');
  expect(shown()).toEqual([]);
  go(CITY);
  expect([takeLog(), shown()]).toEqual(['Disabled in instances', []]);
  // Takes the place among the two small buttons, not the index of a tab: 0 is the character's
  // page, 1 is home.
  bar.onFbTabClick(0);
  expect([takeLog(), shown()]).toEqual(['RoleInfoView 0, tab 1', ['RoleInfoView']]);
  bar.onFbTabClick(1);
  expect(shown()).toEqual([]);
});

test('views close when a tap sends the character somewhere, but not when it walks by itself', () => {
  const setOut = () => events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoMove);
  const tapWith = (answer?: () => void) => {
    // The bar forgets earlier departures on `willTap` and looks for a new one on `tap`. So the
    // first `setOut` has no effect, and the one between the two events closes the view.
    touches.emit('willTap', {} as Touch);
    answer?.();
    touches.emit('tap', {} as Touch);
  };
  go(CITY);
  setOut();
  tapWith();
  expect(shown()).toEqual(['City']);
  tapWith(setOut);
  expect(shown()).toEqual([]);
});
