import { findPiece, pieceOf } from '../../model/owned-items';
import type { ItemInfo, OwnPiece } from '../../model/piece';
import { type BenchTab, ForgeDialog } from './forge-dialog';

/** Base class of the forge dialogs that are opened for one piece. They close when the piece no longer exists. */
export abstract class OnePieceDialog<Params> extends ForgeDialog<Params> {
  private uuid = '';

  constructor(title: string, pages: readonly BenchTab[]) {
    const follow =
      ({ make }: BenchTab) =>
      () => {
        const bench = make();
        bench.preventPieceChange(() => this.close());
        return bench;
      };
    super(
      title,
      pages.map((page) => ({ text: page.text, make: follow(page) })),
    );
  }

  /** Which tabs are shown for the piece, and the index of the one that opens first. */
  protected abstract tabsFor(piece: OwnPiece): { shown: readonly boolean[]; first: number };

  protected showPiece(item: ItemInfo | undefined): void {
    const piece = pieceOf(item && findPiece(item.uuid));
    if (!piece) {
      this.close();
      return;
    }
    this.uuid = piece.item.uuid;
    const { shown, first } = this.tabsFor(piece);
    for (const [index, isShown] of shown.entries()) this.tab.setTabShowOrHide(index, isShown);
    this.tab.selectIndexWithNotify(first);
  }

  protected keptPieceUuid(): string {
    return this.uuid;
  }
}
