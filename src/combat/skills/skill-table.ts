import { SkillType } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { SkillRow } from '../../world/things/skill-row';

/**
 * Effect of a skill: its id, delay in milliseconds, draw order, position (0: top, 1: middle, else the feet), "1" if it
 * loops, and any text if it plays at the speed of the figure.
 */
export type SkillEffectEntry = readonly string[];

/** Skill at one level. Sizes and distances are in units of 10 pixels, times in milliseconds. */
export interface SkillDataRow extends SkillRow {
  /** Id of the skill, followed by three digits for the level: "10000001" is the skill 10000 at level 1. */
  realId: string;
  lv: number;
  name: string;
  /** Purpose of the skill, in one or two words. */
  skillPosition: string;
  /** Description. For each "%s", `desPars` has a number and the name of the bonus that changes it. */
  skillDes: string;
  desPars: readonly (readonly string[])[];
  skillImg: string;
  /** Colour of the skill's round button. */
  colour: string;
  /** Character level that the next skill level needs; `null` for the last one. */
  roleLv: number | null;
  /** Price of the next level: Bound Gold, and an item with its count. */
  upMoney: number;
  upItem: readonly string[];
  /** Targets: "T0" the caster, "T1" one target, "T2" and "T4" enemies in an area, "T3" and "T5" allies in an area. */
  mainAttrScope: string;
  /**
   * Area: unused; shape; sizes; order of targets (1: by distance, 2: random); their maximum number, and 1 for the
   * farthest first.
   */
  mainAttrScopePars: readonly (readonly string[])[];
  /** 1: the skill needs a target. */
  needTarget: number;
  distance: number;
  /** 1: the skill takes effect at the target. */
  releaseRule: number;
  releaseCon: readonly string[];
  releaseConPars: readonly string[];
  /** Resource that the skill uses up (1 rage, 2 mana, 3 energy), and how much of it. */
  expend: readonly number[];
  /** 1: auto-battle waits until the character has enough of the resource. */
  aiWaitRelease: number;
  cd: number;
  /** Shared cooldown: how long the skill waits after any other. */
  pCD: number;
  waitPCD: number;
  interval: number;
  castingTime: number;
  duration: number;
  /** Time from a hit to its damage number. */
  delayHp: number;
  delayHit: number;
  /** 1: the client shows nothing when the server answers. */
  skillRespSwitch: number;
  isReverseDir: number;
  /** Action of the caster. A last "1" marks a dash. */
  action: readonly string[];
  petAction: string;
  sound: readonly string[];
  selfEffect: readonly SkillEffectEntry[];
  hitEffect: readonly SkillEffectEntry[];
  bulletEffect: readonly SkillEffectEntry[];
  areaEffect: readonly SkillEffectEntry[];
  /** For each kind of effect: which entries begin together, and a special rule for the list. */
  effectOrder: readonly (readonly string[])[];
  effectType: readonly string[];
  isBullet: number;
  bulletType: number;
  hasMirror: number;
  monsterSkillType: number;
  /** Tells players in two or three words how to react when a monster begins the skill. */
  tip?: string;
  /** Race that has the skill as its racial ability, which nobody casts; 0: none. */
  zhongzuId: number;
  /** 1: the skill is switched off in this version. */
  skillSwitch?: number;
  /** Talent page that brings the skill (`VocationTalentType`); `undefined`: every character can have it. */
  ascription?: number;
  /** Class that learns the skill, or "-1". */
  vocation: readonly string[];
  /** Possible targets, one of `SkillMotivation`. */
  motivation: number;
}

export const skillTable = table<SkillDataRow>(DataFileName.SkillData);

/** Whether a skill takes effect while it lasts, and not when it ends. */
export const isChannel = (skillType: number): boolean =>
  skillType === SkillType.YINDAO || skillType === SkillType.YINDAO2;
