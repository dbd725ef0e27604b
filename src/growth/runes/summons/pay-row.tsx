/*
 * Shows one way to pay for a rune summon as a row with one or two price buttons, and the heads
 * above the price columns. Setting `payOption` builds the buttons and the children, while `draw`
 * only updates what they show, so the option has to come first. Free ways take their numbers from
 * the info in `Summons`, the others from the price table and the player's stock. A tap leaves the
 * row through `onPay`, which the owner replaces.
 */
import { COLOR_CONST } from '../../../core/constants/colours';
import { MyUtils } from '../../../core/my-utils';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { type Price, priceOf } from '../../../items/widgets/prices';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { PayWay, summonPriceTable } from '../summon-tables';
import { PRICE_WIDTH, PriceButton } from './price-button';
import { type BusyTarget, Summons, summonRule } from './summons';

export type SummonCount = 1 | 10;

/**
 * `word` belongs to the same ways for which `freeSummonsOf` returns numbers, since `draw` uses it
 * there without a check. A way without a second name gets no button for ten.
 */
export interface PayOption {
  way: PayWay;
  icon: IconName;
  text: string;
  /** Node names of the buttons for one rune and for ten. */
  names: readonly [one: string, ten?: string];
  /** Text in place of the price, for summons that cost nothing. */
  word?: string;
}

/** Ways to pay for a summon. The free ones come first. */
export const payOptions: readonly PayOption[] = [
  { way: PayWay.free, icon: 'gifts', text: 'Daily Gift', names: ['button_free'], word: 'Free' },
  { way: PayWay.videoAd, icon: 'film', text: 'Video Ad', names: ['button_video'], word: 'Watch' },
  { way: PayWay.ticket, icon: 'tickets', text: 'Summon Tickets', names: ['button_call', 'button_tenCall'] },
  { way: PayWay.diamonds, icon: 'diamonds', text: 'Diamond Summon', names: ['button_gold', 'button_tenGold'] },
];

/** Price of a summon; `undefined` if it is free. */
export function priceOfSummon(way: PayWay, count: SummonCount): Price | undefined {
  const row = summonPriceTable.get(way);
  // A way without a row or without a price for this count falls back to an empty list, so `id` is
  // missing and the result is `undefined`.
  const [id, need] = (count === 10 ? row?.ten : row?.one) ?? [];
  return id ? priceOf(id, Number(need)) : undefined;
}

/** Number of free summons that are left today, and of all per day. `undefined` for summons that cost something. */
export function freeSummonsOf(way: PayWay): readonly [left: number, all: number] | undefined {
  const { free, video } = Summons.getInstance().info;
  if (way === PayWay.free) return [free, summonRule('free')];
  return way === PayWay.videoAd ? [video, summonRule('film')] : undefined;
}

/** Row for a way to pay: the price of one rune, and of ten. */
export class PayRow extends Row {
  /**
   * Looked up at each tap, so the owner can set it before or after `payOption`.
   */
  onPay = (_button: BusyTarget, _way: PayOption, _count: SummonCount) => {};
  private way = payOptions[0]!;
  private readonly stock = make(RichText, { look: 'small', color: textColor.vellum.muted });
  private one!: PriceButton;
  private ten?: PriceButton;

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.gap = 12;
    // Gap and side paddings equal those of `PriceColumnHeads`, which keeps the buttons under their
    // heads.
    this.style = { height: 78, paddingLeft: 14, paddingRight: 10 };
  }

  set payOption(way: PayOption) {
    const { icon, text, names, word } = way;
    const button = (count: SummonCount, name: string) =>
      make(PriceButton, {
        name,
        icon: word === 'Free' ? undefined : icon,
        onTap: (tapped) => this.onPay(tapped, way, count),
      });
    this.way = way;
    this.one = button(1, names[0]);
    this.ten = names[1] ? button(10, names[1]) : undefined;
    // Where there is no button for ten, an empty row of the same width keeps the single price in
    // its column.
    this.append([
      <Icon icon={icon} size={48} />,
      <Column gap={5} grow={1}>
        <Label look="heavy" text={text} fit />
        {this.stock}
      </Column>,
      this.one,
      this.ten ?? <Row style={{ width: PRICE_WIDTH }} />,
    ]);
  }

  draw(): void {
    const { way, word } = this.way;
    const free = freeSummonsOf(way);
    if (free) {
      const [left, all] = free;
      // `active` has to be set before `show`, which reads it to choose the colours of the price.
      this.one.active = left > 0;
      this.one.onRefuse = () => MsgManager.showText('Free again tomorrow');
      // Only the daily gift can be highlighted; the video ad stays secondary even when some are
      // left.
      this.one.show(word!, way === PayWay.free);
      RedPointManager.showOrHideRed(this.one, left > 0);
      const text = StringUtils.formatStr(LanguageConst.fuwenVideo, COLOR_CONST.GREEN, left, all);
      this.stock.text = left ? text : 'Free again tomorrow';
      return;
    }
    const [one, ten] = [priceOfSummon(way, 1), priceOfSummon(way, 10)];
    // If either price is missing, the row keeps what it showed before.
    if (!one || !ten) return;
    // The single summon is never highlighted. If the player has 3 tickets and the prices are 1 and
    // 10, only the price for ten counts as short.
    this.one.show(`${one.need}`, false, one.have < one.need);
    // Paid summons aren't highlighted while there is a free one.
    this.ten?.show(`${ten.need}`, !freeSummonsOf(PayWay.free)?.[0], ten.have < ten.need);
    const { gold } = Summons.getInstance().info;
    // The count is added only for diamonds and only if it isn't zero: 3 gives "3× today".
    const today = way === PayWay.diamonds && gold ? ` · ${gold}× today` : '';
    this.stock.text = `You have ${MyUtils.formatNum2(one.have)}${today}`;
  }
}

/** Heads of the two columns with prices. */
export const PriceColumnHeads = ({ most }: { most: number }) => (
  <Row gap={12} style={{ height: 24, paddingLeft: 14, paddingRight: 10 }}>
    <Row grow={1}>
      <Label look="small" color={textColor.vellum.muted} text={`Daily summon limit: ${MyUtils.formatNum2(most)}`} />
    </Row>
    {['Summon', '10x Summon'].map((text) => (
      <Row justify="center" style={{ width: PRICE_WIDTH }}>
        <Label look="small" color={textColor.vellum.muted} text={text} />
      </Row>
    ))}
  </Row>
);
