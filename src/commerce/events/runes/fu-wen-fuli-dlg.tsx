import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { services } from '../../../core/services';
import { StringUtils } from '../../../core/string-utils';
import { getFuWenConstVal } from '../../../core/tables/queries/screens';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { compareByStatus } from '../../../hud/tasks/counted-tasks';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { sendRequest } from '../../../net/send-request';
import { Coin } from '../../../ui/currencies/coin';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Row } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { type Limit, remainingPurchases } from '../../../ui/offers/limits';
import { TimePill } from '../../../ui/offers/time-pill';
import { PopManager } from '../../../ui/popups/pop-manager';
import { findItem } from '../../../ui/rewards/find-item';
import { stateOf } from '../../../ui/rewards/gift-state';
import { type Task, TaskRow } from '../../../ui/rewards/task-row';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { articleCard } from '../../merchants/merchant-goods';
import { AnimatedScene } from '../../widgets/animated-scene';
import { makeGoodsList } from '../../widgets/goods-list';
import { FeastTimer, feastPictureUrl, Garland } from '../feast-head';
import { firstItemOf } from '../offer-list';
import { type RuneGoodsRow, runeGoodsTable, runeTaskTable } from './tables';

/** Data about the rune event, from the dialog in which runes are summoned. */
export interface RuneWeek {
  /** Class whose runes the player has chosen for this week; 0: none. */
  jcVocationType: number;
  /** End of the event in milliseconds of the server's clock. */
  endTime: number;
  prizeId: string;
}

type LimitEntry = Body<'SMshopInfo'>['limitlist'][number];
interface Article {
  row: Readonly<RuneGoodsRow>;
  limits: readonly Limit[];
}

const HEAD_HEIGHT = 240;
const COIN_SIZE = 46;
const [WELFARE, EXCHANGE] = [0, 1];
const classModels = ['', 'warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'];
const { good, bad } = textColor.vellum;

const articleOf = ({ itemId, type, countweek, count }: LimitEntry): Article[] => {
  const row = runeGoodsTable.get(itemId);
  if (!row) return [];
  const limits = [
    { label: 'Lifetime', left: type, of: row.lifeMaxCount },
    { label: 'Weekly', left: countweek, of: row.WeekLimitMaxCount },
    { label: 'Limit', left: count, of: 0 },
  ];
  return [{ row, limits }];
};

