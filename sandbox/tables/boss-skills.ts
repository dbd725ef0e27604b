import { MonsterSkillType, RUSH_WIDTH } from '../../src/combat/ground/monster-shapes.ts';
import { widen } from '../../src/combat/skills/changed-skill.ts';
import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { SkillMotivation, SkillType } from '../../src/core/constants/codes.ts';
import { add, addSkillRows, type Deed, levelId, skillRow } from './skill-language.ts';

// What bosses do. Sizes count in 10 pixels.

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO } = SkillType;

type Columns = Partial<SkillDataRow>;

/** Milliseconds after a shape is full until it is decided who stands in it: so much later a last step may be heard of. */
export const MERCY = 250;
/** He thinks five times a second: with the mercy, a cast ends when he does. */
const BEAT = 200;
/** `monsterSkillType` of what has no place of its own, as when he calls somebody. */
export const NO_SHAPE = 3;
export const cast = (seconds: number): Columns => ({
  skillType: YINGCHANG,
  castingTime: Math.round((seconds * 1000) / BEAT) * BEAT - MERCY,
  action: ['skill', 'skill1', 'skill3'],
  delayHp: 120,
  monsterSkillType: NO_SHAPE,
});

export const seen = (effect: string, over = 1, delay = 0) => [[effect, `${delay}`, `${over}`, '2', '0']];

/** `sizes`: the radius, and by how many degrees it opens; or length and width. */
const shape = (monsterSkillType: number, name: string, sizes: string, count = 99): Columns => ({
  mainAttrScope: 'T2',
  mainAttrScopePars: [['0'], [name], sizes.split(','), ['1'], [`${count}`, '0']],
  monsterSkillType,
});

type Element = 'fire' | 'frost' | 'leaf' | 'sun' | 'dusk' | 'rose';

/** Falls where somebody stands. */
export const ringOf = (element: Element, seconds = 2): Columns => ({
  ...cast(seconds),
  ...shape(1, 'yx', '15'),
  releaseRule: 1,
  areaEffect: seen(`crag_${element}`),
});
/** Lies round him. */
export const aroundOf = (element: Element, seconds: number, radius: number): Columns => ({
  ...ringOf(element, seconds),
  ...shape(1, 'yx', `${radius}`),
  releaseRule: 0,
});
/** Hits a quarter of all that is round him. */
export const sweepOf = (element: Element, seconds = 1.8): Columns => ({
  ...cast(seconds),
  ...shape(0, 'sx', '30,90'),
  selfEffect: seen(`gale_${element}`),
  hasMirror: 1,
});
/** Runs straight away from him. */
export const laneOf = (element: Element, seconds = 2.2): Columns => ({
  ...cast(seconds),
  ...shape(2, 'jx', '40,8'),
  selfEffect: seen(`rift_${element}`),
  hasMirror: 1,
});

