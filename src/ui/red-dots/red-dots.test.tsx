/*
 * Tests red dots from the game event to the visible node. An event or server message makes
 * `RedPointManager` run a check, the answer is emitted as `RED_POINT_CHANGE`, `LitDots` stores it
 * and the components redraw. The checks below are added while the module loads, because the
 * manager subscribes to their triggers once, when it starts. Tests that rely on queued checks have
 * to emit `MAINUI_INIT_FINISH`, as earlier triggers are dropped.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../feature';
import { HuoDongType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { Main } from '../../core/start/main';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { FRAME_SECONDS, runSeconds } from '../../engine/testing/finger';
import { Box } from '../kit/box';
import { Tab } from '../widgets/tab';
import { redDots } from './red-dots';
import { RedPointComp } from './red-point-comp';
import { type RedPoint, RedPointId } from './red-point-id';
import { RedPointManager } from './red-point-manager';

const { springActiveAllRed, spring_gift, spring_signed, hof, jijin, gongnengPre_red } = RedPointId;
/**
 * Read before a test replaces it, so that `afterEach` can put it back.
 */
const { isOpenById } = services;
const locked = new Set<string>();
const spring = { gift: false, signed: false };

redDots.add('checkSpringRed', {
  ids: [spring_signed, spring_gift],
  group: springActiveAllRed,
  gate: 'so_spring',
  on: [EventType.SPRING_EXCHANGE_REFRESH],
  attributes: [NET_ATT.net_lv],
  // Has the same order as `ids`. With only the gift waiting, the answer is [false, true], which
  // also lights the group.
  check: () => [spring.signed, spring.gift],
});

redDots.add('checkFund', {
  ids: [jijin],
  on: [531],
  check: () => RedPointManager.activityStatus[HuoDongType.FUBEN_JIJIN] === '1',
});

const { instance: events } = EventCenter;
/** Emits the events of a server message, as the connection does. */
const receive = (number: number, body: object, code = 0) => {
  // The listeners of the message store its body first, then `RECEIVE_MSG` runs the checks. In the
  // other order, they would read the previous state.
  events.emit(number, code, body);
  events.emit(EventType.RECEIVE_MSG, number);
};

/** Creates the red dot of a dialog that opens now. */
function open(...ids: RedPoint[]): RedPointComp {
  const dot = new RedPointComp();
  dot.redPointIdList = ids;
  Main.instance!.layers.CenterLayer.children = <Box>{dot}</Box>;
  runSeconds(FRAME_SECONDS);
  return dot;
}

beforeEach(async () => {
  // Looks into `locked` on each call, so a test can lock a feature at any moment.
  Object.assign(services, { isOpenById: (id: string) => !locked.has(id) });
  Object.assign(spring, { gift: false, signed: false });
  await loadScene('main');
  events.emit(EventType.INIT_MANAGER);
});
afterEach(() => {
  Object.assign(services, { isOpenById });
  locked.clear();
});

test('a red dot that is created later shows the current state', () => {
  // No dot exists yet, so only `LitDots` can remember this change.
  events.emit(EventType.RED_POINT_CHANGE, { id: hof, isShow: true });
  const [one, other] = [open(hof, jijin), open(jijin)];
  expect([one.visible, other.visible]).toEqual([true, false]);
  events.emit(EventType.RED_POINT_CHANGE, { id: jijin, isShow: true });
  events.emit(EventType.RED_POINT_CHANGE, { id: hof, isShow: false });
  // A dot that goes out stays visible until its fade has ended, so time has to pass before
  // `visible` is read.
  runSeconds(0.3);
  expect([one.visible, other.visible]).toEqual([true, true]);
  events.emit(EventType.RED_POINT_CHANGE, { id: jijin, isShow: false });
  runSeconds(0.3);
  expect([one.visible, other.visible]).toEqual([false, false]);
});

test('the red dot of a visible tab appears and disappears', () => {
  const tab = make(Tab, { tabs: [{ text: 'Fame', redPoints: [hof] }] });
  Main.instance!.layers.CenterLayer.children = tab;
  runSeconds(FRAME_SECONDS);
  const isLit = (isShow: boolean) => {
    events.emit(EventType.RED_POINT_CHANGE, { id: hof, isShow });
    runSeconds(0.3);
    return tab.node.find('redPoint')?.visible;
  };
  expect([isLit(true), isLit(false), isLit(true)]).toEqual([true, false, true]);
});

