import { MsgType, ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { Singleton } from '../../core/start/singleton';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { gameDayOf } from '../../core/time/game-day';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY, MINUTE } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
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
import { isStillToBuy } from './first-recharge';

/** The gift for a short time, as the shop tells it. */
interface GiftNews {
  show: boolean;
  /** Milliseconds that are left. */
  time?: number;
  isFirstLogin?: boolean;
  /** It has come just now. */
  isOpenGift?: boolean;
  /** Which ones there are. */
  ids?: string;
}

interface BattleState {
  phase: number;
  /** Milliseconds until the next phase. */
  leftTime: number | string;
}

declare module '../../core/user-config-const' {
  interface Settings {
    /** The game day on which something to buy has last opened by itself. */
    offerDay: number;
    /** The game day on which he had won a dungeon for the first time: it belongs to what he has found there. */
    victoryDay: number;
    /** What that was, by its dialog. */
    [offered: `offered_${string}`]: string;
  }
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

/** Seconds in which nothing to buy opens by itself. */
const PEACE = 60;

const today = (): number => gameDayOf(SvrTimeUtils.svrCurTime);

/** What is told of offers and events between two looks at their buttons. */
export class OfferManager extends Singleton {
  limitedGift = { isShown: false, end: undefined as number | undefined, ids: '' };
  battle = { phase: 0, end: 0 };
  /** Calls the player to his first recharge. */
  invitation?: Call;
  /** He has just come into the world: nobody sells him anything yet. */
  private isNew = true;
  private timer = 0;

  override _init(): void {
    this.on.addEvent(EventType.LimitTimeGift_OPEN, this.takeGift, this);
    this.on.addEvent(EventType.BATTLEFRONT_STATE_UP, this.takeBattle, this);
    this.on.addEvent(EventType.SHOUCHONGTIP, this.invite, this);
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.invite(true));
    this.on.addEvent(MsgId.S2C_1461, this.endExpedition, this);
    this.on.addEvent(EventType.MAP_ENTER, this.lookAround, this);
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.timer = TimeManager.doOnce(() => (this.isNew = false), PEACE);
      this.lookAround();
      void offerFeed();
    });
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => id === HOSTING && void offerFeed());
  }

  get isGiftShown(): boolean {
    const { isShown, end = Number.POSITIVE_INFINITY } = this.limitedGift;
    return isShown && end > SvrTimeUtils.svrCurTime;
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  /**
   * Lets something to buy open by itself: one a day, never right after he has come or on the day of his first victory,
   * and nothing that he has seen before.
   * `goods` names what it is now, if anything.
   */
  propose(dialog: DialogName, goods: () => string): void {
    const key = `offered_${dialog}` as const;
    takeTurn('offer', {
      ...dialogTurn(dialog),
      key,
      open: () => {
        SetManager.setConfig('offerDay', today());
        SetManager.setConfig(key, goods());
        LayerManager.showDlgById(dialog);
      },
      isDue: () =>
        hudServices.hasWonDungeon() &&
        !GameUtils.isInstanceMap() &&
        !this.isNew &&
        ![SetManager.getConfigVal('offerDay'), SetManager.getConfigVal('victoryDay')].includes(today()),
      isOver: () => !goods() || goods() === SetManager.getConfigVal(key),
    });
  }

  /** Only what can be shown is asked for. */
  private lookAround(): void {
    const { playerData } = GlobalData;
    this.endExpedition();
    if (hudServices.hasWonDungeon() && !SetManager.getConfigVal('victoryDay'))
      SetManager.setConfig('victoryDay', today());
    if (GameUtils.isInstanceMap()) return;
    if (!GameUtils.isQuietMap() && dialogs.get(DialogName.LimitTimeGiftDlg)) hudServices.onUpdateBtnStatus();
    if (!playerData.isHaveRedPacket || services.isOpenById(HOSTING) || !dialogs.get(DialogName.SpringRedDlg)) return;
    playerData.isHaveRedPacket = false;
    const open = () => LayerManager.showDlgById(DialogName.SpringRedDlg);
    LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Gift, open, DialogName.SpringRedDlg, 1);
  }

  private endExpedition(): void {
    if (GameUtils.isInstanceMap() || !isExpedition()) LayerManager.instance?.closeDlg(DialogName.JiheyuanzhengDlg);
  }

  private takeGift({ show, time, isFirstLogin, isOpenGift, ids = '' }: GiftNews): void {
    if (GameUtils.isInstanceMap()) return;
    this.limitedGift = { isShown: show, end: time ? SvrTimeUtils.svrCurTime + time : undefined, ids };
    if (!show) return;
    if (isFirstLogin) hudServices.endFirstLogin();
    if (!isFirstLogin && !isOpenGift) return;
    this.propose(DialogName.LimitTimeGiftDlg, () => (this.isGiftShown ? this.limitedGift.ids : ''));
  }

  private takeBattle(state?: BattleState): void {
    if (!state) return;
    const { phase, leftTime } = state;
    this.battle = { phase, end: SvrTimeUtils.svrCurTime + Number(leftTime) };
    const minutes = Math.ceil(Number(leftTime) / MINUTE);
    const text = { 1: StringUtils.formatStr(LanguageConst.mxzc_hint1, minutes), 2: LanguageConst.mxzc_hint2 }[phase];
    if (text && services.isOpenById('so_moxizhanchang')) MsgManager.showMsg(text, MsgType.TOP_BROADCAST);
  }

  /** The offer of a day is there until midnight. */
  private invite(isShown: boolean): void {
    if (!isStillToBuy() || !hudServices.hasWonDungeon()) return;
    const now = SvrTimeUtils.svrCurTime;
    const until = new Date(now + DAY).setHours(0, 0, 0, 0);
    this.invitation = isShown ? { about: 'First purchase: gifts', until } : undefined;
    if (isShown) EventCenter.instance.emit(EventType.FUBEN_HIDE_BOSSINFO);
  }
}
