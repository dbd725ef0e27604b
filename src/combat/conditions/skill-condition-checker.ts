import { SkillType, ThingType } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Point } from '../../world/geometry/thing-utils';
import { Bresenham } from '../../world/grid/bresenham';
import { isLineFree } from '../../world/player/free-way';
import { PlayerControl } from '../../world/player/player-control';
import type { Thing } from '../../world/things/thing';
import { isEnemy, ownPlayer, ownTarget, relationOf } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { currentSkill } from '../skills/skill-now';
import type { SkillDataRow } from '../skills/skill-table';
import { castConditions, isInRange } from './conditions';

/** Ids of the base attacks: 10000 for warriors and most other classes, then those of rogue, hunter and paladin. */
const BASE_ATTACK_IDS: readonly number[] = [10000, 40000, 50000, 60000];
/** Id of the skill with which the character runs up to an enemy. */
export const DASH_SKILL_ID = 10010;
/** Default milliseconds between two ticks of a channel, and the minimum that haste can reach. */
const DEFAULT_TICK_MS = 1000;
const MIN_TICK_MS = 400;

const { THING_USER, THING_MONSTER } = ThingType;

/** Checks whether the player may cast a skill now. Skill ids are used without a level. */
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
      const condition = castConditions[name];
      if (!condition) MyLog.log(`缺少技能可释放检测条件：${name}`);
      return condition?.(row) ?? false;
    });
  }

  static checkCd(skillId: number): boolean {
    if (hasNoCost(skillId)) return true;
    const skill = SkillManager.getSkill(skillId);
    if (!skill) return false;
    const manager = SkillManager.getInstance();
    const extra = manager.getTalentRelCount(skillId) + manager.getFuwenRelCount(skillId);
    return (extra > 0 && skill.releaseNum > 0) || skill.cdEndTime <= SvrTimeUtils.getSvrTime();
  }

  /** Whether a tick of the channel is due. If so, the next one is due an interval later. */
  static checkInterval(skillId: number): boolean {
    if (hasNoCost(skillId)) return false;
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
    return Math.max((row.interval || DEFAULT_TICK_MS) / (1 + haste), MIN_TICK_MS);
  }

  /** Whether the path to the target and to the player's destination is free for a dash. Other skills always pass. */
  static checkCanChong(skillId: number): boolean {
    const own = ownPlayer();
    if (skillId !== DASH_SKILL_ID || !own) return true;
    const target = ownTarget();
    if (target && !isLineFree(own.node, target.node)) return false;
    const { autoMovePos } = PlayerControl.getInstance();
    return autoMovePos.x === -1 || Bresenham.checkPass(own.getLogicPos(), autoMovePos);
  }

  static needWaitExpend(skillId: number): boolean {
    return SkillManager.getSkill(skillId)?.model.aiWaitRelease === 1;
  }

  /** Whether the player has enough of the resource that the skill costs. */
  static checkExpend(skillId: number): boolean {
    if (hasNoCost(skillId)) return true;
    const row = SkillManager.getSkill(skillId)?.model;
    if (!row) return false;
    const manager = SkillManager.getInstance();
    const id = String(skillId);
    if (manager.noNeedCheckCon(id) || (manager.getSingChanged(id) && manager.expendChangeSkills.includes(id)))
      return true;
    const [, price = 0] = currentSkill(row).expend;
    return GlobalData.playerData.getNetNumber(NET_ATT.net_currMp) >= price;
  }

  /** Whether a skill for an area may hit an entity. A relation of -1 stands for any. */
  static checkTargetCanAttack(thing: Thing | undefined, _flag: boolean, relation: number): boolean {
    return isFighter(thing) && (relation === -1 || relationOf(thing) === relation);
  }

  /** Whether an entity is an enemy that can be attacked. */
  static checkTargetCanAttack2(thing: Thing | undefined): boolean {
    return isFighter(thing) && isEnemy(thing);
  }

  static isDefaultSkill(skillId: number): boolean {
    return BASE_ATTACK_IDS.includes(skillId);
  }

  /** Whether the distance between two points meets the condition of the skill. */
  static checkAtkRange(from: Point, to: Point, row: Readonly<SkillDataRow>): boolean {
    return isInRange(from, to, row);
  }
}

/** Whether a skill has neither cooldown nor cost. */
const hasNoCost = (skillId: number): boolean => skillId <= 0 || SkillConditionChecker.isDefaultSkill(skillId);

const isFighter = (thing: Thing | undefined): thing is Thing =>
  thing?.type === THING_USER || thing?.type === THING_MONSTER;
