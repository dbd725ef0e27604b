import { MonsterSkillType, RUSH_WIDTH } from '../../src/combat/ground/monster-shapes.ts';
import { widenArea } from '../../src/combat/skills/changed-skill.ts';
import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { SkillMotivation, SkillType } from '../../src/core/constants/codes.ts';
import { addSkill, addSkillRows, levelId, type SkillEffect, skillRow } from './skill-language.ts';

// Skills of bosses. Sizes are in units of 10 pixels.

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO } = SkillType;

type Columns = Partial<SkillDataRow>;

/** Milliseconds between the end of a warning and the hit, as a player's last steps may reach the server late. */
export const HIT_DELAY_MS = 250;
/** Milliseconds between two updates of a boss's AI. Together with `HIT_DELAY_MS` a cast ends at an update. */
const AI_INTERVAL_MS = 200;
/** Value of `monsterSkillType` for skills without an area, such as summoning. */
export const NO_SHAPE = 3;
export const castColumns = (seconds: number): Columns => ({
  skillType: YINGCHANG,
  castingTime: Math.round((seconds * 1000) / AI_INTERVAL_MS) * AI_INTERVAL_MS - HIT_DELAY_MS,
  action: ['skill', 'skill1', 'skill3'],
  delayHp: 120,
  monsterSkillType: NO_SHAPE,
});

export const effectOnce = (effect: string, over = 1, delay = 0) => [[effect, `${delay}`, `${over}`, '2', '0']];

/** Columns for the area of a skill. `sizes`: radius and angle in degrees, or length and width. */
const areaColumns = (monsterSkillType: number, name: string, sizes: string, count = 99): Columns => ({
  mainAttrScope: 'T2',
  mainAttrScopePars: [['0'], [name], sizes.split(','), ['1'], [`${count}`, '0']],
  monsterSkillType,
});

type Element = 'fire' | 'frost' | 'leaf' | 'sun' | 'dusk' | 'rose';

/** Attack on a ring at the position of a player. */
export const ringAttack = (element: Element, seconds = 2): Columns => ({
  ...castColumns(seconds),
  ...areaColumns(1, 'yx', '15'),
  releaseRule: 1,
  areaEffect: effectOnce(`crag_${element}`),
});
/** Attack on a ring round the boss. */
export const attackAround = (element: Element, seconds: number, radius: number): Columns => ({
  ...ringAttack(element, seconds),
  ...areaColumns(1, 'yx', `${radius}`),
  releaseRule: 0,
});
/** Attack on a quarter of a circle in front of the boss. */
export const sweepAttack = (element: Element, seconds = 1.8): Columns => ({
  ...castColumns(seconds),
  ...areaColumns(0, 'sx', '30,90'),
  selfEffect: effectOnce(`gale_${element}`),
  hasMirror: 1,
});
/** Attack on a lane that leads straight away from the boss. */
export const laneAttack = (element: Element, seconds = 2.2): Columns => ({
  ...castColumns(seconds),
  ...areaColumns(2, 'jx', '40,8'),
  selfEffect: effectOnce(`rift_${element}`),
  hasMirror: 1,
});

/** Attack on most of a room. Players who can't interrupt it have far to run. */
export const floodAttack = (element: Element): Columns => ({
  ...castColumns(3),
  ...areaColumns(2, 'jx', '130,60'),
  selfEffect: effectOnce(`flood_${element}`),
  hasMirror: 1,
});
/** Attack on half of a room that is large enough for several teams. */
export const halfRoomAttack = (element: Element, seconds = 5): Columns => ({
  ...floodAttack(element),
  ...castColumns(seconds),
  ...areaColumns(MonsterSkillType.RECTANGE, 'jx', '108,126'),
});
/** Attack on a ring in which all players must stand. */
export const sharedAttack = (element: Element, seconds = 5): Columns => ({
  ...ringAttack(element, seconds),
  ...areaColumns(MonsterSkillType.TOGETHER, 'yx', '23'),
});
/** Spell that hits all players in the fight, wherever they are. It must be interrupted. */
export const spellOnAll = (element: Element, effect: string): Columns => ({
  ...castColumns(3),
  ...areaColumns(NO_SHAPE, 'yx', '200'),
  areaEffect: effectOnce(effect),
  hitEffect: effectOnce(`burst_${element}`, 9),
});
/** Channelled attack that holds its targets for a while. */
export const holdingAttack = (element: Element, seconds: number, count = 1): Columns => ({
  ...areaColumns(NO_SHAPE, 'yx', '40', count),
  skillType: YINDAO,
  castingTime: seconds * 1000,
  interval: 600,
  action: ['skill', 'skill1', 'skill3'],
  // The effect loops for as long as the boss channels.
  selfEffect: [[`ray_${element}`, '0', '1', '2', '1']],
  hitEffect: effectOnce(`burst_${element}`, 9),
  delayHp: 120,
});
/** Charge at a player. Its path is as long as the room allows. */
export const chargeAttack = (element: Element): Columns => ({
  mainAttrScopePars: [['0'], ['jx'], ['0', `${RUSH_WIDTH}`]],
  skillType: SHUNFUA,
  action: ['attack01'],
  selfEffect: effectOnce(`burst_${element}`),
});
/** Normal attack on players near the boss. */
export const normalAttack: Columns = {
  skillType: NORMAL_ATK,
  distance: 20,
  action: ['attack'],
  delayHp: 160,
  selfEffect: effectOnce('ray_dusk'),
  effectType: ['2'],
  hitEffect: effectOnce('burst_dusk', 9, 130),
};
/** Columns of a skill that takes effect without an animation of the boss. */
export const instantColumns: Columns = { skillType: SHUNFUA, action: [], delayHp: 60 };

