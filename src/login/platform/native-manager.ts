import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Host, Payment } from '../hosts/host';

/** What the program round the game does for it, and what it tells. Elsewhere nothing happens. */
export class NativeManager {
  /** Other accounts that this one is linked with: "fb", "gg", "ap". */
  static linkedIds: readonly string[] = [];
  /** Unread answers of the customer service. */
  static newCSMsgNum = 0;
  /** Degrees: 0, 90, 180 or 270. */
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

  /** The server tells when it is paid. */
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
