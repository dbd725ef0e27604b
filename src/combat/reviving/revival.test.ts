import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { answer } from '../../core/questions';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { NetData } from '../../core/record/net-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { pass } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { REVIVAL, Revival } from './revival';

const { instance: events } = EventCenter;
const WAYS = [{ type: REVIVAL.TOWN as number, wait: 3000, auto: 60_000, count: 0 }];
const open = vi.fn();
const close = vi.fn();
let isInWorld = true;

const hear = (type: number, ways: typeof WAYS = []) => events.emit(MsgId.S2C_22, 0, { type, ways });

beforeEach(() => {
  SingletonManager.destroyAllInstances();
  Object.assign(GlobalData.playerData, { id: 'own', tuoGuanStatus: 0 });
  GlobalData.playerData.netData.setValue(NET_ATT.net_dead, false);
  isInWorld = true;
  for (const one of [open, close]) one.mockClear();
  const layers = {
    showDlg: open,
    closeDlg: close,
    isOpened: (name: string) => isInWorld && name === DialogName.MainUI,
    isValid: true,
  };
  LayerManager.instance = layers as unknown as LayerManager;
  Revival.getInstance();
});

const opened = () => open.mock.calls.map(([name]) => name);

test('the ways back are offered once he has been seen to fall, unless he is up again by then', () => {
  hear(0, WAYS);
  pass(0.8);
  expect(opened()).toEqual([]);
  pass(0.4);
  expect(opened()).toEqual([DialogName.ReliveBianQiangDlg]);
  hear(0, WAYS);
  events.emit(EventType.THING_RELIVE, 'own');
  pass(2);
  expect(open).toHaveBeenCalledOnce();
});

test('a page to which its advice leads hides it, until he comes back or is up again', () => {
  let isWorldSeen = false;
  answer(uiServices, { isWorldSeen: () => isWorldSeen });
  hear(0, WAYS);
  pass(1.2);
  events.emit(EventType.CLOSE_DIALOG, DialogName.ReliveBianQiangDlg);
  pass(2);
  // After a lost connection he is told again.
  hear(0, WAYS);
  pass(2);
  expect(open).toHaveBeenCalledOnce();
  isWorldSeen = true;
  pass(0.4);
  expect(open).toHaveBeenCalledTimes(2);
  events.emit(EventType.CLOSE_DIALOG, DialogName.ReliveBianQiangDlg);
  events.emit(EventType.THING_RELIVE, 'own');
  pass(2);
  expect(open).toHaveBeenCalledTimes(2);
});

test('whoever has defeated him is named, unless it came from himself', () => {
  const known = vi.spyOn(ThingManager.instance, 'getThing').mockReturnValue({ getData: () => new NetData() } as Thing);
  for (const [killer, isNamed] of [
    ['own', false],
    ['wolf', true],
  ] as const) {
    events.emit(EventType.THING_DEAD, 'own', killer);
    hear(0, WAYS);
    pass(1.2);
    expect(open.mock.lastCall![1].victor !== undefined).toBe(isNamed);
  }
  known.mockRestore();
});

test('who enters the game as he lay there sees the world first', () => {
  isInWorld = false;
  hear(0, WAYS);
  pass(2);
  expect(opened()).toEqual([]);
  isInWorld = true;
  events.emit(EventType.MAINUI_INIT_FINISH);
  expect(opened()).toEqual([DialogName.ReliveBianQiangDlg]);
});

test('only who has not asked is told that he was revived', () => {
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((...request: unknown[]) => {
    (request[2] as (body: object, code: number) => void)({}, 0);
  });
  Revival.getInstance().choose(new Button(), REVIVAL.TOWN);
  hear(REVIVAL.TOWN);
  expect(opened()).toEqual([]);
  hear(REVIVAL.TOWN);
  expect(opened()).toEqual([DialogName.ReliveComDlg]);
});

test('where he gets up by himself, and can’t choose, one line says when', () => {
  const told = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);
  hear(0, [{ type: REVIVAL.ENTRY, wait: 14_500, auto: 14_500, count: 0 }]);
  pass(15);
  hear(REVIVAL.ENTRY);
  expect(told.mock.calls).toEqual([['You revive in 15 seconds.']]);
  expect(opened()).toEqual([]);
});

const die = () => {
  GlobalData.playerData.netData.setValue(NET_ATT.net_dead, true);
  events.emit(EventType.THING_DEAD, 'own', '');
};
const offered = () => open.mock.lastCall?.[1].ways.map((way: { type: number }) => way.type);

test.each<[what: string, begin: () => void]>([
  ['he dies', die],
  [
    'he is told again and again that he is dead',
    () => {
      for (const _ of [1, 2, 3]) {
        die();
        pass(1);
      }
    },
  ],
  [
    'he enters the game as he lay there',
    () => {
      GlobalData.playerData.netData.setValue(NET_ATT.net_dead, true);
      events.emit(EventType.MAINUI_INIT_FINISH);
    },
  ],
  [
    'he isn’t left to himself any more',
    () => {
      GlobalData.playerData.tuoGuanStatus = 1;
      die();
      pass(6);
      GlobalData.playerData.tuoGuanStatus = 0;
      events.emit(EventType.TUOGUAN_DATA);
    },
  ],
])('a server that tells no ways back: %s, and is offered the usual ones', (_, begin) => {
  begin();
  expect(opened()).toEqual([]);
  pass(4.5);
  expect([opened(), offered()]).toEqual([[DialogName.ReliveBianQiangDlg], [REVIVAL.ENTRY, REVIVAL.TOWN]]);
  events.emit(EventType.THING_RELIVE, 'own');
  die();
  pass(4.5);
  expect(open).toHaveBeenCalledTimes(2);
});

test('who is told in time, or is up again, is offered nothing else', () => {
  die();
  events.emit(EventType.THING_RELIVE, 'own');
  pass(5);
  // It may come before he is seen to die.
  hear(0, [{ type: REVIVAL.ENTRY, wait: 14_500, auto: 14_500, count: 0 }]);
  die();
  pass(10);
  expect(opened()).toEqual([]);
});

test('ways that come late take the place of the usual ones', () => {
  const told = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);
  die();
  pass(5);
  hear(0, WAYS);
  pass(1.2);
  expect(offered()).toEqual([REVIVAL.TOWN]);
  // Now there is nothing to choose.
  told.mockClear();
  hear(0, [{ type: REVIVAL.ENTRY, wait: 9000, auto: 9000, count: 0 }]);
  expect(close).toHaveBeenCalledWith(DialogName.ReliveBianQiangDlg);
  events.emit(EventType.CLOSE_DIALOG, DialogName.ReliveBianQiangDlg);
  pass(5);
  expect([open.mock.calls.length, told.mock.calls.length]).toEqual([2, 1]);
});

test('who may not get up that way reads it, though no table has words for it', () => {
  setTable(DataFileName.ErrorData, [{ id: '7', desc: 'Not yet.' }]);
  const told = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue(undefined as never);
  const codes = [7, 8];
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((...request: unknown[]) => {
    (request[2] as (body: undefined, code: number) => void)(undefined, codes.shift()!);
  });
  for (const _ of [7, 8]) Revival.getInstance().choose(new Button(), REVIVAL.TOWN);
  // The first one is told by the connection.
  expect(told).toHaveBeenCalledOnce();
});
