import { ArenaType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Entrant } from './entrants';
import { type FightKind, fightKinds } from './fight-kinds';

/** Shows fights that the server has calculated, from the countdown to the result. */
export class ArenaPkManager extends Singleton {
  /** Whether the next fight is a replay from the log. */
  lookRiZhi = false;
  /** Both sides of the fight, the attacker first. */
  sides?: readonly [Entrant, Entrant];
  /** Messages that a spectator of the fight received, with their times. */
  log?: Body<'CombatLogList'>;
  /** Whether the result has arrived. */
  isOver = false;
  /** Whether the ring is still loading: the countdown waits for it. */
  isPreparing = false;
  private kind?: FightKind;
  private isResultRequested = false;
  /** Repeats a request that was lost with the connection. */
  private repeatLostRequest?: () => void;

  override _init(): void {
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      const { repeatLostRequest } = this;
      this.repeatLostRequest = undefined;
      repeatLostRequest?.();
    });
  }

  /** Shows a fight that has just been fought, or a replay. */
  showFight(type: number, [attacker, defender]: readonly Entrant[]): void {
    const kind = fightKinds.get(type);
    if (!kind || !attacker || !defender) {
      MyLog.error("can't show a fight: unknown type, or a side is missing", type);
      return;
    }
    this.closeFight();
    GlobalData.playerData.arenaType = type;
    Object.assign(this, { kind, sides: [attacker, defender] });
    if (kind.isQuick() && !this.lookRiZhi) {
      this.requestResult();
      return;
    }
    this.requestLog();
    this.isPreparing = true;
    LayerManager.showDlgById(kind.dialogs.ring);
    LayerManager.showDlgById(kind.dialogs.countDown, this.sides);
  }

  /** Starts a guild duel with the teams of its first round. */
  onGuildTZSuccess(...sides: readonly Entrant[]): void {
    // Clears the flag, which may still be set by a replay that the player has left.
    this.lookRiZhi = false;
    this.showFight(ArenaType.guild, sides);
  }

  initCombatLit(log: Body<'CombatLogList'>): void {
    this.log = log;
  }

  get isCountdownOpen(): boolean {
    return !!this.kind && !!LayerManager.instance?.isOpened(this.kind.dialogs.countDown);
  }

  get rounds(): FightKind['rounds'] {
    return this.kind?.rounds;
  }

  /** Starts the next round; returns false after the last one. */
  startNextRound(): boolean {
    const { kind } = this;
    const next = !this.isResultRequested && kind?.rounds?.next();
    if (!kind || !next) return false;
    Object.assign(this, next, { isPreparing: true });
    LayerManager.showDlgById(kind.dialogs.ring);
    LayerManager.showDlgById(kind.dialogs.countDown, next.sides);
    return true;
  }

  /** Requests the result, which ends the fight on the screen. */
  requestResult(asker: RequestSender = unboundSender): void {
    const { kind, sides } = this;
    if (!kind || this.isResultRequested) return;
    this.isResultRequested = true;
    // Runs a callback only if the same fight is still on the screen when the answer arrives.
    const ifShown = (run: () => void) => () => this.sides === sides && run();
    const hear = ifShown(() => {
      this.isOver = true;
    });
    const lose = ifShown(() => {
      this.isResultRequested = false;
      this.repeatLostRequest = () => this.requestResult();
    });
    sendRequest(
      asker,
      kind.asks.result,
      { str: kind.replay() },
      hear,
      ifShown(() => this.closeFight()),
      lose,
    );
  }

  /** Ends the fight and closes its dialogs. */
  closeFight(): void {
    const { kind } = this;
    Object.assign(this, { kind: undefined, sides: undefined, log: undefined, repeatLostRequest: undefined });
    this.isOver = this.isResultRequested = this.isPreparing = false;
    if (!kind) return;
    LayerManager.instance?.closeDlg(kind.dialogs.countDown);
    LayerManager.instance?.closeDlg(kind.dialogs.ring);
  }

  private requestLog(): void {
    const { kind } = this;
    const lose = () => {
      this.repeatLostRequest = () => this.requestLog();
    };
    if (kind) sendRequest(unboundSender, kind.asks.log, {}, undefined, undefined, lose);
  }
}
