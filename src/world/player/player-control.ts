import type { Command } from '../../core/cmd-utils';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { AUTO_STATE } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { TimeManager } from '../../core/time/time-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import type { Point } from '../geometry/thing-utils';
import { MapManager } from '../maps/map-manager';
import { worldServices } from '../services';
import type { Thing } from '../things/thing';
import { ThingManager } from '../things/thing-manager';
import { AutoMove } from './auto-move';
import { whyCannotMove } from './refusals';
import type { ThingPlayer } from './thing-player';

const { THING_USER, THING_MONSTER, THING_NPC, THING_COLLECT } = ThingType;
/** Radius in cells of the area in which the character hunts. */
const HUNTING_RADIUS = 3;
/** Seconds after a talk with an NPC in which auto-battle doesn't begin. */
const TALK_PAUSE_SECONDS = 2;

/** Carries out with the character what the player wants: walking, fighting, talking, gathering. */
export class PlayerControl extends AutoMove {
  /** Whether the character isn't allowed to do anything. */
  isForceStopAllAction = false;
  isNpcChating = false;
  /** Whether the character has asked the server to gather something. */
  isReqCollect = false;
  /** Whether the character is gathering something. */
  isCollecting = false;
  /** Id of the object that was gathered last. It stays on the map until the server removes it. */
  gatheredId?: string;
  /** Whether the player has taken control since auto-battle last began. */
  ManualGuajiEnd = false;
  /** Position around which the character hunts in auto-battle, in pixels of the map. */
  GuajiDian?: Point;
  private controlledPlayer?: ThingPlayer;
  private mapId = '';
  /** NPC that the player has tapped. He is marked like a target, but isn't one. */
  private tappedNpc?: Thing;
  private talkTimer = 0;
  /**
   * Resumes what the character was doing when the connection was lost, or what he was told to do while changing maps.
   */
  private resumeAction?: () => void;

  /** Whether the character is gathering, or about to. Until that ends, he gets no new target. */
  get isGathering(): boolean {
    return this.isCollecting || this.isReqCollect;
  }

  /** Sends the character to a cell for the player. Refused while something else controls the character. */
  static startAutoMoveToMap(
    mapId: string,
    x: number,
    y: number,
    type: AUTOMOVE_TYPE = AUTOMOVE_TYPE.default,
    command: Command | null = null,
    transferId?: string,
    showsTip = true,
    breaksAll = true,
  ): boolean | undefined {
    const control = PlayerControl.getInstance();
    const { playerData } = GlobalData;
    if (!control.player?.canMove()) return undefined;
    const refusal = whyCannotMove();
    if (refusal) {
      MsgManager.showText(refusal);
      return undefined;
    }
    if (control.player.isMoving() && control.isGoal(mapId, x, y)) {
      playerData.targetCmd = command;
      return undefined;
    }
    control.stopMoveAndFight(breaksAll);
    const setOut = () => control.startAutoMove(mapId, x, y, type, command, transferId, showsTip);
    if (!control.player.isAway) return setOut();
    control.resumeAction = setOut;
    return undefined;
  }

  /**
   * Whether the character is hunting at a position already. Sending him there once more would only interrupt his cast.
   */
  isHuntingAt(mapId: string, x: number, y: number): boolean {
    const { curMapId, isAutoFighting, targetId } = GlobalData.playerData;
    const cell = this.player?.getLogicPos();
    if (!cell || !isAutoFighting || !targetId || mapId !== curMapId) return false;
    return Math.hypot(cell.x - x, cell.y - y) <= HUNTING_RADIUS;
  }

