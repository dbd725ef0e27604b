import { ActionType } from '../../core/constants/action-type';
import { SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { AUTO_STATE } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { MapManager } from '../../world/maps/map-manager';
import { PlayerControl } from '../../world/player/player-control';
import type { ThingPlayer } from '../../world/player/thing-player';
import { worldServices } from '../../world/services';
import { SkillConditionChecker } from '../conditions/skill-condition-checker';
import { isAttackAnnounced } from '../ground/announced-attack';
import { hasMonsterTarget, isCaster, isEnemy, ownTarget } from '../own';
import { combatServices } from '../services';
import { skillIdOf } from '../skills/skill-const';
import { SkillManager } from '../skills/skill-manager';
import { Respite } from './respite';
import { SkillControl } from './skill-control';
import { SkillNetworkManager } from './skill-network-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Whether auto-battle in dungeons is on. */
    FUBEN_AUTOFIGHT_CHANGE: [isOn: boolean];
  }
}

const { instance: events } = EventCenter;

/** Seconds between two updates of the fight, and milliseconds between two searches for enemies nearby. */
const FIGHT_UPDATE_SECONDS = 0.05;
const ENEMY_SEARCH_INTERVAL_MS = 600;

/** Auto-battle: the player's character looks for enemies and attacks whenever he can. */
export class FightControl extends Singleton {
  /** Maximum distance, in map pixels, from the point where auto-battle began. */
  readonly GuajiRange = 450;
  private timer = 0;
  private lastSearchAt = 0;
  private readonly respite = new Respite();
  /** Point at which the player was last told that auto-battle isn't allowed on this map. */
  private refusedAt?: Point;
  private boundPlayer?: ThingPlayer;

  /** Whether the character waits to regain health before the next fight. */
  get isResting(): boolean {
    return this.respite.isOn;
  }

