import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { SkillMotivation, SkillType, VOCATION, VocationTalentType } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { cooldownFactorAt, growthAt, MAX_SKILL_LEVEL, noStep, stepAt } from './skill-levels.ts';
import { addRows } from './tables.ts';

/**
 * Effect of a skill on all characters whom it hits. `harm` and `heal`: percent of the attack power. `finish`: damage
 * for each combo point, which it uses up. `taunt`: the targets attack the caster. `dash`: the caster moves to his
 * target. `power` and `point`: the caster gets what his skills use up. `trap`: all effects hit the first character who
 * steps into a trap on the ground. `buff`: all targets get a buff of `buffs.ts`. `call`: a wolf helps the caster for so
 * many seconds.
 */
export type SkillEffect = readonly [
  kind: 'harm' | 'heal' | 'finish' | 'taunt' | 'dash' | 'power' | 'point' | 'trap' | 'buff' | 'call',
  amount: number,
  buff?: string,
];

export interface Skill {
  id: number;
  /** Number of the skill's class. -1: all classes. */
  vocation: number;
  /** Character level that brings the skill. */
  from: number;
  deeds: readonly SkillEffect[];
  /** Auto-battle uses the skill. */
  isAutomatic: boolean;
  /** Talent page that brings the skill. 0: none. */
  page: number;
}

export type Columns = Partial<SkillDataRow>;

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO } = SkillType;

// Distances and sizes are in units of 10 pixels.
export const NEAR_DISTANCE = 12;
export const FAR_DISTANCE = 36;

// Columns for a skill's targets
export const onEnemy = (distance: number): Columns => ({ mainAttrScope: 'T1', needTarget: 1, distance });
export const inArea = (distance: number, pars: string, more?: Columns): Columns => ({
  mainAttrScope: 'T2',
  mainAttrScopePars: pars.split(';').map((group) => (group ? group.split(',') : [])),
  needTarget: 1,
  distance,
  ...more,
});
export const inFront = (distance: number, radius = 15) => inArea(distance, `0;sx;${radius},120;1;3,0`);
export const aroundCaster = inArea(NEAR_DISTANCE, '0;yx;15;1;5,0');
export const atPoint = (count = 5) => inArea(FAR_DISTANCE, `0;yx;20;1;${count},0`, { releaseRule: 1 });
export const onFriends = (radius: number, count: number) =>
  inArea(0, `0;yx;${radius};;${count},0`, { mainAttrScope: 'T3', needTarget: 0, motivation: SkillMotivation.All });
export const onCaster: Columns = { mainAttrScope: 'T0', distance: 0, motivation: SkillMotivation.All };

// Columns for a skill's duration, in seconds
const SPELL = ['skill', 'skill1', 'skill3'];
/** Columns for an instant skill, which only has the last part of the animation. */
export const instant: Columns = { action: SPELL.slice(-1) };
export const castTime = (seconds: number): Columns => ({
  skillType: YINGCHANG,
  castingTime: seconds * 1000,
  action: SPELL,
});
export const channelTime = (seconds: number): Columns => ({ ...castTime(seconds), skillType: YINDAO, delayHit: 1 });

// Columns and times for a skill's effects
/** Milliseconds from the start of the animation to the hit. */
export const HIT_DELAY_MS = 260;
/** Milliseconds until players see an effect. */
export const EFFECT_START_MS = 30;
export const effectEntry = (name: string, delay: number, over: number) => [[name, `${delay}`, `${over}`, '2', '0']];
export const effectAtStart = (name: string) => effectEntry(name, 0, 1);
/** Effect in front of the caster during his animation. */
export const casterEffect = (name: string) => effectEntry(name, HIT_DELAY_MS / 2, 1);
/** Effect over each target at the moment of the hit. Another effect begins when the one before is over. */
export const hitEffect = (name: string, delay = HIT_DELAY_MS - EFFECT_START_MS) => effectEntry(name, delay, 9);
export const meleeEffects = (self: string, hit: string): Columns => ({
  selfEffect: self ? casterEffect(self) : [],
  hitEffect: hitEffect(hit),
  sound: ['slash.mp3'],
});
/** Columns for a projectile. `lands`: milliseconds until it hits. */
export const projectile = (element: string, lands = HIT_DELAY_MS): Columns => ({
  hitEffect: effectEntry(`burst_${element}`, lands - EFFECT_START_MS, 9),
  delayHp: lands,
  bulletEffect: effectAtStart(`bolt_${element}`),
  isBullet: 1,
  bulletType: 1,
  sound: ['magic.mp3'],
});
export const waveEffects = (element: string): Columns => ({
  selfEffect: effectAtStart(`rise_${element}`),
  hitEffect: hitEffect(`burst_${element}`),
  sound: ['burst.mp3'],
});
export const rainEffects = (element: string): Columns => ({
  hitEffect: hitEffect(`burst_${element}`),
  areaEffect: effectAtStart(`rain_${element}`),
  sound: ['fire.mp3'],
});
/** Milliseconds until a homing projectile hits, as it flies a detour. */
export const HOMING_MS = 340;
/** Milliseconds until a bow is drawn, and until its arrow hits. */
const DRAW_MS = 340;
const ARROW_HIT_MS = 500;
export const arrowShot = (element: string): Columns => ({
  ...projectile(element, ARROW_HIT_MS),
  bulletEffect: effectEntry(`shot_${element}`, DRAW_MS, 1),
  rangeType: 1,
  sound: ['bow.mp3'],
});
export const healEffects: Columns = { hitEffect: hitEffect('heal_leaf'), sound: ['heal.mp3'] };

