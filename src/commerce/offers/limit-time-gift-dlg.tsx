/*
 * Lets the player page through the open limited-time offers and buy them, either as a single pack
 * or as a bundle whose packs are also sold one by one. `refresh` picks the first page, and from
 * then on events, the end of the countdown, page turns and chosen cards all lead to `showOffer`.
 * It reloads the offers from `LimitTimeGiftManager`, keeps the shown one in view and fills the
 * shared parts, then `showPack` or `showBundle` does the rest. The dialog closes when no offer is
 * left.
 */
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
import { drawOpenCrate } from './open-crate';
import { type TimedBundleRow, type TimedPackRow, timedBundleTable, timedPackTable } from './tables';

const { ink, vellum } = textColor;
/** Names of the packs in a bundle, in their order. */
const packNames = ['Goal', 'Supplies', 'Pack'] as const;
/**
 * Indexes 0 to 2 have names of their own. After them the numbers continue from the last name:
 * index 3 is "Pack 2" and index 4 is "Pack 3".
 */
const packName = (i: number): string => packNames[i] ?? `Pack ${i - 1}`;
const PACK_CARD_HEIGHT = 128;
/**
 * Three cards fill the width. If there are more, the fourth one is partly visible, so that players see that the row
 * scrolls.
 */
const packCardWidth = (cards: number): Style =>
  cards > packNames.length ? { width: 196 } : { flexGrow: 1, flexBasis: 0 };
/** Maximum number of item icons on a card. */
const MAX_CARD_ITEMS = 3;

/**
 * A gift without a row in the table is priced as 0 instead of failing.
 */
const packPrice = (gift: string): string => ConfigManager.replaceHaiWaiPrice(giftTable.get(gift)?.price ?? 0);
const packItems = (gift: string): readonly RewardEntry[] => giftTable.get(gift)?.itemId ?? [];
const buyPack = (gift: string) => (button: Button) => RechargeManager.sendRechargeById(gift, null, button);

/** Items of a pack without the diamonds of the rebate, which are shown separately. */
const packItemsWithoutRebate = ({ id, rebate }: Readonly<TimedPackRow>): readonly RewardEntry[] =>
  (giftTable.get(id)?.itemId ?? [])
    .map(([tempId, count]) => ({ tempId, count: Number(count) - (tempId === FAKE_ITEM.GOLD ? rebate : 0) }))
    .filter(({ count }) => count > 0);

/** Small icons of the items in a pack. They have no tooltips: a tap on an icon chooses the card. */
function PackItemIcons({ gift }: { gift: string }) {
  // The counts are left out on purpose: only the id of each item reaches the small cells.
  const items = packItems(gift).map((entry) => ({ tempId: toItem(entry).tempId }));
  // The "+n" label takes the place of one icon, so a card has at most three things in its row.
  // Three items give three icons, while five give two icons and "+3".
  const seen = items.length > MAX_CARD_ITEMS ? MAX_CARD_ITEMS - 1 : MAX_CARD_ITEMS;
  const row = make(Row, { gap: 8, children: make(GiftCells, { size: 56, items: items.slice(0, seen) }) });
  if (items.length > MAX_CARD_ITEMS) row.children = <Label look="heavy" text={`+${items.length - seen}`} />;
  row.node.ignoresTouch = true;
  return row;
}

