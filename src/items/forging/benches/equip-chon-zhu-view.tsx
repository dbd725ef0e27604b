import { type AnswerBody, MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { linesOf } from '../../model/gear-lines';
import type { OwnPiece } from '../../model/piece';
import { pricesOf } from '../../widgets/prices';
import { reforge } from '../operations/reforge';
import { reforgePrice } from '../prices';
import { ROLL } from '../rules';
import { PreviewButton } from '../stage/preview-button';
import { reforgePriceTable } from '../tables';
import { type Roll, Workshop } from '../workshop';
import { type Reading, RollBench } from './roll-bench';

/** Where the additional attributes of good gear are rolled anew. */
export class EquipChonZhuView extends RollBench<'reforge'> {
  constructor() {
    super(reforge);
  }

  protected corners = () => <PreviewButton onTap={() => this.preview()} />;

  /** A roll is worth the sum of what it gives. */
  protected read({ row, item }: OwnPiece, roll?: Roll<'reforge'>): Reading {
    const lines = linesOf({ row, item: roll ? { ...item, isRandomAttr: 1, appAttr: roll.lines } : item }).additional;
    return { lines, score: lines.reduce((sum, { amount }) => sum + amount, 0) };
  }

  /** What can't be reforged any more has none: whoever tries it is told that, and not what he lacks. */
  protected pricesOf(piece: OwnPiece) {
    if (piece.item.refineJieji > 0) return [];
    return pricesOf(reforgePrice(piece, reforgePriceTable.all())).reverse();
  }

  protected roll({ item: { uuid: equipUUID, refineJieji } }: OwnPiece): void {
    if (refineJieji > 0) {
      MsgManager.showText('This Gear is Refined - cannot reforge');
      return;
    }
    const done = ({ appAttr: lines }: AnswerBody<typeof MsgId.C2S_67>) =>
      void Workshop.getInstance().keep(equipUUID, 'reforge', { lines, score: [] });
    const lose = () => Workshop.getInstance().drop(equipUUID, 'reforge');
    this.work(this.btnRoll, MsgId.C2S_67, { type: ROLL, equipUUID }, done, () => this.next.reveal(), lose);
  }

  private preview(): void {
    const { piece } = this;
    if (piece) LayerManager.instance?.showDlg(DialogName.ChongZhuAttrsDlg, piece.item);
    else MsgManager.showText(reforge.refusal);
  }
}
