import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { AuctionManager } from './auction-manager';

const auctionTabs = [
  { label: 'BUY', view: DialogName.AuctionBuyInfoView },
  { label: 'Sell', view: DialogName.AuctionSellInfoView },
  { label: 'Record', view: DialogName.AuctionRecordInfoView },
] as const;

/** Dialog of the auction, in which players trade with each other: tabs to buy, to sell, and for past trades. */
export class AuctionDlgUI extends BaseDialog<{ tab?: number | string } | undefined> {
  private readonly tabs = make(Tab, { tabs: auctionTabs.map(({ label }) => label) });
  private readonly page = make(Column, { grow: 1 });

  view = () => (
    <DialogFrame title="Auction" tabs={this.tabs} onClose={this.onClickCloseBtn} pageStyle={{ paddingTop: 24 }}>
      {this.page}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    AuctionManager.getInstance().resetBuyInfoData();
    // Requests the player's own offers, which are marked among those of other players.
    AuctionManager.sellInfoReq();
    this.tabs.bindSelectHandler((index) => this.showSubView(auctionTabs[index]!.view, this.page, 1));
  }

  override refresh(params?: { tab?: number | string }): void {
    const wanted = Number(params?.tab) || 0;
    this.tabs.selectIndexWithNotify(auctionTabs[wanted] ? wanted : 0);
  }
}