/** Dialog for packs that are on sale only for a short time. */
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
    <RingArrow name="button_left" isLeft top="56%" onTap={() => this.turnOfferPage(-1)} />,
    <RingArrow name="button_right" top="56%" onTap={() => this.turnOfferPage(1)} />,
  ] as const;
  private readonly picture = make(Box, { grow: 1 });
  private readonly plaque = make(Plaque, { note: 'Limited-Time' });
  private readonly dots = make(Row, { gap: 12, justify: 'center', style: { height: 30 } });
  private readonly bundle = make(Strip, { ground: 'page', contentStyle: { gap: 12 } });
  private readonly below = make(Column, { gap: 14 });
  /**
   * Copy of the open offers from the last `updateOffers`. `page` is an index into this list, so
   * the two have to change together.
   */
  private offers: readonly TimedOffer[] = [];
  private page = 0;
  /** Index of the chosen pack in a bundle. */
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
      <Scene makeDrawing={drawOpenCrate} />,
      this.hint,
      this.goods,
      <TimePill timer={this.timer} />,
      this.discount,
      this.arrows,
    ];
    // Swipes and arrows share `turnOfferPage`, which ignores a step beyond the first or last
    // offer.
    this.picture.node.addComponent(Swipe).onSwipe = (way) => this.turnOfferPage(way);
    // The end of a countdown redraws instead of closing: the ended offer is no longer among the
    // open ones, so the next one takes its place, and the dialog closes only if there is none.
    this.timer.init('Time Remaining: {0}', '', TimeDisplay.DISPLAY_SPECIAL_1, () => this.showOffer());
    // These events call `showOffer` and not `refresh`, which would leave the page and the pack
    // that the player is looking at.
    drawnBy(this, () => this.showOffer(), { on: [EventType.LimitTimeGift_OPEN, EventType.RECHARGE_SUCCESS] });
  }

  /** Opens on the newest offer. */
  override refresh(): void {
    const gifts = LimitTimeGiftManager.getInstance();
    // With an empty list, `updateOffers` finds no previously shown offer and keeps the page set
    // below. With the old list, it would look up whichever old offer had that index and could move
    // to another page.
    this.offers = [];
    this.chosen = 0;
    // `findIndex` returns -1 if there is no new offer or it is no longer open. The dialog then
    // opens on page 0, the offer that ends first.
    this.page = Math.max(
      0,
      gifts.openOffers.findIndex(({ id }) => id === gifts.newOfferId),
    );
    // Cleared once used, so that the next opening doesn't jump to the same offer again.
    gifts.newOfferId = undefined;
    this.showOffer();
  }

  override preClose(): void {
    this.timer.stop();
  }

  private showOffer(): void {
    this.updateOffers();
    const { offers } = this;
    const offer = offers[this.page];
    // Also covers an empty list, for which `updateOffers` sets the page to -1.
    if (!offer) {
      this.close();
      return;
    }
    // Started again on each redraw, because the shown offer may have changed and each has its own
    // end.
    this.timer.startTimer(offer.endTime - SvrTimeUtils.svrCurTime);
    // The first arrow checks the page before and the second one the page after. On page 0 of two
    // offers, index -1 holds nothing and hides the left arrow, while index 1 keeps the right one.
    for (const [i, arrow] of this.arrows.entries()) arrow.visible = !!offers[this.page + (i ? 1 : -1)];
    this.dots.visible = offers.length > 1;
    this.dots.replaceChildren(
      offers.map((_, i) => <SkinPicture skin="lozenge" tint={i === this.page ? color.gold5 : color.vellum4} />),
    );
    const pack = timedPackTable.get(offer.id);
    const bundle = timedBundleTable.get(offer.id);
    // The hint and the strip of cards belong to bundles only. They are set on each redraw, since a
    // page turn can lead from a bundle to a pack and back.
    this.hint.visible = this.bundle.visible = !pack;
    if (pack) this.showPack(pack);
    else if (bundle) this.showBundle(bundle, offer);
  }

  /** Loads the current offers. The shown offer stays in view. If it has ended, the next one replaces it. */
  private updateOffers(): void {
    // Must be read before the list is replaced, because the same index may then hold another
    // offer.
    const shown = this.offers[this.page]?.id;
    this.offers = LimitTimeGiftManager.getInstance().openOffers;
    const page = this.offers.findIndex(({ id }) => id === shown);
    // The chosen index belonged to the offer that has gone, and the next bundle may have fewer
    // packs.
    if (page < 0) this.chosen = 0;
    // With offers A, B and C and B in view, the page goes from 1 to 0 if A ends. If B itself ends,
    // the page stays 1, which is now C. If C was in view and ends, 2 is limited to 1, which is B.
    this.page = page < 0 ? Math.min(this.page, this.offers.length - 1) : page;
  }

  private showPack(pack: Readonly<TimedPackRow>): void {
    const { id, oldPrice, off, value, rebate } = pack;
    this.plaque.text = giftTable.get(id)?.name ?? '';
    // A bundle shown before may have hidden the badge.
    this.discount.visible = true;
    this.off.text = `${off} OFF`;
    this.goods.show(packItemsWithoutRebate(pack));
    this.below.replaceChildren([
      <Row justify="center" gap={12} style={{ height: 40 }}>
        <Chip green text={`High Value ${value}`} />
        <Chip text={`Rebate +${rebate}`}>
          <Icon icon="diamonds" size={26} style={{ marginLeft: 4 }} />
        </Chip>
      </Row>,
      <Foot
        line={
          <Row justify="center" gap={16} style={{ height: 40 }}>
            <StruckPrice text={ConfigManager.replaceHaiWaiPrice(oldPrice)} />
            <Label look="heading" color={vellum.good} text={`Now ${packPrice(id)}`} />
          </Row>
        }
      >
        <Button name="button_lingqu" text={`Buy · ${packPrice(id)}`} look="primary" grow={1} onTap={buyPack(id)} />
      </Foot>,
    ]);
  }

  private showBundle({ name, gifts, all }: Readonly<TimedBundleRow>, { bought }: TimedOffer): void {
    const isBought = (gift: string) => bought.includes(gift);
    // Needs a bundle with at least one pack. The index is either 0 or that of a card tapped in
    // this bundle, since it returns to 0 whenever another offer comes into view.
    const chosen = gifts[this.chosen]!;
    this.plaque.text = name;
    // A single purchase ends the deal for the whole bundle: the badge disappears here, and the
    // button for the full bundle is left out below.
    this.discount.visible = !bought.length;
    this.off.text = 'Bundle Deal';
    this.goods.show(packItems(chosen));
    const cards = gifts.map((gift, i) => (
      <Column
        name={packName(i)}
        skin={i === this.chosen ? 'cardBest' : 'card'}
        align="center"
        gap={8}
        style={{ ...packCardWidth(gifts.length), height: PACK_CARD_HEIGHT, paddingTop: 14 }}
        onTap={() => this.choosePack(i)}
      >
        <Label look="heavy" text={packName(i)} />
        <PackItemIcons gift={gift} />
      </Column>
    ));
    this.bundle.replaceChildren(cards);
    // Has to follow the replacement, because the strip must already hold the card. In a bundle of
    // four or more, the chosen card may lie partly outside the strip.
    this.bundle.reveal(cards[this.chosen]!);
    this.below.replaceChildren(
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
          text={isBought(chosen) ? 'Sold' : `${packPrice(chosen)} Pack`}
          active={!isBought(chosen)}
          grow={1}
          onTap={buyPack(chosen)}
        />
        {!bought.length && (
          <Button
            name="button_buyAll"
            text={`${packPrice(all)} Full Bundle`}
            look="primary"
            grow={1.4}
            onTap={buyPack(all)}
          />
        )}
      </Foot>,
    );
  }

  private choosePack(pack: number): void {
    // The hanging goods, the highlighted card, the price and the state of the buy button all
    // depend on the choice, so the offer is drawn again.
    this.chosen = pack;
    this.showOffer();
  }

  private turnOfferPage(way: 1 | -1): void {
    if (!this.offers[this.page + way]) return;
    this.page += way;
    // Another offer starts with its first pack. The redraw looks up the id at the new page, so the
    // turn survives the reload of the offers.
    this.choosePack(0);
  }
}
