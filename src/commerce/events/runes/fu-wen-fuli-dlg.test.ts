import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { VOCATION } from '../../../core/constants/codes';
import { provideServices } from '../../../core/declare-services';
import { GlobalData } from '../../../core/record/global-data';
import { services } from '../../../core/services';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import '../../../items/widgets/register';
import '../register';
import './register';

const { tap, see, gone } = player;
const DUST = 'I9';
const HOUR = 3_600_000;

const open = (left: number) => {
  const event = { jcVocationType: 0, endTime: SvrTimeUtils.svrCurTime + left, prizeId: '1' };
  LayerManager.instance!.showDlg(DialogName.FuWenFuliDlg, event);
};
const isOpen = () => LayerManager.instance!.isOpened(DialogName.FuWenFuliDlg);

beforeEach(async () => {
  setTable(DataFileName.FuWenConstData, [{ key: 'exchangeItem', value: DUST }]);
  setTable(DataFileName.FuWenFuliData, [
    { id: '1', describe: 'Few: <color=%s>%s</color>', finishConditionPars: ['5'], awards: [] },
    { id: '2', describe: 'Many', finishConditionPars: ['20'], awards: [] },
  ]);
  const limits = [
    [3, 0],
    [3, 2],
    [0, 0],
  ];
  setTable(
    DataFileName.FuWenDuihuanData,
    limits.map(([lifeMaxCount, WeekLimitMaxCount], i) => ({
      id: `${i + 1}`,
      index: 3 - i,
      awards: [['I1', '1']],
      currPrice: 10 + i,
      lifeMaxCount,
      WeekLimitMaxCount,
    })),
  );
  setTable(
    DataFileName.Item,
    [DUST, 'I1'].map((tempId) => ({ tempId, name: tempId, quality: 1 })),
  );
  await loadScene('main');
  await server.open();
  GlobalData.playerData.vocation = VOCATION.MAGE;
});

test('the dialog closes when the event ends, but not if the event was over before', async () => {
  open(-HOUR);
  await see('Welfare');
  expect(isOpen()).toBe(true);
  open(3000);
  await gone('Welfare');
  expect(isOpen()).toBe(false);
});

test('the progress of a task never exceeds its goal, and tasks that can be claimed come first', async () => {
  open(HOUR);
  const robotTask = [
    { id: '2', status: 1, list: [{ it1: 0, it2: 7 }], limit: 0 },
    { id: '1', status: 2, list: [{ it1: 0, it2: 7 }], limit: 0 },
  ];
  sentRequestsOf(MsgId.C2S_992).at(-1)!.answer({ robotTask });
  await see('Few: 5');
  await see('7 / 20');
  await tap('task1/btnClaim');
  expect(sentRequestsOf(MsgId.C2S_993).map(({ body }) => body)).toEqual([{ str: '1' }]);
});

test('an article is sold only within the lowest of its limits', async () => {
  let dust = 9;
  provideServices(services, { getAllItemCountById: () => dust });
  open(HOUR);
  await tap('Exchange');
  const limitlist = [
    { itemId: '1', type: 3, countweek: 0, count: -1 },
    { itemId: '2', type: 3, countweek: 1, count: -1 },
    { itemId: '3', type: -1, countweek: -1, count: -1 },
  ];
  sentRequestsOf(MsgId.C2S_994).at(-1)!.answer({ limitlist });
  await see('Purchase limit reached');
  await see('Weekly: 1/2 left');
  await tap('2/btnBuy');
  await see('Not enough items');
  dust = 1000;
  await tap('2/btnBuy');
  await tap('btnMax');
  await tap('BUY');
  expect(sentRequestsOf(MsgId.C2S_995).map(({ body }) => body)).toEqual([{ key: '2', value: 1 }]);
});
