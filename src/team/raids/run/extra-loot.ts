import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { makeBossHead } from '../../../dungeon/boss-head';
import { type Asker, anybody, ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { askInPassing } from '../../../ui/turns/question-row';
import { OFFERED, openOffer } from './open-offer';

const { TeamOtherRewardDlg } = DialogName;
const HEAD = 72;

/** The end of the offer that is shown below the player, and what takes it from there. */
let shown = 0;
let takeBack = () => {};

const hide = (): void => {
  shown = 0;
  takeBack();
};

/** The server tells it anew whenever the screen opens: then it stays as it is. */
function show(): void {
  const { bossId = '', endTime = 0 } = openOffer() ?? {};
  if (endTime === shown) return;
  hide();
  if (!endTime || LayerManager.instance?.isOpened(TeamOtherRewardDlg)) return;
  shown = endTime;
  takeBack = askInPassing({
    key: 'extraLoot',
    name: 'Extra Loot',
    button: 'Open',
    waitsFor: [],
    endsAt: endTime,
    seconds: OFFERED / 1000,
    picture: () => makeBossHead(bossId, HEAD),
    isOver: () => openOffer()?.endTime !== endTime,
    onAgree: () => openOffer() && LayerManager.showDlgById(TeamOtherRewardDlg),
    onDecline: () => decide(anybody, bossId, false),
  });
}

/** Whoever closes its window without a word, or is refused, finds it there again. */
function showAgain(): void {
  hide();
  show();
}

/** For one coin he gets another look into the pockets of the boss. */
export const decide = (asker: Asker, strValue: string, isWanted: boolean): void =>
  ask(asker, MsgId.C2S_332, { intValue: Number(isWanted), strValue }, undefined, showAgain, showAgain);

export function watchOffers(): void {
  EventCenter.instance.on(EventType.TEAMFB_EWAI_REWARD, show);
  EventCenter.instance.on(EventType.CLOSE_DIALOG, (name) => name === TeamOtherRewardDlg && showAgain());
}
