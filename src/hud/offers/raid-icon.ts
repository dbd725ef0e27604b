import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { hudServices } from '../services';

export const isRaidEvent = (): boolean => hudServices.raidEventEnd() > SvrTimeUtils.svrCurTime;

/** Of the raid event; 1 to 3 belong to the raids themselves. */
const EVENT = 4;

/** Its picture tells which raid is open. Between two of them it stays as it was. */
export class RaidIcon extends UISpineComp {
  private kind = 1;

  override onLoad(): void {
    this.style = { width: 0, height: 0 };
    for (const event of [EventType.TEAMFUBEN_SING_UPDATE, EventType.TB_OPEN_INFO_UPDATE])
      this.on.addEvent(event, this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    this.kind = isRaidEvent() ? EVENT : hudServices.openRaid() || this.kind;
    const model = `other/tuanben_donghua_${this.kind}`;
    if (model !== this.resId) this.play(model, 'animation');
  }
}
