import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Payment } from './host';

/** Message that the payment page sends when the player has finished there. */
interface PaymentMessage {
  order: string;
  state: 'checking' | 'paid' | 'refused' | 'cancelled';
}

let endPayment: (() => void) | undefined;

/**
 * Opens a payment page above the game, on hosts without a store. The server names the address. The page closes when the
 * purchase has been delivered or the player gives up.
 */
export function openPaymentPage({ orderId, extra1, description = '' }: Payment): void {
  endPayment?.();
  const { instance: events } = EventCenter;
  const close = () => LayerManager.instance?.closeDlg(DialogName.Webview);
  const hear = ({ data }: MessageEvent<Partial<PaymentMessage> | undefined>) => {
    if (data?.order !== orderId) return;
    if (data.state === 'checking' || data.state === 'paid') services.showToast('Your purchase is on its way');
    close();
  };
  const ends = [
    events.on(MsgId.S2C_475, (code, purchase) => {
      // Some servers don't say which order was paid.
      if (code === 0 && (purchase?.strValue2 || orderId) === orderId) close();
    }),
    events.on(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.Webview) endPayment?.();
    }),
    () => globalThis.removeEventListener?.('message', hear),
  ];
  globalThis.addEventListener?.('message', hear);
  endPayment = () => {
    endPayment = undefined;
    for (const one of ends) one();
  };
  const url = extra1 || (description.split(',')[1] ?? '');
  LayerManager.instance?.showDlg(DialogName.Webview, { url, title: 'Payment' });
}
