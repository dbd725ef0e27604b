import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, type TaskRow } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { MsgId } from '../../net/message-proto';
import { CELL, type Point } from '../../world/geometry/thing-utils';
import { PlayerControl } from '../../world/player/player-control';
import { gatherableTable } from '../../world/things/tables';
import { plantAtHand } from './plants';

/** Seconds between two looks whether he has his hands free. */
const LOOK = 0.4;
/** In cells: whoever is farther from where it grows has been sent elsewhere. */
const PATCH = 12;
/** So often he turns to the same plant: something may have come between, but perhaps he can't have it. */
const TRIES = 3;

type Work = Readonly<Partial<TaskRow>>;

interface Patch extends Point {
  mapId: string;
}
const NOWHERE: Patch = { mapId: '', x: 0, y: 0 };

/** Lets him gather one plant after the other, until the task has enough or the player wants something else. */
export class Harvest extends Singleton {
  private task?: Work;
  private patch = NOWHERE;
  private timer = 0;
  private isThere = false;
  private last = '';
  private tries = 0;

  override _init(): void {
    this.on.addEvent(EventType.PLAYER_TAKES_OVER, () => this.end());
    this.on.addEvent(EventType.TASK_REMOVE, ({ id }) => id === this.task?.id && this.end());
    this.on.addEvent(MsgId.S2C_423, (_code, news) => {
      if (news && news.id === this.task?.id && news.status !== TASK_STATUS.TASK_STATE_ACCEPTED) this.end();
    });
  }

  override destroy(): void {
    this.end();
  }

  /** Also while he is still on his way there, unless it grows where he stands. */
  begin(task: Work, isHere = false): void {
    if (task === this.task) return;
    this.end();
    this.task = task;
    this.patch = isHere ? placeOfPlayer() : patchOf(task);
    this.timer = TimeManager.doLoop(() => this.look(), LOOK);
  }

  end(): void {
    TimeManager.clearTimer(this.timer);
    Object.assign(this, { task: undefined, timer: 0, isThere: false, last: '', tries: 0 });
  }

  private look(): void {
    const control = PlayerControl.getInstance();
    const { player } = control;
    if (!player || player.isAway || player.isHeld || player.hasGoal || player.isMoving()) return;
    if (control.isGathering || control.isNpcChating || GlobalData.playerData.targetId) return;
    const wasThere = this.isThere;
    this.isThere = isNear(this.patch);
    if (player.isDead() || (wasThere && !this.isThere)) this.end();
    if (!this.isThere) return;
    // Others gather here as well: what is left may stand at the other end.
    const plant = plantAtHand(wantedPlant(this.task!), PATCH * CELL);
    if (!plant) return;
    this.tries = plant.id === this.last ? this.tries + 1 : 1;
    this.last = plant.id;
    if (this.tries > TRIES) this.end();
    else control.doThingClick(plant);
  }
}

/** The kind that a task asks for; empty: any. Nothing, when it isn't about plants. */
export function wantedPlant({ finishCondition, finishConditionPars = [] }: Work): string | undefined {
  const what = `${finishConditionPars[1] ?? ''}`;
  if (finishCondition === 'F_Gather') return what;
  return finishCondition === 'F_BringItem'
    ? gatherableTable.all().find(({ itemId }) => itemId === what)?.id
    : undefined;
}

/** To where the task leads. */
function patchOf({ docmd = [] }: Work): Patch {
  const [, mapId = '', x, y] = docmd;
  return { mapId: `${mapId}`, x: Number(x), y: Number(y) };
}

function placeOfPlayer(): Patch {
  const { logicX: x = 0, logicY: y = 0 } = PlayerControl.getInstance().player ?? {};
  return { mapId: GlobalData.playerData.curMapId, x, y };
}

function isNear({ mapId, x, y }: Patch): boolean {
  const here = placeOfPlayer();
  return mapId === here.mapId && Math.hypot(here.x - x, here.y - y) < PATCH;
}
