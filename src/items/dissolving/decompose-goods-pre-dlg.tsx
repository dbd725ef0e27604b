import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { CELL } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { ItemGrid } from '../../ui/rewards/item-grid';
import type { ItemRecord } from '../../ui/services';
import { findPiece, getRealItems } from '../model/holdings';
import { getItemName } from '../model/item-rows';
import type { GearRow } from '../model/rows';

type Pieces = readonly [uuids: readonly string[], rows: readonly Readonly<GearRow>[]];

/** So many stand in a row. */
const ROW = 5;

/** The last question: it names what comes out before anything goes. */
export class DecomposeGoodsPreDlg extends BaseDialog<Pieces> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private uuids: readonly string[] = [];
  private yields: readonly ItemRecord[] = [];
  /** He has said yes. When the answer is lost, the pieces are gone all the same, or still there. */
  private isGoing = false;
  private readonly itemsNode = make(GiftCells, { style: { height: CELL } });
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
    onTap: () => this.dissolve(),
  });

  view = () => (
    <Popup title="Dissolve" onClose={this.onClickCloseBtn}>
      <Label look="popup" text="Materials from dissolve" />
      {[this.itemsNode, this.list, this.txtPieces]}
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnOk}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.follow());
    // With the connection an answer may have been lost.
    this.on.addEvent(MsgId.S2C_4, () => this.foresee());
  }

  override refresh([uuids]: Pieces = [[], []]): void {
    this.uuids = uuids;
    this.showYields([]);
    this.foresee();
  }

  /** A piece that was put on, locked or sold meanwhile doesn't go. */
  private follow(): void {
    const bag = new Set(getRealItems().flatMap(({ uuid, isLock }) => (isLock === 1 ? [] : uuid)));
    const left = this.uuids.filter((uuid) => bag.has(uuid));
    if (left.length === this.uuids.length) return;
    this.uuids = left;
    // What is on its way is answered first.
    if (!this.btnOk.busy) this.foresee();
  }

  private foresee(): void {
    const { uuids, btnOk } = this;
    if (!uuids.length) {
      this.end();
      return;
    }
    this.isGoing = false;
    const show = (yields: readonly ItemRecord[]) => {
      if (uuids === this.uuids) this.showYields(yields);
      else this.foresee();
    };
    ask(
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
    this.itemsNode.visible = yields.length <= ROW;
    this.itemsNode.items = yields.slice(0, ROW);
    this.list.visible = yields.length > ROW;
    this.list.setData(yields);
    this.txtPieces.text =
      uuids.length === 1
        ? `${getItemName(findPiece(uuids[0]!)?.tempId ?? '')} will be dissolved. You can’t undo this.`
        : `${uuids.length} pieces will be dissolved. You can’t undo this.`;
  }

  private dissolve(): void {
    this.isGoing = true;
    ask(
      this.btnOk,
      MsgId.C2S_59,
      { items: this.uuids },
      () => this.end(),
      () => this.foresee(),
    );
  }

  private end(): void {
    this.close();
    if (this.isGoing && this.yields.length) PopManager.showRewardPanel(this.yields);
    this.isGoing = false;
  }
}