  /** Called when the character has entered the world. */
  init(): void {
    this.destroy();
    const player = this.player!;
    this.controlledPlayer = player;
    player.onWayLost = () => this.autoFindPathFailed();
    player.node.on(EventType.AUTOMOVE_END, this.onAutoMoveEnd, this);
    this.on.addEvent(EventType.NPC_LEAVE_VISUAL, (id) => this.onNpcLeave(id));
    this.on.addEvent(EventType.OPEN_DIALOG, (name) => this.onDialog(name, true));
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => this.onDialog(name, false));
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.handleDisconnect());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.regainAllAction());
  }

  override destroy(): void {
    super.destroy();
    this.on.destroy();
    TimeManager.clearTimer(this.talkTimer);
    if (this.controlledPlayer?.isValid)
      this.controlledPlayer.node.off(EventType.AUTOMOVE_END, this.onAutoMoveEnd, this);
    this.controlledPlayer = undefined;
  }

  // Changing maps

  /** Called when the character leaves the map. */
  leaveMap(): void {
    worldServices.breakGathering();
    // The gate has let the character through, but the player has sent him elsewhere meanwhile.
    if (MapManager.getInstance().isTransferPending && !this.gateTimer) this.resumeAction ??= this.continuation;
    this.mapWillChange();
    // The next map counts as a new one, even if it is the same.
    this.mapId = '';
    this.player?.handleDeparture();
  }

  /** Called when the character stands on another map, or on another cell of the same one. */
  handleArrival(): void {
    const { player } = this;
    if (!player) return;
    if (player !== this.controlledPlayer) this.init();
    // Waits until the travel scene has closed.
    if (LayerManager.instance?.isOpened(DialogName.TransferSceneDlg)) return;
    player.handleArrival();
    const { curMapId } = GlobalData.playerData;
    const isNew = curMapId !== this.mapId;
    this.mapId = curMapId;
    // Otherwise the character would walk back to where he has hunted before.
    this.clearGuaJiDian();
    if (isNew) this.mapChanged();
    else this.stopAutoMove();
    this.runResumeAction();
  }

  /** Called after a reconnect, if the character is where the server has him. */
  handleReconnect(): void {
    this.player?.reportPosition();
    this.runResumeAction();
  }

  // Steering by hand

  /** Gives the player control. Everything that the character was doing ends. */
  takeOver(): void {
    this.resumeAction = undefined;
    this.stopMoveAndFight();
    this.changeFubenFightStatus(false);
    this.manualStopMoveAndFight();
    EventCenter.instance.emit(EventType.PLAYER_TAKES_OVER);
  }

  // Stopping the character

  stopAutoFight(): void {
    const { playerData } = GlobalData;
    this.clearGuaJiDian();
    if (playerData.isAutoFighting) {
      playerData.isAutoFighting = false;
      EventCenter.instance.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoFightEnd);
    }
    playerData.attackTargetId = null;
    playerData.moveToNearAttack = 0;
  }

  /** Stops walking and fighting. With `breaksAll`, also gathering and a cast that can be interrupted. */
  stopMoveAndFight(breaksAll = true): void {
    this.stopAutoFight();
    this.stopAutoMove();
    if (breaksAll) {
      worldServices.breakGathering();
      const skill = GlobalData.playerData.getNetString(NET_ATT.net_curSkill);
      if (skill && worldServices.canBreakSkill(skill)) worldServices.breakSkill();
    }
    this.clearTarget();
  }

  manualStopMoveAndFight(): void {
    this.ManualGuajiEnd = true;
  }

  clearGuaJiDian(): void {
    this.GuajiDian = undefined;
  }

  changeFubenFightStatus(fights: boolean): void {
    GlobalData.playerData.fubenFightStatus = fights;
  }

  /** Stops the character until `regainAllAction` is called. With `stops`, he also drops what he was doing. */
  stopAllAction(stops = false): void {
    this.setActionsHeld(true);
    if (stops) this.stopMoveAndFight();
  }

  regainAllAction(): void {
    this.setActionsHeld(false);
    this.isNpcChating = false;
  }

  resetData(): void {
    this.setActionsHeld(false);
  }

  // Selecting targets

  /** Called when the player has tapped an entity, or auto-battle has found one. */
  doThingClick(thing: Thing): void {
    if (!thing.canSelected()) return;
    const { playerData } = GlobalData;
    thing.doMouseClick();
    if (thing.id !== playerData.targetId) {
      this.stopAutoMove();
      this.clearTarget();
    }
    if (thing.type === THING_NPC) {
      const { x, y } = thing.getLogicPos();
      PlayerControl.startAutoMoveToMap(playerData.curMapId, x, y, AUTOMOVE_TYPE.move_to_npc);
      this.tappedNpc = thing;
      thing.doSelected(true);
      return;
    }
    playerData.targetId = thing.id;
    thing.doSelected(true);
    if (hasTargetPanel(thing)) EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE, { targetId: thing.id });
    else if (!canBeGathered(thing)) EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE);
    else worldServices.gather(thing);
  }

  clearTarget(): void {
    const { playerData } = GlobalData;
    if (this.tappedNpc?.isValid) this.tappedNpc.doSelected(false);
    this.tappedNpc = undefined;
    if (playerData.targetId) {
      const target = ThingManager.instance.getThing(playerData.targetId);
      target?.doSelected(false);
      if (target?.type === THING_COLLECT) worldServices.breakGathering();
      playerData.targetId = null;
      if (this.player?.hasGoal) this.stopAutoMove();
    }
    playerData.attackTargetId = null;
    EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE);
  }

  /** Whether the character is following another player, who is moving. */
  isPlayerFollowing(): boolean {
    const { followTargetId } = GlobalData.playerData;
    return !!followTargetId && !!ThingManager.instance.getThing(followTargetId)?.isMoving();
  }

  // Event handlers

  private onNpcLeave(id: string): void {
    if (id === GlobalData.playerData.targetId) this.clearTarget();
  }

  private onDialog(name: DialogName, isOpen: boolean): void {
    if (name === DialogName.TransferSceneDlg && !isOpen) this.handleTravelEnd();
    if (name !== DialogName.TaskNpcDlg) return;
    TimeManager.clearTimer(this.talkTimer);
    if (isOpen) {
      this.stopMoveAndFight();
      this.isNpcChating = true;
    } else {
      this.talkTimer = TimeManager.doOnce(() => {
        this.isNpcChating = false;
      }, TALK_PAUSE_SECONDS);
    }
  }

  /** Called when the travel scene has closed. The map may still be loading. */
  private handleTravelEnd(): void {
    if (this.player?.isAway && !MapManager.getInstance().change.isChangingMaps) this.handleArrival();
  }

  private handleDisconnect(): void {
    this.resumeAction ??= this.continuation;
    this.stopAllAction(true);
  }

  /** Resumes the interrupted action, as soon as the position is known and nothing holds the character. */
  private runResumeAction(): void {
    const { resumeAction: kept } = this;
    if (this.isForceStopAllAction || this.player?.isAway) return;
    this.resumeAction = undefined;
    kept?.();
  }

  private setActionsHeld(isHeld: boolean): void {
    this.isForceStopAllAction = isHeld;
    if (this.player) this.player.isHeld = isHeld;
  }
}

const hasTargetPanel = (thing: Thing): boolean =>
  thing.type === THING_USER ||
  (thing.type === THING_MONSTER && Number(thing.getAttValue(NET_ATT.net_monster_type, 1)) >= 1);

const canBeGathered = (thing: Thing): boolean =>
  thing.type === THING_COLLECT && thing.getAttValue(NET_ATT.net_pk_relation) === PK_RELATION.COLLECT;
