import { ThingType } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { MyComponent } from '../../../core/start/my-component';
import { isIdleOnAuto } from '../../../dungeon/run/on-auto';
import { MsgId } from '../../../net/message-proto';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../../world/geometry/thing-const';
import { isOnRedSide } from '../../../world/heads/sides';
import { MapManager } from '../../../world/maps/map-manager';
import { PlayerControl } from '../../../world/player/player-control';
import { whyCannotSteer } from '../../../world/player/refusals';
import { ThingManager } from '../../../world/things/thing-manager';
import { battlegroundTable } from '../../../world/travel/zone-map/map-tables';
import { type Stronghold, type StrongholdOwners, strongholds } from '../../../world/travel/zone-map/strongholds';

/**
 * Seconds between two checks whether the character is idle, and seconds for which he stays where the player has led
 * him.
 */
const IDLE_CHECK_SECONDS = 0.5;
const MANUAL_CONTROL_SECONDS = 5;

/**
 * Lets the character raise the flags to which the player sends him. On "Auto" he goes to the nearest flag that his side
 * doesn't hold, while he has nobody to fight.
 */
export class WayToFlag extends MyComponent {
  owners?: StrongholdOwners;
  private staySeconds = 0;
  /** Stronghold to which the player has sent the character. */
  private chosenPlace?: Stronghold;
  private hasSetOut = false;

  override onLoad(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => {
      this.staySeconds = MANUAL_CONTROL_SECONDS;
      this.chosenPlace = undefined;
    });
    // Forgets the owners: the character would go to the cells of the flags on the new map.
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => {
      this.owners = this.chosenPlace = undefined;
    });
    // The battle is over: the character stops while the player reads the results.
    this.on.handleMessage(MsgId.S2C_1157, () => {
      this.owners = undefined;
      PlayerControl.getInstance().stopMoveAndFight();
    });
    this.schedule(() => this.continueToFlag(), IDLE_CHECK_SECONDS);
  }

  captureFlag(place: Stronghold): void {
    const control = PlayerControl.getInstance();
    // Another tap on the flag would start raising it from the beginning.
    if (control.isGathering && flagOf(place)?.id === GlobalData.playerData.targetId) return;
    const refusal = whyCannotSteer();
    if (refusal) {
      MsgManager.showText(refusal);
      return;
    }
    control.takeOver();
    this.chosenPlace = place;
    this.hasSetOut = false;
    this.walkToAndRaiseFlag(place);
  }

  private continueToFlag(): void {
    this.staySeconds -= IDLE_CHECK_SECONDS;
    if (this.chosenPlace) this.walkToAndRaiseFlag(this.chosenPlace);
    if (this.staySeconds > 0 || !isIdleOnAuto() || MapManager.getInstance().getNearAtkTarget()) return;
    const place = this.nearestFlagToCapture();
    if (place && !raiseFlag(place)) walkToFlag(place);
  }

  private walkToAndRaiseFlag(place: Stronghold): void {
    const { player } = PlayerControl.getInstance();
    if (!player || player.isDead()) this.chosenPlace = undefined;
    // A character that can't move sets out once he is free.
    if (!player?.canMove() || player.hasGoal || player.isMoving()) return;
    if (!this.hasSetOut) {
      this.hasSetOut = true;
      walkToFlag(place);
      return;
    }
    this.chosenPlace = undefined;
    if (this.canCapture(place)) raiseFlag(place);
  }

  private canCapture({ field }: Stronghold): boolean {
    return !!this.owners && this.owners[field] !== (isOnRedSide() ? 1 : 2);
  }

  private nearestFlagToCapture(): Stronghold | undefined {
    const { player } = PlayerControl.getInstance();
    if (!player) return undefined;
    const wayTo = (place: Stronghold) => {
      const [x, y] = flagCellOf(place);
      return Math.hypot(x - player.logicX, y - player.logicY);
    };
    return strongholds.filter((place) => this.canCapture(place)).sort((a, b) => wayTo(a) - wayTo(b))[0];
  }
}

const flagCellOf = ({ flag }: Stronghold) => battlegroundTable.get('mxzc')![flag];

function walkToFlag(place: Stronghold): void {
  const [x, y] = flagCellOf(place);
  PlayerControl.startAutoMoveToMap(GlobalData.playerData.curMapId, x, y, AUTOMOVE_TYPE.move_to_pos);
}

const flagOf = (place: Stronghold) =>
  ThingManager.instance.getThingAtPos(...flagCellOf(place), ThingType.THING_COLLECT)[0];

/** Starts to raise the flag, and returns whether it is in sight. */
function raiseFlag(place: Stronghold): boolean {
  const flag = flagOf(place);
  if (flag) PlayerControl.getInstance().doThingClick(flag);
  return !!flag;
}
