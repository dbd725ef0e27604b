/*
 * Checks which red dots of the event are lit after given messages from the server. Tables, the
 * count of held items and the server are replaced by test versions, while the manager and the
 * registration are the real ones. Each test starts from a fresh request for the state, then pushes
 * messages or answers requests and compares the names of the lit dots.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import { provideServices } from '../../../core/declare-services';
import { services } from '../../../core/services';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { loadScene } from '../../../engine/scenes';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import '../stall/register';
import './register';
import { ReturnActivityManager, ReturnEventType } from './return-activity-manager';

const HOUR = 3_600_000;
/**
 * Takes the dots by prefix, so a further one with this prefix is covered too. The lists expected
 * below follow the order of RedPointId.
 */
const names = Object.entries(RedPointId).filter(([name]) => name.startsWith('HGAct'));
const lit = () =>
  names.filter(([, dot]) => ReturnActivityManager.getInstance().checkRedPoint(dot)).map(([name]) => name);
const task = (id: string, status: number) => server.push(MsgId.S2C_1342, { id, status });

/**
 * Read at the time of the call, so a test can change the number after the service is provided.
 */
let held = 0;
provideServices(services, { getAllItemCountById: () => held });

beforeEach(async () => {
  setTable(DataFileName.HuiGuiActRWData, [
    { ID: '1', type: 1 },
    { ID: '2', type: 2 },
    { ID: '3', type: 2 },
  ]);
  // The same two packs serve both lists: pack 1 is free, pack 2 costs 5.
  const packs = [
    { id: '1', currPrice: 0 },
    { id: '2', currPrice: 5 },
  ];
  for (const name of [DataFileName.HuiGuiActCQData, DataFileName.HuiGuiActRYData]) setTable(name, packs);
  await loadScene('main');
  await server.open();
  ReturnActivityManager.getInstance().requestUpdate();
});

test('each red dot is lit while something can be claimed behind it', () => {
  const end = `${SvrTimeUtils.svrCurTime + HOUR}`;
  ReturnActivityManager.getInstance().startEvent(ReturnEventType.HOMECOMING, end, end);
  task('1', 2);
  task('3', 2);
  // An id without a row in the table must light nothing.
  task('nobody knows it', 2);
  expect(lit()).toEqual(['HGAct_task', 'HGAct_task_1', 'HGAct_task_2']);
  // Task 3 was the one claimable task of type 2, so its dot goes out, while task 1 keeps the
  // common dot lit.
  for (const id of ['3', 'nobody knows it']) task(id, 3);
  expect(lit()).toEqual(['HGAct_task', 'HGAct_task_1']);
  task('1', 3);

  const free = { it1: 1, it2: 1 };
  // Pack 9 is not in the table and is ignored; the free pack 1 lights the dots.
  server.push(MsgId.S2C_1337, { gift: [{ it1: 9, it2: 1 }, free] });
  // Pack 2 is available but has a price, so HGAct_gifit_2 stays dark.
  server.push(MsgId.S2C_1338, { gift: [{ it1: 2, it2: 1 }] });
  expect(lit()).toEqual(['HGAct_gifit_1', 'HGAct_gifit']);
  server.push(MsgId.S2C_1337, { gift: [{ ...free, it2: 2 }] });

  server.push(MsgId.S2C_1332, { awards: [{ qdIndex: 1, state: 6 }] });
  server.push(MsgId.S2C_1350, { it3: 5 });
  expect(lit()).toEqual(['HGAct_signed', 'HGAct_YJ']);
});

// The offer costs 3, so 3 crystals are just enough and 2 are not. Crystals light their dot after
// the end of the event, not during it.
test.each([
  ['while the event is on', HOUR, 3, []],
  ['when it is over', -HOUR, 3, ['HGAct_DH']],
  ['when it is over, too few for anything', -HOUR, 2, []],
])('red dots for remaining crystals, %s', (_, left, crystals, dots) => {
  const manager = ReturnActivityManager.getInstance();
  setTable(DataFileName.HuiGuiActDHData, [{ id: '1', awards: [], currPrice: 3, buyNum: 1 }]);
  held = crystals;
  sentRequestsOf(MsgId.C2S_1344).at(-1)!.answer({ it: 0 });
  // The first time moves with the case, while the second is always an hour ahead. With -HOUR, the
  // test stands between the two.
  const [end, closing] = [left, HOUR].map((time) => `${SvrTimeUtils.svrCurTime + time}`);
  sentRequestsOf(MsgId.C2S_1331).at(-1)!.answer({ intValue: 2, strValue: end, strValue2: closing });
  expect(manager.startActType).toBe(2);
  sentRequestsOf(MsgId.C2S_1340)
    .at(-1)!
    .answer({ ydAllcount: crystals, huodongdata: [{ strValue: '1', intValue: 0 }] });
  expect(lit()).toEqual(dots);
});
