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
import { runSeconds } from '../engine/testing/finger';
import { shownTexts } from '../engine/testing/shown-texts';
import { Pressable } from '../engine/touch/pressable';
import { nodeAt } from '../engine/touch/touch';
import { MsgId } from './message-proto';
import { NetClient } from './net-client';
import { sentRequestsOf, server } from './testing';

/** WebSocket of a server that is offline: every connection fails. */
class OfflineSocket {
  static attempts = 0;
  onclose?: (event: { wasClean: boolean }) => void;
  constructor() {
    OfflineSocket.attempts++;
    queueMicrotask(() => this.onclose?.({ wasClean: false }));
  }
  close(): void {}
}

async function passTime(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second += 0.25) {
    runSeconds(0.25);
    await new Promise(setImmediate);
  }
}

afterEach(() => {
  NetClient.destroyInstance();
  vi.unstubAllGlobals();
});

test('when the server stays offline the game says so, gives up after five attempts, and leads back to the login', async () => {
  vi.stubGlobal('WebSocket', OfflineSocket);
  vi.stubGlobal('location', { href: 'http://game.test/' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  const relogin = vi.spyOn(services, 'gameRelogin').mockReturnValue();
  await loadScene('main');
  EventCenter.instance.emit(EventType.INIT_MANAGER);

  // During the login, `ReLoginManager` doesn't reconnect.
  EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
  GlobalConfig.IS_IN_GAME = true;
  runSeconds(3);
  expect(OfflineSocket.attempts).toBe(0);

  EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
  await passTime(1.5);
  expect(nodeAt(stage, { x: 10, y: 10 })?.parentNode).toBe(stage.find('Reconnecting'));
  await passTime(31);
  expect(OfflineSocket.attempts).toBe(5);
  expect(stage.find('Reconnecting')).toBeNull();
  stage.find('TopPopup/btnOk')!.getComponent(Pressable)!.onTap!();
  expect(relogin).toHaveBeenCalledOnce();
});

const look = (isInBackground: boolean) => stage.find('main')!.getComponent(RunInBackground)!.change(isInBackground);

test.each([
  ['stops reconnecting', false],
  ['waits while the game is in the background', true],
])('a player who is disconnected after every reconnect %s, and reads why', async (_, isInBackground) => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  await loadScene('main');
  EventCenter.instance.emit(EventType.INIT_MANAGER);
  GlobalConfig.IS_IN_GAME = true;
  await server.open();
  look(isInBackground);
  const beThrownOut = async (time: number) => {
    server.close(true);
    await passTime(1.5);
    sentRequestsOf(MsgId.C2S_35)[time]?.answer();
  };
  for (let time = 0; time < 5; time++) await beThrownOut(time);
  expect(sentRequestsOf(MsgId.C2S_35)).toHaveLength(3);
  if (isInBackground) {
    expect(shownTexts()).not.toContain('somebody else');
    look(false);
    await passTime(1.5);
    sentRequestsOf(MsgId.C2S_35)[3]!.answer();
    await beThrownOut(4);
  }
  expect(shownTexts()).toContain('somebody else');
});

test.each<[what: string, comeBack: (page: EventTarget) => void]>([
  ['the game was in the background', () => look(false)],
  ['the device had no network', (page) => page.dispatchEvent(new Event('online'))],
])('attempts made while %s do not count', async (_, comeBack) => {
  const page = new EventTarget();
  for (const name of ['addEventListener', 'removeEventListener'] as const) vi.stubGlobal(name, page[name].bind(page));
  vi.stubGlobal('WebSocket', OfflineSocket);
  vi.stubGlobal('location', { href: 'http://game.test/' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  await loadScene('main');
  EventCenter.instance.emit(EventType.INIT_MANAGER);
  GlobalConfig.IS_IN_GAME = true;
  look(true);
  OfflineSocket.attempts = 0;
  EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
  await passTime(60);
  expect([OfflineSocket.attempts, stage.find('TopPopup')]).toEqual([5, null]);
  comeBack(page);
  expect(OfflineSocket.attempts).toBe(6);
  look(false);
  await passTime(31);
  expect(OfflineSocket.attempts).toBeGreaterThanOrEqual(10);
  expect(stage.find('TopPopup')).not.toBeNull();
});
