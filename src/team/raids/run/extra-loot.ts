import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { makeBossHead } from '../../../dungeon/boss-head';
import { MsgId } from '../../../net/message-proto';
import { type RequestSender, sendRequest, unboundSender } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { askInPassing } from '../../../ui/turns/question-row';
import { currentExtraLootOffer, OFFER_DURATION_MS } from './open-offer';

const { TeamOtherRewardDlg } = DialogName;
const PORTRAIT_SIZE = 72;

/** End time of the offer that is shown below the player, and the function that removes it. */
let shownEndTime = 0;
let removeOffer = () => {};

const hideOffer = (): void => {
  shownEndTime = 0;
  removeOffer();
};

/** Shows the current offer. The server repeats it whenever the screen opens: then nothing changes. */
function showOffer(): void {
  const { bossId = '', endTime = 0 } = currentExtraLootOffer() ?? {};
  if (endTime === shownEndTime) return;
  hideOffer();
  if (!endTime || LayerManager.instance?.isOpened(TeamOtherRewardDlg)) return;
  shownEndTime = endTime;
  removeOffer = askInPassing({
    key: 'extraLoot',
    name: 'Extra Loot',
    button: 'Open',
    waitsFor: [],
    endsAt: endTime,
    seconds: OFFER_DURATION_MS / 1000,
    picture: () => makeBossHead(bossId, PORTRAIT_SIZE),
    isOver: () => currentExtraLootOffer()?.endTime !== endTime,
    onAgree: () => currentExtraLootOffer() && LayerManager.showDlgById(TeamOtherRewardDlg),
    onDecline: () => answerExtraLootOffer(unboundSender, bossId, false),
  });
}

/** Shows the offer again after its dialog was closed without an answer, or the answer was refused. */
function showOfferAgain(): void {
  hideOffer();
  showOffer();
}

/** Tells the server whether the player wants extra loot of a boss, which costs one coin. */
export const answerExtraLootOffer = (asker: RequestSender, strValue: string, isWanted: boolean): void =>
  sendRequest(
    asker,
    MsgId.C2S_332,
    { intValue: Number(isWanted), strValue },
    undefined,
    showOfferAgain,
    showOfferAgain,
  );

export function showExtraLootOffers(): void {
  EventCenter.instance.on(EventType.TEAMFB_EWAI_REWARD, showOffer);
  EventCenter.instance.on(EventType.CLOSE_DIALOG, (name) => name === TeamOtherRewardDlg && showOfferAgain());
}
