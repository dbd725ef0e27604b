/*
 * Runs the main scene through its life: managers start on events, work with the frames, and end
 * when the scene is loaded again. Fake managers and resource caches write what happens to them
 * into `said`, and `told` returns and empties that list, so each expectation covers just the time
 * since the previous one. The registries must be filled before the scene loads or the start events
 * are sent. Time advances by calls of `step`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Component } from '../../engine/component';
import { step } from '../../engine/frame';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { GlobalConfig } from '../global-config';
import { MyLog } from '../my-log';
import { GlobalData } from '../record/global-data';
import { SetManager } from '../set-manager';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { TimeManager } from '../time/time-manager';
import { countObjects } from './counts';
import { Main, mainScene } from './main';
import { resourceCaches, startup } from './main-manager';
import { RunInBackground } from './run-in-background';
import { Singleton } from './singleton';
import '../feature';

const said: string[] = [];
const told = () => said.splice(0);

class Feature extends Singleton {
  private timer = 0;

  override _init() {
    said.push(this.constructor.name);
    this.on.addEvent(EventType.DAY_UPDATE, () => {});
    this.timer = TimeManager.doLoop(() => said.push(`${this.constructor.name} ${SvrTimeUtils.svrCurTime}`), 1);
  }
  override destroy() {
    TimeManager.clearTimer(this.timer);
    said.push(`${this.constructor.name} ends`);
  }
}
class Chat extends Feature {}
class Shop extends Feature {}
class Guild extends Feature {}

/** Component that uses a manager in `onDestroy`, the latest moment at which components can do so. */
class LateUser extends Component {
  /**
   * If the managers ended before the layers, this call would create a second `Shop`, and its name
   * would turn up among the messages about the end.
   */
  override onDestroy() {
    Shop.getInstance();
  }
}

const start = (type: { getInstance(): unknown }) => () => void type.getInstance();
// The entries are added out of order on purpose: `step` must bring Chat (6) before Shop (8). The
// entry that throws at step 7 sits between them, to show that a failure doesn't stop later
// managers.
startup.add('Guild', { on: EventType.MAINUI_INIT_FINISH, step: 1, start: start(Guild) });
startup.add('Shop', { on: EventType.INIT_MANAGER, step: 8, start: start(Shop) });
startup.add('broken', {
  on: EventType.INIT_MANAGER,
  step: 7,
  start: () => {
    throw new Error('broken');
  },
});
startup.add('Chat', { on: EventType.INIT_MANAGER, step: 6, start: start(Chat) });
startup.add('enter', { on: EventType.ENTER_GAME, step: 1, start: () => said.push('enter') });
mainScene.add('LoadingUI', { layer: 'TopLayer', create: () => new LateUser() });

beforeEach(async () => {
  vi.spyOn(MyLog, 'error').mockImplementation(() => {});
  await loadScene('main');
  step(0);
  // Drops the messages of managers that the previous test left running and that ended with the
  // reload.
  told();
});

test('the main scene starts, ends and starts again', async () => {
  const live = () => {
    // The second `INIT_MANAGER` calls `getInstance` again, which finds the existing managers, so
    // their names appear once.
    for (const event of [EventType.INIT_MANAGER, EventType.INIT_MANAGER, EventType.ENTER_GAME]) {
      EventCenter.instance.emit(event);
    }
    EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
    expect(told()).toEqual(['Chat', 'Shop', 'enter', 'Guild']);

    SvrTimeUtils.setServerTime(1000);
    step(5);
    // 1000 + 5 × 1000 = 6000: the clock advances before the timers run, so callbacks see the time
    // of their own frame.
    expect(told()).toEqual(['Chat 6000', 'Shop 6000', 'Guild 6000']);
    expect(stage.find('main/TopLayer/LoadingUI')).not.toBeNull();
    return countObjects();
  };
  const first = live();
  const [chat, { playerData }] = [Chat.getInstance(), GlobalData];
  GlobalConfig.IS_IN_GAME = true;
  GlobalConfig.selectedRoleId = '7';

  await loadScene('main');
  step(0);
  // Managers end in the reverse order of their start.
  expect(told()).toEqual(['Guild ends', 'Shop ends', 'Chat ends']);
  expect(GlobalData.playerData).not.toBe(playerData);
  expect([GlobalConfig.IS_IN_GAME, GlobalConfig.selectedRoleId]).toEqual([false, '7']);
  // The second run must reach the same counts of nodes, listeners, timers, tweens and textures. A
  // higher number means that something outlived the first scene.
  expect(live()).toEqual(first);
  expect(Chat.getInstance()).not.toBe(chat);
});

test('unused resources are marked, then freed, but never both in one frame', () => {
  resourceCaches.add('models', {
    checkCanReleaseUnused: () => said.push('look'),
    destroyUnused: () => said.push('free'),
  });
  const frame = (seconds: number) => {
    step(seconds);
    return told().join();
  };
  // Exactly 10 seconds isn't enough to free, as the comparison is strict; 11 is. At 29 seconds the
  // second freeing is due, and at 31 the check.
  expect([10, 1, 10, 8, 2, 0.1, 0.1].map(frame)).toEqual(['', 'free', '', 'free', 'look', '', '']);
  // Now both are due in the first frame. The check goes first, and the freeing moves to the next
  // frame.
  expect([31, 0.1, 0.1].map(frame)).toEqual(['look', 'free', '']);
});

test('the game gets one event when it goes to the background, and one when it returns', () => {
  const background = Main.instance!.node.getComponent(RunInBackground)!;
  const end = EventCenter.instance.on('GAME_ENTER_BG_CHANGE', (...args) => said.push(JSON.stringify(args)));
  background.change(true);
  background.change(true);
  expect(GlobalConfig.isInBackground).toBe(true);
  background.change(false);
  // The page may report the return before the host app does, which alone knows how the game was opened.
  background.change(false, { launch_from: 'homepage' });
  background.change(false);
  // Five calls give three events: the repeated `true` and the last `false` are dropped, but the
  // `false` with launch data gets through.
  expect(told()).toEqual(['[true]', '[false,{}]', '[false,{"launch_from":"homepage"}]']);
  end();
});

test('the world is zoomed around the middle of the screen', () => {
  SetManager.setSceneZoom(0.8);
  const world = Main.instance!.layers.scene.node;
  expect(world.toGlobal({ x: 375, y: 667 })).toMatchObject({ x: 375, y: 667 });
  // The left edge is 375 from the middle, and 375 - 375 × 0.8 = 75.
  expect(world.toGlobal({ x: 0, y: 667 })).toMatchObject({ x: 75, y: 667 });
});
