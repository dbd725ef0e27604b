import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Purse } from '../../../ui/currencies/purse';
import { Row } from '../../../ui/kit/box';
import { FeastHead } from '../feast-head';
import { FeastView } from '../feast-view';
import { Lists } from './lists';
import type { ListsKind, ListsState } from './lists-state';

/** Page of an event with lists of packs or tasks. */
export class ListsView extends FeastView<ListsKind, ListsState> {
  protected readonly head = make(FeastHead, { scene: this.scene, timer: this.timer });
  private readonly lists = make(Lists, {
    lists: this.tab.shelves.map((shelf) => shelf!),
    hasNames: this.tab.shelves.length > 1,
    onTurn: () => {
      const place = this.lists.chosen + 1;
      this.head.banner = this.pageImageUrl(this.tab.banner ?? `gift${place}`, `pack${place}`);
      super.refresh();
    },
    onTake: (id, button) => this.state.claimOrBuy(this.lists.chosen, id, button, this),
  });

  view = (): Child => {
    const { purse } = this.tab;
    if (purse)
      this.head.children = <Row style={{ position: 'absolute', right: 12, bottom: 12 }}>{new Purse(purse)}</Row>;
    return [this.head, this.lists];
  };

  /** Opens the list with the index `subtab`. Default: the first list. */
  override refresh(params?: { subtab?: number } | number): void {
    const { subtab } = typeof params === 'object' ? params : {};
    this.lists.chosen = subtab ?? (this.tab.keepsList ? this.lists.chosen : 0);
  }

  protected override requestState(): void {
    this.state.requestList(this.lists.chosen);
  }

  protected draw(): void {
    const content = this.state.contentOf(this.lists.chosen);
    if (content) this.lists.show({ note: this.tab.note, ...content });
  }
}
