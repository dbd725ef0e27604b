import { combatServices } from '../../combat/services';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { MainUI } from '../../hud/main-ui';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { bestChoice, comparedWith, gainOf, targetOf } from '../model/beside-worn';
import { findPiece, pieceOf } from '../model/holdings';
import { getItemColor, getItemName } from '../model/item-rows';
import { isWorthIt, Offers } from '../model/offers';
import { type ItemInfo, type Piece, scoreOf } from '../model/piece';
import { putOnEquip } from '../model/requests';
import { ItemCell } from '../widgets/item-cell';

const { text, good } = textColor.ink;
/** Seconds until the offer goes. It may come again. */
const PATIENCE = 15;
/** Seconds between two looks whether the guide has time to explain it. */
const LOOK = 1;

/** Offers a piece that is better than what the player wears. */
export class NewItemView extends BaseView<ItemInfo> {
  private uuid = '';
  private left = 0;
  /** It takes the place of another one. */
  private isNext = false;
  private readonly cell = make(ItemCell, { name: 'offered', size: 84 });
  private readonly txtName = make(Label, { look: 'plate', wrap: true, maxLines: 2 });
  private readonly txtScore = make(Label, { look: 'heavy', color: text });
  private readonly txtGain = make(Label, { look: 'heavy', color: good });
  private readonly gain = <Row gap={8}>{[<SkinPicture skin="up" tint={good} />, this.txtGain]}</Row>;
  private readonly time = make(Image, {
    frame: 'waiting',
    fill: 'radial',
    style: { position: 'absolute', left: 2, top: 12, width: 56, height: 56 },
  });

  view = () => (
    <Row name="newItem" skin="tooltip" gap={12} style={{ width: 520, height: 116, paddingLeft: 16, paddingRight: 8 }}>
      {this.cell}
      <Column grow={1} gap={6}>
        {this.txtName}
        <Row gap={8}>{[this.txtScore, this.gain]}</Row>
      </Column>
      <Button name="btnEquip" text="Equip" look="primary" onTap={() => this.equip()} />
      <Row name="btnDecline" justify="center" onTap={() => this.decline()} style={{ width: 60, height: 80 }}>
        {this.time}
        <SkinPicture skin="cross" />
      </Row>
    </Row>
  );

  override onLoad(): void {
    this.node.blocksTouch = true;
    // He may have put it on from the bag, or something better.
    this.on.addEvent(EventType.ITEM_CHANGE, () => {
      if (!this.uuid) return;
      if (isWorthIt(this.uuid)) this.write(findPiece(this.uuid)!);
      else this.goOn();
    });
    this.schedule(() => {
      if (this.node.isShown) combatServices.manualTriggerGuide('gear', false);
    }, LOOK);
  }

  override refresh(item?: ItemInfo): void {
    if (!item || !pieceOf(item)) return;
    this.uuid = item.uuid;
    this.write(item);
    this.left = PATIENCE;
    if (!this.isNext) appear(this.node, 'dialog');
  }

  private write(item: ItemInfo): void {
    const piece = pieceOf(item)!;
    const rivals = rivalsOf(piece);
    const gain = rivals ? gainOf(piece, rivals) : scoreOf(piece);
    this.cell.init(item, { isShowLv: true, btnsType: TipsBtnType.Bag });
    this.txtName.text = getItemName(item.tempId);
    this.txtName.color = getItemColor(item.tempId);
    this.txtScore.text = scoreOf(piece).toLocaleString('en');
    this.txtGain.text = gain.toLocaleString('en');
    this.gain.visible = gain > 0;
  }

  /** What lies over it takes none of its time. */
  override update(seconds: number): void {
    if (!this.uuid || LayerManager.instance?.topDialog || !isSeen(this.node)) return;
    this.left -= seconds;
    this.time.part = this.left / PATIENCE;
    if (this.left <= 0) this.goOn();
  }

  /** It may have moved, or be gone, since it was offered. */
  private equip(): void {
    const item = findPiece(this.uuid);
    const piece = item && pieceOf(item);
    if (piece) putOnEquip(item, targetOf(piece, rivalsOf(piece)));
    this.goOn();
  }

  private decline(): void {
    Offers.getInstance().isNoUseItemInfo.add(this.uuid);
    this.goOn();
  }

  private goOn(): void {
    const offers = Offers.getInstance();
    offers.onDelWaitUserItem(this.uuid);
    this.uuid = '';
    MainUI.instance?.hideSubView(DialogName.NewItemView);
    this.isNext = true;
    offers.showNext2UseItemOrEquip();
    this.isNext = false;
  }
}

/** What has to make room for it. */
const rivalsOf = (piece: Piece) => bestChoice(piece, comparedWith(piece, TipsBtnType.Bag));

/** Views that cover the world keep what lies behind them from being drawn. */
function isSeen(node: BaseView['node']): boolean {
  for (let above = node.parentNode; above; above = above.parentNode) if (!above.renderable) return false;
  return true;
}
