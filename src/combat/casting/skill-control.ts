import { ThingType, VOCATION } from '../../core/constants/codes';
import { ATK_BASE_DISTANCE } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { showRefusal } from '../../net/refusals';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { Bresenham } from '../../world/grid/bresenham';
import { MapManager } from '../../world/maps/map-manager';
import { PlayerControl } from '../../world/player/player-control';
import { worldServices } from '../../world/services';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { DASH_SKILL_ID, SkillConditionChecker } from '../conditions/skill-condition-checker';
import { Gathering } from '../gathering/gathering';
import { isCaster, isEnemy, ownPlayer, ownTarget } from '../own';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';
import { selectNearestTarget } from '../targets/range-target';
import { requestSkill } from './cast-request';
import { Casts } from './casts';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Indexes of the quick-bar slots whose skills can't be cast now. */
    RELEASE_CONDITION_CHANGED: [slots: readonly number[]];
  }
}

type SkillConfig = Readonly<SkillDataRow>;

/** Range of melee skills, in the unit of `distance` in the skill table. */
const MELEE_RANGE = 15;
/** Milliseconds by which the shared cooldown is longer than the skill table says. */
const SHARED_COOLDOWN_MARGIN = 100;

function baseAttackField(vocation: number) {
  if (vocation === VOCATION.ROGUE) return 'rogueDefaultSkillId';
  if (vocation === VOCATION.HUNTER) return 'hunterDefaultSkillId';
  return vocation === VOCATION.PALADIN ? 'paladinDefaultSkillId' : 'defaultSkillId';
}

/** Decides whether and when the player's character casts a skill. */
export class SkillControl extends Gathering {
  readonly casts = new Casts(() => SvrTimeUtils.getSvrTime(), SkillConditionChecker.isDefaultSkill);
  defaultSkillId = 10000;
  rogueDefaultSkillId = 40000;
  hunterDefaultSkillId = 50000;
  paladinDefaultSkillId = 60000;
  /** Time at which the last cast with a shared cooldown began, on the server's clock. */
  lastUseSkillTime = 0;
  lastClickSkill = 0;
  /** Time from which the next base attack may be requested. */
  nextBaseAtkTime = 0;
  /** Time at which the animation of the last base attack ends. */
  swingEnd = 0;
  /** Ids of the quick-bar skills that auto-battle could cast now. */
  canReleaseSkills: number[] = [];
  /** Whether skills that the player presses are ignored. */
  skillLock = false;
  /** Whether auto-battle has to select another target. */
  needChangeTarget = false;
  /** Time at which the character last reached an enemy, on the client's clock. */
  findTargetTime = 0;
  /** Cell to which the character last ran to come within range. */
  approached?: Point;
  private lastFailing = '';

  static get BaseAtkId(): number {
    return SkillControl.getInstance()[baseAttackField(GlobalData.playerData.vocation)];
  }

  static set BaseAtkId(skillId: number) {
    SkillControl.getInstance()[baseAttackField(GlobalData.playerData.vocation)] = skillId;
  }

  static setPublicSkill(skillId = 10000): void {
    SkillControl.getInstance().defaultSkillId = skillId;
  }

  // Cooldowns

  /** Milliseconds that a skill has to wait after any other skill. */
  static getPublicSkillCD(skillId: number): number {
    const haste = GlobalData.playerData.getNetNumber(NET_ATT.net_jiSu);
    return (SkillManager.getSkill(skillId)?.model.pCD ?? 0) / (1 + haste);
  }

  static isPublicCding(skillId: number): boolean {
    const { lastUseSkillTime } = SkillControl.getInstance();
    return (
      SvrTimeUtils.getSvrTime() - lastUseSkillTime - SHARED_COOLDOWN_MARGIN < SkillControl.getPublicSkillCD(skillId)
    );
  }

  /** Time of the request that the server has answered last. */
  static get lastRequestTime(): number {
    return SvrTimeUtils.getSvrTime() - SkillControl.getInstance().casts.lag;
  }

  // Auto-battle

