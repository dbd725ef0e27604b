import { FAKE_ITEM } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { Swipe } from '../../engine/touch/swipe';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { RingArrow } from '../../ui/kit/showcase/ring';
import { Strip } from '../../ui/kit/strip';
import { color, textColor } from '../../ui/kit/theme';
import { StruckPrice } from '../../ui/offers/struck-price';
import { TimePill } from '../../ui/offers/time-pill';
import { GiftCells } from '../../ui/rewards/gift-cells';
import '../../ui/rewards/skins';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { RechargeManager } from '../purchase/recharge-manager';
import { HangingGoods } from './hanging-goods';
import { LimitTimeGiftManager, type TimedOffer } from './limit-time-gift-manager';
import { type TimedBundleRow, type TimedPackRow, timedBundleTable, timedPackTable } from './tables';
import { unpacking } from './unpacking';

const { ink, vellum } = textColor;
/** What the gifts of a bundle are called. */
const words = ['Goal', 'Supplies', 'Pack'] as const;
const wordFor = (i: number): string => words[i] ?? `Pack ${i - 1}`;
const CARD = 128;
/** Three cards fill the page; of more of them a part of the fourth one is in sight. */
const widthOf = (cards: number): Style => (cards > words.length ? { width: 196 } : { flexGrow: 1, flexBasis: 0 });
/** So many things fit on one. */
const SEEN = 3;

const priceOf = (gift: string): string => ConfigManager.replaceHaiWaiPrice(giftTable.get(gift)?.price ?? 0);
const goodsOf = (gift: string): readonly RewardEntry[] => giftTable.get(gift)?.itemId ?? [];
const buy = (gift: string) => (button: Button) => RechargeManager.sendRechargeById(gift, null, button);

/** Goods of a pack without the diamonds of its rebate: a chip tells those. */
const withoutRebate = ({ id, rebate }: Readonly<TimedPackRow>): readonly RewardEntry[] =>
  (giftTable.get(id)?.itemId ?? [])
    .map(([tempId, count]) => ({ tempId, count: Number(count) - (tempId === FAKE_ITEM.GOLD ? rebate : 0) }))
    .filter(({ count }) => count > 0);

/** To be told apart at a glance: a tap on them is one on their card. */
function SmallCells({ gift }: { gift: string }) {
  const items = goodsOf(gift).map((entry) => ({ tempId: toItem(entry).tempId }));
  const seen = items.length > SEEN ? SEEN - 1 : SEEN;
  const row = make(Row, { gap: 8, children: make(GiftCells, { size: 56, items: items.slice(0, seen) }) });
  if (items.length > SEEN) row.children = <Label look="heavy" text={`+${items.length - seen}`} />;
  row.node.ignoresTouch = true;
  return row;
}

/** What is to be had for an hour or two. */
export class LimitTimeGiftDlg extends BaseDialog {
  private readonly goods = make(HangingGoods, { style: { position: 'absolute', left: 0, right: 0, top: '30%' } });
  private readonly hint = make(Label, {
    look: 'plate',
    color: ink.text,
    align: 'center',
    text: 'Purchase limited-time Pack to receive',
    style: { position: 'absolute', left: 0, right: 0, top: '30%', marginTop: -58 },
  });
  private readonly timer = make(TimerComp, { look: 'plate', color: ink.text });
  private readonly off = make(Label, { look: 'heavy', color: '#FFFEF6' });
  private readonly discount = (
    <Row skin="rebate" style={{ position: 'absolute', right: 16, top: 16, height: 44, paddingHorizontal: 16 }}>
      {this.off}
    </Row>
  );
  private readonly arrows = [
    <RingArrow name="button_left" isLeft top="56%" onTap={() => this.turn(-1)} />,
    <RingArrow name="button_right" top="56%" onTap={() => this.turn(1)} />,
  ] as const;
  private readonly picture = make(Box, { grow: 1 });
  private readonly plaque = make(Plaque, { note: 'Limited-Time' });
  private readonly dots = make(Row, { gap: 12, justify: 'center', style: { height: 30 } });
  private readonly bundle = make(Strip, { ground: 'page', contentStyle: { gap: 12 } });
  private readonly below = make(Column, { gap: 14 });
  private offers: readonly TimedOffer[] = [];
  private page = 0;
  /** Of a bundle. */
  private chosen = 0;

