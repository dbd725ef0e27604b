import { afterEach, beforeEach, expect, test } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import './register';
import { SysOpenManager } from './sys-open-manager';

const log: string[] = [];
const told = () => log.splice(0).join(' ');
const { instance: events } = EventCenter;
events.on('SYSTEM_OPEN', ({ id }) => log.push(`+${id}`));
events.on('SYSTEM_CLOSE', ({ id }) => log.push(`-${id}`));

const row = (id: string, level: number, openTask: string[] = [], opentime: number[] = []) => ({
  id,
  openPars: [level],
  openTask,
  opentime,
});

let manager: SysOpenManager;
const inSeconds = (seconds: number) => Math.floor(SvrTimeUtils.svrCurTime / 1000) + seconds;

beforeEach(() => {
  GlobalData.destroy();
  setTable(DataFileName.SystemOpenData, [
    row('mail', 1),
    row('friends', 6),
    row('guide', 1, ['t1', '1']),
    row('town', 3, ['t1', '3']),
    row('feast', 1, [], [inSeconds(10), inSeconds(20)]),
  ]);
  GlobalData.playerData.level = 2;
  manager = SysOpenManager.getInstance();
  manager.initDatas();
});
afterEach(() => SingletonManager.destroyAllInstances());

const reach = (level: number) => {
  GlobalData.playerData.level = level;
  services.triggerByLv(level);
};
const pass = (seconds: number) => {
  SvrTimeUtils.onFrame(seconds);
  TimeManager.getInstance().onFrame(seconds);
};

test('levels and quests unlock functions, and each is reported once', () => {
  expect([told(), services.isOpenById('mail'), services.isOpenById('nothing')]).toEqual(['', true, false]);
  const { tasks, finishTaskList } = GlobalData.playerData;
  tasks.set('t1', { id: 't1', config: {}, status: 1, count: [0] });
  manager.triggerByTask('t1', 1);
  expect(told()).toBe('+guide');
  tasks.delete('t1');
  finishTaskList.set('t1', true);
  manager.triggerByTask('t1', 3);
  expect([told(), services.isOpenById('town')]).toEqual(['', false]);
  reach(6);
  expect(told()).toBe('+friends +town');
});

test('after a reconnect, only changes are reported', () => {
  manager.initDatas();
  expect(told()).toBe('');
  GlobalData.playerData.finishTaskList.set('t1', true);
  manager.initDatas();
  expect(told()).toBe('+guide');
  GlobalData.playerData.finishTaskList.clear();
  manager.initDatas();
  expect(told()).toBe('-guide');
});

test('an event opens and closes at its times', () => {
  pass(11);
  expect(told()).toBe('+feast');
  pass(10);
  expect(told()).toBe('-feast');
});

test('a GM command unlocks all functions permanently', () => {
  manager.openAllSystem();
  expect(told()).toBe('+friends +guide +town +feast');
  reach(2);
  expect([told(), manager.getOpenedData().length]).toEqual(['', 5]);
});
