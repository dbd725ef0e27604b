import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { Column } from '../kit/box';
import { addScrollMarks } from '../kit/scroll';
import { fillIfChanged } from '../widgets/fill';
import { type Pack, PackRow } from './pack-row';

/** Padding for outlines and red dots, which reach over the rows. */
const ROWS_PADDING = 12;

/** List of packs on a page. A row that waits for an answer of the server stays until its content changes. */
export class PackRows extends ScrollView {
  /** Called when the player buys or claims a pack. */
  onTake: (pack: Pack, button: Component) => void = () => {};
  private readonly rows = make(Column, { gap: 16 });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, margin: -ROWS_PADDING, marginTop: -ROWS_PADDING / 2 };
    this.contentStyle = { flexDirection: 'column', padding: ROWS_PADDING, paddingTop: ROWS_PADDING / 2 };
    this.children = this.rows;
    addScrollMarks(this, 'page');
  }

  set packs(packs: readonly Pack[]) {
    this.fillRows(packs, () =>
      packs.map((pack) => <PackRow pack={pack} onTake={(button) => this.confirmPurchase(pack, button)} />),
    );
  }

  /** Asks the player to confirm a purchase with game currency. The rows may have changed by the time of the answer. */
  private confirmPurchase(pack: Pack, button: Component): void {
    const take = () => this.onTake(pack, button.isValid ? button : this);
    if (pack.price && pack.money) LayerManager.showDlgById(DialogName.BuyPackDlg, { pack, take });
    else take();
  }

  /** Shows other components in the list, such as packs with headings between them. */
  fillRows<Shown>(shown: Shown, make: (shown: Shown) => Child): void {
    fillIfChanged(this.rows, shown, make);
  }

  /** Empties the list until other packs are set. */
  clear(): void {
    this.packs = [];
    this.scrollTo(0);
  }
}
