import { ArenaType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { type Asker, anybody, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Entrant } from './entrants';
import { type FightKind, fightKinds } from './fight-kinds';

/** Shows what the server has fought, from the count-down to the result. */
export class ArenaPkManager extends Singleton {
  /** The fight that comes is a replay. */
  lookRiZhi = false;
  /** The attacker first. */
  sides?: readonly [Entrant, Entrant];
  /** What a bystander was told of it. */
  log?: Body<'CombatLogList'>;
  /** The result is there. */
  isOver = false;
  /** The ring isn't ready yet for those who come. */
  isPreparing = false;
  private kind?: FightKind;
  private isResultAsked = false;
  /** Asks once more for what was lost with the connection. */
  private askAgain?: () => void;

  override _init(): void {
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      const { askAgain } = this;
      this.askAgain = undefined;
      askAgain?.();
    });
  }

  /** Two have fought, or will be seen to once more. */
  begin(type: number, [attacker, defender]: readonly Entrant[]): void {
    const kind = fightKinds.get(type);
    if (!kind || !attacker || !defender) {
      MyLog.error('there is nothing to show of a fight of kind', type);
      return;
    }
    this.close();
    GlobalData.playerData.arenaType = type;
    Object.assign(this, { kind, sides: [attacker, defender] });
    if (kind.isQuick() && !this.lookRiZhi) {
      this.askResult();
      return;
    }
    this.askLog();
    this.isPreparing = true;
    LayerManager.showDlgById(kind.dialogs.ring);
    LayerManager.showDlgById(kind.dialogs.countDown, this.sides);
  }

  /** The duel of guilds tells whoever fights first. */
  onGuildTZSuccess(...sides: readonly Entrant[]): void {
    // A replay that was left before may still be remembered.
    this.lookRiZhi = false;
    this.begin(ArenaType.guild, sides);
  }

  initCombatLit(log: Body<'CombatLogList'>): void {
    this.log = log;
  }

  get isCounting(): boolean {
    return !!this.kind && !!LayerManager.instance?.isOpened(this.kind.dialogs.countDown);
  }

  get rounds(): FightKind['rounds'] {
    return this.kind?.rounds;
  }

  /** The next teams come in; false: that was the last round. */
  goOn(): boolean {
    const { kind } = this;
    const next = !this.isResultAsked && kind?.rounds?.next();
    if (!kind || !next) return false;
    Object.assign(this, next, { isPreparing: true });
    LayerManager.showDlgById(kind.dialogs.ring);
    LayerManager.showDlgById(kind.dialogs.countDown, next.sides);
    return true;
  }

  /** Whoever has seen enough, or all of it, wants to know how it has ended. */
  askResult(asker: Asker = anybody): void {
    const { kind, sides } = this;
    if (!kind || this.isResultAsked) return;
    this.isResultAsked = true;
    // Another fight may be shown by then.
    const ifShown = (run: () => void) => () => this.sides === sides && run();
    const hear = ifShown(() => {
      this.isOver = true;
    });
    const lose = ifShown(() => {
      this.isResultAsked = false;
      this.askAgain = () => this.askResult();
    });
    ask(
      asker,
      kind.asks.result,
      { str: kind.replay() },
      hear,
      ifShown(() => this.close()),
      lose,
    );
  }

  /** Ends the fight, and what it is seen in. */
  close(): void {
    const { kind } = this;
    Object.assign(this, { kind: undefined, sides: undefined, log: undefined, askAgain: undefined });
    this.isOver = this.isResultAsked = this.isPreparing = false;
    if (!kind) return;
    LayerManager.instance?.closeDlg(kind.dialogs.countDown);
    LayerManager.instance?.closeDlg(kind.dialogs.ring);
  }

  private askLog(): void {
    const { kind } = this;
    const lose = () => {
      this.askAgain = () => this.askLog();
    };
    if (kind) ask(anybody, kind.asks.log, {}, undefined, undefined, lose);
  }
}
