import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { Column } from '../kit/box';
import { dressScroller } from '../kit/scroll';
import { fill } from '../widgets/fill';
import { type Pack, PackRow } from './pack-row';

/** Room for outlines and seals, which reach over the rows. */
const EDGE = 12;

/** Packs, one below the other, on the page itself. What waits for an answer there stays until something is new. */
export class PackRows extends ScrollView {
  /** He buys or claims one of them. */
  onTake: (pack: Pack, button: Component) => void = () => {};
  private readonly rows = make(Column, { gap: 16 });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, margin: -EDGE, marginTop: -EDGE / 2 };
    this.contentStyle = { flexDirection: 'column', padding: EDGE, paddingTop: EDGE / 2 };
    this.children = this.rows;
    dressScroller(this, 'page');
  }

  set packs(packs: readonly Pack[]) {
    this.fill(packs, () => packs.map((pack) => <PackRow pack={pack} onTake={(button) => this.ask(pack, button)} />));
  }

  /** What costs money of the game is asked for first. Meanwhile the rows may be others. */
  private ask(pack: Pack, button: Component): void {
    const take = () => this.onTake(pack, button.isValid ? button : this);
    if (pack.price && pack.money) LayerManager.showDlgById(DialogName.BuyPackDlg, { pack, take });
    else take();
  }

  /** With something else that belongs there. */
  fill<Shown>(shown: Shown, make: (shown: Shown) => Child): void {
    fill(this.rows, shown, make);
  }

  /** Until another list has come. */
  clear(): void {
    this.packs = [];
    this.scrollTo(0);
  }
}
