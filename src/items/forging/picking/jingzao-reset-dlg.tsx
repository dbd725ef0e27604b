/*
 * Shows what a reset refunds and costs, and asks the server for it when the player confirms.
 * `refresh` keeps the request, and `draw` looks up the owned piece by uuid, both then and after
 * each item change, so that the popup follows the current state. A success is announced as
 * `JINGZAO_RESET` and closes the popup. A refusal leaves it open and points to the goods that are
 * short, using the `price` that `draw` stored.
 */
import { ITEM_ID } from '../../../core/constants/codes';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { shake } from '../../../ui/kit/animations';
import { Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { qualities, textColor } from '../../../ui/kit/theme';
import { PopButtons } from '../../../ui/popups/pop-buttons';
import { PopManager } from '../../../ui/popups/pop-manager';
import { stageFor } from '../../model/item-rows';
import { findPiece } from '../../model/owned-items';
import type { ItemInfo } from '../../model/piece';
import type { GearRow } from '../../model/rows';
import { ItemCell, qualityOf } from '../../widgets/item-cell';
import { ItemConsume } from '../../widgets/item-consume';
import { type ForgePrice, resetPrice } from '../prices';

/**
 * Merges into the `EventArgs` of the event center, so that the compiler knows the arguments of
 * `JINGZAO_RESET` and their order.
 */
declare module '../../../core/events/event-center' {
  interface EventArgs {
    /** The refined attributes of a piece were reset. */
    JINGZAO_RESET: [answer: Body<'ForgeResp'>, uuid: string];
  }
}

/**
 * Of `itemInfo` the popup uses only the uuid, so an outdated copy does no harm. `itemCfg` is used
 * as given for the name, the quality and the price.
 */
export interface ResetRequest {
  itemInfo: ItemInfo;
  itemCfg: Readonly<GearRow>;
}

/** Popup that resets the refined attributes of a piece, and refunds the stones that were spent on them. */
export class JingzaoResetDlg extends BaseDialog<ResetRequest> {
  override kind = 'popup' as const;
  private request?: ResetRequest;
  /**
   * Pairs of item id and count. Empty until `draw` has run.
   */
  private price: ForgePrice = [];
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly stoneCell = make(ItemCell, { name: 'stoneCell' });
  private readonly itemCost = make(ItemConsume, {
    isWorded: true,
    style: {},
    onShort: PopManager.showItemNotEnoughTip,
  });
  private readonly cost = make(Row, {
    gap: 12,
    style: { height: 56 },
    children: [<Label color={textColor.vellum.muted} text="Cost:" />, this.itemCost],
  });
  private readonly buttons = new PopButtons();

  view = () => (
    <Popup title="Refine Reset" onClose={this.onClickCloseBtn}>
      {this.txtName}
      <Label text="Reset and refund the following materials:" />
      {[this.stoneCell, this.cost]}
      <Label
        align="center"
        color={textColor.vellum.muted}
        text="Note: This will not destroy Gear but resets Refine attributes and luck Pt!"
        wrap
      />
      {this.buttons}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.buttons.show({ cancelStr: 'Let Me Think' });
    this.buttons.btnOk.onTap = () => this.requestReset();
    this.buttons.btnCancel.onTap = this.onClickCloseBtn;
    // The handler ignores what changed and redraws everything from the owned pieces.
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.draw());
  }

  override refresh(request?: ResetRequest): void {
    this.request = request;
    this.draw();
  }

  /** Shows the current data of the piece. If the piece is gone, the popup closes. */
  private draw(): void {
    // Without a request this is `undefined` too, so the popup closes just as it does for a lost
    // piece.
    const itemInfo = this.request && findPiece(this.request.itemInfo.uuid);
    if (!itemInfo) {
      this.close();
      return;
    }
    const { itemCfg } = this.request!;
    const piece = { row: itemCfg, item: itemInfo };
    this.price = resetPrice(piece, stageFor(piece));
    this.txtName.text = itemCfg.name;
    this.txtName.color = qualities[qualityOf(itemCfg.quality)].onVellum;
    this.stoneCell.init({ tempId: ITEM_ID.JINGZAO_ITEM, count: itemInfo.stone });
    // With an empty price the loop below does nothing and `itemCost` keeps its earlier content, so
    // the whole row is hidden, its label included.
    this.cost.visible = this.price.length > 0;
    for (const [id, count] of this.price) this.itemCost.init(id, count);
  }

  private requestReset(): void {
    // Read before sending: `refresh` can replace the request while the answer is on its way, and
    // the event must name the piece that was reset.
    const { uuid } = this.request!.itemInfo;
    sendRequest(
      [this.buttons.btnOk, unboundSender],
      MsgId.C2S_69,
      { str: uuid },
      (answer) => {
        // Other screens show the piece, too, so that they are told even if this popup is closed.
        EventCenter.instance.emit(EventType.JINGZAO_RESET, answer, uuid);
        // The player can close the popup before the answer comes, and then there is nothing left
        // to close.
        if (this.isValid) this.close();
      },
      () => this.isValid && this.showMissing(),
    );
  }

  /**
   * Runs after every refusal. If the player can pay the cost, the refusal had another reason and
   * no tip is shown. Otherwise the cost shakes and each item of the price gets its tip.
   */
  private showMissing(): void {
    if (this.itemCost.isSatisfy) return;
    shake(this.cost.node);
    for (const [id] of this.price) PopManager.showItemNotEnoughTip(id);
  }
}
