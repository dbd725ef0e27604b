/*
 * Ties the newest chat line to the list of floating buttons: it is visible if the list has a Chat
 * entry, and a tap runs that entry's callback. The entry is looked up anew for both.
 */
import { FloatingBtnType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { NewestChatLine } from './newest-chat-line';

const findChatButton = () => LayerManager.instance?.floatingBtns.find(({ type }) => type === FloatingBtnType.Chat);

/** Chat button above the bar of the main screen, which shows the newest line. */
export class ChatButton extends NewestChatLine {
  override onTap = () => findChatButton()?.cb();

  override onLoad(): void {
    super.onLoad();
    this.style = { height: 44 };
    this.on.addEvent(EventType.FLOATING, this.updateVisibility, this);
    // The event tells of later changes; the state at load is read here.
    this.updateVisibility();
  }

  private updateVisibility(): void {
    this.visible = !!findChatButton();
  }
}
