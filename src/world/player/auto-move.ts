import { CmdUtils, type Command } from '../../core/cmd-utils';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { AUTO_STATE } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import type { Point } from '../geometry/thing-utils';
import { MapManager } from '../maps/map-manager';
import { zoneTable } from '../maps/map-tables';
import { worldServices } from '../services';
import { personTable } from '../things/tables';
import { ThingManager } from '../things/thing-manager';
import './events';
import { findRoute } from './route';
import { ThingPlayer } from './thing-player';

const { move_to_pos, move_to_npc } = AUTOMOVE_TYPE;
const NOWHERE: Point = { x: -1, y: -1 };
const { instance: events } = EventCenter;

/** Whoever is fast is there before the server has told who stands there: then only the table knows. */
function personAt(mapId: string, x: number, y: number): string | undefined {
  const [seen] = ThingManager.instance.getThingAtPos(x, y, ThingType.THING_NPC);
  return (seen ?? personTable.all().find((one) => one.mapId === mapId && one.initX === x && one.initY === y))?.id;
}

/** Leads the player's character to any cell of any map, and runs a command when he is there. */
export class AutoMove extends Singleton {
  /** The goal of the walk, or (−1, −1). */
  autoMovePos = NOWHERE;
  private autoMoveMap = '';
  private autoMoveType: AUTOMOVE_TYPE = AUTOMOVE_TYPE.default;
  private readonly crossMove = {
    isCrossAutoMove: false,
    /** The maps that lie before him, the next one last. */
    mCrossMapPath: [] as string[],
    mTargetMapPos: NOWHERE,
    mTargetMapId: '',
  };
  /** Looks whether the gate opens at which he waits, until it has answered. */
  protected gateTimer = 0;

  /** The character, as long as he is in the world. */
  get player(): ThingPlayer | undefined {
    const { player } = GlobalData;
    return player instanceof ThingPlayer && player.isValid ? player : undefined;
  }

  override destroy(): void {
    this.stopWaiting();
  }

