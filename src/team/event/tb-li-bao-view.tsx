import { FAKE_ITEM } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { growthServices } from '../../growth/services';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { dressScroller } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { PackRow } from '../../ui/offers/pack-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { BellStrip } from './bell-strip';
import { PackKind } from './tables';
import { type EventPack, TBActivityManager } from './tb-activity-manager';

/** What is sold and given while the event lasts: the free ones first. */
export class TBLiBaoView extends BaseView {
  private readonly left = make(TimerComp, { look: 'heavy' });
  private readonly packs = make(Column, { gap: 14 });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    const scroller = make(ScrollView, {
      style: { flexGrow: 3, flexBasis: 0, margin: -12, marginTop: -4 },
      contentStyle: { padding: 12, paddingTop: 4 },
      children: this.packs,
    });
    dressScroller(scroller, 'page');
    return [
      <BellStrip />,
      <Row justify="space-between" style={{ height: 44 }}>
        <Label look="heading" text="Welfare Pack" />
        <Row gap={8}>
          <Icon icon="time" size={32} />
          {this.left}
          <Label color={textColor.vellum.muted} text="ends" />
        </Row>
      </Row>,
      scroller,
    ];
  };

  override onLoad(): void {
    this.left.init('{0}', 'Event closed', TimeDisplay.DISPLAY_D_OR_H);
    drawnBy(this, () => this.draw(), { on: [EventType.TBLI_BAO_UPDATE] });
  }

  override refresh(): void {
    const manager = TBActivityManager.getInstance();
    for (const kind of Object.values(PackKind)) manager.askPacks(kind);
    this.left.startTimer(manager.activityEndTime - SvrTimeUtils.svrCurTime);
    this.draw();
  }

  private draw(): void {
    const packs = Object.values(PackKind).flatMap((kind) => this.packsOf(kind));
    packs.sort((a, b) => Number(!!a.pack.price) - Number(!!b.pack.price));
    this.packs.refill(packs.map(({ pack, take }) => <PackRow pack={pack} onTake={take} />));
  }

  private packsOf(kind: (typeof PackKind)[keyof typeof PackKind]) {
    return TBActivityManager.getInstance()
      .getLibaoInfoList(kind)
      .map(({ row, buyCount }: EventPack) => {
        const { id, name, items, price, formerPrice, limit } = row;
        const isMoney = kind === PackKind.MONEY;
        const write = (sum: string) => (isMoney ? growthServices.priceOfPack(Number(id), sum) : sum);
        return {
          pack: {
            id,
            name,
            items,
            limit,
            bought: buyCount,
            quota: `Quota: ${limit - buyCount}/${limit}`,
            ...(!isMoney && { money: FAKE_ITEM.GOLD }),
            ...(price && { price: write(price) }),
            ...(formerPrice && { formerPrice: write(formerPrice) }),
          },
          take: (button: Component) => {
            if (isMoney && price) growthServices.buyPack(Number(id));
            else ask(button, MsgId.C2S_1212, { str: id });
          },
        };
      });
  }
}
