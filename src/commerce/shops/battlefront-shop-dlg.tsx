/*
 * Shows the battleground shop as a single shop page with its own keeper and scenery. Each refresh
 * puts the war shelf on the page, and closing marks its articles as seen.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { drawArmoury, drawCrates } from './counters';
import { warShelf } from './shelves';
import { ShopPage } from './shop-page';

const quartermaster = { model: 'monster/npc_tinker_warrior', makeRoom: drawArmoury, makeFront: drawCrates };

/** Dialog of the shop for battleground currency. */
export class BattlefrontShopDlg extends BaseDialog {
  /**
   * Kept for the lifetime of the dialog, so `refresh` and `preClose` work on the same page.
   */
  private readonly page = make(ShopPage, {
    keeper: quartermaster,
    note: 'All roles in same server share Quota.',
    pattern: 'Refreshes in {0}',
  });

  view = () => (
    <DialogFrame title="Battleground Shop" onClose={this.onClickCloseBtn} pageStyle={{ paddingTop: 24 }}>
      {this.page}
    </DialogFrame>
  );

  override refresh(): void {
    this.page.showShelf(warShelf);
  }

  override preClose(): void {
    this.page.markArticlesSeen();
  }
}
