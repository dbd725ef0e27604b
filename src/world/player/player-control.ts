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
import { refusalToMove } from './refusals';
import type { ThingPlayer } from './thing-player';

const { THING_USER, THING_MONSTER, THING_NPC, THING_COLLECT } = ThingType;
/** So many cells round the place where he hunts are part of it. */
const HAUNT = 3;
/** Seconds after a talk in which no fight begins by itself. */
const FAREWELL = 2;

/** Does with the character what the player wants. */
export class PlayerControl extends AutoMove {
  /** The character does nothing at all. */
  isForceStopAllAction = false;
  isNpcChating = false;
  /** He has asked to gather something. */
  isReqCollect = false;
  /** He gathers it. */
  isCollecting = false;
  /** What he has just gathered: it stands there until the server takes it away. */
  gathered?: string;
  /** The player has taken over since the character last began to fight by himself. */
  ManualGuajiEnd = false;
  /** Where he fights by himself, in pixels of the map. */
  GuajiDian?: Point;
  private bound?: ThingPlayer;
  private mapId = '';
  /** An NPC whom the player has touched. He is no target, but marked like one. */
  private person?: Thing;
  private farewell = 0;
  /** What the character was about when the connection broke, or was told to do between two maps. */
  private kept?: () => void;

  /** Until he is done, or lets go, he turns to nobody. */
  get isGathering(): boolean {
    return this.isCollecting || this.isReqCollect;
  }

  /** Sends the character to a cell because the player wants it: unless somebody else leads him. */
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
    const refusal = refusalToMove();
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
    control.kept = setOut;
    return undefined;
  }

  /** He fights there by himself already: whoever sent him once more would only break off his cast. */
  huntsAt(mapId: string, x: number, y: number): boolean {
    const { curMapId, isAutoFighting, targetId } = GlobalData.playerData;
    const cell = this.player?.getLogicPos();
    if (!cell || !isAutoFighting || !targetId || mapId !== curMapId) return false;
    return Math.hypot(cell.x - x, cell.y - y) <= HAUNT;
  }

  /** The character is there. */
  init(): void {
    this.destroy();
    const player = this.player!;
    this.bound = player;
    player.onWayLost = () => this.autoFindPathFailed();
    player.node.on(EventType.AUTOMOVE_END, this.onAutoMoveEnd, this);
    this.on.addEvent(EventType.NPC_LEAVE_VISUAL, (id) => this.onNpcLeave(id));
    this.on.addEvent(EventType.OPEN_DIALOG, (name) => this.onDialog(name, true));
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => this.onDialog(name, false));
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.onCutOff());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.regainAllAction());
  }

  override destroy(): void {
    super.destroy();
    this.on.destroy();
    TimeManager.clearTimer(this.farewell);
    if (this.bound?.isValid) this.bound.node.off(EventType.AUTOMOVE_END, this.onAutoMoveEnd, this);
    this.bound = undefined;
  }

  // From map to map

  /** The character leaves the map. */
  leaveMap(): void {
    worldServices.breakGathering();
    // The gate has let him through, but meanwhile he was sent elsewhere.
    if (MapManager.getInstance().isTransferPending && !this.gateTimer) this.kept ??= this.continuation;
    this.mapWillChange();
    // The next one is new to him, also if it is the same.
    this.mapId = '';
    this.player?.leave();
  }

  /** The character stands on another map, or on another cell of the same one. */
  arrive(): void {
    const { player } = this;
    if (!player) return;
    if (player !== this.bound) this.init();
    // Behind the picture of his journey he stands still until it closes.
    if (LayerManager.instance?.isOpened(DialogName.TransferSceneDlg)) return;
    player.arrive();
    const { curMapId } = GlobalData.playerData;
    const isNew = curMapId !== this.mapId;
    this.mapId = curMapId;
    // Or he would go back to where he has hunted.
    this.clearGuaJiDian();
    if (isNew) this.mapChanged();
    else this.stopAutoMove();
    this.resume();
  }

  /** The connection is back, and he is where the server has him. */
  stay(): void {
    this.player?.tellPlace();
    this.resume();
  }

  // By hand

  /** From now on the player decides: whatever the character was about ends. */
  takeOver(): void {
    this.kept = undefined;
    this.stopMoveAndFight();
    this.changeFubenFightStatus(false);
    this.manualStopMoveAndFight();
    EventCenter.instance.emit(EventType.PLAYER_TAKES_OVER);
  }

  // Stopping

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

  /** With `breaksAll` also gathering, and a cast that may be broken off. */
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

  /** Holds the character until `regainAllAction`; with `stops` he also gives up what he was about. */
  stopAllAction(stops = false): void {
    this.hold(true);
    if (stops) this.stopMoveAndFight();
  }

  regainAllAction(): void {
    this.hold(false);
    this.isNpcChating = false;
  }

  resetData(): void {
    this.hold(false);
  }

  // Whom it is about

  /** The player has touched somebody, or the character has found him by himself. */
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
      this.person = thing;
      thing.doSelected(true);
      return;
    }
    playerData.targetId = thing.id;
    thing.doSelected(true);
    if (isWorthPanel(thing)) EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE, { targetId: thing.id });
    else if (!isToGather(thing)) EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE);
    else worldServices.gather(thing);
  }

  clearTarget(): void {
    const { playerData } = GlobalData;
    if (this.person?.isValid) this.person.doSelected(false);
    this.person = undefined;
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

  /** The character goes along with another player, who is on the move. */
  isPlayerFollowing(): boolean {
    const { followTargetId } = GlobalData.playerData;
    return !!followTargetId && !!ThingManager.instance.getThing(followTargetId)?.isMoving();
  }

  // What happens round him

  private onNpcLeave(id: string): void {
    if (id === GlobalData.playerData.targetId) this.clearTarget();
  }

  private onDialog(name: DialogName, isOpen: boolean): void {
    if (name === DialogName.TransferSceneDlg && !isOpen) this.onJourneyEnd();
    if (name !== DialogName.TaskNpcDlg) return;
    TimeManager.clearTimer(this.farewell);
    if (isOpen) {
      this.stopMoveAndFight();
      this.isNpcChating = true;
    } else {
      this.farewell = TimeManager.doOnce(() => {
        this.isNpcChating = false;
      }, FAREWELL);
    }
  }

  /** The map may still be on its way. */
  private onJourneyEnd(): void {
    if (this.player?.isAway && !MapManager.getInstance().change.isUnderWay) this.arrive();
  }

  private onCutOff(): void {
    this.kept ??= this.continuation;
    this.stopAllAction(true);
  }

  /** He goes on as soon as the server has said where he is, and nothing holds him. */
  private resume(): void {
    const { kept } = this;
    if (this.isForceStopAllAction || this.player?.isAway) return;
    this.kept = undefined;
    kept?.();
  }

  private hold(isHeld: boolean): void {
    this.isForceStopAllAction = isHeld;
    if (this.player) this.player.isHeld = isHeld;
  }
}

const isWorthPanel = (thing: Thing): boolean =>
  thing.type === THING_USER ||
  (thing.type === THING_MONSTER && Number(thing.getAttValue(NET_ATT.net_monster_type, 1)) >= 1);

const isToGather = (thing: Thing): boolean =>
  thing.type === THING_COLLECT && thing.getAttValue(NET_ATT.net_pk_relation) === PK_RELATION.COLLECT;