  view = () => (
    <DialogFrame title="Limited-Time Pack" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14 }}>
      <Column grow={1}>{[this.picture, this.plaque]}</Column>
      {[this.dots, this.bundle, this.below]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.picture.children = [
      <Scene makeDrawing={unpacking} />,
      this.hint,
      this.goods,
      <TimePill timer={this.timer} />,
      this.discount,
      this.arrows,
    ];
    this.picture.node.addComponent(Swipe).onSwipe = (way) => this.turn(way);
    this.timer.init('Time Remaining: {0}', '', TimeDisplay.DISPLAY_SPECIAL_1, () => this.draw());
    drawnBy(this, () => this.draw(), { on: [EventType.LimitTimeGift_OPEN, EventType.RECHARGE_SUCCESS] });
  }

  /** On the page of what is new. */
  override refresh(): void {
    const gifts = LimitTimeGiftManager.getInstance();
    this.offers = [];
    this.chosen = 0;
    this.page = Math.max(
      0,
      gifts.open.findIndex(({ id }) => id === gifts.news),
    );
    gifts.news = undefined;
    this.draw();
  }

  override preClose(): void {
    this.timer.stop();
  }

  private draw(): void {
    this.follow();
    const { offers } = this;
    const offer = offers[this.page];
    if (!offer) {
      this.close();
      return;
    }
    this.timer.startTimer(offer.endTime - SvrTimeUtils.svrCurTime);
    for (const [i, arrow] of this.arrows.entries()) arrow.visible = !!offers[this.page + (i ? 1 : -1)];
    this.dots.visible = offers.length > 1;
    this.dots.refill(
      offers.map((_, i) => <SkinPicture skin="lozenge" tint={i === this.page ? color.gold5 : color.vellum4} />),
    );
    const pack = timedPackTable.get(offer.id);
    const bundle = timedBundleTable.get(offer.id);
    this.hint.visible = this.bundle.visible = !pack;
    if (pack) this.showPack(pack);
    else if (bundle) this.showBundle(bundle, offer);
  }

  /** Others come and go; what he looks at stays, and the next one takes its place when it is over. */
  private follow(): void {
    const shown = this.offers[this.page]?.id;
    this.offers = LimitTimeGiftManager.getInstance().open;
    const page = this.offers.findIndex(({ id }) => id === shown);
    if (page < 0) this.chosen = 0;
    this.page = page < 0 ? Math.min(this.page, this.offers.length - 1) : page;
  }

  private showPack(pack: Readonly<TimedPackRow>): void {
    const { id, oldPrice, off, value, rebate } = pack;
    this.plaque.text = giftTable.get(id)?.name ?? '';
    this.discount.visible = true;
    this.off.text = `${off} OFF`;
    this.goods.show(withoutRebate(pack));
    this.below.refill([
      <Row justify="center" gap={12} style={{ height: 40 }}>
        <Chip green text={`High Value ${value}`} />
        <Chip text={`Rebate ${rebate}`}>
          <Icon icon="diamonds" size={26} style={{ marginLeft: 4 }} />
        </Chip>
      </Row>,
      <Foot
        line={
          <Row justify="center" gap={16} style={{ height: 40 }}>
            <StruckPrice text={ConfigManager.replaceHaiWaiPrice(oldPrice)} />
            <Label look="heading" color={vellum.good} text={`Now ${priceOf(id)}`} />
          </Row>
        }
      >
        <Button name="button_lingqu" text={`Buy · ${priceOf(id)}`} look="primary" grow={1} onTap={buy(id)} />
      </Foot>,
    ]);
  }

  private showBundle({ name, gifts, all }: Readonly<TimedBundleRow>, { bought }: TimedOffer): void {
    const isBought = (gift: string) => bought.includes(gift);
    const chosen = gifts[this.chosen]!;
    this.plaque.text = name;
    this.discount.visible = !bought.length;
    this.off.text = 'Bundle Deal';
    this.goods.show(goodsOf(chosen));
    const cards = gifts.map((gift, i) => (
      <Column
        name={wordFor(i)}
        skin={i === this.chosen ? 'cardBest' : 'card'}
        align="center"
        gap={8}
        style={{ ...widthOf(gifts.length), height: CARD, paddingTop: 14 }}
        onTap={() => this.choose(i)}
      >
        <Label look="heavy" text={wordFor(i)} />
        <SmallCells gift={gift} />
      </Column>
    ));
    this.bundle.refill(cards);
    this.bundle.reveal(cards[this.chosen]!);
    this.below.refill(
      <Foot
        line={
          <Label
            look="caption"
            color={vellum.muted}
            align="center"
            text="Special discounts unavailable after individual purchase"
          />
        }
      >
        <Button
          name="button_buySingle"
          text={isBought(chosen) ? 'Sold' : `${priceOf(chosen)} Pack`}
          active={!isBought(chosen)}
          grow={1}
          onTap={buy(chosen)}
        />
        {!bought.length && (
          <Button
            name="button_buyAll"
            text={`${priceOf(all)} Full Bundle`}
            look="primary"
            grow={1.4}
            onTap={buy(all)}
          />
        )}
      </Foot>,
    );
  }

  private choose(pack: number): void {
    this.chosen = pack;
    this.draw();
  }

  private turn(way: 1 | -1): void {
    if (!this.offers[this.page + way]) return;
    this.page += way;
    this.choose(0);
  }
}
