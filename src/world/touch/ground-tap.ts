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

/** A finger that stays down longer than these milliseconds doesn't insist. */
const SHORT = 1500;

/** Sends the character to where the ground was touched. */
export class GroundTap {
  /** Short taps since the last one that counted. */
  private clicks = 0;

  /** A point of the stage, and how many milliseconds the finger was down. */
  tap(point: Point, duration: number): void {
    this.clicks = duration < SHORT ? this.clicks + 1 : 1;
    const warning = this.clicks > 1 ? undefined : warningOf();
    if (warning) {
      MsgManager.showText(warning);
      return;
    }
    this.clicks = 0;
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

/** What a tap would put an end to. Whoever flees from a blow isn't asked twice. */
function warningOf(): string | undefined {
  if (worldServices.isBlowAwaited()) return undefined;
  const { isAutoFighting, isAutoMoving } = GlobalData.playerData;
  if (isAutoFighting) return 'Click again to cancel auto-battle';
  return isAutoMoving ? 'Click again to cancel auto-pathfinding' : undefined;
}
