import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { Node } from '../../../engine/node';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { openOffer } from './open-offer';

/** For whoever reads how a raid has ended, and doesn't see what is asked over the world. */
export class ExtraLootButton extends Button {
  private readonly forget = EventCenter.instance.on(EventType.TEAMFB_EWAI_REWARD, () => this.count());

  constructor(node?: Node) {
    super(node);
    this.name = 'btnExtraLoot';
    this.style = { flexGrow: 1, paddingHorizontal: 14 };
    this.onTap = () => LayerManager.showDlgById(DialogName.TeamOtherRewardDlg);
    this.count();
  }

  update(): void {
    this.count();
  }

  onDestroy(): void {
    this.forget();
  }

  private count(): void {
    const left = (openOffer()?.endTime ?? 0) - SvrTimeUtils.svrCurTime;
    this.visible = left > 0;
    if (left > 0) this.text = `Extra Loot (${Math.ceil(left / 1000)})`;
  }
}
