/*
 * Combines five forge pages in one dialog and decides which tabs the player's level opens. Each
 * opening updates the tabs and starts on Refine; a change of level updates them again while the
 * dialog exists. The base class switches the pages and asks keptPieceUuid whether the chosen piece
 * moves along.
 */
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { ConfigManager } from '../../../core/tables/config-manager';
import { MsgManager } from '../../../ui/messages/msg-manager';
import type { OwnPiece } from '../../model/piece';
import { EquipChonZhuView } from '../benches/equip-chon-zhu-view';
import { EquipUpgradeView } from '../benches/equip-upgrade-view';
import { HeritageView } from '../benches/heritage-view';
import { JingzaoView } from '../benches/jingzao-view';
import { rankUp } from '../operations/rank-up';
import { temper } from '../operations/temper';
import { canReforge } from '../rules';
import { ForgeDialog } from './forge-dialog';

/**
 * Positions of the tabs in the constructor's list, so both must keep the same order. Refine and
 * Heritage must also stay first, because keptPieceUuid recognizes them by an index up to HERITAGE.
 */
const [REFINE, HERITAGE, REFORGE, RANK_UP, TEMPER] = [0, 1, 2, 3, 4] as const;

/** Conditions for a piece to stay chosen when the player opens a tab. */
const tabConditions: Readonly<Record<number, (piece: OwnPiece) => boolean>> = {
  [REFINE]: ({ item }) => item.forgeAttr.length > 0,
  [HERITAGE]: ({ item }) => item.forgeAttr.length > 0,
  [REFORGE]: canReforge,
  // Less strict than canRankUp: the piece needn't have the required gear level to stay chosen.
  [RANK_UP]: ({ row }) => row.upgrade === 1,
  [TEMPER]: ({ row }) => row.refine === 1,
};

const tabUnlockLevel = (constant: string): number => ConfigManager.getConstantIntVal(constant);

/** Dialog of the blacksmith in towns. The player chooses the pieces here. */
export class BlacksmithDlg extends ForgeDialog {
  constructor() {
    super('Blacksmith', [
      { text: 'Refine', make: () => new JingzaoView() },
      { text: 'Heritage', make: () => new HeritageView() },
      { text: 'Reforge', make: () => new EquipChonZhuView() },
      { text: 'Rank Up', make: () => new EquipUpgradeView(rankUp) },
      { text: 'Temper', make: () => new EquipUpgradeView(temper) },
    ]);
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_lv]) this.showOrHideTabBar();
    });
  }

  override refresh(): void {
    this.showOrHideTabBar();
    this.tab.selectIndexWithNotify(REFINE);
  }

  /** A piece stays chosen between Refine and Heritage, and from or to Reforge, if it fits the new tab. */
  protected keptPieceUuid(from: number, to: number, piece: OwnPiece | undefined): string {
    // Between Refine and Heritage the piece stays without a check. Reforge to Temper (2 to 4)
    // keeps it only if its row has refine 1, and Rank Up to Temper (3 to 4) always starts empty.
    const isSameBench = from <= HERITAGE && to <= HERITAGE;
    const comesAlong = isSameBench || from === to || from === REFORGE || to === REFORGE;
    return piece && comesAlong && (isSameBench || tabConditions[to]!(piece)) ? piece.item.uuid : '';
  }

  private showOrHideTabBar(): void {
    const { level } = GlobalData.playerData;
    // Showing and unlocking have separate levels. A player who has reached upgradeShowLv but not
    // upgradeLv sees Rank Up and Temper locked.
    const isForeseen = level >= tabUnlockLevel('upgradeShowLv');
    for (const index of [RANK_UP, TEMPER]) this.tab.setTabShowOrHide(index, isForeseen);
    this.lockTabs([RANK_UP, TEMPER], tabUnlockLevel('upgradeLv'));
    this.lockTabs([REFORGE], tabUnlockLevel('chongZhuLv'));
  }

  /**
   * Reaching the unlock level exactly is enough. The message names the level that is still needed.
   */
  private lockTabs(tabs: readonly number[], unlock: number): void {
    const tell = () => MsgManager.showText(`Unlock Lv ${unlock}`);
    this.tab.setToggleEnbale(tabs, GlobalData.playerData.level >= unlock, tell);
  }
}