  /** Nothing when he can't move; else whether he has set out. */
  startAutoMove(
    mapId: string,
    x: number,
    y: number,
    type: AUTOMOVE_TYPE = AUTOMOVE_TYPE.default,
    command: Command | null = null,
    transferId?: string,
    showsTip = true,
  ): boolean | undefined {
    const { playerData } = GlobalData;
    if (!this.player?.canMove()) return undefined;
    playerData.targetCmd = command;
    this.autoMoveMap = mapId;
    this.autoMovePos = { x, y };
    this.autoMoveType = type;
    if (showsTip) events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoMove, transferId, command);
    else events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoMoveEnd);
    this.forgetRoute();
    if (mapId === playerData.curMapId) return this.walk(this.autoMovePos, type || move_to_pos);

    const { crossMove } = this;
    crossMove.mTargetMapId = mapId;
    crossMove.mTargetMapPos = this.autoMovePos;
    this.searchCrossMapPath(playerData.curMapId, mapId, crossMove.mCrossMapPath);
    if (!crossMove.mCrossMapPath.length) {
      MsgManager.showText('Pathfinding not supported');
      this.autoFindPathFailed();
      return false;
    }
    crossMove.isCrossAutoMove = true;
    return this.walkToNextMap();
  }

  searchCrossMapPath(from: string, to: string, route?: string[]): string[] {
    return findRoute(from, to, (mapId) => MapManager.getInstance().getMapConnectData(mapId), route);
  }

  isGoal(mapId: string, x: number, y: number): boolean {
    return mapId === this.autoMoveMap && x === this.autoMovePos.x && y === this.autoMovePos.y;
  }

  /** Gives up the goal, and all that was to happen there. */
  stopAutoMove(): void {
    const { playerData } = GlobalData;
    playerData.targetCmd = null;
    playerData.attackTargetId = null;
    playerData.moveToNearAttack = 0;
    this.clearMoveState();
  }

  clearMoveState(): void {
    this.forgetRoute();
    this.autoMovePos = NOWHERE;
    GlobalData.playerData.isAutoMoving = false;
    events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoMoveEnd);
    events.emit(EventType.SHOW_CHUANSONG);
    this.player?.stopAutoMove();
  }

  /** The command that takes the walk up again, as long as there is one. */
  getAutoMoveCmd(): Command | undefined {
    const { autoMoveMap, autoMovePos } = this;
    const isOnWay = GlobalData.playerData.isAutoMoving && autoMoveMap && autoMovePos.x !== -1;
    return isOnWay ? { cmd: 'goto', pars: [autoMoveMap, autoMovePos.x, autoMovePos.y] } : undefined;
  }

  /** Sets him on the same way again, with all that was to happen at its end; nothing when he isn't on one. */
  protected get continuation(): (() => void) | undefined {
    if (!this.getAutoMoveCmd()) return undefined;
    const { autoMoveMap, autoMoveType } = this;
    const { x, y } = this.autoMovePos;
    const { targetCmd, curMapId } = GlobalData.playerData;
    // His goal was the gate itself: once he is through, he needn't come back for it.
    const isThere = !!this.gateTimer && autoMoveMap === curMapId;
    return () => {
      if (!isThere || GlobalData.playerData.curMapId === autoMoveMap)
        this.startAutoMove(autoMoveMap, x, y, autoMoveType, targetCmd);
      else if (targetCmd) CmdUtils.doCmdOption(targetCmd);
    };
  }

  /** No way leads to the goal. */
  autoFindPathFailed(): void {
    this.stopAutoMove();
  }

  /** The character leaves the map: through the gate to which he walked, or because somebody sends him elsewhere. */
  mapWillChange(): void {
    if (!this.gateTimer) this.stopAutoMove();
    this.stopWaiting();
  }

  /** The character stands on a map that he has just entered. */
  mapChanged(): void {
    const { playerData } = GlobalData;
    this.checkAutoMove();
    if (this.player?.hasGoal) {
      events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.crossMove);
      return;
    }
    const command = playerData.targetCmd;
    if (playerData.isAutoMoving) this.stopAutoMove();
    if (command) CmdUtils.doCmdOption(command);
    else if (zoneTable.get(playerData.curMapId)?.isAuto === 1) worldServices.startAutoFight();
  }

  /** Goes on with a way that leads over several maps. */
  checkAutoMove(): void {
    const { crossMove } = this;
    if (!crossMove.isCrossAutoMove) return;
    if (GlobalData.playerData.curMapId !== crossMove.mTargetMapId) {
      this.walkToNextMap();
    } else {
      crossMove.isCrossAutoMove = false;
      this.walk(crossMove.mTargetMapPos, this.autoMoveType);
    }
  }

  /** The character has arrived on a cell; of an NPC it is the NPC's. */
  onAutoMoveEnd(x: number, y: number, type: AUTOMOVE_TYPE): void {
    const { playerData } = GlobalData;
    const target = playerData.targetId ? ThingManager.instance.getThing(playerData.targetId) : undefined;
    if (type === move_to_pos && target?.getAttValue(NET_ATT.net_pk_relation) === PK_RELATION.ENEMY) {
      worldServices.targetFound(target);
    }
    if (!playerData.isAutoFighting && MapManager.getInstance().checkTransfer(x, y)) {
      this.waitAtGate();
      return;
    }
    const command = playerData.targetCmd;
    this.stopAutoMove();
    if (type === move_to_npc) {
      const id = personAt(playerData.curMapId, x, y);
      if (id) worldServices.checkNpcTask(id, command);
    } else if (command) {
      CmdUtils.doCmdOption(command);
    }
  }

  private walkToNextMap(): boolean {
    const nextMap = this.crossMove.mCrossMapPath.pop() ?? '';
    const gate = MapManager.getInstance().getMapTeleport(GlobalData.playerData.curMapId, nextMap);
    if (gate) return this.walk({ x: gate.currX, y: gate.currY }, move_to_pos);
    this.autoFindPathFailed();
    return false;
  }

  private walk({ x, y }: Point, type: AUTOMOVE_TYPE): boolean {
    const setsOut = this.player?.startAutoMove2Pos(x, y, type) ?? false;
    if (!setsOut) this.autoFindPathFailed();
    return setsOut;
  }

  /** It may refuse him: then he has arrived nowhere. */
  private waitAtGate(): void {
    this.stopWaiting();
    this.gateTimer = TimeManager.doLoop(() => {
      if (!MapManager.getInstance().isTransferPending) this.stopAutoMove();
    }, 0);
  }

  private stopWaiting(): void {
    TimeManager.clearTimer(this.gateTimer);
    this.gateTimer = 0;
  }

  /** Whoever waits at a gate has other plans now. */
  private forgetRoute(): void {
    this.stopWaiting();
    this.crossMove.isCrossAutoMove = false;
    this.crossMove.mCrossMapPath.length = 0;
  }
}