type Step = 'roleLv' | 'upMoney' | 'upItem';
type Own = 'realId' | 'id' | 'lv' | 'name' | 'skillDes' | 'desPars' | 'skillImg' | 'vocation' | Step;

const plain: Omit<SkillDataRow, Own> = {
  skillType: SHUNFUA,
  rangeType: 0,
  skillPosition: '',
  colour: 'Attack',
  mainAttrScope: 'T1',
  mainAttrScopePars: [],
  needTarget: 0,
  distance: NEAR_DISTANCE,
  releaseRule: 0,
  releaseCon: [],
  releaseConPars: [],
  expend: [],
  aiWaitRelease: 0,
  cd: 0,
  pCD: 1000,
  waitPCD: 1,
  interval: 0,
  castingTime: 0,
  duration: 0,
  delayHp: HIT_DELAY_MS,
  delayHit: 0,
  skillRespSwitch: 0,
  isReverseDir: 0,
  action: ['one_handed'],
  petAction: '',
  sound: [],
  selfEffect: [],
  hitEffect: [],
  bulletEffect: [],
  areaEffect: [],
  effectOrder: [],
  effectType: [],
  isBullet: 0,
  bulletType: 0,
  hasMirror: 0,
  monsterSkillType: 0,
  ascription: VocationTalentType.Common,
  zhongzuId: 0,
  motivation: SkillMotivation.ENEMY,
};

/** Kinds of resources that skills use up. */
const RAGE = 1;
const MANA = 2;
const ENERGY = 3;

const resourceOf = (vocation: number): number => {
  if (vocation === VOCATION.WARRIOR) return RAGE;
  return vocation === VOCATION.ROGUE ? ENERGY : MANA;
};

export { growthAt };
export const skills = new Map<number, Skill>();

/** Skill that is added. */
interface SkillDraft {
  /**
   * Description. "#" stands for the first amount in `deeds`, "@" for the number of targets, "&" for the health in the
   * skill's condition.
   */
  text: string;
  icon: string;
  cost?: number;
  /** Cooldown in seconds. */
  cd?: number;
  deeds: readonly SkillEffect[];
  isByHand?: true;
}

export function addSkill(
  vocation: number,
  from: number,
  id: number,
  name: string,
  draft: SkillDraft,
  ...columns: Columns[]
): void {
  const { text, icon, cost = 0, cd = 0, deeds, isByHand } = draft;
  const looks: Columns = Object.assign({}, ...columns);
  const isAutomatic = looks.skillType !== NORMAL_ATK && !isByHand;
  skills.set(id, { id, vocation, from, deeds, isAutomatic, page: looks.ascription ?? VocationTalentType.Common });
  const isRaised = vocation > 0 && looks.skillType !== NORMAL_ATK;
  const isStronger = deeds.some(growsWithLevel);
  const rows = Array.from({ length: (isRaised ? MAX_SKILL_LEVEL : 1) + 1 }, (_, lv): SkillDataRow => {
    const [[deed, amount] = ['', 0]] = deeds;
    const numbers: Readonly<Record<string, readonly string[]>> = {
      '#': deed === 'power' ? [`${amount}`, ''] : [`${Math.round(amount * growthAt(lv))}`, 'damage'],
      '@': [looks.mainAttrScopePars?.[4]?.[0] ?? '1', 'targetAdd'],
      '&': [`${Number(looks.releaseConPars?.[0]) * 100}`, 'checkHp'],
    };
    return {
      realId: levelId(id, lv),
      ...plain,
      id,
      lv,
      name,
      skillDes: text.replace(/[#@&]/g, '%s'),
      desPars: (text.match(/[#@&]/g) ?? []).map((sign) => numbers[sign]!),
      skillImg: icon,
      ...(isRaised ? stepAt(from, lv) : noStep),
      vocation: [`${vocation}`],
      expend: cost ? [resourceOf(vocation), cost] : [],
      cd: Math.round(cd * 10 * (isStronger ? 1 : cooldownFactorAt(lv))) * 100,
      ...looks,
    };
  });
  addSkillRows(rows);
}

const rowsById = new Map<string, SkillDataRow>();

/** Adds other forms or levels of existing skills. */
export function addSkillRows(skills: readonly SkillDataRow[]): void {
  const rows = skills.map((row) => ({ ...row, tip: row.tip ?? '' }));
  addRows<SkillDataRow>(DataFileName.SkillData, rows);
  for (const row of rows) rowsById.set(row.realId, row);
}

export const levelId = (id: number, lv: number): string => `${id}${`${lv}`.padStart(3, '0')}`;

export const skillRow = (realId: string): SkillDataRow | undefined => rowsById.get(realId);

/** Whether a higher skill level makes an effect stronger. */
const growsWithLevel = ([kind, amount]: SkillEffect): boolean =>
  ['harm', 'heal', 'finish'].includes(kind) || (kind === 'buff' && amount > 1);
