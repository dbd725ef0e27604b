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
import { npcTable } from '../things/tables';
import { ThingManager } from '../things/thing-manager';
import './events';
import { findRoute } from './route';
import { ThingPlayer } from './thing-player';

const { move_to_pos, move_to_npc } = AUTOMOVE_TYPE;
const NO_POSITION: Point = { x: -1, y: -1 };
const { instance: events } = EventCenter;

/**
 * Id of the NPC on a cell. A fast player may arrive before the server has sent the NPC, so the table is searched too.
 */
function npcAt(mapId: string, x: number, y: number): string | undefined {
  const [seen] = ThingManager.instance.getThingAtPos(x, y, ThingType.THING_NPC);
  return (seen ?? npcTable.all().find((one) => one.mapId === mapId && one.initX === x && one.initY === y))?.id;
}

/** Lets the player's character walk to a cell on any map, and runs a command when he arrives. */
export class AutoMove extends Singleton {
  /** Destination of the walk, or (-1, -1). */
  autoMovePos = NO_POSITION;
  private autoMoveMap = '';
  private autoMoveType: AUTOMOVE_TYPE = AUTOMOVE_TYPE.default;
  private readonly crossMove = {
    isCrossAutoMove: false,
    /** Maps on the way to the destination. The next one is the last in the list. */
    mCrossMapPath: [] as string[],
    mTargetMapPos: NO_POSITION,
    mTargetMapId: '',
  };
  /** Timer that runs while the character waits at a gate for the server's answer. */
  protected gateTimer = 0;

  /** The player's character. `undefined` while he isn't in the world. */
  get player(): ThingPlayer | undefined {
    const { player } = GlobalData;
    return player instanceof ThingPlayer && player.isValid ? player : undefined;
  }

  override destroy(): void {
    this.stopWaiting();
  }

  /** Starts a walk. Returns whether the character has set out, or `undefined` if he can't move. */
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
    this.dropRoute();
    if (mapId === playerData.curMapId) return this.walkToCell(this.autoMovePos, type || move_to_pos);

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

  /** Ends the walk, and drops the command for the destination. */
  stopAutoMove(): void {
    const { playerData } = GlobalData;
    playerData.targetCmd = null;
    playerData.attackTargetId = null;
    playerData.moveToNearAttack = 0;
    this.clearMoveState();
  }

  clearMoveState(): void {
    this.dropRoute();
    this.autoMovePos = NO_POSITION;
    GlobalData.playerData.isAutoMoving = false;
    events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoMoveEnd);
    events.emit(EventType.SHOW_CHUANSONG);
    this.player?.stopAutoMove();
  }

  /** Command that resumes the walk. `undefined` if the character isn't walking. */
  getAutoMoveCmd(): Command | undefined {
    const { autoMoveMap, autoMovePos } = this;
    const isOnWay = GlobalData.playerData.isAutoMoving && autoMoveMap && autoMovePos.x !== -1;
    return isOnWay ? { cmd: 'goto', pars: [autoMoveMap, autoMovePos.x, autoMovePos.y] } : undefined;
  }

  /** Function that resumes the walk, with the command for its end. `undefined` if the character isn't walking. */
  protected get continuation(): (() => void) | undefined {
    if (!this.getAutoMoveCmd()) return undefined;
    const { autoMoveMap, autoMoveType } = this;
    const { x, y } = this.autoMovePos;
    const { targetCmd, curMapId } = GlobalData.playerData;
    // If the destination was the gate itself, the character needn't return to it afterwards.
    const isThere = !!this.gateTimer && autoMoveMap === curMapId;
    return () => {
      if (!isThere || GlobalData.playerData.curMapId === autoMoveMap)
        this.startAutoMove(autoMoveMap, x, y, autoMoveType, targetCmd);
      else if (targetCmd) CmdUtils.doCmdOption(targetCmd);
    };
  }

  /** Called when no path leads to the destination. */
  autoFindPathFailed(): void {
    this.stopAutoMove();
  }

  /** Called when the character leaves the map: through the gate to which he walked, or because he is sent elsewhere. */
  mapWillChange(): void {
    if (!this.gateTimer) this.stopAutoMove();
    this.stopWaiting();
  }

  /** Called when the character has entered another map. */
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

  /** Continues a walk that leads over several maps. */
  checkAutoMove(): void {
    const { crossMove } = this;
    if (!crossMove.isCrossAutoMove) return;
    if (GlobalData.playerData.curMapId !== crossMove.mTargetMapId) {
      this.walkToNextMap();
    } else {
      crossMove.isCrossAutoMove = false;
      this.walkToCell(crossMove.mTargetMapPos, this.autoMoveType);
    }
  }

  /** Called when the character has reached a cell, or the NPC on it. */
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
      const id = npcAt(playerData.curMapId, x, y);
      if (id) worldServices.checkNpcTask(id, command);
    } else if (command) {
      CmdUtils.doCmdOption(command);
    }
  }

  private walkToNextMap(): boolean {
    const nextMap = this.crossMove.mCrossMapPath.pop() ?? '';
    const gate = MapManager.getInstance().getMapTeleport(GlobalData.playerData.curMapId, nextMap);
    if (gate) return this.walkToCell({ x: gate.currX, y: gate.currY }, move_to_pos);
    this.autoFindPathFailed();
    return false;
  }

  private walkToCell({ x, y }: Point, type: AUTOMOVE_TYPE): boolean {
    const setsOut = this.player?.startAutoMove2Pos(x, y, type) ?? false;
    if (!setsOut) this.autoFindPathFailed();
    return setsOut;
  }

  /** Waits for the server's answer at a gate. If the character isn't let through, the walk ends. */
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

  /** Drops the route over several maps, when the character gets another destination. */
  private dropRoute(): void {
    this.stopWaiting();
    this.crossMove.isCrossAutoMove = false;
    this.crossMove.mCrossMapPath.length = 0;
  }
}
