import { ringOf, seen, teach, touch } from '../boss-skills.ts';
import { add, ever, FOREVER, HARMS, HELPS } from '../buffs.ts';
import type { Pool } from './moves.ts';

// What the rules of the realm's challenges do, and how it is seen.

export const embers: Pool = {
  look: 'embers',
  skill: teach('Stay off the embers', 'burning_embers', 280, touch, { selfEffect: seen('burst_fire') }),
  seconds: 4,
};

/** Small monsters have no great moves of their own. */
export const crag = teach('A rock! Step aside', 'falling_boulder', 500, ringOf('dusk'));

export const itch = teach('Keep moving!', 'boot_prints', 250, touch, { selfEffect: seen('burst_fire') });

add('restless', {
  name: 'Restless',
  desc: 'Keep moving! Standing still costs health.',
  icon: 'boot_prints',
  causeType: HARMS,
  lasts: FOREVER,
  effect: [ever('circle_fire', -1), ever('drift_fire')],
});
add('thick_skin', {
  name: 'Thick Skin',
  desc: 'Has a third more health.',
  icon: 'armadillo',
  causeType: HELPS,
  lasts: FOREVER,
  flags: ['KUANGBAO'],
  color: 0xd8c0a0,
});
add(
  'last_breath',
  {
    name: 'Last Breath',
    desc: 'Faster, and deals 50% more damage.',
    icon: 'enrage',
    causeType: HELPS,
    lasts: FOREVER,
    flags: ['KUANGBAO'],
    color: 0xffa08c,
    effect: [ever('aura_fire', -1)],
  },
  { pace: 1.25, harm: 1.5 },
);
add('bad_company', {
  name: 'Bad Company',
  desc: 'Joins fights from far away.',
  icon: 'minions',
  causeType: HELPS,
  lasts: 6,
  color: 0xffa08c,
  effect: [['rise_rose', '0', '9', '2', '0']],
});
