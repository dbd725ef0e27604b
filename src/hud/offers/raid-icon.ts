import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { hudServices } from '../services';

export const isRaidEvent = (): boolean => hudServices.raidEventEnd() > SvrTimeUtils.svrCurTime;

/** Number at the end of the model's path while the raid event runs. 1 to 3 are the models of the raids themselves. */
const RAID_EVENT_MODEL_NUMBER = 4;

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
    this.modelNumber = isRaidEvent() ? RAID_EVENT_MODEL_NUMBER : hudServices.openRaid() || this.modelNumber;
    const model = `other/tuanben_donghua_${this.modelNumber}`;
    if (model !== this.resId) this.play(model, 'animation');
  }
}