/** The same over most of a room: whoever can't break it has far to run. */
export const floodOf = (element: Element): Columns => ({
  ...cast(3),
  ...shape(2, 'jx', '130,60'),
  selfEffect: seen(`flood_${element}`),
  hasMirror: 1,
});
/** Half of a room in which several teams find a place. */
export const halfOf = (element: Element, seconds = 5): Columns => ({
  ...floodOf(element),
  ...cast(seconds),
  ...shape(MonsterSkillType.RECTANGE, 'jx', '108,126'),
});
/** A ring in which all of them have to stand. */
export const togetherOf = (element: Element, seconds = 5): Columns => ({
  ...ringOf(element, seconds),
  ...shape(MonsterSkillType.TOGETHER, 'yx', '23'),
});
/** Reaches all who fight him, wherever they are: it has to be broken. */
export const spellOf = (element: Element, effect: string): Columns => ({
  ...cast(3),
  ...shape(NO_SHAPE, 'yx', '200'),
  areaEffect: seen(effect),
  hitEffect: seen(`burst_${element}`, 9),
});
/** Goes on for a while, and holds whoever it has caught. */
export const gripOf = (element: Element, seconds: number, count = 1): Columns => ({
  ...shape(NO_SHAPE, 'yx', '40', count),
  skillType: YINDAO,
  castingTime: seconds * 1000,
  interval: 600,
  action: ['skill', 'skill1', 'skill3'],
  // It loops, as long as the channel does.
  selfEffect: [[`ray_${element}`, '0', '1', '2', '1']],
  hitEffect: seen(`burst_${element}`, 9),
  delayHp: 120,
});
/** He runs somebody down. The way is as long as there is room. */
export const runOf = (element: Element): Columns => ({
  mainAttrScopePars: [['0'], ['jx'], ['0', `${RUSH_WIDTH}`]],
  skillType: SHUNFUA,
  action: ['attack01'],
  selfEffect: seen(`burst_${element}`),
});
/** He strikes whoever is near. */
export const lash: Columns = {
  skillType: NORMAL_ATK,
  distance: 20,
  action: ['attack'],
  delayHp: 160,
  selfEffect: seen('ray_dusk'),
  effectType: ['2'],
  hitEffect: seen('burst_dusk', 9, 130),
};
/** Happens to whoever is there, without a swing. */
export const touch: Columns = { skillType: SHUNFUA, action: [], delayHp: 60 };

/** A form of each skill that has a place, and by which part its sizes are larger. */
const LARGER = { lv: 2, by: 1 / 4 };

let taught = 25_100;

/** `deeds`: percent of his attack, or whatever else it does. */
export function teach(
  name: string,
  icon: string,
  deeds: number | readonly Deed[],
  ...columns: Columns[]
): SkillDataRow {
  return teachAs(++taught, name, icon, deeds, ...columns);
}

function teachAs(
  id: number,
  name: string,
  icon: string,
  deeds: number | readonly Deed[],
  ...columns: Columns[]
): SkillDataRow {
  const all: readonly Deed[] = typeof deeds === 'number' ? [['harm', deeds]] : deeds;
  const usual = { needTarget: 1, distance: 60, sound: ['burst.mp3'] };
  add(-1, 1, id, name, { text: '#% of his attack.', icon, deeds: all }, usual, ...columns);
  const row = skillRow(levelId(id, 1))!;
  const mainAttrScopePars = widen(row.mainAttrScopePars, LARGER.by);
  if (mainAttrScopePars.length) addSkillRows([{ ...row, realId: levelId(id, LARGER.lv), mainAttrScopePars }]);
  return row;
}

/** The same skill where all warnings are larger. */
export const largerOf = (row: SkillDataRow): SkillDataRow => skillRow(levelId(row.id, LARGER.lv)) ?? row;

export const lightning = teachAs(25030, 'Grave Light', 'lightning_shadow', 100, lash);

export const ring = teachAs(25031, 'Falling Crag', 'falling_boulder', 700, ringOf('dusk'));
export const sweep = teachAs(25032, 'Barrow Sweep', 'reaper_scythe', 600, sweepOf('rose'));
export const furrow = teachAs(25033, 'A crack! Step aside', 'groundbreaker', 700, laneOf('fire'));

export const rush = teachAs(25036, 'Wild Hunt', 'hunting_horn', 500, runOf('dusk'));

/** What somebody brings him who has flown to him. */
export const milk = teachAs(
  25037,
  'Moon Milk',
  'glass_ball',
  [],
  { skillType: SHUNFUA, action: ['attack'], isBullet: 1, bulletType: 1, motivation: SkillMotivation.All },
  { bulletEffect: seen('bolt_leaf'), hitEffect: seen('heal_leaf', 9) },
);

/** What becomes of somebody hot who has run into somebody else. */
export const burst = teachAs(25038, 'Burst', 'burning_dot', 150, { ...touch, selfEffect: seen('burst_fire') });

/** It opens under whoever steps on it. */
export const grave = teachAs(25041, 'Open Grave', 'hasty_grave', 400, {
  skillType: SHUNFUA,
  action: ['skill'],
  delayHp: 200,
});
