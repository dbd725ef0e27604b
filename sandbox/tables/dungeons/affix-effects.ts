/*
 * Loading this module is what registers its skills and buffs, through calls at the top level. The
 * skills are exported as values, alone or inside a ground area. The results of `addBuff` are
 * dropped, so the buffs are known by string ids such as `restless`, and a renamed id must change
 * wherever it is used.
 */
import { addBossSkill, effectOnce, instantColumns, ringAttack } from '../boss-skills.ts';
import { addBuff, HARMFUL, HELPFUL, loopingEffect, NO_TIME_LIMIT } from '../buffs.ts';
import type { GroundArea } from './moves.ts';

// Effects of the rules that make the realm's challenges harder.

export const embers: GroundArea = {
  look: 'embers',
  skill: addBossSkill('Stay off the embers', 'burning_embers', 280, instantColumns, {
    selfEffect: effectOnce('burst_fire'),
  }),
  seconds: 4,
};

/** Attack for small monsters, which have no strong attacks of their own. */
export const crag = addBossSkill('A rock! Step aside', 'falling_boulder', 500, ringAttack('dusk'));

export const itch = addBossSkill('Keep moving!', 'boot_prints', 250, instantColumns, {
  selfEffect: effectOnce('burst_fire'),
});

// The buff sets no damage itself; `itch` carries a number, 250, with the same warning and icon.
addBuff('restless', {
  name: 'Restless',
  desc: 'Keep moving! Standing still costs health.',
  icon: 'boot_prints',
  causeType: HARMFUL,
  lasts: NO_TIME_LIMIT,
  effect: [loopingEffect('circle_fire', -1), loopingEffect('drift_fire')],
});
// No number for the third in the description is passed here, unlike the factors of `last_breath`.
addBuff('thick_skin', {
  name: 'Thick Skin',
  desc: 'Has a third more health.',
  icon: 'armadillo',
  causeType: HELPFUL,
  lasts: NO_TIME_LIMIT,
  flags: ['KUANGBAO'],
  color: 0xd8c0a0,
});
// The description is written by hand: 50% more damage is `harm: 1.5`, and "Faster" is `pace:
// 1.25`. Change text and factors together.
addBuff(
  'last_breath',
  {
    name: 'Last Breath',
    desc: 'Faster, and deals 50% more damage.',
    icon: 'enrage',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    flags: ['KUANGBAO'],
    color: 0xffa08c,
    effect: [loopingEffect('aura_fire', -1)],
  },
  { pace: 1.25, harm: 1.5 },
);
// Unlike the other buffs here, this one has a time limit.
addBuff('bad_company', {
  name: 'Bad Company',
  desc: 'Joins fights from far away.',
  icon: 'minions',
  causeType: HELPFUL,
  lasts: 6,
  color: 0xffa08c,
  effect: [['rise_rose', '0', '9', '2', '0']],
});
