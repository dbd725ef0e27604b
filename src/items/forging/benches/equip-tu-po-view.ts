import { MsgId } from '../../../net/message-proto';
import type { OwnPiece } from '../../model/piece';
import { breakthrough } from '../operations/breakthrough';
import { GrowthBench } from './growth-bench';

/** Where the best gear goes beyond its level. */
export class EquipTuPoView extends GrowthBench {
  constructor() {
    super(breakthrough);
  }

  protected step({ item: { uuid: strValue, currIndexX: intValue } }: OwnPiece): void {
    const show = () => this.table.celebrate();
    this.work(this.foot.button, MsgId.C2S_68, { strValue, intValue }, ({ lv }) => `+${lv}`, show);
  }
}
