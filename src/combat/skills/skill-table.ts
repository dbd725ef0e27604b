import { SkillType } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { SkillRow } from '../../world/things/skill-row';

/**
 * An effect, the milliseconds until it begins, its draw order, where it hangs (0: top, 1: middle, else the feet), 1 when
 * it loops, and something when it keeps the speed of the figure.
 */
export type SkillEffectEntry = readonly string[];

/** A skill at a level. Sizes and distances count in 10 pixels, times in milliseconds. */
export interface SkillDataRow extends SkillRow {
  /** The id with its level: "10000001". */
  realId: string;
  lv: number;
  name: string;
  /** What it is good for, in a word or two. */
  skillPosition: string;
  /** What it does. For each "%s" there is a number, and the name of the change that makes it another. */
  skillDes: string;
  desPars: readonly (readonly string[])[];
  skillImg: string;
  /** The colour of its medallion. */
  colour: string;
  /** The character level for the next level; the last one has none. */
  roleLv: number | null;
  /** What that costs: Bound Gold, and an item and how many. */
  upMoney: number;
  upItem: readonly string[];
  /** "T0" himself, "T1" one target, "T2" and "T4" enemies in an area, "T3" and "T5" friends in one. */
  mainAttrScope: string;
  /** Unused; shape; its sizes; order (1: by distance, 2: by chance); how many, and 1 for the farthest first. */
  mainAttrScopePars: readonly (readonly string[])[];
  /** 1: nothing happens without a target. */
  needTarget: number;
  distance: number;
  /** 1: it happens at the target. */
  releaseRule: number;
  releaseCon: readonly string[];
  releaseConPars: readonly string[];
  /** What it uses up (1 rage, 2 mana, 3 energy), and how much. */
  expend: readonly number[];
  /** 1: it waits until he can pay for it. */
  aiWaitRelease: number;
  cd: number;
  /** How long it waits after any other skill. */
  pCD: number;
  waitPCD: number;
  interval: number;
  castingTime: number;
  duration: number;
  /** From the blow to the number. */
  delayHp: number;
  delayHit: number;
  /** 1: the server's answers about it show nothing. */
  skillRespSwitch: number;
  isReverseDir: number;
  /** What the caster does; a last "1" says that it is a dash. */
  action: readonly string[];
  petAction: string;
  sound: readonly string[];
  selfEffect: readonly SkillEffectEntry[];
  hitEffect: readonly SkillEffectEntry[];
  bulletEffect: readonly SkillEffectEntry[];
  areaEffect: readonly SkillEffectEntry[];
  /** By kind of effect: which entries begin together, and what else is special about the list. */
  effectOrder: readonly (readonly string[])[];
  effectType: readonly string[];
  isBullet: number;
  bulletType: number;
  hasMirror: number;
  monsterSkillType: number;
  /** What all have to do when a monster begins with it, in two or three words. */
  tip?: string;
  /** The people whose gift it is: nobody casts it. 0: it is none. */
  zhongzuId: number;
  /** 1: it is switched off in this version. */
  skillSwitch?: number;
  /** The page of talents that brings it (`VocationTalentType`); without one it is for all. */
  ascription?: number;
  /** The class that learns it, or "-1". */
  vocation: readonly string[];
  /** `SkillMotivation` */
  motivation: number;
}

export const skillTable = table<SkillDataRow>(DataFileName.SkillData);

/** Whether a skill works as long as it goes on, and not when it ends. */
export const isChannel = (skillType: number): boolean =>
  skillType === SkillType.YINDAO || skillType === SkillType.YINDAO2;
