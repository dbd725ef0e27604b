import { MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import type { OwnPiece } from '../../model/piece';
import { breakthrough } from '../operations/breakthrough';
import { PreviewButton } from '../stage/preview-button';
import { GrowthBench } from './growth-bench';

/** Forge page that raises the best gear beyond its level (breakthrough). */
export class EquipTuPoView extends GrowthBench {
  constructor() {
    super(breakthrough);
  }

  protected override cornerButtons() {
    return (
      <PreviewButton onTap={() => LayerManager.instance?.showDlg(DialogName.EquipYueShengView, this.piece?.item)} />
    );
  }

  protected requestStep({ item: { uuid: strValue, currIndexX: intValue } }: OwnPiece): void {
    const show = () => this.table.highlightGains();
    this.runOperation(this.foot.button, MsgId.C2S_68, { strValue, intValue }, ({ lv }) => `+${lv}`, show);
  }
}
