import { ThingType, VOCATION } from '../../core/constants/codes';
import { ATK_BASE_DISTANCE } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { tellRefusal } from '../../net/refusals';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { Bresenham } from '../../world/grid/bresenham';
import { MapManager } from '../../world/maps/map-manager';
import { PlayerControl } from '../../world/player/player-control';
import { worldServices } from '../../world/services';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { DASH, SkillConditionChecker } from '../conditions/skill-condition-checker';
import { Gathering } from '../gathering/gathering';
import { isCaster, isEnemy, ownPlayer, ownTarget } from '../own';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';
import { selectNearestTarget } from '../targets/range-target';
import { requestSkill } from './cast-request';
import { Casts } from './casts';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The places in the quick bar of skills that can't be cast now. */
    RELEASE_CONDITION_CHANGED: [slots: readonly number[]];
  }
}

type Row = Readonly<SkillDataRow>;

/** How far a blow reaches: a skill that goes no farther is for whoever stands before him. */
const ARM = 15;
/** Milliseconds that the shared cooldown lasts longer than its skills say. */
const SPARE = 100;

function baseAttackOf(vocation: number) {
  if (vocation === VOCATION.ROGUE) return 'rogueDefaultSkillId';
  if (vocation === VOCATION.HUNTER) return 'hunterDefaultSkillId';
  return vocation === VOCATION.PALADIN ? 'paladinDefaultSkillId' : 'defaultSkillId';
}

/** Decides whether and when the player's character casts. */
export class SkillControl extends Gathering {
  readonly casts = new Casts(() => SvrTimeUtils.getSvrTime(), SkillConditionChecker.isDefaultSkill);
  defaultSkillId = 10000;
  rogueDefaultSkillId = 40000;
  hunterDefaultSkillId = 50000;
  paladinDefaultSkillId = 60000;
  /** On the server's clock: when the last cast began that others have to wait for. */
  lastUseSkillTime = 0;
  lastClickSkill = 0;
  /** No base attack is asked for before. */
  nextBaseAtkTime = 0;
  /** When the last one will have been seen to the end. */
  swingEnd = 0;
  /** Of the quick bar, those that he could cast by himself now. */
  canReleaseSkills: number[] = [];
  /** While it is set a press does nothing. */
  skillLock = false;
  /** He is to look for another target. */
  needChangeTarget = false;
  /** When he last came to an enemy, on the client's clock. */
  findTargetTime = 0;
  /** The cell to which he has run last to be in reach. */
  approached?: Point;
  private failing = '';

  static get BaseAtkId(): number {
    return SkillControl.getInstance()[baseAttackOf(GlobalData.playerData.vocation)];
  }

  static set BaseAtkId(skillId: number) {
    SkillControl.getInstance()[baseAttackOf(GlobalData.playerData.vocation)] = skillId;
  }

  static setPublicSkill(skillId = 10000): void {
    SkillControl.getInstance().defaultSkillId = skillId;
  }

  // Time

  /** Milliseconds that the skill waits after any other. */
  static getPublicSkillCD(skillId: number): number {
    const haste = GlobalData.playerData.getNetNumber(NET_ATT.net_jiSu);
    return (SkillManager.getSkill(skillId)?.model.pCD ?? 0) / (1 + haste);
  }

  static isPublicCding(skillId: number): boolean {
    const { lastUseSkillTime } = SkillControl.getInstance();
    return SvrTimeUtils.getSvrTime() - lastUseSkillTime - SPARE < SkillControl.getPublicSkillCD(skillId);
  }

  /** When the server was asked for what it has answered last. */
  static get askedAt(): number {
    return SvrTimeUtils.getSvrTime() - SkillControl.getInstance().casts.lag;
  }

  // What he casts by himself

  /** Looks which skills of the quick bar can be cast. */
  static checkReleaseStatus(isReset = true): void {
    const control = SkillControl.getInstance();
    const slots = [...GlobalData.playerData.skillQuickMap.values()].sort((a, b) => a.index - b.index);
    const failing: number[] = [];
    if (isReset) control.canReleaseSkills = [];
    for (const { index, skillId } of slots) {
      const id = Number(skillId);
      if (!id) continue;
      if (!SkillConditionChecker.checkCanRelease(id)) failing.push(index);
      else if (isReset && isReady(id)) control.canReleaseSkills.push(id);
    }
    if (failing.join() === control.failing) return;
    control.failing = failing.join();
    EventCenter.instance.emit(EventType.RELEASE_CONDITION_CHANGED, failing);
  }