test('the red dot of an event is lit while one of its members is', () => {
  const group = open(springActiveAllRed);
  const change = (state: Partial<typeof spring>) => {
    Object.assign(spring, state);
    events.emit(EventType.SPRING_EXCHANGE_REFRESH);
    runSeconds(0.3);
    return group.visible;
  };
  // The main screen isn't ready, so the trigger is dropped and the dot stays dark. The next event
  // runs all checks and finds the gift.
  expect(change({ gift: true })).toBe(false);
  events.emit(EventType.MAINUI_INIT_FINISH);
  expect(group.visible).toBe(true);
  // Each call changes one flag and keeps the other: after the gift is gone, `signed` still lights
  // the group.
  expect([change({ signed: true }), change({ gift: false }), change({ signed: false })]).toEqual([true, true, false]);
});

test('a locked function has no red dot', () => {
  const dot = open(spring_gift);
  locked.add('so_spring');
  spring.gift = true;
  events.emit(EventType.MAINUI_INIT_FINISH);
  // The gate also holds for a direct run, not just for queued checks.
  RedPointManager.run('checkSpringRed');
  expect(dot.visible).toBe(false);
  locked.clear();
  events.emit(EventType.SYSTEM_OPEN, { id: 'so_spring' });
  expect(dot.visible).toBe(true);
  // Puts the dots out without asking the check, which would still answer that a gift is there.
  events.emit(EventType.SYSTEM_CLOSE, { id: 'so_spring' });
  runSeconds(0.3);
  expect(dot.visible).toBe(false);
});

test('a red dot is checked again after a change of its attributes, and after a reconnect', () => {
  const dot = open(spring_gift);
  events.emit(EventType.MAINUI_INIT_FINISH);
  const change = (key: number) => events.emit(EventType.ATTR_CHANGE, { [key]: { oldValue: 0, newValue: 1 } });
  spring.gift = true;
  // This attribute isn't listed in the check, so the new gift goes unnoticed until the level
  // changes.
  change(NET_ATT.net_currHp);
  expect(dot.isOn).toBe(false);
  change(NET_ATT.net_lv);
  expect(dot.isOn).toBe(true);
  spring.gift = false;
  events.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(dot.isOn).toBe(false);
});

test('server messages light the dots of funds and previews, and the next login resets them', async () => {
  events.emit(EventType.MAINUI_INIT_FINISH);
  const [fund, preview] = [open(jijin), open(gongnengPre_red)];
  const shown = () => {
    runSeconds(0.3);
    return [fund.visible, preview.visible];
  };
  // Fills 13 places with '0' except one. Place 2 belongs to another activity and leaves the fund
  // dark, place 6 lights it.
  const status = (place: number) => ({ strs: Array.from({ length: 13 }, (_, i) => (i === place ? '1' : '0')) });
  receive(531, status(2));
  receive(1051, { robotTask: [{ status: 1 }, { status: 2 }] });
  expect(shown()).toEqual([false, true]);
  receive(531, status(6));
  // The single task replaces the stored result of the whole list, so the preview goes dark.
  receive(1053, { status: 1 });
  expect(shown()).toEqual([true, false]);

  await loadScene('main');
  expect(RedPointManager.activityStatus).not.toContain('1');
  expect(open(jijin).visible).toBe(false);
});

test('a function has a red dot until the player has opened it once', () => {
  GlobalData.playerData.id = 'p1';
  const manager = RedPointManager.getInstance();
  const dot = open();
  dot.firstLook = 'so_arena';
  // `firstLook` was set after the dot had loaded, so it has to be evaluated explicitly.
  dot.refreshHuodong();
  expect([manager.getForceStatus('so_arena'), dot.visible]).toEqual([true, true]);
  manager.updateForceRedStatus('so_arena');
  dot.refreshHuodong();
  expect([manager.getForceStatus('so_arena'), dot.visible]).toEqual([false, false]);
});

test('a screen can set the red dot of a button directly', () => {
  const button = new Box();
  RedPointManager.showOrHideRed(button, true);
  // The second call has to find the existing dot. A new one would add a second entry to the list
  // below.
  RedPointManager.showOrHideRed(button, true);
  expect(button.node.nodes.map(({ visible }) => visible)).toEqual([true]);
  RedPointManager.showOrHideRed(button, false);
  expect(button.node.nodes.map(({ visible }) => visible)).toEqual([false]);
});
