import { MsgType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { timeUntilReset } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MINUTE } from '../../core/time/time-display';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { ButtonBubble } from '../../ui/main-screen/main-buttons';
import { MsgManager } from '../../ui/messages/msg-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { hudServices } from '../services';
import { AFK_FEATURE_ID, offerFeedSubscription } from './feed';
import { hasBoughtNothing, isFirstRechargeShown } from './first-recharge';

/** State of the limited-time offer, as the shop reports it. */
interface OfferState {
  show: boolean;
  /** Remaining milliseconds of the offer. */
  time?: number;
  isFirstLogin?: boolean;
  /** The offer has just begun. */
  isOpenGift?: boolean;
}

interface BattleState {
  phase: number;
  /** Milliseconds until the next phase. */
  leftTime: number | string;
}

declare module '../../core/events/event-center' {
  interface EventArgs {
    LimitTimeGift_OPEN: [news: OfferState];
    BATTLEFRONT_STATE_UP: [state?: BattleState];
    SHOUCHONGTIP: [isShown: boolean];
    FUBEN_HIDE_BOSSINFO: [];
  }
}

export function isOnExpedition(): boolean {
  const { intValue, strValue } = ActManager.getInstance().jiheyuanzhengData ?? {};
  return intValue === 1 && Number(strValue) > SvrTimeUtils.svrCurTime;
}

/** Stores the state of offers and events, which their buttons show. */
export class OfferManager extends Singleton {
  limitedGift = { isShown: false, end: undefined as number | undefined };
  battle = { phase: 0, end: 0 };
  /** Bubble that advertises the first top-up. */
  invitation?: ButtonBubble;

  override _init(): void {
    this.on.addEvent(EventType.LimitTimeGift_OPEN, this.updateLimitedGift, this);
    this.on.addEvent(EventType.BATTLEFRONT_STATE_UP, this.updateBattle, this);
    this.on.addEvent(EventType.SHOUCHONGTIP, this.updateTopUpBubble, this);
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.updateTopUpBubble(true));
    this.on.addEvent(MsgId.S2C_1461, this.endExpedition, this);
    this.on.addEvent(EventType.MAP_ENTER, this.updateOffers, this);
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.updateOffers();
      void offerFeedSubscription();
    });
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => id === AFK_FEATURE_ID && void offerFeedSubscription());
  }

  get isGiftShown(): boolean {
    const { isShown, end = Number.POSITIVE_INFINITY } = this.limitedGift;
    return isShown && end > SvrTimeUtils.svrCurTime;
  }

  /**
   * Opens the dialog of an offer when the player isn't busy, unless the offer is over by then or the player has already
   * looked at it. The server decides for whom and how often.
   */
  proposeOffer(dialog: DialogName, isThere: () => boolean): void {
    if (services.platform.isInAppleReview) return;
    const isSeen = () => !!LayerManager.instance?.isOpened(dialog);
    takeTurn('offer', { ...dialogTurn(dialog), key: dialog, isOver: () => !isThere() || isSeen() });
  }

  /** Updates the offers for a map. Requests only the state of offers that can be shown there. */
  private updateOffers(): void {
    const { playerData } = GlobalData;
    this.endExpedition();
    if (GameUtils.isInstanceMap()) return;
    if (!GameUtils.isQuietMap() && dialogs.get(DialogName.LimitTimeGiftDlg)) hudServices.onUpdateBtnStatus();
    const isNewcomer = () => !services.isOpenById(AFK_FEATURE_ID);
    if (!playerData.isHaveRedPacket || !isNewcomer() || !dialogs.get(DialogName.SpringRedDlg)) return;
    playerData.isHaveRedPacket = false;
    this.proposeOffer(DialogName.SpringRedDlg, isNewcomer);
  }

  private endExpedition(): void {
    if (GameUtils.isInstanceMap() || !isOnExpedition()) LayerManager.instance?.closeDlg(DialogName.JiheyuanzhengDlg);
  }

  private updateLimitedGift({ show, time, isFirstLogin, isOpenGift }: OfferState): void {
    if (GameUtils.isInstanceMap()) return;
    this.limitedGift = { isShown: show, end: time ? SvrTimeUtils.svrCurTime + time : undefined };
    if (!show) return;
    if (isFirstLogin) hudServices.endFirstLogin();
    // Players who are on their way into a dungeon at that time aren't told later, either.
    const isWelcome = isFirstLogin ? !LayerManager.instance?.isOpened(DialogName.FubenLoadingDlg) : isOpenGift;
    if (isWelcome) this.proposeOffer(DialogName.LimitTimeGiftDlg, () => this.isGiftShown);
  }

  private updateBattle(state?: BattleState): void {
    if (!state) return;
    const { phase, leftTime } = state;
    this.battle = { phase, end: SvrTimeUtils.svrCurTime + Number(leftTime) };
    const minutes = Math.ceil(Number(leftTime) / MINUTE);
    const text = { 1: StringUtils.formatStr(LanguageConst.mxzc_hint1, minutes), 2: LanguageConst.mxzc_hint2 }[phase];
    if (text && services.isOpenById('so_moxizhanchang')) MsgManager.showMsg(text, MsgType.TOP_BROADCAST);
  }

  /** Shows or removes the bubble for the first top-up. Players who buy today get the second gift with the next day. */
  private updateTopUpBubble(isShown: boolean): void {
    if (!hasBoughtNothing()) return;
    const until = SvrTimeUtils.svrCurTime + timeUntilReset('day');
    this.invitation = isShown ? { about: 'First top-up gifts', countdown: 'Second gift in {0}', until } : undefined;
    // Makes room for the bubble, which only exists if its button is visible.
    if (isShown && isFirstRechargeShown()) EventCenter.instance.emit(EventType.FUBEN_HIDE_BOSSINFO);
  }
}
