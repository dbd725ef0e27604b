/*
 * Lists the articles of the raid shops and sells them one at a time. Refreshing selects the first
 * tab, whose select handler asks the server for that shop's articles; the answer brings the weekly
 * allowance and the purchase limits. A purchase passes a price check, a question and a request,
 * and then the articles are requested again. The selected tab index is the shared state that
 * decides which shop is asked for.
 */
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { timeUntilReset } from '../../core/time/periods';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { getItemRichName } from '../../items/model/item-rows';
import { notNeededNote } from '../../items/model/special-uses';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { ownedAmount } from '../../ui/currencies/currencies';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import type { Button } from '../../ui/kit/button';
import { RichText } from '../../ui/kit/rich-text';
import { PopManager } from '../../ui/popups/pop-manager';
import { Tab } from '../../ui/widgets/tab';
import { type ArticleState, articleCard, saleOf, whyLocked } from './merchant-goods';
import { SM_TAB_MAINTYPE } from './merchant-shops';
import { type MerchantShopRow, merchantShopTable, merchantTable } from './merchant-tables';
import { MerchantView } from './merchant-view';

const [SOME_LEFT_COLOR, NONE_LEFT_COLOR] = ['#2eef15', '#FF5A75'];

/** Tab of the merchant for currencies from raids, with a tab for each of its shops. */
export class ShenMiShopView extends MerchantView {
  /**
   * `filter` returns a new array, so the sort can't reorder what `all()` returned. Ids are
   * compared as numbers, because as text "10" would come before "9".
   */
  private readonly shops: readonly Readonly<MerchantShopRow>[] = merchantShopTable
    .all()
    .filter(({ Maintype, ignore }) => Maintype === SM_TAB_MAINTYPE.TUANBEN_TYPE && ignore !== 1)
    .sort((one, other) => Number(one.id) - Number(other.id));
  /**
   * Must keep the order of `shops`, since the selected index is used to look up the shop.
   */
  private readonly tabs = make(Tab, { look: 'inner', tabs: this.shops.map(({ subTypeName }) => subTypeName) });
  private readonly weekly = make(RichText, { look: 'plate', ground: 'ink' });

  override onLoad(): void {
    super.onLoad();
    Object.assign(this.corner, { skin: 'pill', visible: false, children: this.weekly });
    this.corner.style = { height: 44, paddingHorizontal: 16 };
    this.shelf.visible = this.shops.length > 1;
    this.shelf.replaceChildren(this.tabs);
    this.tabs.style = { flexGrow: 1 };
    this.tabs.bindSelectHandler(() => this.requestArticles());
  }

  override refresh(): void {
    this.tabs.selectIndexWithNotify(0);
  }

  protected requestArticles(): void {
    const shop = this.shops[this.tabs.selectIndex];
    if (!shop) return;
    const { Maintype: it1, subtype: it2 } = shop;
    this.announceShop(`${it1}_${it2}`);
    queryServer(this, MsgId.C2S_226, { it1, it2 }, ({ buyCount, buyCount2, limitlist }) => {
      if (!this.visible) return;
      this.corner.visible = true;
      const weekly = StringUtils.formatStr(
        LanguageConst.shenmi_shoptxt,
        buyCount > 0 ? SOME_LEFT_COLOR : NONE_LEFT_COLOR,
        `${buyCount}`,
        `${buyCount2}`,
      );
      this.weekly.text = `${weekly} left in total`;
      this.startCountdown(timeUntilReset('week'), TimeDisplay.DISPLAY_SPECIAL_1);
      // Holds back the whole shop: with `buyCount` 0 and `buyCount2` 5 the lock applies, but with
      // `buyCount2` 0 there is none, whatever `buyCount` is. An article's own reason takes
      // precedence over it.
      const lock = buyCount2 > 0 && buyCount <= 0 ? 'Weekly limit reached' : undefined;
      this.showArticles(limitlist, merchantTable.get, (row, entry) =>
        articleCard(row.shopId, saleOf(row, entry), whyLocked(row, entry) ?? lock),
      );
    });
  }

  /** Buys one article after a confirmation, as the player can buy only a few in a week. */
  protected buy({ itemId: key }: ArticleState, button: Button): void {
    const {
      itemShowId: tempId = '',
      itemCount: count = 1,
      moneyType = '',
      currPrice = 0,
    } = merchantTable.get(key) ?? {};
    // Checked before the question, so that a player who is short of the currency is offered more
    // of it and nothing is sent.
    if (ownedAmount(moneyType) < currPrice) {
      offerMoreCurrency(moneyType, currPrice);
      return;
    }
    const goods = `${getItemRichName(tempId)}${count > 1 ? ` ×${count}` : ''}`;
    const question = `Buy ${goods} for ${currPrice} ${HtmlUtils.addImg(GameUtils.getMoneyImg(moneyType))}?`;
    // `filter(Boolean)` drops an empty note, so that the question doesn't begin with a line break.
    PopManager.showPop([notNeededNote(tempId), question].filter(Boolean).join('<br/>'), () =>
      sendRequest(button, MsgId.C2S_227, { key, value: 1 }, () => {
        PopManager.showRewardPanel([{ tempId, count }]);
        // The purchase uses up part of the limits, so the list and the weekly total are fetched
        // anew.
        this.requestArticles();
      }),
    );
  }
}
