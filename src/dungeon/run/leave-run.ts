import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { MapManager } from '../../world/maps/map-manager';
import { FubenManager } from '../rooms/fuben-manager';

/** Back to where he came from. */
export function leaveRun(mapId: string): void {
  NetClient.sendMsg(MsgId.C2S_214, { str: mapId });
  NetClient.sendMsg(MsgId.C2S_1063);
}

/** Whoever is about to go in once more waits for that. */
export function mustStay(): boolean {
  if (FubenManager.isNextFuben) MsgManager.showText('Cannot exit during instance creation');
  return FubenManager.isNextFuben;
}

export const FORFEIT = "Exit now? You'll forfeit current chest rewards. What you have won already stays yours.";

let asked = '';

/** For whoever would lose something. Who is on his way out already is asked nothing more. */
export function askToLeave(question: string, leave: () => void, stay = () => {}): void {
  if (!MapManager.getInstance().change.hasArrived) return;
  asked = question;
  PopManager.showPop(question, stay, leave, {
    okStr: 'Continue',
    cancelStr: 'Leave',
    btnNum: 2,
    cancelClose: true,
  });
}

/** What would have been lost is over. */
export const stopAsking = (): void => PopManager.takeBack(asked);

// Out there nobody has to answer that, or wears the sign of a mentor or a trainee.
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => {
  stopAsking();
  EventCenter.instance.emit(EventType.DAOSHIICON_UP, 0);
});
