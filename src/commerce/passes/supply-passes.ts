import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { hasClaimable } from '../../ui/offers/rungs';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { SupplyPass } from './tables';

/** For each supply pass: the system that unlocks it, its red dot, and the check of that dot. */
export const passFeatures = {
  [SupplyPass.hunters]: { system: 'so_lierenbuji', dot: RedPointId.lieren_buji, check: 'checkHunterSupply' },
  [SupplyPass.career]: { system: 'so_zhiyeling', dot: RedPointId.career_station_order, check: 'checkCareerOrder' },
} as const;

/** Manages supply passes, whose progress counts for all characters of the account. */
export class SupplyPasses extends Singleton {
  private readonly ends = new Map<number, number>();
  private readonly gifts = new Map<SupplyPass, boolean>();

  handleEnd({ intValue: type, strValue: end }: Body<'IntStrMsg'>): void {
    this.ends.set(type, Number(end));
  }

  endTimeOf(type: SupplyPass): number {
    return this.ends.get(type) ?? 0;
  }

  isOn(type: SupplyPass): boolean {
    return this.endTimeOf(type) > SvrTimeUtils.svrCurTime;
  }

  /** Whether a reward can be claimed in a pass; `undefined` until the server has answered. */
  hasReward(type: SupplyPass): boolean | undefined {
    return this.gifts.get(type);
  }

  /** Requests the player's progress in a pass. Updates the red dot, and calls `hear` with the answer. */
  requestProgress(
    type: SupplyPass,
    viewer: object = passFeatures[type],
    hear?: (info: Body<'FundInfo'>) => void,
  ): void {
    queryServer(viewer, MsgId.C2S_931, { it: type }, (info) => {
      this.gifts.set(type, hasClaimable(info));
      RedPointManager.run(passFeatures[type].check);
      hear?.(info);
    });
  }
}
