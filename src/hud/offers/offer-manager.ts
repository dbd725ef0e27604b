import { MsgType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { restOf } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MINUTE } from '../../core/time/time-display';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Call } from '../../ui/main-screen/main-buttons';
import { MsgManager } from '../../ui/messages/msg-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { hudServices } from '../services';
import { HOSTING, offerFeed } from './feed';
import { isFirstRechargeShown, isStillToBuy } from './first-recharge';

/** The gift for a short time, as the shop tells it. */
interface GiftNews {
  show: boolean;
  /** Milliseconds that are left. */
  time?: number;
  isFirstLogin?: boolean;
  /** It has come just now. */
  isOpenGift?: boolean;
}

interface BattleState {
  phase: number;
  /** Milliseconds until the next phase. */
  leftTime: number | string;
}

declare module '../../core/events/event-center' {
  interface EventArgs {
    LimitTimeGift_OPEN: [news: GiftNews];
    BATTLEFRONT_STATE_UP: [state?: BattleState];
    SHOUCHONGTIP: [isShown: boolean];
    FUBEN_HIDE_BOSSINFO: [];
  }
}

export function isExpedition(): boolean {
  const { intValue, strValue } = ActManager.getInstance().jiheyuanzhengData ?? {};
  return intValue === 1 && Number(strValue) > SvrTimeUtils.svrCurTime;
}

/** What is told of offers and events between two looks at their buttons. */
export class OfferManager extends Singleton {
  limitedGift = { isShown: false, end: undefined as number | undefined };
  battle = { phase: 0, end: 0 };
  /** Calls the player to his first recharge. */
  invitation?: Call;

  override _init(): void {
    this.on.addEvent(EventType.LimitTimeGift_OPEN, this.takeGift, this);
    this.on.addEvent(EventType.BATTLEFRONT_STATE_UP, this.takeBattle, this);
    this.on.addEvent(EventType.SHOUCHONGTIP, this.invite, this);
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.invite(true));
    this.on.addEvent(MsgId.S2C_1461, this.endExpedition, this);
    this.on.addEvent(EventType.MAP_ENTER, this.lookAround, this);
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.lookAround();
      void offerFeed();
    });
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => id === HOSTING && void offerFeed());
  }

  get isGiftShown(): boolean {
    const { isShown, end = Number.POSITIVE_INFINITY } = this.limitedGift;
    return isShown && end > SvrTimeUtils.svrCurTime;
  }

  /**
   * Lets something to buy open by itself, when the player has a hand free. Whom it is for, and how often, the server
   * decides. It stays away when it is gone by then, or he has looked at it on his own.
   */
  propose(dialog: DialogName, isThere: () => boolean): void {
    if (services.platform.isInAppleReview) return;
    const isSeen = () => !!LayerManager.instance?.isOpened(dialog);
    takeTurn('offer', { ...dialogTurn(dialog), key: dialog, isOver: () => !isThere() || isSeen() });
  }

  /** Only what can be shown is asked for. */
  private lookAround(): void {
    const { playerData } = GlobalData;
    this.endExpedition();
    if (GameUtils.isInstanceMap()) return;
    if (!GameUtils.isQuietMap() && dialogs.get(DialogName.LimitTimeGiftDlg)) hudServices.onUpdateBtnStatus();
    const isNewcomer = () => !services.isOpenById(HOSTING);
    if (!playerData.isHaveRedPacket || !isNewcomer() || !dialogs.get(DialogName.SpringRedDlg)) return;
    playerData.isHaveRedPacket = false;
    this.propose(DialogName.SpringRedDlg, isNewcomer);
  }

  private endExpedition(): void {
    if (GameUtils.isInstanceMap() || !isExpedition()) LayerManager.instance?.closeDlg(DialogName.JiheyuanzhengDlg);
  }

  private takeGift({ show, time, isFirstLogin, isOpenGift }: GiftNews): void {
    if (GameUtils.isInstanceMap()) return;
    this.limitedGift = { isShown: show, end: time ? SvrTimeUtils.svrCurTime + time : undefined };
    if (!show) return;
    if (isFirstLogin) hudServices.endFirstLogin();
    // Whoever is on his way into a dungeon by then isn't told later, either.
    const isWelcome = isFirstLogin ? !LayerManager.instance?.isOpened(DialogName.FubenLoadingDlg) : isOpenGift;
    if (isWelcome) this.propose(DialogName.LimitTimeGiftDlg, () => this.isGiftShown);
  }

  private takeBattle(state?: BattleState): void {
    if (!state) return;
    const { phase, leftTime } = state;
    this.battle = { phase, end: SvrTimeUtils.svrCurTime + Number(leftTime) };
    const minutes = Math.ceil(Number(leftTime) / MINUTE);
    const text = { 1: StringUtils.formatStr(LanguageConst.mxzc_hint1, minutes), 2: LanguageConst.mxzc_hint2 }[phase];
    if (text && services.isOpenById('so_moxizhanchang')) MsgManager.showMsg(text, MsgType.TOP_BROADCAST);
  }

  /** Whoever buys today gets the second gift with the next day. */
  private invite(isShown: boolean): void {
    if (!isStillToBuy()) return;
    const until = SvrTimeUtils.svrCurTime + restOf('day');
    this.invitation = isShown ? { about: 'First top-up gifts', countdown: 'Second gift in {0}', until } : undefined;
    // The bubble needs its place: without its button there is none.
    if (isShown && isFirstRechargeShown()) EventCenter.instance.emit(EventType.FUBEN_HIDE_BOSSINFO);
  }
}
