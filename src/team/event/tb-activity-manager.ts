import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

type OpenInfo = Body<'TbCopyMapStatus'>['list'][number];

/** A place that an event keeps shut, or has opened. */
export interface TBOpenInfo {
  openState: boolean;
  /** `CONTRIBUTION`: what all give together opens it. */
  type: number;
  /** When it opens by itself, in milliseconds of the server's clock. */
  openEndTime: number;
}

/** `type` of a place that what all have given will open. */
export const CONTRIBUTION = 4;

/** The event round the raids. */
export class TBActivityManager extends Singleton {
  activityEndTime = 0;
  private places: readonly OpenInfo[] = [];

  hearStatus({ endTime, list }: Body<'TbCopyMapStatus'>): void {
    this.activityEndTime = endTime;
    this.places = list;
    EventCenter.instance.emit(EventType.TB_OPEN_INFO_UPDATE);
  }

  getMsgInfo(): void {
    NetClient.sendMsg(MsgId.C2S_1216);
  }

  /** Of the raids in a place; nothing: no event has to do with them. */
  getTBOpenInfoById(mainType: number, isTuanBenSy = 0): TBOpenInfo | undefined {
    const place = this.places.find((one) => one.mainType === mainType && one.isSy === isTuanBenSy);
    return place && { openState: place.isOpen === 1, type: place.type, openEndTime: place.openTime };
  }

  /** Which raids are open now: of those that are told as open the last; 0: none. */
  get openRaid(): number {
    const open = this.places.filter(({ isOpen }) => isOpen === 1).sort((a, b) => a.mainType - b.mainType);
    return open.at(-1)?.type ?? 0;
  }
}
