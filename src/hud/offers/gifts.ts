/*
 * Adds the main-screen buttons for gifts, offers, legendary skins and returning players when it is
 * imported. Their visibility comes from the first-recharge rules, OfferManager, hudServices or an
 * answer of the server. An isShown may return a boolean, a promise of one, or undefined to leave
 * the button as it is.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { services } from '../../core/services';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { hudServices } from '../services';
import { getShouChongRedPoint, hasBoughtNothing, isFirstRechargeShown } from './first-recharge';
import './icons';
import { hasLegendsLeft } from './legends';
import { OfferManager } from './offer-manager';

/**
 * Looks the singleton up at each use, so that no button holds on to an instance that has been
 * destroyed.
 */
const offerManager = () => OfferManager.getInstance();

mainButtons.add('shouChongBtn', {
  order: 210,
  icon: 'firstBuy',
  text: 'First Buy',
  dialog: DialogName.ShouChongDlg,
  isShown: isFirstRechargeShown,
  asks: [EventType.SYSTEM_OPEN, EventType.SHOUCHONG_RED, EventType.SHOUCHONGTIP, EventType.THING_DEAD],
  dots: getShouChongRedPoint,
  // OfferManager no longer touches the invitation once the first gift is bought, so an old one may
  // remain there. This check removes its bubble.
  call: () => (hasBoughtNothing() ? offerManager().invitation : undefined),
  inDungeons: true,
});

/** States of the newbie gift: it ends at a certain time, or it is over. In any other state, the gift has no end. */
const newbieGiftStates = { timed: 0, over: 2 };

function newbieGiftEnd(): number | undefined {
  // Without gift info both values are undefined, which gives no end.
  const { intValue, strValue } = hudServices.votLimitGiftInfo() ?? {};
  return intValue === newbieGiftStates.timed ? Number(strValue) : undefined;
}

mainButtons.add('xinshouGiftBtn', {
  order: 220,
  icon: 'newcomer',
  text: 'Newbie',
  dialog: DialogName.LimitGiftDlg,
  isShown() {
    // Missing info counts as over, so the button stays hidden until the gift is known.
    const { intValue = newbieGiftStates.over } = hudServices.votLimitGiftInfo() ?? {};
    if (services.platform.isInAppleReview) return false;
    // Has to come after the check above: false hides the button on quiet maps as well, undefined
    // would keep it.
    if (GameUtils.isQuietMap()) return undefined;
    // A gift without an end counts as endless: state 1 is shown at any time, state 0 only while
    // its end is still ahead.
    return (
      intValue !== newbieGiftStates.over && (newbieGiftEnd() ?? Number.POSITIVE_INFINITY) > SvrTimeUtils.svrCurTime
    );
  },
  asks: [EventType.LimitTimeGift_UP],
  dots: [RedPointId.xinshou_gift],
  countdown: { endsAt: newbieGiftEnd, display: TimeDisplay.DISPLAY_SPECIAL_1, zero: '00:00:00' },
});

mainButtons.add('limitTimeGiftBtn', {
  order: 230,
  icon: 'shortOffer',
  text: 'Offer',
  dialog: DialogName.LimitTimeGiftDlg,
  isShown() {
    if (services.platform.isInAppleReview) return false;
    const { limitedGift, isGiftShown } = offerManager();
    // The flag is still set but the getter says no, so the end has passed. Clearing the flag first
    // limits this to one request per ended offer.
    if (limitedGift.isShown && !isGiftShown) {
      // Other offers may last longer than the one that has just ended.
      limitedGift.isShown = false;
      hudServices.onUpdateBtnStatus();
    }
    // Reads the getter again, since news of another offer replaces limitedGift.
    return offerManager().isGiftShown;
  },
  asks: [EventType.LimitTimeGift_OPEN],
  countdown: { endsAt: () => offerManager().limitedGift.end, display: TimeDisplay.DISPLAY_SPECIAL_1, zero: '00:00:00' },
});

mainButtons.add('chuanshuoPifu', {
  order: 240,
  icon: 'legends',
  text: 'Legends',
  system: 'so_chuanshuopifu',
  dialog: DialogName.ChuanShuoPiFuDlg,
  // The promise stays pending if the server refuses, which leaves the button unchanged. On quiet
  // maps nothing is requested at all.
  isShown: () => (GameUtils.isQuietMap() ? undefined : hasLegendsLeft()),
  asks: [EventType.CHUANSHUO_PIFY_ALLGET],
});

mainButtons.add('btn_HuiGui', {
  order: 250,
  icon: 'welcomeBack',
  text: 'Return',
  dialog: DialogName.ReturnActivityDlg,
  onTap: () => LayerManager.showDlgById(DialogName.ReturnActivityDlg, hudServices.startActType()),
  // Type 0 stands for no activity. Any other type shows the button and is handed to the dialog on
  // tap.
  isShown: () => hudServices.startActType() !== 0,
  asks: [EventType.OPEN_HG_ACT],
  dots: [RedPointId.HGAct_AllRed],
});