  /** Checks which skills of the quick bar can be cast now. */
  static checkReleaseStatus(isReset = true): void {
    const control = SkillControl.getInstance();
    const slots = [...GlobalData.playerData.skillQuickMap.values()].sort((a, b) => a.index - b.index);
    const failing: number[] = [];
    if (isReset) control.canReleaseSkills = [];
    for (const { index, skillId } of slots) {
      const id = Number(skillId);
      if (!id) continue;
      if (!SkillConditionChecker.checkCanRelease(id)) failing.push(index);
      else if (isReset && isSkillReady(id)) control.canReleaseSkills.push(id);
    }
    if (failing.join() === control.lastFailing) return;
    control.lastFailing = failing.join();
    EventCenter.instance.emit(EventType.RELEASE_CONDITION_CHANGED, failing);
  }

  /** Returns the id of the next skill to cast, or 0. Skills that the player has pressed come first. */
  static getAutoUseSkillId(): number {
    const manager = SkillManager.getInstance();
    const [pressed] = manager.prioritySkill;
    const { checkCd, checkCanChong } = SkillConditionChecker;
    if (pressed && checkCd(pressed) && checkCanChong(pressed) && !SkillControl.isPublicCding(pressed)) return pressed;
    const { playerData } = GlobalData;
    if (playerData.getNetNumber(NET_ATT.net_disable_autoAtk)) return 0;
    const { canReleaseSkills } = SkillControl.getInstance();
    const next = playerData.autoSkillList.find(
      (id) =>
        manager.buffSkillCanUse(id) && canReleaseSkills.includes(Number(id)) && SkillControl.isWorthCasting(Number(id)),
    );
    return Number(next ?? 0);
  }

  /**
   * Whether a skill should be cast automatically now. Nothing is cast on the way to a plant, and no trap is laid while
   * the player has only selected somebody who isn't an enemy. Casters don't walk up to a large enemy for a melee skill,
   * but keep it ready until an enemy comes near.
   */
  private static isWorthCasting(skillId: number): boolean {
    const target = ownTarget();
    if (target?.type === ThingType.THING_COLLECT) return false;
    const { model: row } = SkillManager.getSkill(skillId)!;
    if (target && isCaster() && isAimedSkill(row) && row.distance <= MELEE_RANGE && !isInReach(target, row))
      return false;
    if (GlobalData.playerData.isAutoFighting || !target || isEnemy(target)) return true;
    return !!row.needTarget || row.mainAttrScope !== 'T0';
  }

  static checkSkillCanAutoRelease(skillId: number): boolean {
    if (skillId <= 0 || SkillConditionChecker.isDefaultSkill(skillId)) return true;
    return GlobalData.playerData.autoSkillList.includes(String(skillId));
  }

  // Casts

  /** Called when the player has pressed a skill. Without an id, the base attack is used. */
  static manaulUseSkill(skillId = 0, testsLock = true): void {
    worldServices.breakGathering();
    if (testsLock && SkillControl.getInstance().skillLock) return;
    if (!ownPlayer()?.canSkill()) {
      MsgManager.showText('Skill disabled!');
      return;
    }
    if (!SkillConditionChecker.checkCanChong(skillId) || !SkillControl.useSkill(skillId, false, false, true)) return;
    SkillManager.getInstance().clearPrioritySkill(skillId);
    PlayerControl.getInstance().clearMoveState();
  }

  /** Whether the character is walking up to a target to attack it. */
  static get isApproaching(): boolean {
    const { autoMovePos, player } = PlayerControl.getInstance();
    return !!player?.hasGoal && autoMovePos === SkillControl.getInstance().approached;
  }

  /** Whether the character will still be busy with a skill when the server answers. */
  private static get isCasting(): boolean {
    const { casts } = SkillControl.getInstance();
    const own = ownPlayer();
    return !!own?.IsSkillIng && !casts.isCastResultAwaited() && own.cast.SkillTime * 1000 > casts.lag;
  }

  /** Whether the animation of a base attack is still running. */
  static get isBaseAttackRunning(): boolean {
    return SvrTimeUtils.getSvrTime() < SkillControl.getInstance().swingEnd;
  }

