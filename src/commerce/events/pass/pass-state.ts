/*
 * Keeps the player's progress in the pass up to date for the page and its red dot. Answers to the
 * state request and to the purchase of points have the same type, so both go to `updateInfo`. The
 * other events only trigger a new request, and only while the manager is on.
 */
import type { EventProxy } from '../../../core/events/event-proxy';
import { EventType } from '../../../core/events/event-type';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { hasClaimable } from '../../../ui/offers/rungs';
import { TabState } from '../tab-state';

export class PassState extends TabState<'pass', Body<'FundInfo'>> {
  override subscribe(on: EventProxy): void {
    const { state, points } = this.tab;
    for (const answer of [state, points]) on.handleMessage(answer, (info) => this.updateInfo(info));
    // Points come from daily tasks, and a purchase unlocks more rewards.
    for (const event of [MsgId.S2C_424, EventType.RECHARGE_SUCCESS] as const)
      on.addEvent(event, () => this.manager.isOn && this.requestState());
    // The event carries the name of the dialog, and only the hub of this event matters here.
    on.addEvent(
      EventType.OPEN_DIALOG,
      (name) => name === this.manager.feast.hub && this.manager.isOn && this.requestState(),
    );
  }

  override requestState(): void {
    NetClient.sendMsg(this.tab.state);
  }

  override isLit(): boolean {
    // Without info, before the first answer, the dot isn't lit.
    return !!this.info && hasClaimable(this.info);
  }
}
