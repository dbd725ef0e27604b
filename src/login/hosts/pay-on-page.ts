import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Payment } from './host';

/** What the page says when the player is done with it. */
interface Farewell {
  order: string;
  state: 'checking' | 'paid' | 'refused' | 'cancelled';
}

let end: (() => void) | undefined;

/**
 * Where no store is at hand, the server names a page on which the player pays. It lies over the game until the purchase
 * has come, or until he has given up.
 */
export function payOnPage({ orderId, extra1, description = '' }: Payment): void {
  end?.();
  const { instance: events } = EventCenter;
  const close = () => LayerManager.instance?.closeDlg(DialogName.Webview);
  const hear = ({ data }: MessageEvent<Partial<Farewell> | undefined>) => {
    if (data?.order !== orderId) return;
    if (data.state === 'checking' || data.state === 'paid') services.showToast('Your purchase is on its way');
    close();
  };
  const ends = [
    events.on(MsgId.S2C_475, (code, purchase) => {
      // A server needn't say which order it was.
      if (code === 0 && (purchase?.strValue2 || orderId) === orderId) close();
    }),
    events.on(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.Webview) end?.();
    }),
    () => globalThis.removeEventListener?.('message', hear),
  ];
  globalThis.addEventListener?.('message', hear);
  end = () => {
    end = undefined;
    for (const one of ends) one();
  };
  const url = extra1 || (description.split(',')[1] ?? '');
  LayerManager.instance?.showDlg(DialogName.Webview, { url, title: 'Payment' });
}
