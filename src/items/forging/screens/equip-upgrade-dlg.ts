/*
 * Offers Rank Up, Temper and Reforge for the one piece it is opened with. The base class looks the
 * piece up, asks tabsFor what to show and opens the first suitable tab.
 */
import { GlobalData } from '../../../core/record/global-data';
import { ConfigManager } from '../../../core/tables/config-manager';
import type { ItemInfo, OwnPiece } from '../../model/piece';
import { EquipChonZhuView } from '../benches/equip-chon-zhu-view';
import { EquipUpgradeView } from '../benches/equip-upgrade-view';
import { rankUp } from '../operations/rank-up';
import { temper } from '../operations/temper';
import { canRankUp, canReforge } from '../rules';
import { OnePieceDialog } from './one-piece';

/**
 * Position of Reforge in the constructor's list; it must change along with that list.
 */
const REFORGE_TAB = 2;

interface UpgradeParams {
  tipsData: ItemInfo;
  isBlacksmith: boolean;
}

/** Dialog with all operations for a piece of adventure gear. */
export class EquipUpgradeDlg extends OnePieceDialog<UpgradeParams> {
  constructor() {
    super('Rank Up', [
      { text: 'Rank Up', make: () => new EquipUpgradeView(rankUp) },
      { text: 'Temper', make: () => new EquipUpgradeView(temper) },
      { text: 'Reforge', make: () => new EquipChonZhuView() },
    ]);
  }

  override refresh(params?: UpgradeParams): void {
    this.showPiece(params?.tipsData);
  }

  /**
   * Reforge is also shown when the other two aren't, so that a tab is always left. A piece with
   * itemLv 59 can't rank up, which gives [false, false, true] and opens tab 2.
   */
  protected tabsFor(piece: OwnPiece) {
    const isHighEnough = GlobalData.playerData.level >= ConfigManager.getConstantIntVal('upgradeLv');
    const canRise = isHighEnough && canRankUp(piece);
    return { shown: [canRise, canRise, !canRise || canReforge(piece)], first: canRise ? 0 : REFORGE_TAB };
  }
}