  override _init(): void {
    this.timer = TimeManager.doLoop(() => this.tick(), FIGHT_UPDATE_SECONDS);
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.cancelCasts());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.cancelCasts());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.cancelCasts());
    // If auto-battle stayed on from the last map, the player's first command to walk would only turn it off.
    this.on.addEvent(EventType.MAP_ENTER, () => {
      if (!MapManager.getInstance().canAutoFight) PlayerControl.getInstance().stopAutoFight();
    });
    this.on.addEvent(EventType.SELF_INJURY, (_delay, attacker) => this.respite.recordHit(attacker));
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  /** Whether auto-battle is on, regardless of what the map allows. */
  get CanAutoFight(): boolean {
    const { curMapId, isAutoFighting, isFubenAutoFight, fubenFightStatus } = GlobalData.playerData;
    return !!curMapId && isAutoFighting && (!GameUtils.isInstanceMap() || isFubenAutoFight || fubenFightStatus);
  }

  /** Whether the player has selected a target outside dungeons. */
  get NeedCheckTarget(): boolean {
    const { curMapId, targetId } = GlobalData.playerData;
    return !!curMapId && !GameUtils.isInstanceMap() && !!targetId;
  }

  startAutoFight(showsTip = true): void {
    const { playerData } = GlobalData;
    if (playerData.isAutoFighting || playerData.isAfk) return;
    if (!MapManager.getInstance().canAutoFight) {
      if (showsTip) this.showAutoBattleNotAllowed();
      return;
    }
    const control = PlayerControl.getInstance();
    const { player } = control;
    playerData.isAutoFighting = true;
    if (control.ManualGuajiEnd && player) {
      control.GuajiDian = { x: player.node.x, y: player.node.y };
      control.ManualGuajiEnd = false;
    }
    events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoFight);
  }

  changeFubenAutoFight(isOn: boolean, tells = true): void {
    const { playerData } = GlobalData;
    if (!GameUtils.isInstanceMap() || playerData.isFubenAutoFight === isOn) return;
    playerData.isFubenAutoFight = isOn;
    if (!isOn) {
      // Otherwise the character would start again with the nearest enemy.
      PlayerControl.getInstance().changeFubenFightStatus(false);
      PlayerControl.getInstance().stopMoveAndFight();
    }
    if (!tells) return;
    events.emit(EventType.FUBEN_AUTOFIGHT_CHANGE, isOn);
    MsgManager.showText(isOn ? 'Auto' : 'Manual');
  }

  // Updates, twenty times a second

  private tick(): void {
    const control = PlayerControl.getInstance();
    const { player } = control;
    if (!player || !GlobalConfig.IS_IN_GAME) return;
    SkillControl.getInstance().casts.update(player.getData().getNumber(NET_ATT.net_skill_interrupt) > 0);
    // During a map change the character must not attack: nobody sees it, and he would lose his destination.
    if (control.isForceStopAllAction || player.isAway || GlobalData.playerData.isAfk) return;
    this.listenToSteps(player);
    // A character that revives elsewhere must not run back to the enemy that killed him.
    if (player.isDead() && GlobalData.playerData.targetId) control.stopMoveAndFight();
    if (!control.isNpcChating && !control.isPlayerFollowing()) this.updateFight(player);
    if (SvrTimeUtils.clientRealTime - this.lastSearchAt < ENEMY_SEARCH_INTERVAL_MS || player.isDead()) return;
    this.checkGuajiRange();
    this.lastSearchAt = SvrTimeUtils.clientRealTime;
    if (!this.respite.isOn) this.startFightNearby(player);
  }

  private updateFight(player: ThingPlayer): void {
    const target = ownTarget();
    const maps = MapManager.getInstance();
    const isFighting = hasMonsterTarget() || (!!target && !target.isDead() && isEnemy(target));
    // Monsters wait while the character rests, enemies on a battlefield don't.
    this.respite.update(player.getData(), isFighting || (maps.isPVP && !!maps.getNearAtkTarget()));
    this.selectTarget();
    const { prioritySkill } = SkillManager.getInstance();
    if (this.CanAutoFight || this.NeedCheckTarget) {
      if (!GlobalData.playerData.skillQuickMap.size) combatServices.manualTriggerGuide('setskill', false);
      this.checkAutoAttack();
      if (!player.getData().getNumber(NET_ATT.net_disable_autoAtk)) this.checkUseBaseAttack();
    } else if (prioritySkill.length) this.checkAutoAttack();
    this.checkIntervalSkill();
  }

  selectTarget(): void {
    const { player, isGathering } = PlayerControl.getInstance();
    if (!this.CanAutoFight || !player || player.IsSkillIng || player.isDead() || isGathering) return;
    const { needChangeTarget } = SkillControl.getInstance();
    if (this.respite.isOn || (hasMonsterTarget() && !needChangeTarget)) return;
    const { attacker } = this.respite;
    if (attacker && !needChangeTarget) PlayerControl.getInstance().doThingClick(attacker);
    else SkillControl.selectNearestTarget(true, needChangeTarget);
  }

  /**
   * Casts the next skill. While the player steers the character or no target is selected, only pressed skills are cast.
   */
  checkAutoAttack(): void {
    const { player } = PlayerControl.getInstance();
    const { casts } = SkillControl.getInstance();
    if (!player?.canSkill() || player.actionType === ActionType.DIE) return;
    if (!casts.checkRequest() || !casts.checkSkillRequest()) return;
    SkillControl.checkReleaseStatus();
    const id = SkillControl.getAutoUseSkillId();
    if (id <= 0 || SkillConditionChecker.isDefaultSkill(id)) return;
    const manager = SkillManager.getInstance();
    const isPressed = manager.prioritySkill.includes(id);
    // Auto-battle finishes the base attack first: its damage would appear without the animation.
    const isBusy =
      player.isFollowMousing() || SkillControl.isBaseAttackRunning || casts.isAnswerAwaited(SkillControl.BaseAtkId);
    if (!isPressed && (isBusy || !GlobalData.playerData.targetId)) return;
    const isCast = SkillControl.useSkill(id, true);
    if (isCast || (isPressed && !SkillConditionChecker.checkCanRelease(id))) manager.clearPrioritySkill(id);
  }

  /** Uses the base attack on the target, or walks up to it. */
  checkUseBaseAttack(): void {
    const { player } = PlayerControl.getInstance();
    if (!player?.canAttack() || player.isFollowMousing() || player.actionType === ActionType.DIE) return;
    if (SkillControl.isBaseAttackRunning || (player.isMoving() && !SkillControl.isApproaching)) return;
    if (isCaster()) return;
    const target = ownTarget();
    if (!target) return;
    if (target.type === ThingType.THING_COLLECT) {
      worldServices.gather(target);
      return;
    }
    const { casts } = SkillControl.getInstance();
    if (!isEnemy(target)) return;
    if (casts.isSkillDue || !casts.checkSkillRequest()) return;
    if (casts.checkRequest(SkillControl.BaseAtkId)) SkillControl.useDefaultSkill();
  }

  /** Continues a ticking channel on the nearest enemy. */
  checkIntervalSkill(): void {
    const levelId = GlobalData.playerData.getNetString(NET_ATT.net_curSkill);
    const row = levelId ? SkillManager.getSkillConfig(levelId) : null;
    if (row?.skillType !== SkillType.YINDAO2 || !SkillConditionChecker.checkInterval(skillIdOf(levelId))) return;
    const target = SkillControl.selectNearestTarget(false);
    SkillNetworkManager.getInstance().doRequestSkill(row, target, undefined, SkillStatus.InterSing);
  }

  /** Sends the character back if he has strayed too far from the point where auto-battle began. */
  checkGuajiRange(): void {
    const control = PlayerControl.getInstance();
    const { player, GuajiDian: place } = control;
    if (!player || !place || player.isMoving() || GameUtils.isInstanceMap() || this.respite.isOn) return;
    if (Math.hypot(player.node.x - place.x, player.node.y - place.y) <= this.GuajiRange) return;
    const { playerData } = GlobalData;
    control.clearTarget();
    if (playerData.isAutoFighting) {
      playerData.isAutoFighting = false;
      events.emit(EventType.GUAJI_XUNLU, AUTO_STATE.autoFightEnd);
    }
    const { x, y } = ThingUtils.pixesPos2LogicPos(place.x, place.y);
    control.startAutoMove(playerData.curMapId, x, y, AUTOMOVE_TYPE.move_to_pos);
  }

  /** Lets a character that follows another player attack on the way. */
  onWalkStepEnd(): void {
    if (GlobalData.playerData.hasFollowTarget()) this.checkUseBaseAttack();
  }

  /** Starts auto-battle if the character stands idle and an enemy is near. */
  private startFightNearby(player: ThingPlayer): void {
    const { playerData } = GlobalData;
    const control = PlayerControl.getInstance();
    const isBusy =
      GlobalConfig.rockTouched ||
      player.hasGoal ||
      player.isFollowMousing() ||
      player.IsSkillIng ||
      control.isNpcChating ||
      control.isGathering ||
      isAttackAnnounced();
    if (player.isMoving() || player.actions.isSprint() || isBusy || MapManager.getInstance().isTransferPending) return;
    if (playerData.isAutoFighting) {
      if (!playerData.targetId) playerData.isAutoFighting = false;
      return;
    }
    const enemy = this.respite.attacker ?? SkillControl.selectNearestTarget(false);
    if (!enemy || !isEnemy(enemy)) return;
    control.stopAutoMove();
    this.startAutoFight();
  }

  /** Tells the player that auto-battle isn't allowed here. The text isn't repeated until the character has moved. */
  private showAutoBattleNotAllowed(): void {
    const { player } = PlayerControl.getInstance();
    const { x, y } = player?.node ?? { x: 0, y: 0 };
    if (this.refusedAt?.x === x && this.refusedAt.y === y) return;
    this.refusedAt = { x, y };
    MsgManager.showText('Auto-combat not allowed in current zone');
  }

  /** Drops all requested and running casts. */
  private cancelCasts(): void {
    const { player } = PlayerControl.getInstance();
    SkillControl.getInstance().casts.clear();
    SkillManager.getInstance().prioritySkill.length = 0;
    player?.onSkillInterrupt(true);
  }

  private listenToSteps(player: ThingPlayer): void {
    if (player === this.boundPlayer) return;
    this.boundPlayer = player;
    player.node.on(EventType.PLAYER_ASTEPEND, this.onWalkStepEnd, this);
  }
}
