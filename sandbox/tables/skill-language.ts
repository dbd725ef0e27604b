import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { SkillMotivation, SkillType, VOCATION, VocationTalentType } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { growthAt, LEVELS, noStep, restAt, stepAt } from './skill-levels.ts';
import { addRows } from './tables.ts';

/**
 * What a skill does to all whom it reaches: "harm" and "heal" in percent of the attack, "finish" the same for each combo
 * point, which it takes; "taunt" makes them turn to the caster. "dash" brings him there, "power" and "point" give him
 * what his skills use up. With "trap" all this happens to the first who steps into what it leaves on the ground. "buff"
 * leaves something on all whom it has hit: see `buffs.ts`. "call" brings a wolf for so many seconds.
 */
export type Deed = readonly [
  kind: 'harm' | 'heal' | 'finish' | 'taunt' | 'dash' | 'power' | 'point' | 'trap' | 'buff' | 'call',
  amount: number,
  buff?: string,
];

export interface Skill {
  id: number;
  /** The number of its class; -1: of all. */
  vocation: number;
  /** The character level that brings it. */
  from: number;
  deeds: readonly Deed[];
  /** He uses it by himself. */
  isAutomatic: boolean;
  /** The page of talents that brings it; 0: none. */
  page: number;
}

export type Columns = Partial<SkillDataRow>;

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO } = SkillType;

// Distances and sizes count in 10 pixels.
export const NEAR = 12;
export const FAR = 36;

// Whom it is for.
export const enemy = (distance: number): Columns => ({ mainAttrScope: 'T1', needTarget: 1, distance });
export const area = (distance: number, pars: string, more?: Columns): Columns => ({
  mainAttrScope: 'T2',
  mainAttrScopePars: pars.split(';').map((group) => (group ? group.split(',') : [])),
  needTarget: 1,
  distance,
  ...more,
});
export const front = (distance: number, radius = 15) => area(distance, `0;sx;${radius},120;1;3,0`);
export const round = area(NEAR, '0;yx;15;1;5,0');
export const there = (count = 5) => area(FAR, `0;yx;20;1;${count},0`, { releaseRule: 1 });
export const friends = (radius: number, count: number) =>
  area(0, `0;yx;${radius};;${count},0`, { mainAttrScope: 'T3', needTarget: 0, motivation: SkillMotivation.All });
export const himself: Columns = { mainAttrScope: 'T0', distance: 0, motivation: SkillMotivation.All };

// How long it takes. Numbers are seconds.
const SPELL = ['skill', 'skill1', 'skill3'];
/** Only its end. */
export const atOnce: Columns = { action: SPELL.slice(-1) };
export const cast = (seconds: number): Columns => ({
  skillType: YINGCHANG,
  castingTime: seconds * 1000,
  action: SPELL,
});
export const channel = (seconds: number): Columns => ({ ...cast(seconds), skillType: YINDAO, delayHit: 1 });

// How it looks.
/** Milliseconds from the swing to the blow. */
export const SWING = 260;
/** An effect needs a moment until it is seen. */
export const RISING = 30;
export const effect = (name: string, delay: number, over: number) => [[name, `${delay}`, `${over}`, '2', '0']];
export const show = (name: string) => effect(name, 0, 1);
/** Before the caster, while he swings. */
export const swing = (name: string) => effect(name, SWING / 2, 1);
/** Over whoever is hit, with the blow. Another one begins when the one before is over. */
export const land = (name: string, delay = SWING - RISING) => effect(name, delay, 9);
export const blow = (self: string, hit: string): Columns => ({
  selfEffect: self ? swing(self) : [],
  hitEffect: land(hit),
  sound: ['slash.mp3'],
});
/** `lands`: in so many milliseconds. */
export const bolt = (element: string, lands = SWING): Columns => ({
  hitEffect: effect(`burst_${element}`, lands - RISING, 9),
  delayHp: lands,
  bulletEffect: show(`bolt_${element}`),
  isBullet: 1,
  bulletType: 1,
  sound: ['magic.mp3'],
});
export const wave = (element: string): Columns => ({
  selfEffect: show(`rise_${element}`),
  hitEffect: land(`burst_${element}`),
  sound: ['burst.mp3'],
});
export const rain = (element: string): Columns => ({
  hitEffect: land(`burst_${element}`),
  areaEffect: show(`rain_${element}`),
  sound: ['fire.mp3'],
});
/** What seeks its target flies a detour. */
export const CHASE = 340;
/** Milliseconds until a bow is drawn, and until its arrow has landed. */
const DRAWING = 340;
const SHOT = 500;
export const shot = (element: string): Columns => ({
  ...bolt(element, SHOT),
  bulletEffect: effect(`shot_${element}`, DRAWING, 1),
  rangeType: 1,
  sound: ['bow.mp3'],
});
export const blessing: Columns = { hitEffect: land('heal_leaf'), sound: ['heal.mp3'] };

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
  distance: NEAR,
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
  delayHp: SWING,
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

/** Kinds of what skills use up. */
const RAGE = 1;
const MANA = 2;
const ENERGY = 3;

const kindOf = (vocation: number): number => {
  if (vocation === VOCATION.WARRIOR) return RAGE;
  return vocation === VOCATION.ROGUE ? ENERGY : MANA;
};

export { growthAt };
export const skills = new Map<number, Skill>();

interface Draft {
  /** "#" stands for the first amount of its deeds, "@" for how many it reaches, "&" for the health of its condition. */
  text: string;
  icon: string;
  cost?: number;
  /** Seconds. */
  cd?: number;
  deeds: readonly Deed[];
  isByHand?: true;
}

export function add(
  vocation: number,
  from: number,
  id: number,
  name: string,
  draft: Draft,
  ...columns: Columns[]
): void {
  const { text, icon, cost = 0, cd = 0, deeds, isByHand } = draft;
  const looks: Columns = Object.assign({}, ...columns);
  const isAutomatic = looks.skillType !== NORMAL_ATK && !isByHand;
  skills.set(id, { id, vocation, from, deeds, isAutomatic, page: looks.ascription ?? VocationTalentType.Common });
  const isRaised = vocation > 0 && looks.skillType !== NORMAL_ATK;
  const isStronger = deeds.some(grows);
  const rows = Array.from({ length: (isRaised ? LEVELS : 1) + 1 }, (_, lv): SkillDataRow => {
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
      expend: cost ? [kindOf(vocation), cost] : [],
      cd: Math.round(cd * 10 * (isStronger ? 1 : restAt(lv))) * 100,
      ...looks,
    };
  });
  addSkillRows(rows);
}

const rowsById = new Map<string, SkillDataRow>();

/** Other forms of skills that are there already. */
export function addSkillRows(skills: readonly SkillDataRow[]): void {
  const rows = skills.map((row) => ({ ...row, tip: row.tip ?? '' }));
  addRows<SkillDataRow>(DataFileName.SkillData, rows);
  for (const row of rows) rowsById.set(row.realId, row);
}

export const levelId = (id: number, lv: number): string => `${id}${`${lv}`.padStart(3, '0')}`;

export const skillRow = (realId: string): SkillDataRow | undefined => rowsById.get(realId);

/** Whether there is something in it that a higher level makes stronger. */
const grows = ([kind, amount]: Deed): boolean =>
  ['harm', 'heal', 'finish'].includes(kind) || (kind === 'buff' && amount > 1);
