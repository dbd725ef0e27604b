/*
 * Shows two lists of packs, one for real money and one for money of the game, and lets the player
 * buy or claim from them. Choosing a tab empties the page and asks the server; the answer goes
 * through show, which sorts the packs and makes a row for each. A claim answers with the same kind
 * of data and returns to show, while a payment in real money goes through RechargeManager and
 * leads to a new request once it succeeds. The index of the tab ties tables, messages and prices
 * together.
 */
import { COLOR_CONST } from '../../../core/constants/colours';
import { EventType } from '../../../core/events/event-type';
import { StringUtils } from '../../../core/string-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { LanguageConst } from '../../../core/texts/language-const';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { dressScroller } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { PackRow } from '../../../ui/offers/pack-row';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { Tab } from '../../../ui/widgets/tab';
import { RechargeManager } from '../../purchase/recharge-manager';
import { type HomePack, packsOf } from './pack-list';
import { ReturnView } from './return-view';
import { packTables } from './tables';

/** The first list is sold for real money. */
const REAL_MONEY = 0;
/**
 * Indexed by tab: the first list claims with 1338, the second with 1337. The order must match the
 * tabs and packTables.
 */
const claims = [MsgId.C2S_1338, MsgId.C2S_1337] as const;
/**
 * Colours of the remaining number in the quota: the first while something is left, the second at
 * 0.
 */
const [left, none] = ['#2eef15', '#FF5A75'];
const { GREEN } = COLOR_CONST;
const praise = [
  StringUtils.formatStr(LanguageConst.txt_11, 'Value Exceeds ', GREEN, '600%', ' Purchase to get'),
  StringUtils.formatStr(LanguageConst.txt_11, 'Exceeds ', GREEN, '10K', ' Diamond'),
  '<outline color=black width=2><color=#FFFF00>Return Bonus Week <color=#2EEF15>600%<color=#FFFF00> Rebate</color></color></color></outline>',
];

/** What helps somebody who has missed much: for real money, for money of the game, and some for nothing. */
export class ReturnActivityLBView extends ReturnView {
  private readonly head = this.makeHead('gift1');
  private readonly tabs = make(Tab, {
    look: 'inner',
    isDense: true,
    tabs: [
      { text: 'Reforge the Legend', redPoints: [RedPointId.HGAct_gifit_2] },
      { text: 'Restart the Glory', redPoints: [RedPointId.HGAct_gifit_1] },
    ],
  });
  private readonly rows = make(Column, { gap: 16 });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -12, marginTop: -6 },
    contentStyle: { flexDirection: 'column', padding: 12, paddingTop: 6 },
    children: this.rows,
  });

  view = () => {
    dressScroller(this.scroller, 'page');
    this.head.children = (
      <Column gap={2} style={{ position: 'absolute', left: 16, top: 12 }}>
        {praise.map((text) => (
          <RichText ground="map" look="heavy" text={text} />
        ))}
      </Column>
    );
    return [
      this.head,
      this.tabs,
      this.scroller,
      <Label
        look="small"
        color={textColor.vellum.muted}
        align="center"
        text="Event shared across all Roles."
        style={{ marginTop: 2, marginBottom: -8 }}
      />,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => {
      // Clears the old packs at once, so that they do not stand under the new tab while the answer
      // is on its way.
      this.fill(this.rows, [], () => []);
      this.scroller.scrollTo(0);
      this.ask();
    });
    // A payment in real money does not pass through take, so this event is what reloads the list
    // after it. A hidden page sends no request.
    this.on.addEvent(EventType.RECHARGE_SUCCESS, () => this.visible && this.ask());
  }

  private get type(): number {
    // An index below 0, with no tab selected, counts as the first list.
    return Math.max(0, this.tabs.selectIndex);
  }

  protected ask(): void {
    // Holds the tab at the time of asking, since the player may have switched before the answer
    // comes. The server counts from 1, so tab 0 asks for list 1.
    const { type } = this;
    NetClient.sendMsgCallBack(MsgId.C2S_1336, { it: type + 1 }, (packs, code) => {
      if (code === 0 && packs && this.isValid) this.show(type, packs);
    });
  }

  private show(type: number, { gift }: Body<'TuanBenGiftResp'>): void {
    // Drops an answer for a list that is no longer open. If tab 0 was asked for and tab 1 is now
    // selected, its packs would otherwise appear under the wrong tab.
    if (type !== this.type) return;
    this.fill(this.rows, packsOf(packTables[type]!.all(), gift, type === REAL_MONEY), (packs) =>
      packs.map((pack) => this.makeRow(pack, type)),
    );
  }

  private makeRow({ row, bought, isGone }: HomePack, type: number) {
    const { id, describe: name, awards: items, currPrice, buyNum: limit, moneyType, giftId = '' } = row;
    const isReal = type === REAL_MONEY;
    // Stays at 0 if more was bought than the limit: a limit of 3 with 5 bought gives 0, not -2.
    const rest = Math.max(0, limit - bought);
    // A used up pack counts as bought up to its limit, even if the server reports fewer: limit 3
    // with 1 bought passes 3. A price of 0 is left out.
    const pack = {
      id: `${id}`,
      name,
      items,
      limit,
      bought: isGone ? Math.max(limit, bought) : bought,
      quota: StringUtils.formatStr(LanguageConst.txt_8, rest ? left : none, rest, limit),
      price: currPrice ? (isReal ? ConfigManager.replaceHaiWaiPrice(currPrice) : `${currPrice}`) : undefined,
      money: isReal ? undefined : moneyType,
    };
    // Real money is needed just for packs of the first list that have a price. Its free packs are
    // claimed by message, like those of the second list.
    const take = (button: Component) =>
      isReal && currPrice ? RechargeManager.sendRechargeById(giftId, null, button) : this.take(row, type, button);
    return <PackRow pack={pack} onTake={take} />;
  }

  private take({ id, awards }: HomePack['row'], type: number, button: Component): void {
    // The reward is shown even if the player has changed tabs meanwhile; show then ignores the
    // packs. On the same tab, they refresh the list without another request.
    ask(button, claims[type]!, { str: `${id}` }, (packs) => {
      PopManager.showRewardPanel(awards);
      this.show(type, packs);
    });
  }
}
