import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { MapManager } from '../../world/maps/map-manager';
import { FubenManager } from '../rooms/fuben-manager';

/** Leaves the dungeon for the map where the player came from. */
export function leaveRun(mapId: string): void {
  NetClient.sendMsg(MsgId.C2S_214, { str: mapId });
  NetClient.sendMsg(MsgId.C2S_1063);
}

/** Whether the player can't leave, as the next run is being prepared. Shows a message then. */
export function isExitBlocked(): boolean {
  if (FubenManager.isNextFuben) MsgManager.showText('Cannot exit during instance creation');
  return FubenManager.isNextFuben;
}

export const CHESTS_LOST_WARNING =
  "Exit now? You'll forfeit current chest rewards. What you have won already stays yours.";

let exitQuestion = '';

/**
 * Asks whether the player, who would lose something, really wants to leave. Does nothing if the player is already on
 * the way out.
 */
export function confirmExit(question: string, leave: () => void, stay = () => {}): void {
  if (!MapManager.getInstance().change.hasArrived) return;
  exitQuestion = question;
  PopManager.showPop(question, stay, leave, {
    okStr: 'Continue',
    cancelStr: 'Leave',
    btnNum: 2,
    cancelClose: true,
  });
}

/** Closes the question, as there is nothing to lose any more. */
export const closeExitQuestion = (): void => PopManager.withdrawQuestion(exitQuestion);

// Closes the question when the player leaves the map, and removes the signs of mentors and trainees.
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => {
  closeExitQuestion();
  EventCenter.instance.emit(EventType.DAOSHIICON_UP, 0);
});
