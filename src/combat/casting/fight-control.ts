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
import { isBlowAwaited } from '../ground/awaited-blow';
import { hasPrey, isCaster, isEnemy, ownTarget } from '../own';
import { combatServices } from '../services';
import { skillIdOf } from '../skills/skill-const';
import { SkillManager } from '../skills/skill-manager';
import { Respite } from './respite';
import { SkillControl } from './skill-control';
import { SkillNetworkManager } from './skill-network-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Whether he fights by himself in dungeons. */
    FUBEN_AUTOFIGHT_CHANGE: [isOn: boolean];
  }
}

const { instance: events } = EventCenter;

/** Seconds between two looks at the fight, and milliseconds between two looks at what is around. */
const TICK = 0.05;
const ENGAGE = 600;

/** Lets the player's character fight by himself: he looks for enemies, and strikes whenever he can. */
export class FightControl extends Singleton {
  /** How far from where he began he goes, in pixels of the map. */
  readonly GuajiRange = 450;
  private timer = 0;
  private engagedAt = 0;
  private readonly respite = new Respite();
  /** Where he was told last that nobody fights here by himself. */
  private refusedAt?: Point;
  private bound?: ThingPlayer;

  /** He waits until he has enough health for the next enemy. */
  get isResting(): boolean {
    return this.respite.isOn;
  }

  override _init(): void {
    this.timer = TimeManager.doLoop(() => this.tick(), TICK);
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.forget());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.forget());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.forget());
    // He may come from a fight, and would have to be told twice to go anywhere.
    this.on.addEvent(EventType.MAP_ENTER, () => {
      if (!MapManager.getInstance().canAutoFight) PlayerControl.getInstance().stopAutoFight();
    });
    this.on.addEvent(EventType.SELF_INJURY, (_delay, attacker) => this.respite.noteBlow(attacker));
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  /** He fights by himself, whatever the map allows him. */
  get CanAutoFight(): boolean {
    const { curMapId, isAutoFighting, isFubenAutoFight, fubenFightStatus } = GlobalData.playerData;
    return !!curMapId && isAutoFighting && (!GameUtils.isInstanceMap() || isFubenAutoFight || fubenFightStatus);
  }

  /** The player has chosen somebody. */
  get NeedCheckTarget(): boolean {
    const { curMapId, targetId } = GlobalData.playerData;
    return !!curMapId && !GameUtils.isInstanceMap() && !!targetId;
  }

  startAutoFight(showsTip = true): void {
    const { playerData } = GlobalData;
    if (playerData.isAutoFighting || playerData.isHosted) return;
    if (!MapManager.getInstance().canAutoFight) {
      if (showsTip) this.refuse();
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
      // Or he would begin anew with whoever stands near.
      PlayerControl.getInstance().changeFubenFightStatus(false);
      PlayerControl.getInstance().stopMoveAndFight();
    }
    if (!tells) return;
    events.emit(EventType.FUBEN_AUTOFIGHT_CHANGE, isOn);
    MsgManager.showText(isOn ? 'Auto' : 'Manual');
  }

  // Twenty times a second

  private tick(): void {
    const control = PlayerControl.getInstance();
    const { player } = control;
    if (!player || !GlobalConfig.IS_IN_GAME) return;
    SkillControl.getInstance().casts.update(player.getData().getNumber(NET_ATT.net_skill_interrupt) > 0);
    // Behind the picture of a journey nobody sees whom he strikes, and he would forget where he was going.
    if (control.isForceStopAllAction || player.isAway || GlobalData.playerData.isHosted) return;
    this.follow(player);
    // Who gets up again elsewhere must not run back to whoever has struck him down.
    if (player.isDead() && GlobalData.playerData.targetId) control.stopMoveAndFight();
    if (!control.isNpcChating && !control.isPlayerFollowing()) this.fight(player);
    if (SvrTimeUtils.clientRealTime - this.engagedAt < ENGAGE || player.isDead()) return;
    this.checkGuajiRange();
    this.engagedAt = SvrTimeUtils.clientRealTime;
    if (!this.respite.isOn) this.engage(player);
  }

  private fight(player: ThingPlayer): void {
    const target = ownTarget();
    const maps = MapManager.getInstance();
    const isFighting = hasPrey() || (!!target && !target.isDead() && isEnemy(target));
    // Monsters let him rest until he comes to them, enemies on a battlefield don't.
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
    if (this.respite.isOn || (hasPrey() && !needChangeTarget)) return;
    const { attacker } = this.respite;
    if (attacker && !needChangeTarget) PlayerControl.getInstance().doThingClick(attacker);
    else SkillControl.selectNearestTarget(true, needChangeTarget);
  }

  /** Casts the next skill. As long as the player leads him, or has nobody to fight, only those that he has pressed. */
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
    // By himself he finishes his blow first: its number would fly without a swing.
    const isBusy = player.isFollowMousing() || SkillControl.isSwinging || casts.isAwaited(SkillControl.BaseAtkId);
    if (!isPressed && (isBusy || !GlobalData.playerData.targetId)) return;
    const isCast = SkillControl.useSkill(id, true);
    if (isCast || (isPressed && !SkillConditionChecker.checkCanRelease(id))) manager.clearPrioritySkill(id);
  }

  /** Strikes his target, or goes there. */
  checkUseBaseAttack(): void {
    const { player } = PlayerControl.getInstance();
    if (!player?.canAttack() || player.isFollowMousing() || player.actionType === ActionType.DIE) return;
    if (SkillControl.isSwinging || (player.isMoving() && !SkillControl.isApproaching)) return;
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

  /** A channel goes on with whoever is nearest. */
  checkIntervalSkill(): void {
    const levelId = GlobalData.playerData.getNetString(NET_ATT.net_curSkill);
    const row = levelId ? SkillManager.getSkillConfig(levelId) : null;
    if (row?.skillType !== SkillType.YINDAO2 || !SkillConditionChecker.checkInterval(skillIdOf(levelId))) return;
    const target = SkillControl.selectNearestTarget(false);
    SkillNetworkManager.getInstance().doRequestSkill(row, target, undefined, SkillStatus.InterSing);
  }

  /** Who has strayed turns back. */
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

  /** Who goes along with another player strikes on the way. */
  onWalkStepEnd(): void {
    if (GlobalData.playerData.hasFollowTarget()) this.checkUseBaseAttack();
  }

  /** Somebody who stands about begins to fight when an enemy is near. */
  private engage(player: ThingPlayer): void {
    const { playerData } = GlobalData;
    const control = PlayerControl.getInstance();
    const isBusy =
      GlobalConfig.rockTouched ||
      player.hasGoal ||
      player.isFollowMousing() ||
      player.IsSkillIng ||
      control.isNpcChating ||
      control.isGathering ||
      isBlowAwaited();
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

  /** Once, until he has moved. */
  private refuse(): void {
    const { player } = PlayerControl.getInstance();
    const { x, y } = player?.node ?? { x: 0, y: 0 };
    if (this.refusedAt?.x === x && this.refusedAt.y === y) return;
    this.refusedAt = { x, y };
    MsgManager.showText('Auto-combat not allowed in current zone');
  }

  /** Whatever was asked for and begun is over. */
  private forget(): void {
    const { player } = PlayerControl.getInstance();
    SkillControl.getInstance().casts.clear();
    SkillManager.getInstance().prioritySkill.length = 0;
    player?.onSkillInterrupt(true);
  }

  private follow(player: ThingPlayer): void {
    if (player === this.bound) return;
    this.bound = player;
    player.node.on(EventType.PLAYER_ASTEPEND, this.onWalkStepEnd, this);
  }
}
