import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { PopManager } from '../../ui/popups/pop-manager';
import { rewardTurnClass, takeTurn } from '../../ui/turns/turns';
import { type MountSystemRow, mountSystemTable } from './mount-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player shows another mount (1), or none any more (0). */
    MOUNT_SHOW_UPDATE: [Pick<Body<'IntStrMsg'>, 'strValue' | 'intValue'>];
    /** The player has other mounts than before. */
    MOUNT_NEW_UPDATE: [];
  }
}

/** Mount, with whether the player has it and shows it. */
export interface MountRecord extends Readonly<MountSystemRow> {
  isHave: boolean;
  isShow: boolean;
}

const shownMount = (): string => GlobalData.playerData.getNetString(NET_ATT.net_mountId);

/**
 * Stores the player's mounts and stable. All characters of the account on the server share them, but each shows a mount
 * of its own.
 */
export class MountManager extends Singleton {
  /** Level of the stable; `undefined` until the server has sent it. */
  stableLv?: number;
  /** Ids of the player's mounts; `undefined` until the server has sent them. */
  private owned?: ReadonlySet<string>;

  override _init(): void {
    // A mount item that was used from the bag may have brought a new mount.
    this.on.addEvent(EventType.ITEM_CHANGE, (items) => {
      if (mountSystemTable.all().some(({ id, tempId }) => items.has(tempId) && !this.hasMount(id)))
        NetClient.sendMsg(MsgId.C2S_684);
    });
  }

  get mountCfgData(): MountRecord[] {
    const shown = shownMount();
    return mountSystemTable.all().map((row) => ({ ...row, isHave: this.hasMount(row.id), isShow: row.id === shown }));
  }

  /** Whether the server has sent the player's mounts. */
  get isKnown(): boolean {
    return !!this.owned;
  }

  hasMount(id: string): boolean {
    return this.owned?.has(id) ?? false;
  }

  /** Sets the ids of all mounts that the player has. New ones are shown in a popup. */
  setOwned(ids: readonly string[]): void {
    const { owned } = this;
    this.owned = new Set(ids);
    const news = owned ? this.mountCfgData.filter(({ id, isHave }) => isHave && !owned.has(id)) : [];
    EventCenter.instance.emit(EventType.MOUNT_NEW_UPDATE);
    if (news.length) takeTurn(rewardTurnClass(), { open: () => PopManager.showMountRewardPanel(news, []) });
  }

  /** Adds a mount, unless the player has it already. */
  addOwned(id: string): void {
    if (!this.hasMount(id)) this.setOwned([...(this.owned ?? []), id]);
  }

  /** Height by which a mount lifts the name plate of its rider. */
  getExtraHeight({ isRiding }: { readonly isRiding: boolean }, mountId: string): number {
    return isRiding ? (mountSystemTable.get(mountId)?.plateHeight ?? 0) : 0;
  }
}
