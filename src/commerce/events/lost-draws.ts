import type { EventProxy } from '../../core/events/event-proxy';
import { services } from '../../core/services';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { tellLoss } from '../../net/refusals';
import { PopManager } from '../../ui/popups/pop-manager';
import type { Pair } from './tables';

/**
 * For a draw that may bring such things: what runs when its answer is lost. As soon as the bag is known again he sees what
 * has come since.
 */
export function findGains(on: EventProxy, prizes: readonly (Pair | undefined)[]): () => void {
  const before = new Map(
    prizes.flatMap((prize) => (prize ? [[prize[0], services.getAllItemCountById(prize[0])]] : [])),
  );
  const findAll = () =>
    [...before]
      .map(([tempId, held]) => ({ tempId, count: services.getAllItemCountById(tempId) - held }))
      .filter(({ count }) => count > 0);
  return () => {
    const wasOpen = NetClient.isOpen;
    let isTold = false;
    const tell = () => {
      if (isTold) return;
      isTold = true;
      const gains = findAll();
      if (gains.length) PopManager.showRewardPanel(gains);
      // As long as the line stands the connection says it.
      else if (!wasOpen) tellLoss();
    };
    if (wasOpen) tell();
    // Once he is back that is the last thing to be told.
    else on.addEvent(MsgId.S2C_4, tell);
  };
}
