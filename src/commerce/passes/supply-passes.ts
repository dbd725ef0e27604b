import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { isWaiting } from '../../ui/offers/rungs';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { SupplyPass } from './tables';

/** The functions behind the passes, their red dots, and what decides about these. */
export const supplies = {
  [SupplyPass.hunters]: { system: 'so_lierenbuji', dot: RedPointId.lieren_buji, check: 'checkHunterSupply' },
  [SupplyPass.career]: { system: 'so_zhiyeling', dot: RedPointId.career_station_order, check: 'checkCareerOrder' },
} as const;

/** Passes for what all characters of an account do together. */
export class SupplyPasses extends Singleton {
  private readonly ends = new Map<number, number>();
  private readonly gifts = new Map<SupplyPass, boolean>();

  hearEnd({ intValue: type, strValue: end }: Body<'IntStrMsg'>): void {
    this.ends.set(type, Number(end));
  }

  endOf(type: SupplyPass): number {
    return this.ends.get(type) ?? 0;
  }

  isOn(type: SupplyPass): boolean {
    return this.endOf(type) > SvrTimeUtils.svrCurTime;
  }

  /** Whether something waits there; nobody knows before he has asked. */
  hasGift(type: SupplyPass): boolean | undefined {
    return this.gifts.get(type);
  }

  /** How the player stands with one of them: for its dot, or for a view. */
  ask(type: SupplyPass, viewer: object = supplies[type], hear?: (info: Body<'FundInfo'>) => void): void {
    look(viewer, MsgId.C2S_931, { it: type }, (info) => {
      this.gifts.set(type, isWaiting(info));
      RedPointManager.run(supplies[type].check);
      hear?.(info);
    });
  }
}
