import { EventCenter } from '../../core/events/event-center';
import type { EventProxy } from '../../core/events/event-proxy';
import { services } from '../../core/services';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { tellLoss } from '../../net/refusals';
import { PopManager } from '../../ui/popups/pop-manager';
import type { Pair } from './tables';

/**
 * For a draw that may bring such things: what runs when its answer is lost. As soon as the bag is known again he sees what
 * has come since. Without a connection nothing is sent, and nothing comes.
 */
export function findGains(on: EventProxy, prizes: readonly (Pair | undefined)[]): () => void {
  if (!NetClient.isOpen) return () => {};
  const before = new Map(
    prizes.flatMap((prize) => (prize ? [[prize[0], services.getAllItemCountById(prize[0])]] : [])),
  );
  const tellGains = (): boolean => {
    const gains = [...before]
      .map(([tempId, held]) => ({ tempId, count: services.getAllItemCountById(tempId) - held }))
      .filter(({ count }) => count > 0);
    if (gains.length) PopManager.showRewardPanel(gains);
    return gains.length > 0;
  };
  return () => {
    // As long as the line stands the connection says that nothing came.
    if (NetClient.isOpen) return void tellGains();
    // Once he is back that is the last thing to be told.
    const onReturn = (code: number) => {
      if (code !== 0) return;
      EventCenter.instance.off(MsgId.S2C_4, onReturn);
      if (!tellGains()) tellLoss();
    };
    on.addEvent(MsgId.S2C_4, onReturn);
  };
}
