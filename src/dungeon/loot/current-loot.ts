import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { type Choice, canChoose, hearLoot, isOutbid, type Loot, type LootMessage, type LootMode } from './loot';
import { modes } from './modes';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Whether the loot still waits behind its button. */
    FUBENREWARD_HIDE: [isFolded: boolean];
    FUBEN_REWARD_SHOW: [];
    FUBEN_REWARD_CHANGE: [];
  }
}

const tellFolded = (isFolded: boolean) => EventCenter.instance.emit(EventType.FUBENREWARD_HIDE, isFolded);
const tellChange = () => EventCenter.instance.emit(EventType.FUBEN_REWARD_CHANGE);

/** What is being given away where the player is. The sheet only shows it, and can be folded away meanwhile. */
class CurrentLoot {
  loot?: Loot;
  isFolded = false;
  /** Once he has folded it away, the button that brings it back stays until all is given away. */
  hasButton = false;

  /** Whether the group that is given away now waits for the player: he hasn't chosen yet, or others have bid more. */
  get isOpen(): boolean {
    const { loot } = this;
    if (loot && isOutbid(loot, GlobalData.selfId)) return true;
    return !!loot?.groups[loot.live]?.pieces.every((_, row) => canChoose(loot, loot.live, row));
  }

  hear(message: LootMessage): void {
    this.loot = hearLoot(this.loot, message, SvrTimeUtils.svrCurTime);
  }

  /** A list opens the sheet, but for somebody who has folded it away to fight on. */
  hearList(told: Extract<LootMessage, { told: unknown }>['told'], mode: LootMode): void {
    this.hear({ told, mode, selfId: GlobalData.selfId });
    if (!this.isFolded) this.show();
    tellChange();
  }

  /** Whether the player has it before him. */
  get isShown(): boolean {
    return !!this.loot && !!LayerManager.instance?.isOpened(modes[this.loot.mode].dialog);
  }

  /** Also over the result of the run: that can wait, and this has a clock. */
  show(): void {
    if (!this.loot) return;
    this.isFolded = false;
    takeTurn('alarm', {
      key: 'loot',
      ...dialogTurn(modes[this.loot.mode].dialog),
      isOver: () => !this.loot || this.isFolded,
    });
  }

  fold(): void {
    this.isFolded = this.hasButton = true;
    this.close();
    tellFolded(true);
  }

  /** Nobody can choose any more: it is all given away, or the player has left. */
  end(): void {
    if (!this.loot) return;
    this.isFolded = this.hasButton = false;
    tellFolded(false);
    this.close();
    this.hear('over');
    tellChange();
  }

  /** Time may have passed since he was shown the buttons: for a group that is over nothing is sent. */
  choose(choice: Choice): void {
    const { loot } = this;
    if (!loot || loot.groups[choice.group]?.asked || !canChoose(loot, choice.group, choice.row)) return;
    this.hear({ asked: choice });
    tellChange();
    const { group: currIndex, row: itemIndex, num } = choice;
    NetClient.sendMsgCallBack(MsgId.C2S_203, { currIndex, itemIndex, num }, (_, code) => {
      this.hear({ answered: choice, code });
      tellChange();
    });
  }

  private close(): void {
    if (this.loot) LayerManager.instance?.closeDlg(modes[this.loot.mode].dialog);
  }
}

export const currentLoot = new CurrentLoot();
