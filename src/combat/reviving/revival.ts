import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { whenCalm } from '../../engine/game';
import { anybody, ask } from '../../net/ask';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { isExplained } from '../../net/refusals';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { lookOf, type TargetLook } from '../../world/things/look';
import { ThingManager } from '../../world/things/thing-manager';

/** How somebody gets up again: where the map is entered, where he lies, or in town. */
export const REVIVAL = { ENTRY: 1, HERE: 2, TOWN: 3 } as const;

/** A way back, with moments of the server's clock. */
export interface WayBack {
  type: number;
  /** When he may choose it. */
  readyAt: number;
  /** When it happens by itself; 0: never. */
  dueAt: number;
  /** How often it is left today. */
  count: number;
  /** The server hasn't offered it: nobody knows what it will do to him. */
  isUntold?: boolean;
}

export interface WaysBack {
  /** Who has defeated him, if that is known. */
  victor?: TargetLook;
  ways: readonly WayBack[];
}

/** Seconds in which he is seen to fall. */
const FALL = 1;
/** Seconds after which the server won't tell of any ways: whoever gets up by himself, or is led, has done so by then. */
const SILENCE = 4;
/** What he is offered then. */
const usual: readonly WayBack[] = [REVIVAL.ENTRY, REVIVAL.TOWN].map((type) => ({
  type,
  readyAt: 0,
  dueAt: 0,
  count: 0,
  isUntold: true,
}));

/** Leads a defeated character back to life. */
export class Revival extends Singleton {
  private victor?: TargetLook;
  private offer?: WaysBack;
  private timer = 0;
  /** Until the usual ways are offered. */
  private silence = 0;
  /** The server has said how he can get up. */
  private isTold = false;
  /** He has read it: it doesn't come back over a page. */
  private isKnown = false;
  /** The player knows already how he gets up: he has chosen it himself, or there was nothing to choose. */
  private isExpected = false;

  override _init(): void {
    this.on.addEvent(EventType.THING_DEAD, (id, killerId) => {
      if (id !== GlobalData.selfId) return;
      this.isExpected = false;
      // What burns on by itself is told in his own name: nobody knows whose it was.
      const bag = killerId === id ? undefined : ThingManager.instance.getThing(killerId)?.getData();
      if (bag) this.victor = lookOf(bag);
      this.awaitWays();
    });
    this.on.hear(MsgId.S2C_22, (body) => this.hear(body));
    this.on.addEvent(EventType.THING_RELIVE, (id) => id === GlobalData.selfId && this.forget());
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.show();
      // Only then the server hears that he is there.
      whenCalm(LayerManager.instance!, () => this.awaitWays());
    });
    this.on.addEvent(EventType.TUOGUAN_DATA, () => {
      this.show();
      this.awaitWays();
    });
    // Its advice may have led him to a page: he still lies there when he comes back.
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.ReliveBianQiangDlg) this.showSoon();
    });
  }

  override destroy(): void {
    this.forget();
  }

  choose(button: Button, type: number): void {
    const done = () => {
      this.isExpected = true;
    };
    ask([button, anybody], MsgId.C2S_22, { type }, done, (code) => {
      if (!isExplained(code)) MsgManager.showErrorText("You can't revive that way now.");
    });
  }

  /** A server may leave it to him how he gets up, and tell nothing. Who is left to himself needs no way. */
  private awaitWays(): void {
    const { playerData } = GlobalData;
    if (this.silence || this.isTold || playerData.isHosted || !playerData.getNetBoolen(NET_ATT.net_dead)) return;
    this.silence = TimeManager.doOnce(() => {
      this.offer = { victor: this.victor, ways: usual };
      this.show();
    }, SILENCE);
  }

  /** The server tells what he can do, or how he was revived. */
  private hear({ type, ways }: AnswerBody<typeof MsgId.C2S_22>): void {
    if (ways.length) {
      TimeManager.clearTimer(this.silence);
      this.isTold = true;
      const [only] = ways;
      if (ways.length === 1 && only!.auto && only!.auto <= only!.wait) {
        this.isExpected = true;
        this.offer = undefined;
        LayerManager.instance?.closeDlg(DialogName.ReliveBianQiangDlg);
        const seconds = Math.ceil(only!.wait / 1000);
        if (!GlobalData.playerData.isHosted) MsgManager.showText(`You revive in ${seconds} seconds.`);
        return;
      }
      const now = SvrTimeUtils.svrCurTime;
      this.offer = {
        victor: this.victor,
        ways: ways.map(({ wait, auto, ...way }) => ({ ...way, readyAt: now + wait, dueAt: auto && now + auto })),
      };
      this.showSoon();
    } else if (this.isExpected) {
      this.isExpected = false;
    } else if (Object.values<number>(REVIVAL).includes(type) && !GlobalData.playerData.isHosted) {
      takeTurn(
        'alarm',
        dialogTurn(DialogName.ReliveComDlg, () => type),
      );
    }
  }

  private showSoon(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => this.show(), FALL);
  }

  /** Who enters the game as he lay there has to see the world first. Who is left to himself gets up without a word. */
  private show(): void {
    if (!this.offer || GlobalData.playerData.isHosted || !LayerManager.instance?.isOpened(DialogName.MainUI)) return;
    takeTurn('alarm', {
      ...dialogTurn(DialogName.ReliveBianQiangDlg, () => this.offer),
      key: DialogName.ReliveBianQiangDlg,
      isOver: () => !this.offer,
      isDue: () => !LayerManager.instance?.isOpened(DialogName.HuanJingSettlementDlg),
      waitsFor: this.isKnown ? ['page'] : [],
    });
    this.isKnown = true;
  }

  private forget(): void {
    for (const timer of [this.timer, this.silence]) TimeManager.clearTimer(timer);
    this.silence = 0;
    this.isTold = false;
    this.offer = undefined;
    this.victor = undefined;
    this.isKnown = false;
  }
}
