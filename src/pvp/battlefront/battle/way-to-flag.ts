import { ThingType } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { MyComponent } from '../../../core/start/my-component';
import { isIdleOnAuto } from '../../../dungeon/run/on-auto';
import { MsgId } from '../../../net/message-proto';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../../world/geometry/thing-const';
import { isRed } from '../../../world/heads/sides';
import { MapManager } from '../../../world/maps/map-manager';
import { PlayerControl } from '../../../world/player/player-control';
import { refusalToLead } from '../../../world/player/refusals';
import { ThingManager } from '../../../world/things/thing-manager';
import { battlegroundTable } from '../../../world/travel/zone-map/map-tables';
import { type Owners, type Stronghold, strongholds } from '../../../world/travel/zone-map/strongholds';

/** Seconds between two looks whether he has nothing to do, and those in which he stays where the player has led him. */
const LOOK = 0.5;
const PATIENCE = 5;

/**
 * Whoever goes to a flag that his side doesn't hold raises its own there. On "Auto" he chooses the nearest one by himself
 * while he has nobody to fight.
 */
export class WayToFlag extends MyComponent {
  owners?: Owners;
  private rest = 0;
  /** Where the player has sent him. */
  private chosen?: Stronghold;
  private hasSetOut = false;

  override onLoad(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => {
      this.rest = PATIENCE;
      this.chosen = undefined;
    });
    // Until he has arrived elsewhere this is still there, and would send him to where the flags stand here.
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => {
      this.owners = this.chosen = undefined;
    });
    // It is over, and he reads how it went.
    this.on.hear(MsgId.S2C_1157, () => {
      this.owners = undefined;
      PlayerControl.getInstance().stopMoveAndFight();
    });
    this.schedule(() => this.goOn(), LOOK);
  }

  goTo(place: Stronghold): void {
    const control = PlayerControl.getInstance();
    // Or he would begin anew.
    if (control.isGathering && flagOf(place)?.id === GlobalData.playerData.targetId) return;
    const refusal = refusalToLead();
    if (refusal) {
      MsgManager.showText(refusal);
      return;
    }
    control.takeOver();
    this.chosen = place;
    this.hasSetOut = false;
    this.follow(place);
  }

  private goOn(): void {
    this.rest -= LOOK;
    if (this.chosen) this.follow(this.chosen);
    if (this.rest > 0 || !isIdleOnAuto() || MapManager.getInstance().getNearAtkTarget()) return;
    const place = this.nearest();
    if (place && !raise(place)) walkTo(place);
  }

  private follow(place: Stronghold): void {
    const { player } = PlayerControl.getInstance();
    if (!player || player.isDead()) this.chosen = undefined;
    // Whom somebody holds sets out when he is free.
    if (!player?.canMove() || player.hasGoal || player.isMoving()) return;
    if (!this.hasSetOut) {
      this.hasSetOut = true;
      walkTo(place);
      return;
    }
    this.chosen = undefined;
    if (this.isWanted(place)) raise(place);
  }

  private isWanted({ field }: Stronghold): boolean {
    return !!this.owners && this.owners[field] !== (isRed() ? 1 : 2);
  }

  private nearest(): Stronghold | undefined {
    const { player } = PlayerControl.getInstance();
    if (!player) return undefined;
    const wayTo = (place: Stronghold) => {
      const [x, y] = cellOf(place);
      return Math.hypot(x - player.logicX, y - player.logicY);
    };
    return strongholds.filter((place) => this.isWanted(place)).sort((a, b) => wayTo(a) - wayTo(b))[0];
  }
}

const cellOf = ({ flag }: Stronghold) => battlegroundTable.get('mxzc')![flag];

function walkTo(place: Stronghold): void {
  const [x, y] = cellOf(place);
  PlayerControl.startAutoMoveToMap(GlobalData.playerData.curMapId, x, y, AUTOMOVE_TYPE.move_to_pos);
}

const flagOf = (place: Stronghold) => ThingManager.instance.getThingAtPos(...cellOf(place), ThingType.THING_COLLECT)[0];

/** Whether the flag is in sight. */
function raise(place: Stronghold): boolean {
  const flag = flagOf(place);
  if (flag) PlayerControl.getInstance().doThingClick(flag);
  return !!flag;
}
