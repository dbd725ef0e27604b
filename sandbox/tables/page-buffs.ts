/*
 * Registers the buffs that talent page skills and some talents put on characters, one addBuff call
 * each, when the module is loaded. A skill's deeds in page-skills.ts name a buff by the string in
 * the first argument, so renaming one here breaks that link. Duration and flags stand in the
 * second argument, and numeric changes such as burns, blows or harmTaken in the third. Skill texts
 * repeat the durations in words, so both have to change together.
 */
import {
  addBuff,
  BLUE,
  GREEN,
  HARMFUL,
  HELPFUL,
  loopingEffect,
  PALE_BLUE,
  PALE_RED,
  STUNNED,
  VIOLET,
} from './buffs.ts';

// Buffs from the skills of talent pages, and from talents that change other skills

/** Columns for further hits of a skill. Players needn't read about them. */
const furtherHits = { desc: '', icon: '', causeType: HARMFUL } as const;
addBuff('cross_cut', { ...furtherHits, name: 'Cross Cut', lasts: 0.4, skillId: 10101 }, { burns: 0.4 });
// Covers bites two and three of Whistle: 0.6 goes into 1.2 twice, and the skill gives this buff
// 210, which is 2 × 105, the strength of the first bite.
addBuff('bitten', { ...furtherHits, name: 'Bitten', lasts: 1.2, skillId: 50101 }, { burns: 0.6 });

// The factor 2 / 3 takes a third off, which the description and the skill's text both state in
// words.
addBuff(
  'red_mist',
  {
    name: 'Red Mist',
    desc: 'Attacks a third faster.',
    icon: 'bleeding_eye',
    causeType: HELPFUL,
    lasts: 8,
    color: PALE_RED,
    skillId: 10102,
    effect: [loopingEffect('aura_rose', -1)],
  },
  { blows: 2 / 3 },
);
// Shared by Shut Gate, Open Shield and Ringing Steel, whose texts all promise 2 seconds. A new
// duration here changes all three skills.
addBuff('stunned', {
  name: 'Stunned',
  desc: 'Stunned: can’t act. Hears bells.',
  icon: 'knocked_out_stars',
  causeType: HARMFUL,
  lasts: 2,
  flags: STUNNED,
  skillId: 10103,
  effect: [loopingEffect('drift_sun')],
});
addBuff(
  'candle_ring',
  {
    name: 'Candle Ring',
    desc: 'Burns: loses health. Smells of wax.',
    icon: 'fire_ring',
    causeType: HARMFUL,
    lasts: 9,
    color: PALE_RED,
    skillId: 20102,
    effect: [loopingEffect('drift_fire')],
  },
  { burns: 3 },
);
// Blocks only 'MOVE', unlike 'stunned', which uses the STUNNED flags.
addBuff('glass_floor', {
  name: 'Glass Floor',
  desc: 'Frozen to the ground: can’t move.',
  icon: 'icicles_aura',
  causeType: HARMFUL,
  lasts: 3,
  flags: ['MOVE'],
  color: BLUE,
  skillId: 20103,
  effect: [loopingEffect('aura_frost', -1)],
});
addBuff(
  'kind_word',
  {
    name: 'Kind Word',
    desc: 'Takes half the damage.',
    icon: 'love_letter',
    causeType: HELPFUL,
    lasts: 8,
    skillId: 30101,
    effect: [loopingEffect('aura_sun', -1)],
  },
  { harmTaken: 0.5 },
);
addBuff(
  'inkblot',
  {
    name: 'Inkblot',
    desc: 'Loses health. Covered in ink.',
    icon: 'spatter',
    causeType: HARMFUL,
    lasts: 9,
    color: VIOLET,
    skillId: 30103,
    effect: [loopingEffect('drift_dusk')],
  },
  { burns: 3 },
);
addBuff(
  'green_cloud',
  {
    name: 'Green Cloud',
    desc: 'Poisoned: loses health. Coughs.',
    icon: 'poison_gas',
    causeType: HARMFUL,
    lasts: 9,
    color: GREEN,
    skillId: 40103,
    effect: [loopingEffect('drift_leaf')],
  },
  { burns: 3 },
);

// This skillId lies outside the range of pageSkillId, whose results end in 101 and up: the buff
// belongs to a talent that changes another skill.
addBuff('rooted', {
  name: 'Rooted',
  desc: 'Can’t move. Stuck in the ground up to the knees.',
  icon: 'tree_roots',
  causeType: HARMFUL,
  lasts: 2,
  flags: ['MOVE'],
  skillId: 10019,
  effect: [loopingEffect('aura_fire', -1)],
});
addBuff('numb', {
  name: 'Numb',
  desc: 'Can’t move. Too cold to take a step.',
  icon: 'ice_cube',
  causeType: HARMFUL,
  lasts: 1,
  flags: ['MOVE'],
  color: PALE_BLUE,
  skillId: 20002,
  effect: [loopingEffect('aura_frost', -1)],
});
