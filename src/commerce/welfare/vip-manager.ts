import { FAKE_ITEM } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { premiumTable } from '../../core/tables/packs';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { type RequestSender, sendRequest } from '../../net/send-request';
import { PopManager } from '../../ui/popups/pop-manager';
import { onBought } from '../purchase/on-bought';

/** Ids of the privileges in this dialog. Raids sell another one. */
export const VipIds = { YinyiVIP: 1, DulangVIP: 2, BaiyinVIP: 3 } as const;

/** States of a privilege in messages. `DUE`: it is active, and its daily diamonds can be claimed. */
export const VipState = { NONE: -1, ACTIVE: 0, DUE: 1 } as const;

export const BOUND_DIAMONDS = '10004';

type Privilege = Omit<Body<'ZunxiangInfo'>['list'][number], '$typeName'>;

/** Manages the player's privileges. */
export default class VipManager extends Singleton {
  private readonly privileges = new Map<number, Privilege>();

  override _init(): void {
    // The rewards of the other privileges are shown by the features that sell them.
    const own = [VipIds.YinyiVIP, VipIds.DulangVIP].flatMap((id) => premiumTable.get(id) ?? []);
    onBought(
      this,
      own.map(({ rechargeId }) => rechargeId),
      ({ strValue }) => {
        const gold = own.find(({ rechargeId }) => rechargeId === strValue)?.gold;
        PopManager.showRewardPanel(gold ? [{ tempId: FAKE_ITEM.GOLD, count: gold }] : []);
        NetClient.sendMsg(MsgId.C2S_494, { it: -1 });
      },
    );
  }

  /** State of a privilege; -1: the player doesn't have it. */
  getVipStatus(id: number): number {
    return this.privileges.get(id)?.intValue2 ?? VipState.NONE;
  }

  isActive(id: number): boolean {
    return this.getVipStatus(id) !== VipState.NONE;
  }

  /** Server time in milliseconds at which a privilege ends; 0: it never ends. */
  endTimeOf(id: number): number {
    return this.privileges.get(id)?.endTime ?? 0;
  }

  /** Number of levels by which gear may exceed the character's level. */
  get dulangEquipLv(): number {
    return this.isActive(VipIds.DulangVIP) ? (premiumTable.get(VipIds.DulangVIP)?.equipLv ?? 0) : 0;
  }

  /** Handles the list of all privileges, which comes with the login. */
  handleAllPrivileges(list: readonly Privilege[]): void {
    this.privileges.clear();
    this.handlePrivileges(list);
  }

  handlePrivileges(list: readonly Privilege[]): void {
    for (const privilege of list) this.privileges.set(privilege.intValue, privilege);
  }

  /** Handles the change of one privilege: it has ended, or its diamonds can be claimed or were claimed. */
  handleState(id: number, state: number): void {
    this.handlePrivileges([{ endTime: this.endTimeOf(id), intValue: id, intValue2: state }]);
    GlobalData.playerData.initPrivileges({ list: [...this.privileges.values()] });
    EventCenter.instance.emit(EventType.FUBEN_DULANG_TEQUAN);
  }

  /** Claims the diamonds of today, and of all days since the last claim. */
  claimDaily(id: number, button: RequestSender): void {
    sendRequest(button, MsgId.C2S_498, { it: id }, ({ it: count }) => {
      this.handleState(id, VipState.ACTIVE);
      PopManager.showRewardPanel([{ tempId: BOUND_DIAMONDS, count }]);
    });
  }
}
