import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { PlayerControl } from '../../world/player/player-control';
import { currentRun, isLed } from './current-run';
import { isIdleOnAuto } from './on-auto';

/** Seconds between two looks whether something has held him up. */
const LOOK = 0.5;
/** So many of them he stands about before the player is shown where to tap, and then between two times. */
const PATIENCE = 6;
/** Cells. */
const NEAR = 2;

/** Whoever fights by hand stands before somebody already: he would only stay there. */
function standsAt(x: number, y: number): boolean {
  const cell = PlayerControl.getInstance().player?.getLogicPos();
  return !GlobalData.playerData.isFubenAutoFight && !!cell && Math.hypot(cell.x - x, cell.y - y) < NEAR;
}

/** He fights those on his way by himself. */
function isHeldUp(): boolean {
  const { isFubenAutoFight, isAutoFighting, targetId } = GlobalData.playerData;
  return isFubenAutoFight && isAutoFighting && !!targetId;
}

/** Leads the character to a boss. Whoever stands on the way only holds him up: when they are beaten he walks on. */
export class WayToBoss extends MyComponent {
  /** He fights by himself, but nobody has said whom: all others wait for him, too. */
  onWait?: () => void;
  private bossId = '';
  private idleLooks = 0;

  override onLoad(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => this.end());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.end());
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.end());
    this.schedule(() => this.goOn(), LOOK);
  }

  setOut(bossId: string): void {
    // Sent there once more, he would only break off his cast.
    if (bossId === this.bossId && isHeldUp()) return;
    const { curMapId } = GlobalData.playerData;
    this.bossId = bossId;
    look(this, MsgId.C2S_319, { str: bossId }, ({ it1, it2 }) => {
      if (bossId !== this.bossId || curMapId !== GlobalData.playerData.curMapId) return;
      if (standsAt(it1, it2)) MsgManager.showText('Enemies block the way. Defeat them or turn on Auto');
      PlayerControl.startAutoMoveToMap(curMapId, it1, it2, AUTOMOVE_TYPE.move_to_pos, { cmd: 'autofight' });
    });
  }

  private end(): void {
    this.bossId = '';
  }

  private waitForWord(): void {
    this.idleLooks = isIdleOnAuto() && !isLed() ? this.idleLooks + 1 : 0;
    if (this.idleLooks && this.idleLooks % PATIENCE === 0) this.onWait?.();
  }

  private goOn(): void {
    const { bossId } = this;
    if (!bossId) {
      this.waitForWord();
      return;
    }
    const isAlive = currentRun.bosses.some(({ tId, death }) => tId === bossId && death === 0);
    if (!isAlive || isLed()) this.end();
    // He may have charged off, with the others after him.
    else if (!uiServices.isBossThere() && isIdleOnAuto()) this.setOut(bossId);
  }
}
