/*
 * Offers Refine, Heritage, Reforge and Breakthrough for the one piece it is opened with. The base
 * class finds the piece and applies the tabs that tabsFor returns.
 */
import { GlobalData } from '../../../core/record/global-data';
import { ConfigManager } from '../../../core/tables/config-manager';
import type { ItemInfo, OwnPiece } from '../../model/piece';
import { EquipChonZhuView } from '../benches/equip-chon-zhu-view';
import { EquipTuPoView } from '../benches/equip-tu-po-view';
import { HeritageView } from '../benches/heritage-view';
import { JingzaoView } from '../benches/jingzao-view';
import { canReforge } from '../rules';
import { OnePieceDialog } from './one-piece';

/** Dialog with all operations for a piece of dungeon gear. It opens from the tooltip of the piece. */
export class JingzaoDlg extends OnePieceDialog<ItemInfo> {
  constructor() {
    super('Refine', [
      { text: 'Refine', make: () => new JingzaoView() },
      { text: 'Heritage', make: () => new HeritageView() },
      { text: 'Reforge', make: () => new EquipChonZhuView() },
      { text: 'Breakthrough', make: () => new EquipTuPoView() },
    ]);
  }

  override refresh(item?: ItemInfo): void {
    this.showPiece(item);
  }

  /**
   * The flags follow the order of the tabs in the constructor. Refine is shown for every piece, so
   * index 0 can always open first. Reforge needs both the player's level and a suitable piece,
   * while Breakthrough depends on the table row alone.
   */
  protected tabsFor(piece: OwnPiece) {
    const isHighEnough = GlobalData.playerData.level >= ConfigManager.getConstantIntVal('chongZhuLv');
    return { shown: [true, true, isHighEnough && canReforge(piece), piece.row.tzupgrade === 1], first: 0 };
  }
}
