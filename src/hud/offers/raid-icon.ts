import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { hudServices } from '../services';

export const isRaidEvent = (): boolean => hudServices.raidEventEnd() > SvrTimeUtils.svrCurTime;

/** Number of the raid event's model. 1 to 3 belong to the raids themselves. */
const EVENT_MODEL = 4;

/** Animated icon that tells which raid is open. Between two raids it stays as it was. */
export class RaidIcon extends UISpineComp {
  private modelNumber = 1;

  override onLoad(): void {
    this.style = { width: 0, height: 0 };
    for (const event of [EventType.TEAMFUBEN_SING_UPDATE, EventType.TB_OPEN_INFO_UPDATE])
      this.on.addEvent(event, this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    this.modelNumber = isRaidEvent() ? EVENT_MODEL : hudServices.openRaid() || this.modelNumber;
    const model = `other/tuanben_donghua_${this.modelNumber}`;
    if (model !== this.resId) this.play(model, 'animation');
  }
}
