import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { PopManager } from '../../ui/popups/pop-manager';
import { classOfGift, takeTurn } from '../../ui/turns/turns';
import { type MountSystemRow, mountSystemTable } from './mount-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Another mount is shown (1), or none any more (0). */
    MOUNT_SHOW_UPDATE: [Pick<Body<'IntStrMsg'>, 'strValue' | 'intValue'>];
    /** There are others in his stable. */
    MOUNT_NEW_UPDATE: [];
  }
}

/** A mount, and what the player has of it. */
export interface MountRecord extends Readonly<MountSystemRow> {
  isHave: boolean;
  isShow: boolean;
}

const shownMount = (): string => GlobalData.playerData.getNetString(NET_ATT.net_mountId);

/** Knows the player's mounts and his stable. All his characters on the server share them; each shows one of his own. */
export class MountManager extends Singleton {
  /** Nothing before the server has told it. */
  stableLv?: number;
  /** Nothing before the server has told it. */
  private owned?: ReadonlySet<string>;

  override _init(): void {
    // What was used from the bag stands in the stable.
    this.on.addEvent(EventType.ITEM_CHANGE, (items) => {
      if (mountSystemTable.all().some(({ id, tempId }) => items.has(tempId) && !this.has(id)))
        NetClient.sendMsg(MsgId.C2S_684);
    });
  }

  get mountCfgData(): MountRecord[] {
    const shown = shownMount();
    return mountSystemTable.all().map((row) => ({ ...row, isHave: this.has(row.id), isShow: row.id === shown }));
  }

  /** Whether the server has told which ones he has. */
  get isKnown(): boolean {
    return !!this.owned;
  }

  has(id: string): boolean {
    return this.owned?.has(id) ?? false;
  }

  /** These are all that he has. Whatever is new among them is shown to him. */
  keep(ids: readonly string[]): void {
    const { owned } = this;
    this.owned = new Set(ids);
    const news = owned ? this.mountCfgData.filter(({ id, isHave }) => isHave && !owned.has(id)) : [];
    EventCenter.instance.emit(EventType.MOUNT_NEW_UPDATE);
    if (news.length) takeTurn(classOfGift(), { open: () => PopManager.showMountRewardPanel(news, []) });
  }

  /** One more, unless he has been told of it already. */
  gain(id: string): void {
    if (!this.has(id)) this.keep([...(this.owned ?? []), id]);
  }

  /** By how much it lifts the name plate of whoever shows it. */
  getExtraHeight({ isRiding }: { readonly isRiding: boolean }, mountId: string): number {
    return isRiding ? (mountSystemTable.get(mountId)?.plateHeight ?? 0) : 0;
  }
}
