import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { EmptyState } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { color } from '../../ui/kit/theme';
import { Tab } from '../../ui/widgets/tab';
import { AuctionBuyInfoItem } from './auction-buy-info-item';
import { AuctionManager, type OfferGroup } from './auction-manager';
import { ColumnHeadings } from './columns';
import { describeFilter } from './filter';
import { currencies } from './money';
import { PageButtons } from './page-buttons';
import { Pages } from './pages';
import { Purses } from './purses';

const ROW_GAP = 11;
/** Minimum height of a row in pixels. If rows would be lower, a page shows one row less. */
const MIN_ROW_HEIGHT = 96;
/** Seconds in which a row fades in, and seconds from the start of one row to the start of the next. */
const ROW_FADE_SECONDS = 0.06;
const ROW_DELAY_SECONDS = 0.02;

/** Buy tab of the auction: the offers of all players, one row for each item and level. */
export class AuctionBuyInfoView extends BaseView {
  private readonly manager = AuctionManager.getInstance();
  private readonly pages = new Pages<OfferGroup>();
  /** Search that led to the shown result, as JSON. A new search begins on the first page. */
  private shownSearch = '';
  private readonly tabs = make(Tab, { look: 'inner', isDense: true, tabs: currencies, style: { width: 324 } });
  private readonly edit = make(Input, {
    name: 'editName',
    placeholder: 'Enter Item name',
    style: { flexGrow: 1 },
    onSubmit: () => this.searchByName(),
  });
  private readonly filter = make(RichText, { ground: 'vellum', style: { flexGrow: 1 } });
  private readonly btnClear = (
    <Row
      name="btnClear"
      justify="center"
      style={{ width: 64, height: 60, marginVertical: -9 }}
      onTap={() => this.clearFilter()}
    >
      <SkinPicture skin="cross" tint={color.vellum5} />
    </Row>
  );
  private readonly lines = Array.from({ length: this.manager.buyInfoPageNum }, () =>
    make(AuctionBuyInfoItem, { visible: false, onOpen: (ware) => this.openOffers(ware) }),
  );
  private readonly slots = this.lines.map((line) => make(Box, { grow: 1, children: line }));
  private readonly result = make(Column, {
    name: 'lines',
    grow: 1,
    gap: ROW_GAP,
    style: { marginTop: -5 },
    children: this.slots,
  });
  private readonly nothing = make(Column, {
    name: 'nothing',
    grow: 1,
    visible: false,
    children: <EmptyState icon="shop" text="No auction item now" />,
  });
  private readonly foot = make(PageButtons, { onTurn: (isHeld) => this.showTurnedPage(isHeld) });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, gap: 13 };
    return [
      <Row gap={12}>
        {this.tabs}
        <Purses />
      </Row>,
      <Row gap={10}>
        {this.edit}
        <Button
          name="btnFind"
          size="small"
          style={{ width: 68, paddingHorizontal: 0 }}
          onTap={() => this.searchByName()}
        >
          <Icon icon="search" size={42} tint={color.ink7} />
        </Button>
        <Button
          name="btnFilter"
          text="Filter"
          size="small"
          onTap={() => LayerManager.showDlgById(DialogName.AuctionFilterDlgUI)}
        />
      </Row>,
      <Row skin="sunk" style={{ minHeight: 50, paddingVertical: 4, paddingLeft: 16 }}>
        {this.filter}
        {this.btnClear}
      </Row>,
      <ColumnHeadings />,
      this.result,
      this.nothing,
      this.foot,
    ];
  };

  override onLoad(): void {
    this.tabs.bindSelectHandler(() => this.requestResult());
    this.result.onResize = (_width, height) => this.fitRows(height);
    const { AUCTION_BUY_INFO_LIST, AUCTION_FILTER_INFO_UP, PAIMAI_BUY, PAIMAI_TIMER } = EventType;
    this.on.addEvent(AUCTION_BUY_INFO_LIST, () => this.showResult());
    this.on.addEvent(AUCTION_FILTER_INFO_UP, () => this.showFilter());
    for (const event of [PAIMAI_BUY, PAIMAI_TIMER, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.visible && this.requestResult());
  }

  override refresh(): void {
    this.foot.show(new Pages());
    this.requestResult();
    this.showFilter();
  }

  /** Forgets the item whose offers were requested, so that they don't open over another screen. */
  onDisable(): void {
    this.manager.wantedItem = undefined;
  }

  private requestResult(): void {
    this.manager.filterSearch.currencyType = this.tabs.selectIndex;
    this.manager.buyInfoReq();
  }

  private searchByName(): void {
    this.manager.filterSearch.name = this.edit.text.trim();
    this.requestResult();
    this.showFilter();
  }

  private clearFilter(): void {
    this.manager.resetBuyInfoData();
    this.manager.isCleaned = true;
    this.requestResult();
    this.showFilter();
  }

  private showFilter(): void {
    const line = describeFilter(this.manager);
    this.filter.text = line;
    this.btnClear.visible = !!this.manager.filterSearch.name || line !== LanguageConst.auction_filter_all;
  }

  private openOffers({ name, itemId, type, item, level }: OfferGroup): void {
    this.manager.singleBuyInfoReq({ name, itemId, type, lv: item?.itemLv || level });
  }

  /** Hides the last row if there isn't enough height for all. */
  private fitRows(height: number): void {
    const all = this.lines.length;
    const isLow = (height - ROW_GAP * (all - 1)) / all < MIN_ROW_HEIGHT;
    if (this.slots.at(-1)!.visible !== isLow) return;
    this.slots.at(-1)!.visible = !isLow;
    if (this.manager.buyInfoList.length) this.showResult();
  }

  private get size(): number {
    return this.slots.filter(({ visible }) => visible).length;
  }

  private showResult(): void {
    const { buyInfoList } = this.manager;
    const hasAny = buyInfoList.length > 0;
    this.result.visible = this.foot.visible = hasAny;
    this.nothing.visible = !hasAny;
    const search = JSON.stringify(this.manager.filterSearch);
    this.pages.show(buyInfoList, this.size, search === this.shownSearch ? this.pages.page : 0);
    this.shownSearch = search;
    this.showPage();
  }

  private showTurnedPage(isHeld: boolean): void {
    this.showPage();
    for (const [i, { node }] of this.lines.entries()) {
      stopMotions(node);
      node.alpha = isHeld ? 1 : 0;
      if (!isHeld)
        animate(node)
          .delay(i * ROW_DELAY_SECONDS)
          .to(ROW_FADE_SECONDS, { alpha: 1 })
          .start();
    }
  }

  private showPage(): void {
    const { shownItems: shown, page } = this.pages;
    this.manager.buyInfoPage = page;
    this.foot.show(this.pages);
    for (const [i, line] of this.lines.entries()) {
      const ware = shown[i];
      line.visible = !!ware;
      if (ware) line.show(ware);
    }
  }
}
