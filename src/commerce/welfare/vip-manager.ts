import { FAKE_ITEM } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { premiumTable } from '../../core/tables/packs';
import { type Asker, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { PopManager } from '../../ui/popups/pop-manager';
import { onBought } from '../purchase/on-bought';

/** The privileges by their names; raids sell another one. */
export const VipIds = { YinyiVIP: 1, DulangVIP: 2, BaiyinVIP: 3 } as const;

/** How messages call them. Where the day's diamonds wait, it is active all the same. */
export const VipState = { NONE: -1, ACTIVE: 0, DUE: 1 } as const;

export const BOUND_DIAMONDS = '10004';

type Privilege = Omit<Body<'ZunxiangInfo'>['list'][number], '$typeName'>;

/** Which privileges the player has. */
export default class VipManager extends Singleton {
  private readonly privileges = new Map<number, Privilege>();

  override _init(): void {
    // Whoever sells the others thanks for them.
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

  /** −1: he hasn't got it. */
  getVipStatus(id: number): number {
    return this.privileges.get(id)?.intValue2 ?? VipState.NONE;
  }

  isActive(id: number): boolean {
    return this.getVipStatus(id) !== VipState.NONE;
  }

  /** In milliseconds; 0: it is for good. */
  endOf(id: number): number {
    return this.privileges.get(id)?.endTime ?? 0;
  }

  /** How many levels below what it asks for he may wear a piece. */
  get dulangEquipLv(): number {
    return this.isActive(VipIds.DulangVIP) ? (premiumTable.get(VipIds.DulangVIP)?.equipLv ?? 0) : 0;
  }

  /** With the login all of them. */
  hearAll(list: readonly Privilege[]): void {
    this.privileges.clear();
    this.hear(list);
  }

  hear(list: readonly Privilege[]): void {
    for (const privilege of list) this.privileges.set(privilege.intValue, privilege);
  }

  /** One has ended, or its diamonds wait, or were claimed. */
  hearState(id: number, state: number): void {
    this.hear([{ endTime: this.endOf(id), intValue: id, intValue2: state }]);
    GlobalData.playerData.initPrivileges({ list: [...this.privileges.values()] });
    EventCenter.instance.emit(EventType.FUBEN_DULANG_TEQUAN);
  }

  /** The diamonds of today, and of all days since he has claimed them last. */
  claimDaily(id: number, button: Asker): void {
    ask(button, MsgId.C2S_498, { it: id }, ({ it: count }) => {
      this.hearState(id, VipState.ACTIVE);
      PopManager.showRewardPanel([{ tempId: BOUND_DIAMONDS, count }]);
    });
  }
}