  static useDefaultSkill(): boolean {
    return SkillControl.useSkill(0, true);
  }

  /**
   * Returns whether the cast was requested from the server. `isAuto`: auto-battle casts, and has checked the
   * conditions. `selectsNearest`: if the player has selected no enemy, the nearest one is the target.
   */
  static useSkill(skillId = 0, isAuto = false, _flag = false, selectsNearest = false): boolean {
    const id = skillId || SkillControl.BaseAtkId;
    const own = ownPlayer();
    const skill = SkillManager.getSkill(id);
    if (!skill) MyLog.log('skill', '尚未学会此技能', id);
    if (!skill || !own) return false;

    const { model: row } = skill;
    const target = chooseTarget(row, selectsNearest);
    const isBase = SkillConditionChecker.isDefaultSkill(id);
    const { casts, nextBaseAtkTime } = SkillControl.getInstance();
    const isPressed = !isBase && (!isAuto || SkillManager.getInstance().prioritySkill.includes(id));
    const wait = (): false => {
      if (!isAuto && !isBase) SkillManager.getInstance().updatePrioritySkill(id);
      return false;
    };
    // Auto-battle is already casting the skill that the player has pressed: it is queued only if it has another charge.
    if (casts.isAnswerAwaited(id) || !isCooldownKnown(id)) return skill.releaseNum > 1 && wait();
    if (!isAuto && !(SkillConditionChecker.checkCanRelease(id, target) && SkillConditionChecker.checkCd(id)))
      return false;
    if (SkillConditionChecker.needWaitExpend(id) && !SkillConditionChecker.checkExpend(id)) return false;
    if (row.waitPCD === 1 && SkillControl.isPublicCding(id)) return wait();
    // A base attack in the middle of a spell would land without its animation.
    if (SkillControl.isCasting) return wait();
    if (isAimedSkill(row)) {
      if (!target?.isValid || target.isDead()) return false;
      if (!isInReach(target, row)) {
        approachTarget(own, target, skillRangeAgainst(target, row));
        return wait();
      }
    }
    if (isBase && SvrTimeUtils.getSvrTime() <= nextBaseAtkTime) return false;
    const { player } = PlayerControl.getInstance();
    if (own.isMoving() && (id === DASH_SKILL_ID || !player?.isFollowMousing())) {
      own.notifyStopMove();
      player?.reportStop();
    }
    requestSkill({ row, target, casts, onRefused: isPressed ? (code) => explainRefusal(id, code, target) : undefined });
    return true;
  }

  /** Whether a cell is in the character's line of sight and within range. */
  static checkPosCanAttack(x: number, y: number, range: number): boolean {
    const own = ownPlayer();
    if (!own || !Bresenham.checkPass({ x, y }, own.getLogicPos())) return false;
    const place = ThingUtils.logicPos2PixesPos(x, y);
    return Math.hypot(place.x - own.node.x, place.y - own.node.y) <= range * ATK_BASE_DISTANCE;
  }

  static selectNearestTarget(selects: boolean, isOther = false, except?: Thing): Thing | undefined {
    SkillControl.getInstance().needChangeTarget = false;
    return selectNearestTarget(selects, isOther, except);
  }

  /** Attacks a player who has hit the character during auto-battle. */
  static try2Counterattack(attacker: Thing): void {
    const control = PlayerControl.getInstance();
    if (ownTarget()?.type === ThingType.THING_USER || control.isGathering) return;
    if (!SkillConditionChecker.checkTargetCanAttack2(attacker)) return;
    control.doThingClick(attacker);
    if (SkillControl.useSkill()) control.clearMoveState();
  }

  static breakSkill(): void {
    ownPlayer()?.setAttValue(NET_ATT.net_skill_interrupt, 1);
  }

  /** Called when another entity's cast was interrupted. */
  static breakSkillRespose(id: string, isArena = false): void {
    if (isArena || id !== GlobalData.selfId) ThingManager.instance.getThing(id, isArena)?.doStand();
  }

