import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { loadScene } from '../../../engine/scenes';
import { MsgId } from '../../../net/message-proto';
import { askedFor, server } from '../../../net/testing';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { ReturnActivityManager } from './return-activity-manager';

const HOUR = 3_600_000;
const names = Object.entries(RedPointId).filter(([name]) => name.startsWith('HGAct'));
const lit = () =>
  names.filter(([, dot]) => ReturnActivityManager.getInstance().checkRedPoint(dot)).map(([name]) => name);
const task = (id: string, status: number) => server.push(MsgId.S2C_1342, { id, status });

beforeEach(async () => {
  setTable(DataFileName.HuiGuiActRWData, [
    { ID: '1', type: 1 },
    { ID: '2', type: 2 },
    { ID: '3', type: 2 },
  ]);
  const packs = [
    { id: '1', currPrice: 0 },
    { id: '2', currPrice: 5 },
  ];
  for (const name of [DataFileName.HuiGuiActCQData, DataFileName.HuiGuiActRYData]) setTable(name, packs);
  await loadScene('main');
  await server.open();
  ReturnActivityManager.getInstance();
});

test('each dot follows what waits behind it', () => {
  task('1', 2);
  task('3', 2);
  task('nobody knows it', 2);
  expect(lit()).toEqual(['HGAct_task', 'HGAct_task_1', 'HGAct_task_2']);
  for (const id of ['3', 'nobody knows it']) task(id, 3);
  expect(lit()).toEqual(['HGAct_task', 'HGAct_task_1']);
  task('1', 3);

  const free = { it1: 1, it2: 1 };
  server.push(MsgId.S2C_1337, { gift: [{ it1: 9, it2: 1 }, free] });
  server.push(MsgId.S2C_1338, { gift: [{ it1: 2, it2: 1 }] });
  expect(lit()).toEqual(['HGAct_gifit_1', 'HGAct_gifit']);
  server.push(MsgId.S2C_1337, { gift: [{ ...free, it2: 2 }] });

  server.push(MsgId.S2C_1332, { awards: [{ qdIndex: 1, state: 6 }] });
  server.push(MsgId.S2C_1350, { it3: 5 });
  expect(lit()).toEqual(['HGAct_signed', 'HGAct_YJ']);
});

test.each([
  ['while the event is on', HOUR, []],
  ['when it is over', -HOUR, ['HGAct_DH']],
])('crystals that are left, %s', (_, left, dots) => {
  const manager = ReturnActivityManager.getInstance();
  askedFor(MsgId.C2S_1344).at(-1)!.answer({ it: 0 });
  const end = `${SvrTimeUtils.svrCurTime + left}`;
  askedFor(MsgId.C2S_1331).at(-1)!.answer({ intValue: 2, strValue: end, strValue2: end });
  expect(manager.startActType).toBe(2);
  askedFor(MsgId.C2S_1340).at(-1)!.answer({ ydAllcount: 3 });
  expect(lit()).toEqual(dots);
});
