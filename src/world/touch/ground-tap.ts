import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { PlayerControl } from '../player/player-control';
import { MainScene } from '../scene/main-scene';
import { worldServices } from '../services';

/** Milliseconds after which a touch no longer counts as a tap that confirms the warning. */
const MAX_TAP_MS = 1500;

/** Sends the character to the position where the player taps the ground. */
export class GroundTap {
  /** Number of short taps since the last one that was carried out. */
  private shortTaps = 0;

  /** Handles a tap on a point of the stage. `duration`: milliseconds for which the finger was down. */
  tap(point: Point, duration: number): void {
    this.shortTaps = duration < MAX_TAP_MS ? this.shortTaps + 1 : 1;
    const warning = this.shortTaps > 1 ? undefined : tapWarning();
    if (warning) {
      MsgManager.showText(warning);
      return;
    }
    this.shortTaps = 0;
    const control = PlayerControl.getInstance();
    control.takeOver();
    const { map, thingNode } = MainScene.instance!;
    if (!control.player?.canMove()) return;
    const place = thingNode.toLocal(point);
    GlobalConfig.mouseScenePos = { x: place.x, y: place.y };
    const { x, y } = ThingUtils.pixesPos2LogicPos(place.x, place.y);
    control.startAutoMove(GlobalData.playerData.curMapId, x, y, AUTOMOVE_TYPE.default, null, undefined, false);
    map.addMapEffect(x, y, 'zhizhen', 'animation', 0, undefined, 'other');
    EventCenter.instance.emit(EventType.ROCKER_MOUSE_CLICK, point, GlobalConfig.mouseScenePos);
  }
}

/**
 * Warning that a tap would end auto-battle or a walk. There is none when an attack is about to hit, so that the player
 * can escape.
 */
function tapWarning(): string | undefined {
  if (worldServices.isAttackAnnounced()) return undefined;
  const { isAutoFighting, isAutoMoving } = GlobalData.playerData;
  if (isAutoFighting) return 'Click again to cancel auto-battle';
  return isAutoMoving ? 'Click again to cancel auto-pathfinding' : undefined;
}