  /** The next one, or 0. What the player has pressed comes first. */
  static getAutoUseSkillId(): number {
    const manager = SkillManager.getInstance();
    const [pressed] = manager.prioritySkill;
    const { checkCd, checkCanChong } = SkillConditionChecker;
    if (pressed && checkCd(pressed) && checkCanChong(pressed) && !SkillControl.isPublicCding(pressed)) return pressed;
    const { playerData } = GlobalData;
    if (playerData.getNetNumber(NET_ATT.net_disable_autoAtk)) return 0;
    const { canReleaseSkills } = SkillControl.getInstance();
    const next = playerData.autoSkillList.find(
      (id) => manager.buffSkillCanUse(id) && canReleaseSkills.includes(Number(id)) && SkillControl.hasCause(Number(id)),
    );
    return Number(next ?? 0);
  }

  /**
   * Who only looks at another player lays no trap for him, and who is after a plant goes on to it. Nobody who casts from
   * afar walks up to a giant for what only reaches his arm: he has it ready when somebody comes near.
   */
  private static hasCause(skillId: number): boolean {
    const target = ownTarget();
    if (target?.type === ThingType.THING_COLLECT) return false;
    const { model: row } = SkillManager.getSkill(skillId)!;
    if (target && isCaster() && isAimed(row) && row.distance <= ARM && !isInReach(target, row)) return false;
    if (GlobalData.playerData.isAutoFighting || !target || isEnemy(target)) return true;
    return !!row.needTarget || row.mainAttrScope !== 'T0';
  }

  static checkSkillCanAutoRelease(skillId: number): boolean {
    if (skillId <= 0 || SkillConditionChecker.isDefaultSkill(skillId)) return true;
    return GlobalData.playerData.autoSkillList.includes(String(skillId));
  }

  // Casts

  /** The player has pressed a skill; without one he strikes. */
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

  /** He is on his way to somebody whom he will strike. */
  static get isApproaching(): boolean {
    const { autoMovePos, player } = PlayerControl.getInstance();
    return !!player?.hasGoal && autoMovePos === SkillControl.getInstance().approached;
  }

  /** He will still be in the middle of a skill when the server answers. */
  private static get isCasting(): boolean {
    const { casts } = SkillControl.getInstance();
    const own = ownPlayer();
    return !!own?.IsSkillIng && !casts.isEnding() && own.cast.SkillTime * 1000 > casts.lag;
  }

  /** He strikes, and isn't done with it. */
  static get isSwinging(): boolean {
    return SvrTimeUtils.getSvrTime() < SkillControl.getInstance().swingEnd;
  }

  static useDefaultSkill(): boolean {
    return SkillControl.useSkill(0, true);
  }

  /**
   * Whether the server was asked. `isAuto`: he does it by himself, and knows already that he can. `selectsNearest`: when the
   * player has chosen no enemy, the nearest one is meant.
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
    // The player wants what the character is just about to do by himself, unless he can do it once more.
    if (casts.isAwaited(id) || !isSettled(id)) return skill.releaseNum > 1 && wait();
    if (!isAuto && !(SkillConditionChecker.checkCanRelease(id, target) && SkillConditionChecker.checkCd(id)))
      return false;
    if (SkillConditionChecker.needWaitExpend(id) && !SkillConditionChecker.checkExpend(id)) return false;
    if (row.waitPCD === 1 && SkillControl.isPublicCding(id)) return wait();
    // A blow in the middle of a spell would land without a swing.
    if (SkillControl.isCasting) return wait();
    if (isAimed(row)) {
      if (!target?.isValid || target.isDead()) return false;
      if (!isInReach(target, row)) {
        approach(own, target, rangeTo(target, row));
        return wait();
      }
    }
    if (isBase && SvrTimeUtils.getSvrTime() <= nextBaseAtkTime) return false;
    const { player } = PlayerControl.getInstance();
    if (own.isMoving() && (id === DASH || !player?.isFollowMousing())) {
      own.notifyStopMove();
      player?.report();
    }
    requestSkill({ row, target, casts, onRefused: isPressed ? (code) => explain(id, code, target) : undefined });
    return true;
  }

  /** Whether he sees a cell, and reaches it from where he stands. */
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

