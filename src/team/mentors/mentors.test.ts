import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { DaoShiManager } from './dao-shi-manager';
import './register';

const { tap, see, gone } = player;
const manager = () => DaoShiManager.getInstance();
/**
 * Ids run from `ds01` to `ds07` and unlock levels from 30 to 60 in steps of 5, so `ds04` needs 30
 * + 5 * 3 = 45.
 */
const identities = Array.from({ length: 7 }, (_, i) => ({
  id: `ds0${i + 1}`,
  name: `Sign ${i + 1}`,
  tabUnlock: 30 + 5 * i,
}));
/**
 * The first four characters of a task id name its identity: `ds0132` belongs to `ds01`.
 */
const row = (id: string, group: number) => ({
  id,
  group,
  affiliation: id.slice(0, 4),
  awards: [],
  desc: `Task ${id}`,
  cmd: [],
  finishCondition: 'F_Lead',
  finishConditionPars: [3],
});
const told = (id: string, status: number) => ({ id, status, list: [{ it1: 0, it2: 1 }], limit: 0 });

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.DaoShiLeiXingData, identities);
  const tasks = identities.flatMap(({ id }) => [
    row(`${id}1`, 1),
    row(`${id}2`, 2),
    row(`${id}31`, 3),
    row(`${id}32`, 3),
  ]);
  setTable(DataFileName.DaoShiRenWuData, tasks);
  await loadScene('main');
  await server.open();
  // Level 37 reaches 30 and 35 but not 40, so just the first two identities are unlocked at the
  // start of a test.
  Object.assign(GlobalData.playerData, { id: 'me', level: 37 });
  manager().initData(tasks.map(({ id }) => told(id, 1)));
});

test('identities unlock by level, and the last one when six are activated', () => {
  expect([manager().typelv(), manager().getFubenTypeOpen()]).toEqual([2, false]);
  GlobalData.playerData.level = 60;
  for (const { id } of identities.slice(0, 5)) manager().handleTask(told(`${id}1`, 3));
  expect([manager().typelv(), manager().getFubenTypeOpen()]).toEqual([7, false]);
  // Five activated identities weren't enough for the last one, even at level 60. This is the
  // sixth.
  manager().handleTask(told('ds061', 3));
  expect(manager().getFubenTypeOpen()).toBe(true);
});

test('claimable tasks come first, and light the red dot only for unlocked identities', () => {
  manager().handleTask(told('ds0132', 2));
  const ids = manager()
    .getMapGroupData(manager().tasksOf('ds01'), 3)
    .map(({ id }) => id);
  expect([ids, manager().isShowRedPoint]).toEqual([['ds0132', 'ds0131'], true]);
  manager().handleTask(told('ds0132', 3));
  // `ds03` needs level 40, so its claimable task gives no dot at level 37. The id `unknown` has no
  // row in the table and must be ignored.
  manager().handleTask(told('ds0331', 2));
  manager().handleTask(told('unknown', 2));
  expect(manager().isShowRedPoint).toBe(false);
});

test('an identity can be activated for free, and a locked one says which level it needs', async () => {
  manager().handleTask(told('ds021', 2));
  LayerManager.instance!.showDlg(DialogName.DaoShiDlg, 1);
  for (const text of ['Sign 2', 'Title: 1/3 tasks', 'Activating is free']) await see(text);
  await tap('Activate');
  expect(sentRequestsOf(MsgId.C2S_1061)[0]!.body).toEqual({ str: 'ds021' });
  manager().handleTask(told('ds021', 3));
  await gone('Activating is free');
  // These names count from 1, whereas the dialog's parameter above counts from 0: `identity4` is
  // `ds04`, but 1 opened `Sign 2`.
  await tap('identity4');
  await see('Unlocks at character Lv 45');
  await gone('Sign 4');
});
