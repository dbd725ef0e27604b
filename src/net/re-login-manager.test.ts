import { afterEach, expect, test, vi } from 'vitest';
import '../core/feature';
import '../ui/feature';
import './feature';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GlobalConfig } from '../core/global-config';
import { MyLog } from '../core/my-log';
import { services } from '../core/services';
import { RunInBackground } from '../core/start/run-in-background';
import { stage } from '../engine/game';
import { loadScene } from '../engine/scenes';
import { wait } from '../engine/testing/finger';
import { words } from '../engine/testing/look';
import { Pressable } from '../engine/touch/pressable';
import { nodeAt } from '../engine/touch/touch';
import { MsgId } from './message-proto';
import { NetClient } from './net-client';
import { askedFor, server } from './testing';

/** The server is gone: nobody opens. */
class ClosedDoor {
  static knocks = 0;
  onclose?: (event: { wasClean: boolean }) => void;
  constructor() {
    ClosedDoor.knocks++;
    queueMicrotask(() => this.onclose?.({ wasClean: false }));
  }
  close(): void {}
}

async function passes(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second += 0.25) {
    wait(0.25);
    await new Promise(setImmediate);
  }
}

afterEach(() => {
  NetClient.destroyInstance();
  vi.unstubAllGlobals();
});

test('when the server stays away the game says so, waits, and leads back to the login', async () => {
  vi.stubGlobal('WebSocket', ClosedDoor);
  vi.stubGlobal('location', { href: 'http://game.test/' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  const relogin = vi.spyOn(services, 'gameRelogin').mockReturnValue();
  await loadScene('main');
  EventCenter.instance.emit(EventType.INIT_MANAGER);

  // Before the game the login looks after itself.
  EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
  GlobalConfig.IS_IN_GAME = true;
  wait(3);
  expect(ClosedDoor.knocks).toBe(0);

  EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
  await passes(1.5);
  expect(nodeAt(stage, { x: 10, y: 10 })?.parentNode).toBe(stage.find('Reconnecting'));
  await passes(31);
  expect(ClosedDoor.knocks).toBe(5);
  expect(stage.find('Reconnecting')).toBeNull();
  stage.find('TopPopup/btnOk')!.getComponent(Pressable)!.onTap!();
  expect(relogin).toHaveBeenCalledOnce();
});

const look = (isInBackground: boolean) => stage.find('main')!.getComponent(RunInBackground)!.change(isInBackground);

test.each([
  ['stops', false],
  ['waits in the background', true],
])('whoever is out again at once, whenever he has come back, %s, and reads why', async (_, isInBackground) => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  await loadScene('main');
  EventCenter.instance.emit(EventType.INIT_MANAGER);
  GlobalConfig.IS_IN_GAME = true;
  await server.open();
  look(isInBackground);
  const beThrownOut = async (time: number) => {
    server.close(true);
    await passes(1.5);
    askedFor(MsgId.C2S_35)[time]?.answer();
  };
  for (let time = 0; time < 5; time++) await beThrownOut(time);
  expect(askedFor(MsgId.C2S_35)).toHaveLength(3);
  if (isInBackground) {
    expect(words()).not.toContain('somebody else');
    look(false);
    await passes(1.5);
    askedFor(MsgId.C2S_35)[3]!.answer();
    await beThrownOut(4);
  }
  expect(words()).toContain('somebody else');
});

test.each<[what: string, comeBack: (page: EventTarget) => void]>([
  ['nobody looked', () => look(false)],
  ['the device had no network', (page) => page.dispatchEvent(new Event('online'))],
])('what was tried while %s does not count', async (_, comeBack) => {
  const page = new EventTarget();
  for (const name of ['addEventListener', 'removeEventListener'] as const) vi.stubGlobal(name, page[name].bind(page));
  vi.stubGlobal('WebSocket', ClosedDoor);
  vi.stubGlobal('location', { href: 'http://game.test/' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  await loadScene('main');
  EventCenter.instance.emit(EventType.INIT_MANAGER);
  GlobalConfig.IS_IN_GAME = true;
  look(true);
  ClosedDoor.knocks = 0;
  EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
  await passes(60);
  expect([ClosedDoor.knocks, stage.find('TopPopup')]).toEqual([5, null]);
  comeBack(page);
  expect(ClosedDoor.knocks).toBe(6);
  look(false);
  await passes(31);
  expect(ClosedDoor.knocks).toBeGreaterThanOrEqual(10);
  expect(stage.find('TopPopup')).not.toBeNull();
});
