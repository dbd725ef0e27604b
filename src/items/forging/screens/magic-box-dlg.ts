/*
 * Puts the transformation page into a forge dialog of its own, with a currency strip above it.
 */
import { CurrencyStrip } from '../../../ui/currencies/currency-strip';
import type { OwnPiece } from '../../model/piece';
import { MagicZhuanHuaView } from '../benches/magic-zhuan-hua-view';
import { ForgeDialog } from './forge-dialog';

/** Dialog of the Abyss Box, which transforms dungeon gear into abyss gear. */
export class MagicBoxDlg extends ForgeDialog {
  protected override above = new CurrencyStrip();

  constructor() {
    super('Abyss Box', [{ text: 'Transform', make: () => new MagicZhuanHuaView() }]);
  }

  override refresh(): void {
    this.tab.selectIndexWithNotify(0);
  }

  /**
   * There is just one tab, so this matters when refresh selects it again: the piece on the page
   * stays chosen.
   */
  protected keptPieceUuid(_from: number, _to: number, piece: OwnPiece | undefined): string {
    return piece?.item.uuid ?? '';
  }
}
