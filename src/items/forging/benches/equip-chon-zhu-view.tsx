import { type AnswerBody, MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { gearLinesOf } from '../../model/gear-lines';
import type { OwnPiece } from '../../model/piece';
import { pricesOfAmounts } from '../../widgets/prices';
import { reforge } from '../operations/reforge';
import { reforgePrice } from '../prices';
import { ROLL } from '../rules';
import { PreviewButton } from '../stage/preview-button';
import { reforgePriceTable } from '../tables';
import { type AttributeRoll, Workshop } from '../workshop';
import { RollBench, type ScoredAttributes } from './roll-bench';

/** Forge page that rerolls the additional attributes of high-quality gear. */
export class EquipChonZhuView extends RollBench<'reforge'> {
  constructor() {
    super(reforge);
  }

  protected cornerButtons = () => <PreviewButton onTap={() => this.openPreview()} />;

  /** The score of a roll is the sum of its attribute values. */
  protected scoredAttributes({ row, item }: OwnPiece, roll?: AttributeRoll<'reforge'>): ScoredAttributes {
    const lines = gearLinesOf({
      row,
      item: roll ? { ...item, isRandomAttr: 1, appAttr: roll.lines } : item,
    }).additional;
    return { lines, score: lines.reduce((sum, { amount }) => sum + amount, 0) };
  }

  /** Refined gear can't be reforged and has no price, so that a tap tells the player this, not what he lacks. */
  protected pricesOf(piece: OwnPiece) {
    if (piece.item.refineJieji > 0) return [];
    return pricesOfAmounts(reforgePrice(piece, reforgePriceTable.all())).reverse();
  }

  protected requestRoll({ item: { uuid: equipUUID, refineJieji } }: OwnPiece): void {
    if (refineJieji > 0) {
      MsgManager.showText('This Gear is Refined - cannot reforge');
      return;
    }
    const done = ({ appAttr: lines }: AnswerBody<typeof MsgId.C2S_67>) =>
      void Workshop.getInstance().storeRoll(equipUUID, 'reforge', { lines, score: [] });
    const lose = () => Workshop.getInstance().removeRoll(equipUUID, 'reforge');
    this.runOperation(this.btnRoll, MsgId.C2S_67, { type: ROLL, equipUUID }, done, () => this.next.slideInRows(), lose);
  }

  private openPreview(): void {
    const { piece } = this;
    if (piece) LayerManager.instance?.showDlg(DialogName.ChongZhuAttrsDlg, piece.item);
    else MsgManager.showText(reforge.refusal);
  }
}