/**
 * Each skill with an area has a second level with a larger one: the number of that level, and the part by which sizes
 * grow.
 */
const LARGER_LEVEL = { lv: 2, by: 1 / 4 };

let lastSkillId = 25_100;

/** Adds a boss skill. `deeds`: damage in percent of the boss's attack power, or other effects. */
export function addBossSkill(
  name: string,
  icon: string,
  deeds: number | readonly SkillEffect[],
  ...columns: Columns[]
): SkillDataRow {
  return addBossSkillWithId(++lastSkillId, name, icon, deeds, ...columns);
}

function addBossSkillWithId(
  id: number,
  name: string,
  icon: string,
  deeds: number | readonly SkillEffect[],
  ...columns: Columns[]
): SkillDataRow {
  const all: readonly SkillEffect[] = typeof deeds === 'number' ? [['harm', deeds]] : deeds;
  const usual = { needTarget: 1, distance: 60, sound: ['burst.mp3'] };
  addSkill(-1, 1, id, name, { text: '#% of his attack.', icon, deeds: all }, usual, ...columns);
  const row = skillRow(levelId(id, 1))!;
  const mainAttrScopePars = widenArea(row.mainAttrScopePars, LARGER_LEVEL.by);
  if (mainAttrScopePars.length) addSkillRows([{ ...row, realId: levelId(id, LARGER_LEVEL.lv), mainAttrScopePars }]);
  return row;
}

/** Returns the same skill with a larger area. */
export const withLargerArea = (row: SkillDataRow): SkillDataRow => skillRow(levelId(row.id, LARGER_LEVEL.lv)) ?? row;

export const lightning = addBossSkillWithId(25030, 'Grave Light', 'lightning_shadow', 100, normalAttack);

export const ring = addBossSkillWithId(25031, 'Falling Crag', 'falling_boulder', 700, ringAttack('dusk'));
export const sweep = addBossSkillWithId(25032, 'Barrow Sweep', 'reaper_scythe', 600, sweepAttack('rose'));
export const furrow = addBossSkillWithId(25033, 'A crack! Step aside', 'groundbreaker', 700, laneAttack('fire'));

export const rush = addBossSkillWithId(25036, 'Wild Hunt', 'hunting_horn', 500, chargeAttack('dusk'));

/** Healing that a monster brings to the boss after it has flown to him. */
export const milk = addBossSkillWithId(
  25037,
  'Moon Milk',
  'glass_ball',
  [],
  { skillType: SHUNFUA, action: ['attack'], isBullet: 1, bulletType: 1, motivation: SkillMotivation.All },
  { bulletEffect: effectOnce('bolt_leaf'), hitEffect: effectOnce('heal_leaf', 9) },
);

/** Explosion when a heated player runs into another one. */
export const burst = addBossSkillWithId(25038, 'Burst', 'burning_dot', 150, {
  ...instantColumns,
  selfEffect: effectOnce('burst_fire'),
});

/** Trap that opens under players who step on it. */
export const grave = addBossSkillWithId(25041, 'Open Grave', 'hasty_grave', 400, {
  skillType: SHUNFUA,
  action: ['skill'],
  delayHp: 200,
});
