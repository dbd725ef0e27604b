/*
 * Shows the shop of one reputation: its keeper, the player's standing and the articles for his
 * class. `refresh` sets the reputation, from which the title, the panel and the list are derived
 * with the manager's data. Changed counts or a new character level rebuild the list, changed
 * reputation points move the progress bar, and a new reputation level does both with animations.
 * Buying is left to a separate dialog.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { Purse } from '../../ui/currencies/purse';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { swellInTurn } from '../../ui/kit/animations';
import { Box, Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { Goods } from '../../ui/offers/goods-card';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { npcTable } from '../../world/things/tables';
import { goodsCardOf, saleOf } from '../shops/articles';
import { makeGoodsList } from '../widgets/goods-list';
import { drawLodge } from './lodge';
import { isForClass, whyNotForSale } from './reputation';
import { guideTable } from './reputation-tables';
import { type ReputationArticle, ShengWangShopManager } from './sheng-wang-shop-manager';
import { reputationLevel, StandingPanel, shopkeeperId } from './standing-panel';

const SCENE_HEIGHT = 250;

const { net_lv, net_shengwang_1, net_shengwang_2, net_shengwang_3, net_shengwang_4, net_shengwang_5 } = NET_ATT;
const reputations = [net_shengwang_1, net_shengwang_2, net_shengwang_3, net_shengwang_4, net_shengwang_5];

/**
 * The reason why an article can't be bought yet is worked out from the player's present level,
 * reputation and server day, so cards must be built anew when one of these changes.
 */
const articleCard = (article: Readonly<ReputationArticle>): Goods => ({
  ...goodsCardOf(
    article.shopId,
    saleOf(article),
    whyNotForSale(article, ShengWangShopManager.customerOf(article.type)),
  ),
  options: { showBetter: true, btnsType: TipsBtnType.ShengWangShop },
});

/** Dialog of a reputation shop. A higher reputation unlocks more articles. */
export class ShengWangShopDlg extends BaseDialog<number | string> {
  private type = 0;
  private readonly keeper = new UISpineComp();
  private readonly standing = make(StandingPanel, { onGo: () => this.close() });
  private readonly list = makeGoodsList('goods', (shopId) =>
    LayerManager.showDlgById(DialogName.ShengWangShopBuyDlg, { shopId, notclosepanel: false }),
  );
  /**
   * Must stay below `keeper`, `standing` and `list`: fields are initialised in order, and the
   * children here use all three.
   */
  private readonly frame = make(DialogFrame, {
    title: '',
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 14 },
    children: [
      <Box style={{ height: SCENE_HEIGHT, flexShrink: 0 }}>
        <Scene makeDrawing={drawLodge} />
        {this.keeper}
        <Row
          skin="speech"
          style={{ position: 'absolute', left: 236, right: 22, top: 62, height: 116, paddingHorizontal: 18 }}
        >
          <Label
            look="body"
            wrap
            maxLines={3}
            text="Hello adventurer! Complete quests or kill monsters to increase reputation and buy goodies!"
          />
        </Row>
        <Row gap={10} style={{ position: 'absolute', right: 22, top: 12 }}>
          <Label look="plate" color={textColor.ink.text} text="You have" />
          {new Purse('bMoney', 'short')}
        </Row>
      </Box>,
      this.standing,
      this.list,
    ],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.keeper.node.position.set(124, SCENE_HEIGHT - 26);
    this.keeper.node.scale.set(1.5);
    drawnBy(this, () => this.showArticles(), { on: [EventType.SHENGWANGSHOP_BUY_SUC], attributes: [net_lv] });
    drawnBy(this.standing, () => this.standing.showChange(), { attributes: reputations });
    // Levels of other reputations can change while this shop is open, and they don't affect what
    // it shows.
    this.on.addEvent(EventType.SHENGWANG_LV_CHANGE, ({ it1 }) => {
      if (it1 === this.type) this.showLevelUp();
    });
  }

  /**
   * Opens the first reputation if none is given. The type may come as text and is made a number
   * first, because later comparisons use `===`.
   */
  override refresh(type: number | string = reputations[0]!): void {
    this.type = Number(type);
    const guide = guideTable.get(this.type);
    const person = guide && npcTable.get(shopkeeperId(guide));
    if (person) this.keeper.play(`monster/${person.resId}`, 'idle');
    this.standing.showReputation(this.type);
    this.showArticles();
    // Done here and not in `showArticles`, so that a purchase doesn't send the list back to the
    // top.
    this.list.scrollTo(0);
  }

  /** Shows a new reputation level, and animates the articles that it unlocks. */
  private showLevelUp(): void {
    // Must be taken before `showArticles` replaces the list's data, as the old and new states are
    // compared below.
    const before = new Map(this.list.dataList.map(({ id, state }) => [id, state]));
    this.standing.showLevelUp();
    this.showArticles();
    // The entries pair a row with its index in `dataList`. An article counts as opened if it was
    // `closed` before and has no state now; one that changes from `closed` to another state isn't
    // animated.
    const opened = this.list.scrollView.rows.filter(([, index]) => {
      const { id, state } = this.list.dataList[index]!;
      return before.get(id) === 'closed' && !state;
    });
    swellInTurn(
      opened.map(([{ node }]) => node),
      this,
    );
  }

  private showArticles(): void {
    this.frame.title = reputationLevel(this.type)?.name ?? '';
    const articles = ShengWangShopManager.getInstance().allDatas.filter(({ type }) => type === this.type);
    // Articles for other classes are left out altogether, whereas those that need a higher level
    // stay in the list with the reason.
    this.list.setData(articles.filter((one) => isForClass(one, GlobalData.playerData.vocation)).map(articleCard));
  }
}
