import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Host, Payment } from '../hosts/host';

/** Connection between the game and its own app on the phone. Does nothing in browsers and host apps. */
export class NativeManager {
  /** Services whose accounts are linked with the player's: "fb", "gg", "ap". */
  static linkedIds: readonly string[] = [];
  /** Number of unread answers from customer service. */
  static newCSMsgNum = 0;
  /** Orientation of the screen in degrees: 0, 90, 180 or 270. */
  static orientation = 0;
  private static host?: Host;

  static init(host: Host): void {
    const { instance: events } = EventCenter;
    NativeManager.host = host;
    host.native?.listen({
      orientation: (degrees) => {
        NativeManager.orientation = degrees;
        events.emit(EventType.ORIENTATION_CHANGE, degrees);
      },
      linkedIds: (providers) => {
        NativeManager.linkedIds = providers;
        events.emit(EventType.SDK_LINK_LIST_CHANGE);
      },
      newCSMsgNum: (unread) => {
        NativeManager.newCSMsgNum = unread;
        events.emit(EventType.SDK_NEW_CUSTOMER_SERVICE_MSG);
      },
    });
  }

  /** Starts a payment. The server reports when the order is paid. */
  static pay(description: string, orderId: string, row: Payment['row'], amount: number, gold: number): void {
    NativeManager.host?.pay({ description, orderId, row, amount, gold });
  }

  static showAccountCenter(): void {
    NativeManager.host?.accountCentre?.();
  }

  static showAppRating(): void {
    NativeManager.host?.appRating?.();
  }
}
