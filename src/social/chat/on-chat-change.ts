import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { TimeManager } from '../../core/time/time-manager';
import type { Node } from '../../engine/node';

/** Calls `refresh` after chat lines were added or removed, at most once in a frame, until the node is destroyed. */
export function onChatChange(node: Node, refresh: () => void): void {
  const events = EventProxy.create(node);
  let isDue = false;
  const run = () => {
    isDue = false;
    if (node.isValid) refresh();
  };
  const plan = () => {
    if (!isDue) TimeManager.doOnce(run, 0);
    isDue = true;
  };
  events.addEvent(EventType.CHAT_MSG_UPDATE, plan);
  events.addEvent(EventType.CHAT_MSG_DELETE, plan);
}
