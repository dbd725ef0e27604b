import { EventCenter } from '../../core/events/event-center';
import type { EventProxy } from '../../core/events/event-proxy';
import { services } from '../../core/services';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { showAnswerLost } from '../../net/refusals';
import { PopManager } from '../../ui/popups/pop-manager';
import type { Pair } from './tables';

/**
 * Returns the function to call when the answer to a draw is lost. It compares the bag with its state before the draw,
 * and shows what the player has got since. `prizes`: everything that the draw can bring. Offline nothing is sent, so
 * there is nothing to find out.
 */
export function makeLostDrawHandler(on: EventProxy, prizes: readonly (Pair | undefined)[]): () => void {
  if (!NetClient.isOpen) return () => {};
  const before = new Map(
    prizes.flatMap((prize) => (prize ? [[prize[0], services.getAllItemCountById(prize[0])]] : [])),
  );
  const showGains = (): boolean => {
    const gains = [...before]
      .map(([tempId, held]) => ({ tempId, count: services.getAllItemCountById(tempId) - held }))
      .filter(({ count }) => count > 0);
    if (gains.length) PopManager.showRewardPanel(gains);
    return gains.length > 0;
  };
  return () => {
    // While the connection is open, a message about the lost answer is shown anyway.
    if (NetClient.isOpen) return void showGains();
    // After a reconnect S2C_4 is the last message with the player's data.
    const onReturn = (code: number) => {
      if (code !== 0) return;
      EventCenter.instance.off(MsgId.S2C_4, onReturn);
      if (!showGains()) showAnswerLost();
    };
    on.addEvent(MsgId.S2C_4, onReturn);
  };
}
