/*
 * Sends the two requests that a player can make for a mount, and applies their effects only after
 * the server has answered. `done` runs last, when the event is out or the mount is already owned.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { type RequestSender, sendRequest } from '../../net/send-request';
import { MountManager, type MountRecord } from './mount-manager';

/** Shows the mount to other players, or sends it home. */
export function showMount(button: RequestSender, { id }: MountRecord, isShown: boolean, done?: () => void): void {
  sendRequest(button, MsgId.C2S_683, { strValue: id, intValue: Number(isShown) }, (_answer, shown) => {
    // Built from the values that were sent, as the answer need not repeat them.
    EventCenter.instance.emit(EventType.MOUNT_SHOW_UPDATE, {
      strValue: `${shown.strValue}`,
      intValue: Number(shown.intValue),
    });
    done?.();
  });
}

/** Activates a mount, which uses up its item. */
export function activateMount(button: RequestSender, { id, tempId }: MountRecord, done?: () => void): void {
  sendRequest(button, MsgId.C2S_685, { str: tempId }, () => {
    // The request names the item, but ownership is recorded under the mount's id.
    MountManager.getInstance().addOwned(id);
    done?.();
  });
}