/** Dialog of the rune event: tasks for summoning runes, and a shop that takes the dust from summoning. */
export class FuWenFuliDlg extends BaseDialog<RuneWeek> {
  private event: RuneWeek = { jcVocationType: 1, endTime: 0, prizeId: '' };
  private currency = 'I0010001';
  private readonly tab = make(Tab, { name: 'tab', tabs: ['Welfare', 'Exchange'] });
  private readonly cellar = make(AnimatedScene, { name: 'fw_role', grow: 1 });
  private readonly timer = make(FeastTimer, { name: 'txtTime' });
  private readonly time = <TimePill timer={this.timer} at={{ right: 12, top: 12 }} />;
  private readonly icon = make(Coin, { name: 'icon', style: { width: COIN_SIZE, height: COIN_SIZE } });
  private readonly held = make(Label, { name: 'txt_itemcount', look: 'step' });
  private readonly coinName = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly purse = (
    <Row gap={8} style={{ height: 46 }}>
      {[this.coinName, this.icon, this.held]}
    </Row>
  );
  private readonly tasks = new List<TaskRow, Task>({
    name: 'getGiftList',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claimTask(task, button) }),
  });
  private articles: readonly Article[] = [];
  private readonly shop = makeGoodsList('listShop', (id) =>
    this.openPurchase(this.articles.find(({ row }) => `${row.id}` === id)!),
  );

  private readonly frame = make(DialogFrame, {
    tabs: this.tab,
    backdrop: <Garland feast={{ name: 'runes', cloth: '#6A46B0' }} />,
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 14, paddingTop: 22 },
  });

  view = () => {
    this.frame.children = [
      <Box style={{ height: HEAD_HEIGHT, flexDirection: 'column' }}>{[this.cellar, this.time]}</Box>,
      this.purse,
      this.tasks,
      this.shop,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.timer.init('Ends in {0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1, () => this.close());
    this.tab.bindSelectHandler(() => this.showPage());
    this.on.addEvent(EventType.FUWENDUIHUAN_REFRESH, () => this.tab.selectIndex === EXCHANGE && this.requestPage());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestPage());
    this.on.handleMessage(MsgId.S2C_992, (answer) => this.showTasks(answer.robotTask));
    this.on.handleMessage(MsgId.S2C_994, (answer) => this.showGoods(answer.limitlist));
    drawnBy(this, () => this.showBalance(), { on: [EventType.ITEM_CHANGE] });
  }

  override refresh(event: Partial<RuneWeek> = {}): void {
    this.event = { ...this.event, ...event };
    this.currency = getFuWenConstVal('exchangeItem') || this.currency;
    const vocation = this.event.jcVocationType || GlobalData.playerData.vocation;
    const model = `player/human_${classModels[vocation]}`;
    this.cellar.play = { place: feastPictureUrl('runes_head'), actors: [{ model, x: 0.344, up: 10, scale: 0.95 }] };
    const left = this.event.endTime - SvrTimeUtils.svrCurTime;
    this.time.visible = left > 0;
    if (left > 0) this.timer.startTimer(left);
    this.icon.money = this.currency;
    this.coinName.text = findItem(this.currency)?.name ?? '';
    this.showBalance();
    this.tab.selectIndexWithNotify(WELFARE);
  }

  override preClose(): void {
    this.timer.stop();
  }

  private showPage(): void {
    const isShop = this.tab.selectIndex === EXCHANGE;
    this.frame.title = isShop ? 'Rune Exchange' : 'Rune Welfare';
    this.tasks.visible = !isShop;
    this.shop.visible = isShop;
    this.requestPage();
  }

  private requestPage(): void {
    const { prizeId: strValue, jcVocationType: intValue } = this.event;
    const isShop = this.tab.selectIndex === EXCHANGE;
    NetClient.sendMsg(isShop ? MsgId.C2S_994 : MsgId.C2S_992, { strValue, intValue });
  }

  private showBalance(): void {
    this.held.text = `${services.getAllItemCountById(this.currency)}`;
  }

  private showTasks(tasks: readonly Body<'Accepttask'>[]): void {
    const sorted = [...tasks].sort((a, b) => compareByStatus(a, b) || Number(a.id) - Number(b.id));
    this.tasks.setData(
      sorted.flatMap(({ id, status, list }): Task[] => {
        const row = runeTaskTable.get(id);
        if (!row) return [];
        const need = Number(row.finishConditionPars[0]);
        const done = Math.min(list[0]?.it2 ?? 0, need);
        const text = StringUtils.formatStr(row.describe, done < need ? bad : good, done);
        return [{ id, text, done, need, items: row.awards, state: stateOf(status), waitsFor: 'Incomplete' }];
      }),
    );
  }

  private showGoods(entries: readonly LimitEntry[]): void {
    this.articles = entries.flatMap(articleOf).sort((a, b) => a.row.index - b.row.index);
    this.shop.setData(
      this.articles.map(({ row, limits }) => {
        const sale = { ...firstItemOf(row.awards), money: this.currency, price: row.currPrice, limits };
        return articleCard(`${row.id}`, sale);
      }),
    );
  }

  private claimTask({ id, items }: Task, button: Button): void {
    sendRequest(button, MsgId.C2S_993, { str: `${id}` }, () => {
      PopManager.showRewardPanel(items);
      this.requestPage();
    });
  }

  private openPurchase({ row, limits }: Article): void {
    const ydAllcount = services.getAllItemCountById(this.currency);
    if (ydAllcount < row.currPrice) {
      MsgManager.showErrorText('Not enough items');
      return;
    }
    const left = remainingPurchases(limits);
    const limit = { strValue: `${row.id}`, intValue: Number.isFinite(left) ? left : -1, buyId: this.currency };
    LayerManager.showDlgById(DialogName.NewYearBuyCount, {
      cfg: { ...row, buyNum: -1 },
      limit,
      type: 'fuwenfuli',
      ydAllcount,
    });
  }
}
