import { beforeEach, expect, test, vi } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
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
import { passSeconds } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { REVIVAL_TYPE, Revival } from './revival';

const { instance: events } = EventCenter;
const WAYS = [{ type: REVIVAL_TYPE.TOWN as number, wait: 3000, auto: 60_000, count: 0 }];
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

test('the revival dialog opens after the character was seen to fall, unless he has revived by then', () => {
  hear(0, WAYS);
  passSeconds(0.8);
  expect(opened()).toEqual([]);
  passSeconds(0.4);
  expect(opened()).toEqual([DialogName.ReliveBianQiangDlg]);
  hear(0, WAYS);
  events.emit(EventType.THING_RELIVE, 'own');
  passSeconds(2);
  expect(open).toHaveBeenCalledOnce();
});

test('the revival dialog is hidden by a page that its advice opens, and returns unless the character has revived', () => {
  let isWorldSeen = false;
  provideServices(uiServices, { isWorldSeen: () => isWorldSeen });
  hear(0, WAYS);
  passSeconds(1.2);
  events.emit(EventType.CLOSE_DIALOG, DialogName.ReliveBianQiangDlg);
  passSeconds(2);
  // After a lost connection, the server sends the options again.
  hear(0, WAYS);
  passSeconds(2);
  expect(open).toHaveBeenCalledOnce();
  isWorldSeen = true;
  passSeconds(0.4);
  expect(open).toHaveBeenCalledTimes(2);
  events.emit(EventType.CLOSE_DIALOG, DialogName.ReliveBianQiangDlg);
  events.emit(EventType.THING_RELIVE, 'own');
  passSeconds(2);
  expect(open).toHaveBeenCalledTimes(2);
});

test('the dialog names the killer, unless it is the character himself', () => {
  const known = vi.spyOn(ThingManager.instance, 'getThing').mockReturnValue({ getData: () => new NetData() } as Thing);
  for (const [killer, isNamed] of [
    ['own', false],
    ['wolf', true],
  ] as const) {
    events.emit(EventType.THING_DEAD, 'own', killer);
    hear(0, WAYS);
    passSeconds(1.2);
    expect(open.mock.lastCall![1].victor !== undefined).toBe(isNamed);
  }
  known.mockRestore();
});

test('a player who logs in defeated sees the world before the dialog', () => {
  isInWorld = false;
  hear(0, WAYS);
  passSeconds(2);
  expect(opened()).toEqual([]);
  isInWorld = true;
  events.emit(EventType.MAINUI_INIT_FINISH);
  expect(opened()).toEqual([DialogName.ReliveBianQiangDlg]);
});

test('only an automatic revival is reported', () => {
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((...request: unknown[]) => {
    (request[2] as (body: object, code: number) => void)({}, 0);
  });
  Revival.getInstance().chooseOption(new Button(), REVIVAL_TYPE.TOWN);
  hear(REVIVAL_TYPE.TOWN);
  expect(opened()).toEqual([]);
  hear(REVIVAL_TYPE.TOWN);
  expect(opened()).toEqual([DialogName.ReliveComDlg]);
});

test('if the only option is automatic, a short text says when', () => {
  const told = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);
  hear(0, [{ type: REVIVAL_TYPE.ENTRY, wait: 14_500, auto: 14_500, count: 0 }]);
  passSeconds(15);
  hear(REVIVAL_TYPE.ENTRY);
  expect(told.mock.calls).toEqual([['You revive in 15 seconds.']]);
  expect(opened()).toEqual([]);
});

const die = () => {
  GlobalData.playerData.netData.setValue(NET_ATT.net_dead, true);
  events.emit(EventType.THING_DEAD, 'own', '');
};
const offered = () => open.mock.lastCall?.[1].ways.map((way: { type: number }) => way.type);

test.each<[what: string, begin: () => void]>([
  ['the character dies', die],
  [
    'the death is reported several times',
    () => {
      for (const _ of [1, 2, 3]) {
        die();
        passSeconds(1);
      }
    },
  ],
  [
    'the player logs in defeated',
    () => {
      GlobalData.playerData.netData.setValue(NET_ATT.net_dead, true);
      events.emit(EventType.MAINUI_INIT_FINISH);
    },
  ],
  [
    'AFK hunting ends',
    () => {
      GlobalData.playerData.tuoGuanStatus = 1;
      die();
      passSeconds(6);
      GlobalData.playerData.tuoGuanStatus = 0;
      events.emit(EventType.TUOGUAN_DATA);
    },
  ],
])('offers the default options if the server sends none: %s', (_, begin) => {
  begin();
  expect(opened()).toEqual([]);
  passSeconds(4.5);
  expect([opened(), offered()]).toEqual([[DialogName.ReliveBianQiangDlg], [REVIVAL_TYPE.ENTRY, REVIVAL_TYPE.TOWN]]);
  events.emit(EventType.THING_RELIVE, 'own');
  die();
  passSeconds(4.5);
  expect(open).toHaveBeenCalledTimes(2);
});

test('no default options if the server has sent its own, or the character has revived', () => {
  die();
  events.emit(EventType.THING_RELIVE, 'own');
  passSeconds(5);
  // The options may come before the character is seen to die.
  hear(0, [{ type: REVIVAL_TYPE.ENTRY, wait: 14_500, auto: 14_500, count: 0 }]);
  die();
  passSeconds(10);
  expect(opened()).toEqual([]);
});

test('late options from the server replace the default ones', () => {
  const told = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);
  die();
  passSeconds(5);
  hear(0, WAYS);
  passSeconds(1.2);
  expect(offered()).toEqual([REVIVAL_TYPE.TOWN]);
  // With a single automatic option there is nothing to choose.
  told.mockClear();
  hear(0, [{ type: REVIVAL_TYPE.ENTRY, wait: 9000, auto: 9000, count: 0 }]);
  expect(close).toHaveBeenCalledWith(DialogName.ReliveBianQiangDlg);
  events.emit(EventType.CLOSE_DIALOG, DialogName.ReliveBianQiangDlg);
  passSeconds(5);
  expect([open.mock.calls.length, told.mock.calls.length]).toEqual([2, 1]);
});

test('a refused revival shows a text, also for an unknown error code', () => {
  setTable(DataFileName.ErrorData, [{ id: '7', desc: 'Not yet.' }]);
  const told = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue(undefined as never);
  const codes = [7, 8];
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((...request: unknown[]) => {
    (request[2] as (body: undefined, code: number) => void)(undefined, codes.shift()!);
  });
  for (const _ of [7, 8]) Revival.getInstance().chooseOption(new Button(), REVIVAL_TYPE.TOWN);
  // The network module shows the first refusal itself.
  expect(told).toHaveBeenCalledOnce();
});
