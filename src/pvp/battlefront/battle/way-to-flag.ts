import { ThingType } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { MyComponent } from '../../../core/start/my-component';
import { isIdleOnAuto } from '../../../dungeon/run/on-auto';
import { MsgId } from '../../../net/message-proto';
import { AUTOMOVE_TYPE } from '../../../world/geometry/thing-const';
import { isRed } from '../../../world/heads/sides';
import { MapManager } from '../../../world/maps/map-manager';
import { PlayerControl } from '../../../world/player/player-control';
import { ThingManager } from '../../../world/things/thing-manager';
import { battlegroundTable } from '../../../world/travel/zone-map/map-tables';
import { type Owners, strongholds } from '../../../world/travel/zone-map/strongholds';

/** Seconds between two looks whether he has nothing to do, and those in which he stays where the player has led him. */
const LOOK = 0.5;
const PATIENCE = 5;

/** On "Auto" whoever has nobody to fight goes to the nearest flag that his side doesn't hold, and raises its own. */
export class WayToFlag extends MyComponent {
  owners?: Owners;
  private rest = 0;

  override onLoad(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => {
      this.rest = PATIENCE;
    });
    // It is over, and he reads how it went.
    this.on.hear(MsgId.S2C_1157, () => {
      this.owners = undefined;
      PlayerControl.getInstance().stopMoveAndFight();
    });
    this.schedule(() => this.goOn(), LOOK);
  }

  private goOn(): void {
    this.rest -= LOOK;
    if (this.rest > 0 || !isIdleOnAuto() || MapManager.getInstance().getNearAtkTarget()) return;
    const [x, y] = this.nearest() ?? [];
    if (x === undefined || y === undefined) return;
    const [flag] = ThingManager.instance.getThingAtPos(x, y, ThingType.THING_COLLECT);
    if (flag) PlayerControl.getInstance().doThingClick(flag);
    else PlayerControl.startAutoMoveToMap(GlobalData.playerData.curMapId, x, y, AUTOMOVE_TYPE.move_to_pos);
  }

  private nearest(): readonly [x: number, y: number] | undefined {
    const { owners } = this;
    const { player } = PlayerControl.getInstance();
    const cells = battlegroundTable.get('mxzc');
    if (!owners || !player || !cells) return undefined;
    const own = isRed() ? 1 : 2;
    const wayTo = ([x, y]: readonly [number, number]) => Math.hypot(x - player.logicX, y - player.logicY);
    return strongholds
      .filter(({ field }) => owners[field] !== own)
      .map(({ flag }) => cells[flag])
      .sort((a, b) => wayTo(a) - wayTo(b))[0];
  }
}
