import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { runAfterUrgentTasks } from '../../engine/game';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { hasRefusalText } from '../../net/refusals';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { type TargetInfo, targetInfo } from '../../world/things/target-info';
import { ThingManager } from '../../world/things/thing-manager';

/** Where a character revives: at the entrance of the map, where he fell, or in town. */
export const REVIVAL_TYPE = { ENTRY: 1, HERE: 2, TOWN: 3 } as const;

/** Option with which a defeated character can revive. Times are on the server's clock. */
export interface RevivalOption {
  type: number;
  /** Time from which the player may choose the option. */
  readyAt: number;
  /** Time at which the option takes effect by itself; 0: never. */
  dueAt: number;
  /** How often the option can still be used today. */
  count: number;
  /** Offered by the client because the server has sent no options. Its details are unknown. */
  isUnconfirmed?: boolean;
}

export interface RevivalOffer {
  /** Opponent who has defeated the character; `undefined` if unknown. */
  victor?: TargetInfo;
  ways: readonly RevivalOption[];
}

/** Seconds in which the character is seen to fall, before the dialog opens. */
const SECONDS_BEFORE_DIALOG = 1;
/**
 * Seconds without options from the server after which the client offers its own. Automatic revivals have happened by
 * then.
 */
const OFFER_TIMEOUT_SECONDS = 4;
/** Options that the client offers if the server has sent none. */
const defaultOptions: readonly RevivalOption[] = [REVIVAL_TYPE.ENTRY, REVIVAL_TYPE.TOWN].map((type) => ({
  type,
  readyAt: 0,
  dueAt: 0,
  count: 0,
  isUnconfirmed: true,
}));

/** Offers a defeated character the ways to revive. */
export class Revival extends Singleton {
  private victor?: TargetInfo;
  private offer?: RevivalOffer;
  private timer = 0;
  /** Timer until the default options are offered. */
  private offerTimer = 0;
  /** Whether the server has sent the options. */
  private hasOptions = false;
  /** Whether the player has seen the dialog. It doesn't open over a full-screen page any more then. */
  private wasShown = false;
  /** Whether the player knows how his character revives: he has chosen it himself, or there was no choice. */
  private isExpected = false;

  override _init(): void {
    this.on.addEvent(EventType.THING_DEAD, (id, killerId) => {
      if (id !== GlobalData.selfId) return;
      this.isExpected = false;
      // Damage over time names the victim as the killer: nobody knows who has caused it.
      const bag = killerId === id ? undefined : ThingManager.instance.getThing(killerId)?.getData();
      if (bag) this.victor = targetInfo(bag);
      this.awaitOptions();
    });
    this.on.handleMessage(MsgId.S2C_22, (body) => this.handleOptions(body));
    this.on.addEvent(EventType.THING_RELIVE, (id) => id === GlobalData.selfId && this.reset());
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.show();
      // The server doesn't know until the end of the loading that the character is in the game.
      runAfterUrgentTasks(LayerManager.instance!, () => this.awaitOptions());
    });
    this.on.addEvent(EventType.TUOGUAN_DATA, () => {
      this.show();
      this.awaitOptions();
    });
    // The advice in the dialog may have led to a page. The character is still defeated when the player comes back.
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.ReliveBianQiangDlg) this.showAfterFall();
    });
  }

  override destroy(): void {
    this.reset();
  }

  chooseOption(button: Button, type: number): void {
    const done = () => {
      this.isExpected = true;
    };
    sendRequest([button, unboundSender], MsgId.C2S_22, { type }, done, (code) => {
      if (!hasRefusalText(code)) MsgManager.showErrorText("You can't revive that way now.");
    });
  }

  /** Offers the default options if the server sends none in time. AFK characters revive by themselves. */
  private awaitOptions(): void {
    const { playerData } = GlobalData;
    if (this.offerTimer || this.hasOptions || playerData.isAfk || !playerData.getNetBoolen(NET_ATT.net_dead)) return;
    this.offerTimer = TimeManager.doOnce(() => {
      this.offer = { victor: this.victor, ways: defaultOptions };
      this.show();
    }, OFFER_TIMEOUT_SECONDS);
  }

  /** Handles the options to revive, or the message that says how the character was revived. */
  private handleOptions({ type, ways }: AnswerBody<typeof MsgId.C2S_22>): void {
    if (ways.length) {
      TimeManager.clearTimer(this.offerTimer);
      this.hasOptions = true;
      const [only] = ways;
      if (ways.length === 1 && only!.auto && only!.auto <= only!.wait) {
        this.isExpected = true;
        this.offer = undefined;
        LayerManager.instance?.closeDlg(DialogName.ReliveBianQiangDlg);
        const seconds = Math.ceil(only!.wait / 1000);
        if (!GlobalData.playerData.isAfk) MsgManager.showText(`You revive in ${seconds} seconds.`);
        return;
      }
      const now = SvrTimeUtils.svrCurTime;
      this.offer = {
        victor: this.victor,
        ways: ways.map(({ wait, auto, ...way }) => ({ ...way, readyAt: now + wait, dueAt: auto && now + auto })),
      };
      this.showAfterFall();
    } else if (this.isExpected) {
      this.isExpected = false;
    } else if (Object.values<number>(REVIVAL_TYPE).includes(type) && !GlobalData.playerData.isAfk) {
      takeTurn(
        'alarm',
        dialogTurn(DialogName.ReliveComDlg, () => type),
      );
    }
  }

  private showAfterFall(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => this.show(), SECONDS_BEFORE_DIALOG);
  }

  /** Opens the dialog, but not before the main screen is visible. AFK characters revive without it. */
  private show(): void {
    if (!this.offer || GlobalData.playerData.isAfk || !LayerManager.instance?.isOpened(DialogName.MainUI)) return;
    takeTurn('alarm', {
      ...dialogTurn(DialogName.ReliveBianQiangDlg, () => this.offer),
      key: DialogName.ReliveBianQiangDlg,
      isOver: () => !this.offer,
      isDue: () => !LayerManager.instance?.isOpened(DialogName.HuanJingSettlementDlg),
      waitsFor: this.wasShown ? ['page'] : [],
    });
    this.wasShown = true;
  }

  private reset(): void {
    for (const timer of [this.timer, this.offerTimer]) TimeManager.clearTimer(timer);
    this.offerTimer = 0;
    this.hasOptions = false;
    this.offer = undefined;
    this.victor = undefined;
    this.wasShown = false;
  }
}
