import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import {
  applyLootMessage,
  canChoose,
  isOutbid,
  type Loot,
  type LootChoice,
  type LootMessage,
  type LootMode,
} from './loot';
import { lootModeInfos } from './modes';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Whether the loot sheet is folded away behind its button. */
    FUBENREWARD_HIDE: [isFolded: boolean];
    FUBEN_REWARD_SHOW: [];
    FUBEN_REWARD_CHANGE: [];
  }
}

const emitFolded = (isFolded: boolean) => EventCenter.instance.emit(EventType.FUBENREWARD_HIDE, isFolded);
const emitLootChange = () => EventCenter.instance.emit(EventType.FUBEN_REWARD_CHANGE);

/**
 * Loot that is being given away to the player's team. Keeps the state: the sheet only shows it, and can be folded away
 * meanwhile.
 */
class CurrentLoot {
  loot?: Loot;
  isFolded = false;
  /**
   * Whether the button that opens the sheet is shown. Set when the player folds the sheet away, until all loot is given
   * away.
   */
  hasButton = false;

  /** Whether the player can choose a piece of the current group now: hasn't chosen yet, or has been outbid. */
  get canChoosePiece(): boolean {
    const { loot } = this;
    if (loot && isOutbid(loot, GlobalData.selfId)) return true;
    return !!loot?.groups[loot.live]?.pieces.every((_, row) => canChoose(loot, loot.live, row));
  }

  applyMessage(message: LootMessage): void {
    this.loot = applyLootMessage(this.loot, message, SvrTimeUtils.svrCurTime);
  }

  /** Stores a new list, and opens the sheet unless the player has folded it away. */
  handleLootList(told: Extract<LootMessage, { told: unknown }>['told'], mode: LootMode): void {
    this.applyMessage({ told, mode, selfId: GlobalData.selfId });
    if (!this.isFolded) this.show();
    emitLootChange();
  }

  /** Whether the loot sheet is open. */
  get isShown(): boolean {
    return !!this.loot && !!LayerManager.instance?.isOpened(lootModeInfos[this.loot.mode].dialog);
  }

  /** Opens the sheet, also above the result of the run: loot has a time limit, and the result can wait. */
  show(): void {
    if (!this.loot) return;
    this.isFolded = false;
    takeTurn('alarm', {
      key: 'loot',
      ...dialogTurn(lootModeInfos[this.loot.mode].dialog),
      isOver: () => !this.loot || this.isFolded,
    });
  }

  foldSheet(): void {
    this.isFolded = this.hasButton = true;
    this.close();
    emitFolded(true);
  }

  /** Called when all loot is given away, or when the player has left. */
  endSharing(): void {
    if (!this.loot) return;
    this.isFolded = this.hasButton = false;
    emitFolded(false);
    this.close();
    this.applyMessage('over');
    emitLootChange();
  }

  /** Sends a choice, unless the group has ended since the buttons were shown. */
  sendChoice(choice: LootChoice): void {
    const { loot } = this;
    if (!loot || loot.groups[choice.group]?.asked || !canChoose(loot, choice.group, choice.row)) return;
    this.applyMessage({ asked: choice });
    emitLootChange();
    const { group: currIndex, row: itemIndex, num } = choice;
    NetClient.sendMsgCallBack(MsgId.C2S_203, { currIndex, itemIndex, num }, (_, code) => {
      this.applyMessage({ answered: choice, code });
      emitLootChange();
    });
  }

  private close(): void {
    if (this.loot) LayerManager.instance?.closeDlg(lootModeInfos[this.loot.mode].dialog);
  }
}

export const currentLoot = new CurrentLoot();
