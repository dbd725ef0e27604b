import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, type TaskRow } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { MsgId } from '../../net/message-proto';
import { CELL_SIZE, type Point } from '../../world/geometry/thing-utils';
import { PlayerControl } from '../../world/player/player-control';
import { gatherableTable } from '../../world/things/tables';
import { nearestPlant } from './plants';

/** Seconds between two checks whether the character can gather the next plant. */
const GATHERING_CHECK_SECONDS = 0.4;
/** Distance in cells from where the plants grow. A character who is farther away has been sent elsewhere. */
const MAX_PLANT_DISTANCE = 12;
/**
 * Maximum number of attempts at the same plant. Another character may have interrupted one, but perhaps the character
 * can't gather the plant at all.
 */
const MAX_GATHERING_TRIES = 3;

type GatheringTask = Readonly<Partial<TaskRow>>;

interface GatheringPlace extends Point {
  mapId: string;
}
const UNKNOWN_PLACE: GatheringPlace = { mapId: '', x: 0, y: 0 };

/**
 * Lets the character gather one plant after the other, until the task has enough or the player wants something else.
 */
export class Harvest extends Singleton {
  private task?: GatheringTask;
  private gatheringPlace = UNKNOWN_PLACE;
  private timer = 0;
  private isThere = false;
  private lastPlantId = '';
  private tries = 0;

  override _init(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => this.stopGathering());
    this.on.addEvent(EventType.TASK_REMOVE, ({ id }) => id === this.task?.id && this.stopGathering());
    this.on.addEvent(MsgId.S2C_423, (_code, news) => {
      if (news && news.id === this.task?.id && news.status !== TASK_STATUS.TASK_STATE_ACCEPTED) this.stopGathering();
    });
  }

  override destroy(): void {
    this.stopGathering();
  }

  /**
   * Starts gathering for a task, also while the character is still on the way. `isHere`: the plants grow where the
   * character stands.
   */
  startGathering(task: GatheringTask, isHere = false): void {
    if (task === this.task) return;
    this.stopGathering();
    this.task = task;
    this.gatheringPlace = isHere ? placeOfPlayer() : gatheringPlaceOf(task);
    this.timer = TimeManager.doLoop(() => this.gatherNext(), GATHERING_CHECK_SECONDS);
  }

  stopGathering(): void {
    TimeManager.clearTimer(this.timer);
    this.task = undefined;
    this.timer = this.tries = 0;
    this.isThere = false;
    this.lastPlantId = '';
  }

  private gatherNext(): void {
    const control = PlayerControl.getInstance();
    const { player } = control;
    if (!player || player.isAway || player.isHeld || player.hasGoal || player.isMoving()) return;
    if (control.isGathering || control.isNpcChating || GlobalData.playerData.targetId) return;
    const wasThere = this.isThere;
    this.isThere = isCharacterNear(this.gatheringPlace);
    if (player.isDead() || (wasThere && !this.isThere)) this.stopGathering();
    if (!this.isThere) return;
    // Others gather here, too: the remaining plants may stand at the other end.
    const plant = nearestPlant(wantedPlant(this.task!), MAX_PLANT_DISTANCE * CELL_SIZE);
    if (!plant) return;
    this.tries = plant.id === this.lastPlantId ? this.tries + 1 : 1;
    this.lastPlantId = plant.id;
    if (this.tries > MAX_GATHERING_TRIES) this.stopGathering();
    else control.doThingClick(plant);
  }
}

/** Returns the id of the plant that a task asks for. Empty: any plant. `undefined`: the task isn't about plants. */
export function wantedPlant({ finishCondition, finishConditionPars = [] }: GatheringTask): string | undefined {
  const what = `${finishConditionPars[1] ?? ''}`;
  if (finishCondition === 'F_Gather') return what;
  return finishCondition === 'F_BringItem'
    ? gatherableTable.all().find(({ itemId }) => itemId === what)?.id
    : undefined;
}

/** Returns the place to which the task leads. */
function gatheringPlaceOf({ docmd = [] }: GatheringTask): GatheringPlace {
  const [, mapId = '', x, y] = docmd;
  return { mapId: `${mapId}`, x: Number(x), y: Number(y) };
}

function placeOfPlayer(): GatheringPlace {
  const { logicX: x = 0, logicY: y = 0 } = PlayerControl.getInstance().player ?? {};
  return { mapId: GlobalData.playerData.curMapId, x, y };
}

function isCharacterNear({ mapId, x, y }: GatheringPlace): boolean {
  const here = placeOfPlayer();
  return mapId === here.mapId && Math.hypot(here.x - x, here.y - y) < MAX_PLANT_DISTANCE;
}
