import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { gearKindText, type ItemInfo, type OwnPiece } from '../../items/model/piece';
import { ItemCell, qualityOf } from '../../items/widgets/item-cell';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { qualities, textColor } from '../../ui/kit/theme';
import '../../ui/rewards/skins';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { sellableItems } from './for-sale';

/** Called when an item was posted, with the node from which the item flies into the list of offers. */
export type OnPosted = (item: ItemInfo, from: Node) => void;

/** Row for an item that the player could sell. */
class AuctionSellItem extends Row {
  onPost?: (item: ItemInfo) => void;
  private item?: ItemInfo;
  private readonly cell = make(ItemCell, { size: 78 });
  private readonly title = make(Label, { look: 'heading', fit: true });
  private readonly kind = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });

  constructor(node?: Node) {
    super(node);
    this.skin = 'card';
    this.style = { height: 102, paddingLeft: 14, paddingRight: 18, paddingBottom: 4, gap: 16 };
    this.append([
      this.cell,
      <Column grow={1} gap={5}>
        {[this.title, this.kind]}
      </Column>,
      <Button name="btnPost" text="Post" size="small" onTap={() => this.item && this.onPost?.(this.item)} />,
    ]);
  }

  show({ item, row }: OwnPiece): void {
    this.item = item;
    this.name = row.name;
    this.cell.init(item, { isShowLv: true, showBetter: true, btnsType: TipsBtnType.PaiMaiHang });
    this.title.text = row.name;
    this.title.color = qualities[qualityOf(row.quality)].onVellum;
    this.kind.text = gearKindText(row, ' · ');
  }
}

/** Dialog in which the player chooses an item from the bag to sell. */
export class AuctionSellDlgUI extends BaseDialog<OnPosted> {
  override kind = 'popup' as const;
  private onPosted?: OnPosted;
  private readonly list = new List<AuctionSellItem, OwnPiece>({
    name: 'pieces',
    gap: 10,
    makeRow: () => make(AuctionSellItem, { onPost: (item) => this.post(item) }),
    renderCallback: (row, _index, piece) => piece && row.show(piece),
  });
  private readonly nothing = make(Column, {
    name: 'nothing',
    grow: 1,
    children: <EmptyState icon="bag" text="No auction-able item." />,
  });

  view = () => (
    <Popup
      title="Select auction item"
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', height: 760, padding: 24, paddingTop: 24 }}
    >
      {[this.list, this.nothing]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.showItems(), { on: [EventType.ITEM_CHANGE], attributes: [NET_ATT.net_lv] });
  }

  override refresh(onPosted?: OnPosted): void {
    this.onPosted = onPosted;
    this.showItems();
  }

  private showItems(): void {
    const pieces = sellableItems();
    this.nothing.visible = !pieces.length;
    this.list.visible = pieces.length > 0;
    this.list.setData(pieces);
  }

  private post(item: ItemInfo): void {
    const { onPosted } = this;
    this.close();
    LayerManager.showDlgById(DialogName.AuctionSellConfirmDlgUI, { item, onPosted });
  }
}
