import type { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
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
    let isTold = false;
    const tell = () => {
      if (isTold) return;
      isTold = true;
      const gains = findAll();
      if (gains.length) PopManager.showRewardPanel(gains);
      else tellLoss();
    };
    if (NetClient.isOpen) tell();
    else on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, tell);
  };
}
