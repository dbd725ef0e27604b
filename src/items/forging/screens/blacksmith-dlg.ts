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

const [REFINE, HERITAGE, REFORGE, RANK_UP, TEMPER] = [0, 1, 2, 3, 4] as const;

/** What a piece must be to come along to a tab. */
const fits: Readonly<Record<number, (piece: OwnPiece) => boolean>> = {
  [REFINE]: ({ item }) => item.forgeAttr.length > 0,
  [HERITAGE]: ({ item }) => item.forgeAttr.length > 0,
  [REFORGE]: canReforge,
  [RANK_UP]: ({ row }) => row.upgrade === 1,
  [TEMPER]: ({ row }) => row.refine === 1,
};

const unlockOf = (constant: string): number => ConfigManager.getConstantIntVal(constant);

/** The smith of the town. The player chooses the pieces here. */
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

  /** Reforging is where all of them meet: from there and to there a piece comes along, if it is fit for it. */
  protected carry(from: number, to: number, piece: OwnPiece | undefined): string {
    const isSameBench = from <= HERITAGE && to <= HERITAGE;
    const comesAlong = isSameBench || from === to || from === REFORGE || to === REFORGE;
    return piece && comesAlong && (isSameBench || fits[to]!(piece)) ? piece.item.uuid : '';
  }

  private showOrHideTabBar(): void {
    const { level } = GlobalData.playerData;
    const isForeseen = level >= unlockOf('upgradeShowLv');
    for (const index of [RANK_UP, TEMPER]) this.tab.setTabShowOrHide(index, isForeseen);
    this.lock([RANK_UP, TEMPER], unlockOf('upgradeLv'));
    this.lock([REFORGE], unlockOf('chongZhuLv'));
  }

  private lock(tabs: readonly number[], unlock: number): void {
    const tell = () => MsgManager.showText(`Unlock Lv ${unlock}`);
    this.tab.setToggleEnbale(tabs, GlobalData.playerData.level >= unlock, tell);
  }
}
