import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Tab } from '../../ui/widgets/tab';
import { ChatManager } from './chat-manager';

/** Updates the seals for unread whispers, on their tab and on the chat button. Opening the tab marks them as read. */
export function showWhisperSeal(tabs: Tab, place: number): void {
  const manager = ChatManager.getInstance();
  if (tabs.selectIndex === place) manager.readWhispers();
  tabs.setSeal(place, manager.isPrivateMsg);
  EventCenter.instance.emit(EventType.CHAT_BTN_RED, manager.isPrivateMsg);
}
