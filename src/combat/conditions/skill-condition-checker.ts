import { SkillType, ThingType } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Point } from '../../world/geometry/thing-utils';
import { Bresenham } from '../../world/grid/bresenham';
import { isWayFree } from '../../world/player/free-way';
import { PlayerControl } from '../../world/player/player-control';
import type { Thing } from '../../world/things/thing';
import { isEnemy, ownPlayer, ownTarget, relationOf } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { skillNow } from '../skills/skill-now';
import type { SkillDataRow } from '../skills/skill-table';
import { conditions, isInRange } from './conditions';

/** What everybody strikes with who does nothing special: 10000 of warriors, then rogue, hunter and paladin. */
const BASE_ATTACKS: readonly number[] = [10000, 40000, 50000, 60000];
/** Runs up to an enemy. */
export const DASH = 10010;
/** Milliseconds between two ticks of a channel, unless its row says otherwise, and the least that haste leaves. */
const TICK = 1000;
const SHORTEST_TICK = 400;

const { THING_USER, THING_MONSTER } = ThingType;

/** Whether the player may cast a skill now. Skills are named by their ids, without a level. */
export class SkillConditionChecker {
  static checkCanRelease(skillId: number, target = ownTarget()): boolean {
    const skill = SkillManager.getSkill(skillId);
    if (!skill) return false;
    const { needTarget, mainAttrScope } = skill.model;
    const isAimed = needTarget || mainAttrScope === 'T1';
    if (isAimed ? !SkillConditionChecker.checkTargetCanAttack2(target) : !ownPlayer()) return false;
    return SkillConditionChecker.checkReleaseCon(skillId);
  }

  static checkReleaseCon(skillId: number): boolean {
    const row = SkillManager.getSkill(skillId)?.model;
    if (!row) return false;
    if (!row.releaseCon?.length || SkillManager.getInstance().noNeedCheckCon(String(skillId))) return true;
    return row.releaseCon.every((name) => {
      const condition = conditions[name];
      if (!condition) MyLog.log(`缺少技能可释放检测条件：${name}`);
      return condition?.(row) ?? false;
    });
  }

  static checkCd(skillId: number): boolean {
    if (isFree(skillId)) return true;
    const skill = SkillManager.getSkill(skillId);
    if (!skill) return false;
    const manager = SkillManager.getInstance();
    const extra = manager.getTalentRelCount(skillId) + manager.getFuwenRelCount(skillId);
    return (extra > 0 && skill.releaseNum > 0) || skill.cdEndTime <= SvrTimeUtils.getSvrTime();
  }

  /** Whether a channel ticks now. Then the next tick is due an interval later. */
  static checkInterval(skillId: number): boolean {
    if (isFree(skillId)) return false;
    const skill = SkillManager.getSkill(skillId);
    const now = SvrTimeUtils.getSvrTime();
    if (skill?.model.skillType !== SkillType.YINDAO2 || skill.cdEndTime < now) return false;
    if (!skill.intervalEndTime || skill.intervalEndTime > now) return false;
    skill.intervalEndTime += SkillConditionChecker.getInterval(skill.model);
    return true;
  }

  /** Milliseconds between two ticks of a channel of the player. */
  static getInterval(row: Readonly<SkillDataRow>): number {
    const haste = GlobalData.playerData.getNetNumber(NET_ATT.net_jiSu);
    return Math.max((row.interval || TICK) / (1 + haste), SHORTEST_TICK);
  }

  /** A dash needs a straight way to whom it is aimed at, and to where the player is going. */
  static checkCanChong(skillId: number): boolean {
    const own = ownPlayer();
    if (skillId !== DASH || !own) return true;
    const target = ownTarget();
    if (target && !isWayFree(own.node, target.node)) return false;
    const { autoMovePos } = PlayerControl.getInstance();
    return autoMovePos.x === -1 || Bresenham.checkPass(own.getLogicPos(), autoMovePos);
  }

  static needWaitExpend(skillId: number): boolean {
    return SkillManager.getSkill(skillId)?.model.aiWaitRelease === 1;
  }

  /** Whether he has what it uses up. */
  static checkExpend(skillId: number): boolean {
    if (isFree(skillId)) return true;
    const row = SkillManager.getSkill(skillId)?.model;
    if (!row) return false;
    const manager = SkillManager.getInstance();
    const id = String(skillId);
    if (manager.noNeedCheckCon(id) || (manager.getSingChanged(id) && manager.expendChangeSkills.includes(id)))
      return true;
    const [, price = 0] = skillNow(row).expend;
    return GlobalData.playerData.getNetNumber(NET_ATT.net_currMp) >= price;
  }

  /** Whether a skill that hits an area may hit it; a relation of -1 is any. */
  static checkTargetCanAttack(thing: Thing | undefined, _flag: boolean, relation: number): boolean {
    return isFighter(thing) && (relation === -1 || relationOf(thing) === relation);
  }

  /** Whether it is an enemy. */
  static checkTargetCanAttack2(thing: Thing | undefined): boolean {
    return isFighter(thing) && isEnemy(thing);
  }

  static isDefaultSkill(skillId: number): boolean {
    return BASE_ATTACKS.includes(skillId);
  }

  /** Whether the distance of two points is one that the condition of the skill allows. */
  static checkAtkRange(from: Point, to: Point, row: Readonly<SkillDataRow>): boolean {
    return isInRange(from, to, row);
  }
}

/** It has neither cooldown nor cost. */
const isFree = (skillId: number): boolean => skillId <= 0 || SkillConditionChecker.isDefaultSkill(skillId);

const isFighter = (thing: Thing | undefined): thing is Thing =>
  thing?.type === THING_USER || thing?.type === THING_MONSTER;
