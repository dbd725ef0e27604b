import type { SkillDataRow } from '../../src/combat/skills/skill-table.ts';
import { SkillType } from '../../src/core/constants/codes.ts';
import { add, type Deed, levelId, skillRow } from './skill-language.ts';

// What the Barrow King does. Sizes count in 10 pixels.

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO } = SkillType;

/** Milliseconds after a shape is full until it is decided who stands in it: so much later a last step may be heard of. */
export const MERCY = 250;
/** He thinks five times a second: with the mercy, a cast ends when he does. */
const BEAT = 200;
const cast = (beats: number): Partial<SkillDataRow> => ({
  skillType: YINGCHANG,
  castingTime: beats * BEAT - MERCY,
  action: ['skill', 'skill1', 'skill3'],
  delayHp: 120,
});

const seen = (effect: string, over = 1, delay = 0) => [[effect, `${delay}`, `${over}`, '2', '0']];

/** `sizes`: the radius, and by how many degrees it opens; or length and width. */
const shape = (monsterSkillType: number, name: string, sizes: string, count = 9): Partial<SkillDataRow> => ({
  mainAttrScope: 'T2',
  mainAttrScopePars: [['0'], [name], sizes.split(','), ['1'], [`${count}`, '0']],
  monsterSkillType,
});

function teach(
  id: number,
  name: string,
  icon: string,
  harm: number,
  ...columns: Partial<SkillDataRow>[]
): SkillDataRow {
  const deeds: readonly Deed[] = harm ? [['harm', harm]] : [];
  const usual = { needTarget: 1, distance: 60, sound: ['burst.mp3'] };
  add(-1, 1, id, name, { text: '#% of his attack.', icon, deeds }, usual, ...columns);
  return skillRow(levelId(id, 1))!;
}

export const lightning = teach(
  25030,
  'Grave Light',
  'lightning_shadow',
  100,
  { skillType: NORMAL_ATK, distance: 20, action: ['attack'], delayHp: 160 },
  { selfEffect: seen('ray_dusk'), effectType: ['2'], hitEffect: seen('burst_dusk', 9, 130) },
);

export const ring = teach(25031, 'Falling Crag', 'falling_boulder', 700, cast(10), shape(1, 'yx', '15'), {
  releaseRule: 1,
  areaEffect: seen('crag_dusk'),
});

export const sweep = teach(25032, 'Barrow Sweep', 'reaper_scythe', 600, cast(9), shape(0, 'sx', '30,90'), {
  selfEffect: seen('gale_rose'),
  hasMirror: 1,
});

export const furrow = teach(25033, 'Furrow', 'groundbreaker', 700, cast(11), shape(2, 'jx', '40,8'), {
  selfEffect: seen('rift_fire'),
  hasMirror: 1,
});

export const stones = teach(25034, 'Hail of Stones', 'falling_rocks', 200, cast(12), shape(3, 'yx', '60', 5), {
  areaEffect: seen('crag_sun'),
});

export const grasp = teach(25035, 'Cold Grasp', 'skeletal_hand', 60, shape(3, 'yx', '40', 3), {
  skillType: YINDAO,
  castingTime: 2400,
  interval: 600,
  action: ['skill', 'skill1', 'skill3'],
  // It loops, as long as the channel does.
  selfEffect: [['ray_frost', '0', '1', '2', '1']],
  hitEffect: seen('burst_frost', 9),
  delayHp: 120,
});

export const rush = teach(25036, 'Wild Hunt', 'hunting_horn', 500, {
  skillType: SHUNFUA,
  action: ['attack01'],
  selfEffect: seen('burst_dusk'),
});

/** It opens under whoever steps on it. */
export const grave = teach(25041, 'Open Grave', 'hasty_grave', 400, {
  skillType: SHUNFUA,
  action: ['skill'],
  delayHp: 200,
});
