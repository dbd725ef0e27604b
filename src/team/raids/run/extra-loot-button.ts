import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { Node } from '../../../engine/node';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { currentExtraLootOffer } from './open-offer';

/**
 * Button in the result dialog of a raid that opens the offer of extra loot: the result covers the question that is
 * shown in the world.
 */
export class ExtraLootButton extends Button {
  private readonly unsubscribe = EventCenter.instance.on(EventType.TEAMFB_EWAI_REWARD, () => this.updateCountdown());

  constructor(node?: Node) {
    super(node);
    this.name = 'btnExtraLoot';
    this.style = { flexGrow: 1, paddingHorizontal: 14 };
    this.onTap = () => LayerManager.showDlgById(DialogName.TeamOtherRewardDlg);
    this.updateCountdown();
  }

  update(): void {
    this.updateCountdown();
  }

  onDestroy(): void {
    this.unsubscribe();
  }

  private updateCountdown(): void {
    const left = (currentExtraLootOffer()?.endTime ?? 0) - SvrTimeUtils.svrCurTime;
    this.visible = left > 0;
    if (left > 0) this.text = `Extra Loot (${Math.ceil(left / 1000)})`;
  }
}