  /** Called when the server has accepted a cast of the player. */
  static onSkillUseSuccess(skillId: number): void {
    const control = SkillControl.getInstance();
    control.findTargetTime = 0;
    if (SkillConditionChecker.isDefaultSkill(skillId)) {
      const part = 1 - SkillManager.getBonusOfTalentsAndRunes(skillId, 'attackSpeed');
      control.nextBaseAtkTime = SkillControl.lastRequestTime + MyUtils.numAccMul(GlobalData.playerData.atkSpeed, part);
    }
    SkillManager.getInstance().refreshConSkill(String(skillId));
    PlayerControl.getInstance().player?.unRideMount();
  }
}

/** Range of a skill against a target. Large targets can be reached from farther away. */
const skillRangeAgainst = (target: Thing, { distance }: SkillConfig): number =>
  distance + target.getData().getNumber(NET_ATT.net_atkDis_add);
const isInReach = (target: Thing, row: SkillConfig): boolean =>
  SkillControl.checkPosCanAttack(target.logicX, target.logicY, skillRangeAgainst(target, row));

const isAimedSkill = ({ needTarget, mainAttrScope }: SkillConfig): boolean => !!needTarget || mainAttrScope === 'T1';

/** Returns the target of a skill. With `selectsNearest`, a skill that is ready selects an enemy by itself. */
function chooseTarget(row: SkillConfig, selectsNearest: boolean): Thing | undefined {
  const { checkTargetCanAttack2, checkCd } = SkillConditionChecker;
  const target = ownTarget();
  if (row.mainAttrScope === 'T3' || row.mainAttrScope === 'T5') return ownPlayer();
  if (!selectsNearest || !isAimedSkill(row) || checkTargetCanAttack2(target) || !checkCd(row.id)) return target;
  const prey = SkillControl.selectNearestTarget(true);
  if (prey) return prey;
  // No monster is near, so only another player can be the target.
  const foe = MapManager.getInstance().getNearAtkTarget();
  if (foe) PlayerControl.getInstance().doThingClick(foe);
  else MsgManager.showText('No attackable targets nearby');
  return foe;
}

/** Whether the cooldown of a skill is known. For a spell, the server sends it at the end of the cast. */
const isCooldownKnown = (id: number): boolean =>
  !SkillControl.getInstance().casts.isCastResultAwaited(id) || !SkillManager.getSkill(id)?.model.cd;

const isSkillReady = (id: number): boolean =>
  SkillConditionChecker.checkCd(id) &&
  isCooldownKnown(id) &&
  SkillConditionChecker.checkCanChong(id) &&
  (SkillConditionChecker.needWaitExpend(id) || SkillConditionChecker.checkExpend(id));

/**
 * Handles the refusal of a skill that the player has pressed. If another skill only came first, the skill is queued.
 */
function explainRefusal(id: number, code: number, target?: Thing): void {
  // A pressed skill isn't requested again automatically, so its request needn't count as unanswered.
  SkillControl.getInstance().casts.updateRequestStack(id, false);
  if (target && (!target.isValid || target.isDead())) return;
  if (SkillControl.isPublicCding(id)) SkillManager.getInstance().updatePrioritySkill(id);
  else if (SkillConditionChecker.checkCd(id)) showRefusal(code);
}

/** Walks up to a target until it is within range, and follows if it moves. */
function approachTarget(own: Thing, { logicX, logicY }: Thing, range: number): void {
  const control = PlayerControl.getInstance();
  const isOnWay = control.player?.hasGoal && control.isGoal(GlobalData.playerData.curMapId, logicX, logicY);
  if (own.isMoving() && (isOnWay || !SkillControl.isApproaching)) return;
  own.getData().setValue(NET_ATT.net_skill_dis, (range * ATK_BASE_DISTANCE) ** 2);
  const { curMapId } = GlobalData.playerData;
  const { move_to_pos } = AUTOMOVE_TYPE;
  control.startAutoMove(curMapId, logicX, logicY, move_to_pos, null, undefined, false);
  SkillControl.getInstance().approached = control.autoMovePos;
}
