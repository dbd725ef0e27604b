import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { provideServices } from '../../core/declare-services';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import type { Answers, RequestId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import type { BaseView } from '../../ui/dialogs/base-view';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import '../../items/widgets/register';
import '../shops/register';
import './draws/register';
import { costOf, type Feast, tabOf } from './feast';
import { aprilFools } from './feasts/april-fools';
import { halfYear } from './feasts/half-year';
import { newYear } from './feasts/new-year';
import { valentine } from './feasts/valentine';
import './hunts/register';
import { BoxesView } from './hunts/boxes-view';
import './register';
import { homecoming } from './returning/homecoming';
import './returning/register';
import { ReturnActivityManager, ReturnEventType } from './returning/return-activity-manager';
import './stall/register';
import { StallView } from './stall/stall-view';

const { tap, see } = player;
/** Currency from the tables, which replaces the event's own one. */
const OWN = 'I7';
const HELD = 6;
const ARTICLE = { id: '1', awards: [['I1', '1']], buyNum: 5 };

const say = ({ constants }: Feast, values: Readonly<Record<string, string>>) =>
  setTable(
    constants as DataFileName,
    Object.entries(values).map(([key, value]) => ({ key, value })),
  );

provideServices(services, { getAllItemCountById: (id) => ([OWN, newYear.currency].includes(id) ? HELD : 0) });

beforeEach(async () => {
  const now = SvrTimeUtils.svrCurTime / 1000;
  const windows = [aprilFools, halfYear, newYear, valentine].flatMap(({ window, stallWindow }) => [
    window,
    stallWindow,
  ]);
  setTable(
    DataFileName.activityOpenTimeData,
    windows.map((id) => ({ id, opentime: `${now - 9}`, endtime: `${now + 999}` })),
  );
  setTable(
    DataFileName.Item,
    ['I1', OWN].map((tempId) => ({ tempId, name: tempId, quality: 1 })),
  );
  await loadScene('main');
  await server.open();
  const end = `${(now + 999) * 1000}`;
  ReturnActivityManager.getInstance().startEvent(ReturnEventType.HOMECOMING, end, end);
});

let shown: BaseView | undefined;
const show = (view: BaseView) => {
  shown?.destroy();
  shown = view;
  stage.addChild(view.node);
  view.refresh();
};

const openStall = (feast: Feast, currPrice: number) => {
  const tab = tabOf(feast, 'stall')!;
  setTable(tab.table as DataFileName, [{ ...ARTICLE, currPrice }]);
  const view = new StallView(feast, tab);
  show(view);
  const state = (tab.state ?? feast.shared!.state) as RequestId;
  const info = { huodongdata: [{ strValue: '1', intValue: 0 }] } as unknown as Answers[907];
  sentRequestsOf(state)
    .at(-1)!
    .answer(info as never);
  return tab;
};

test.each([
  [halfYear, 'exChangeItemId'],
  [homecoming, 'exChangeItemId'],
  [valentine, 'hdItemId'],
  [newYear, ''],
])('a stall takes the currency from its table, or else its own: %#', async (feast, key) => {
  say(feast, { [key]: OWN });
  openStall(feast, 2);
  await see(`${HELD}`);
  await tap('1/btnBuy');
  await see(`have ${HELD}`);
});

test.each([
  ['taken at once, all of them', halfYear, 1318, [ARTICLE.buyNum]],
  ['at homecoming the player chooses the number', homecoming, 1341, []],
] as const)('free articles: %s', async (_, feast, claim, counts) => {
  say(feast, { exChangeItemId: OWN });
  const { buy } = openStall(feast, 0);
  await tap('1/btnBuy');
  expect(sentRequestsOf(claim).map(({ body }) => body.intValue)).toEqual(counts);
  expect(LayerManager.instance!.isOpened(buy)).toBe(!counts.length);
});

test.each([
  ['nothing', {}, [aprilFools.ticket, 1], [aprilFools.ticket, 10]],
  ['the price of one', { xunBaoCost: 'I7,3' }, [OWN, 3], [OWN, 30]],
  ['both prices', { xunBaoCost: 'I7,3', xunBaoCost10: 'I7,25' }, [OWN, 3], [OWN, 25]],
  ['the price of a card', { zhuanPanCost: 'I7,2' }, [OWN, 2], [OWN, 20]],
])('price of draws if a table says %s', (_, values: Readonly<Record<string, string>>, one, ten) => {
  const read = (key: string) => values[key] ?? '';
  expect([costOf(aprilFools, read), costOf(aprilFools, read, 10)]).toEqual([one, ten]);
});

test('a page with draws shows its own prices, and offers the missing number of tickets', async () => {
  say(aprilFools, { xunBaoCost: `${OWN},3`, xunBaoCost10: `${OWN},25` });
  // The shop sells four tickets at a time.
  const article = { shopId: aprilFools.ticketGoods, itemId: OWN, itemCount: 4, moneyType: OWN, currPrice: 1 };
  setTable(DataFileName.ShopData, [{ ...article, discount: [], buylv: [], personLimitMaxCount: '' }]);
  const view = new BoxesView(aprilFools, tabOf(aprilFools, 'boxes')!);
  show(view);
  await see('3');
  await see('25');
  await tap('button_ten');
  sentRequestsOf(912).at(-1)!.refuse();
  await see('BUY');
  await see(`${Math.ceil((25 - HELD) / article.itemCount)}`);
});

test('grand prizes without limits can be chosen at once', async () => {
  const { prizes, choice, had } = tabOf(halfYear, 'board')!;
  setTable(prizes as DataFileName, [{ id: '1', award: [['I1', '1']] }]);
  const callback = vi.fn();
  LayerManager.showDlgById(choice, { selItemInfo: null, callback });
  sentRequestsOf(had as RequestId)
    .at(-1)!
    .answer({ list: [] } as never);
  await tap('btn0');
  await tap('btn1');
  expect(callback).toHaveBeenCalledWith('1');
});
