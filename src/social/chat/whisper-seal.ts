import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Tab } from '../../ui/widgets/tab';
import { ChatManager } from './chat-manager';

/** Whether a whisper waits, on its tab and on the button of the chat. What stands on the open tab has been read. */
export function showWhisperSeal(tabs: Tab, place: number): void {
  const manager = ChatManager.getInstance();
  if (tabs.selectIndex === place) manager.readWhispers();
  tabs.setSeal(place, manager.isPrivateMsg);
  EventCenter.instance.emit(EventType.CHAT_BTN_RED, manager.isPrivateMsg);
}
