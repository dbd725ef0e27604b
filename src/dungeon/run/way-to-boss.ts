import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { PlayerControl } from '../../world/player/player-control';
import { currentRun, isGuided } from './current-run';
import { isIdleOnAuto } from './on-auto';

/** Seconds between two checks whether something has stopped the character. */
const CHECK_SECONDS = 0.5;
/**
 * Number of checks with an idle character after which the player is shown where to tap. The hint is repeated after as
 * many checks.
 */
const IDLE_CHECKS_BEFORE_HINT = 6;
const NEAR_DISTANCE_CELLS = 2;

/**
 * Whether the character already stands near the cell while the player fights by hand, so that a walk there would change
 * nothing.
 */
function isStandingNear(x: number, y: number): boolean {
  const cell = PlayerControl.getInstance().player?.getLogicPos();
  return !GlobalData.playerData.isFubenAutoFight && !!cell && Math.hypot(cell.x - x, cell.y - y) < NEAR_DISTANCE_CELLS;
}

/** Whether auto-battle is fighting enemies on the way. */
function isFightingOnWay(): boolean {
  const { isFubenAutoFight, isAutoFighting, targetId } = GlobalData.playerData;
  return isFubenAutoFight && isAutoFighting && !!targetId;
}

/** Leads the character to a boss. Enemies on the way only interrupt the walk, which goes on when they are defeated. */
export class WayToBoss extends MyComponent {
  /**
   * Called when the character is idle although auto-battle is on, as the player hasn't chosen the next boss. The whole
   * team waits for that.
   */
  onWait?: () => void;
  private bossId = '';
  private idleChecks = 0;

  override onLoad(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => this.stopWalk());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.stopWalk());
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.stopWalk());
    this.schedule(() => this.continueWalk(), CHECK_SECONDS);
  }

  walkToBoss(bossId: string): void {
    // Setting out again would only interrupt the character's cast.
    if (bossId === this.bossId && isFightingOnWay()) return;
    const { curMapId } = GlobalData.playerData;
    this.bossId = bossId;
    queryServer(this, MsgId.C2S_319, { str: bossId }, ({ it1, it2 }) => {
      if (bossId !== this.bossId || curMapId !== GlobalData.playerData.curMapId) return;
      if (isStandingNear(it1, it2)) MsgManager.showText('Enemies block the way. Defeat them or turn on Auto');
      PlayerControl.startAutoMoveToMap(curMapId, it1, it2, AUTOMOVE_TYPE.move_to_pos, { cmd: 'autofight' });
    });
  }

  private stopWalk(): void {
    this.bossId = '';
  }

  private reportIdleCharacter(): void {
    this.idleChecks = isIdleOnAuto() && !isGuided() ? this.idleChecks + 1 : 0;
    if (this.idleChecks && this.idleChecks % IDLE_CHECKS_BEFORE_HINT === 0) this.onWait?.();
  }

  private continueWalk(): void {
    const { bossId } = this;
    if (!bossId) {
      this.reportIdleCharacter();
      return;
    }
    const isAlive = currentRun.bosses.some(({ tId, death }) => tId === bossId && death === 0);
    if (!isAlive || isGuided()) this.stopWalk();
    // Sets out again, as the character may have left the path to charge at an enemy.
    else if (!uiServices.isBossThere() && isIdleOnAuto()) this.walkToBoss(bossId);
  }
}
