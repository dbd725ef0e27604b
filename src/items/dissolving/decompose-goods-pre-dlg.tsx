/*
 * Asks the server what the chosen pieces would yield, shows the answer, and dissolves the pieces
 * once the player confirms. `refresh` stores the uuids and calls `requestYields`; bag changes and
 * reconnects lead there too, so the materials are asked for again whenever the pieces may have
 * changed. When no piece is left, the popup closes, and `isConfirmed` decides whether the rewards
 * are shown.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { CELL_SIZE } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { ItemGrid } from '../../ui/rewards/item-grid';
import type { ItemRecord } from '../../ui/services';
import { getItemName } from '../model/item-rows';
import { findPiece, getRealItems } from '../model/owned-items';
import type { GearRow } from '../model/rows';

type DissolveParams = readonly [uuids: readonly string[], rows: readonly Readonly<GearRow>[]];

/**
 * Up to five materials stand in the plain row; from six on the grid takes over.
 */
const CELLS_PER_ROW = 5;

/** Popup that asks for confirmation before gear is dissolved, and shows the materials that the player will get. */
export class DecomposeGoodsPreDlg extends BaseDialog<DissolveParams> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Replaced as a whole, not changed in place: `requestYields` recognizes an outdated answer by
   * comparing array identity.
   */
  private uuids: readonly string[] = [];
  private yields: readonly ItemRecord[] = [];
  /** Whether the player has confirmed. If the answer is lost, the pieces may be gone or still there. */
  private isConfirmed = false;
  private readonly itemsNode = make(GiftCells, { style: { height: CELL_SIZE } });
  /** Name of the material, if there is only one kind. */
  private readonly txtMaterial = make(Label, { look: 'heavy' });
  private readonly list = new ItemGrid(undefined, { mostRows: 2 });
  private readonly txtPieces = make(Label, {
    look: 'caption',
    color: textColor.vellum.muted,
    align: 'center',
    wrap: true,
  });
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Dissolve',
    look: 'danger',
    grow: 1,
    onTap: () => this.dissolvePieces(),
  });

  view = () => (
    <Popup title="Dissolve" onClose={this.onClickCloseBtn}>
      <Label look="popup" text="Materials from dissolve" />
      {[this.itemsNode, this.txtMaterial, this.list, this.txtPieces]}
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnOk}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.removeUnavailablePieces());
    // An answer may have been lost with the connection.
    this.on.addEvent(MsgId.S2C_4, () => this.requestYields());
  }

  override refresh([uuids]: DissolveParams = [[], []]): void {
    this.uuids = uuids;
    // Clears the materials of an earlier use until the answer arrives.
    this.showYields([]);
    this.requestYields();
  }

  /** Removes pieces that were put on, locked or sold meanwhile. */
  private removeUnavailablePieces(): void {
    const bag = new Set(getRealItems().flatMap(({ uuid, isLock }) => (isLock === 1 ? [] : uuid)));
    const left = this.uuids.filter((uuid) => bag.has(uuid));
    // Filtering only removes, so equal length means that nothing changed. Keeping the old array
    // then also keeps a pending answer valid.
    if (left.length === this.uuids.length) return;
    this.uuids = left;
    // A request that is under way is answered first.
    if (!this.btnOk.busy) this.requestYields();
  }

  private requestYields(): void {
    const { uuids, btnOk } = this;
    // If the answer to a confirmed request was lost, an empty list means that the pieces are gone,
    // so `isConfirmed` has to be still set here for the rewards to appear.
    if (!uuids.length) {
      this.closeWithRewards();
      return;
    }
    // Pieces are left, so the player has to confirm again. Resetting the flag before the check
    // above would lose the rewards.
    this.isConfirmed = false;
    const show = (yields: readonly ItemRecord[]) => {
      // If a piece was removed while the request was under way, the answer counts it still. It is
      // dropped, and the remaining pieces are asked for.
      if (uuids === this.uuids) this.showYields(yields);
      else this.requestYields();
    };
    sendRequest(
      btnOk,
      MsgId.C2S_66,
      { items: uuids },
      ({ list }) => show(list.map(({ strValue: tempId, intValue: count }) => ({ tempId, count }))),
      () => show([]),
    );
  }

  private showYields(yields: readonly ItemRecord[]): void {
    const { uuids } = this;
    this.yields = yields;
    this.itemsNode.visible = yields.length <= CELLS_PER_ROW;
    this.itemsNode.items = yields.slice(0, CELLS_PER_ROW);
    this.list.visible = yields.length > CELLS_PER_ROW;
    this.list.setData(yields);
    this.txtMaterial.visible = yields.length === 1;
    this.txtMaterial.text = getItemName(yields[0]?.tempId ?? '');
    this.txtPieces.text =
      uuids.length === 1
        ? `${getItemName(findPiece(uuids[0]!)?.tempId ?? '')} will be dissolved. You can’t undo this.`
        : `${uuids.length} pieces will be dissolved. You can’t undo this.`;
  }

  private dissolvePieces(): void {
    // Set before sending, so that it is known after a lost connection that the player had
    // confirmed.
    this.isConfirmed = true;
    sendRequest(
      this.btnOk,
      MsgId.C2S_59,
      { items: this.uuids },
      () => this.closeWithRewards(),
      () => this.requestYields(),
    );
  }

  private closeWithRewards(): void {
    this.close();
    // The rewards are those of the last preview; the answer to the dissolve request isn't read.
    if (this.isConfirmed && this.yields.length) PopManager.showRewardPanel(this.yields);
    this.isConfirmed = false;
  }
}