  /** A player has struck him while he fights by himself. */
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

  /** Somebody else has broken off what he cast. */
  static breakSkillRespose(id: string, isArena = false): void {
    if (isArena || id !== GlobalData.selfId) ThingManager.instance.getThing(id, isArena)?.doStand();
  }

  /** The server has accepted a cast of the player's. */
  static onSkillUseSuccess(skillId: number): void {
    const control = SkillControl.getInstance();
    control.findTargetTime = 0;
    if (SkillConditionChecker.isDefaultSkill(skillId)) {
      const part = 1 - SkillManager.getChange(skillId, 'attackSpeed');
      control.nextBaseAtkTime = SkillControl.askedAt + MyUtils.numAccMul(GlobalData.playerData.atkSpeed, part);
    }
    SkillManager.getInstance().refreshConSkill(String(skillId));
    PlayerControl.getInstance().player?.unRideMount();
  }
}

/** A giant is reached from farther away. */
const rangeTo = (target: Thing, { distance }: Row): number =>
  distance + target.getData().getNumber(NET_ATT.net_atkDis_add);
const isInReach = (target: Thing, row: Row): boolean =>
  SkillControl.checkPosCanAttack(target.logicX, target.logicY, rangeTo(target, row));

const isAimed = ({ needTarget, mainAttrScope }: Row): boolean => !!needTarget || mainAttrScope === 'T1';

/** Whom a skill is meant for. One that is ready finds an enemy by itself, if it may. */
function chooseTarget(row: Row, selectsNearest: boolean): Thing | undefined {
  const { checkTargetCanAttack2, checkCd } = SkillConditionChecker;
  const target = ownTarget();
  if (row.mainAttrScope === 'T3' || row.mainAttrScope === 'T5') return ownPlayer();
  if (!selectsNearest || !isAimed(row) || checkTargetCanAttack2(target) || !checkCd(row.id)) return target;
  const prey = SkillControl.selectNearestTarget(true);
  if (prey) return prey;
  // He must mean a player: nobody else is there.
  const foe = MapManager.getInstance().getNearAtkTarget();
  if (foe) PlayerControl.getInstance().doThingClick(foe);
  else MsgManager.showText('No attackable targets nearby');
  return foe;
}

/** Whether it is known how long it must rest: of a spell the server says so when it is over. */
const isSettled = (id: number): boolean =>
  !SkillControl.getInstance().casts.isEnding(id) || !SkillManager.getSkill(id)?.model.cd;

const isReady = (id: number): boolean =>
  SkillConditionChecker.checkCd(id) &&
  isSettled(id) &&
  SkillConditionChecker.checkCanChong(id) &&
  (SkillConditionChecker.needWaitExpend(id) || SkillConditionChecker.checkExpend(id));

/** The server has refused what the player has pressed. If only because another skill came first, it is the next one. */
function explain(id: number, code: number, target?: Thing): void {
  // Nobody asks for it again by himself.
  SkillControl.getInstance().casts.updateRequestStack(id, false);
  if (target && (!target.isValid || target.isDead())) return;
  if (SkillControl.isPublicCding(id)) SkillManager.getInstance().updatePrioritySkill(id);
  else if (SkillConditionChecker.checkCd(id)) tellRefusal(code);
}

/** Goes as near as he must, and after whoever walks away. */
function approach(own: Thing, { logicX, logicY }: Thing, range: number): void {
  const control = PlayerControl.getInstance();
  const isOnWay = control.player?.hasGoal && control.isGoal(GlobalData.playerData.curMapId, logicX, logicY);
  if (own.isMoving() && (isOnWay || !SkillControl.isApproaching)) return;
  own.getData().setValue(NET_ATT.net_skill_dis, (range * ATK_BASE_DISTANCE) ** 2);
  const { curMapId } = GlobalData.playerData;
  const { move_to_pos } = AUTOMOVE_TYPE;
  control.startAutoMove(curMapId, logicX, logicY, move_to_pos, null, undefined, false);
  SkillControl.getInstance().approached = control.autoMovePos;
}
