import { add, BLUE, ever, GREEN, HARMS, HELPS, PALE_BLUE, PALE_RED, STUNNED, VIOLET } from './buffs.ts';

// What the skills leave behind that pages of talents bring, and what some talents add to others

/** The blows that follow the first one: nobody has to read of them. */
const again = { desc: '', icon: '', causeType: HARMS } as const;
add('cross_cut', { ...again, name: 'Cross Cut', lasts: 0.4, skillId: 10101 }, { burns: 0.4 });
add('bitten', { ...again, name: 'Bitten', lasts: 1.2, skillId: 50101 }, { burns: 0.6 });

add(
  'red_mist',
  {
    name: 'Red Mist',
    desc: 'Attacks a third faster.',
    icon: 'bleeding_eye',
    causeType: HELPS,
    lasts: 8,
    color: PALE_RED,
    skillId: 10102,
    effect: [ever('aura_rose', -1)],
  },
  { blows: 2 / 3 },
);
add('stunned', {
  name: 'Stunned',
  desc: 'Stunned: can’t act. Hears bells.',
  icon: 'knocked_out_stars',
  causeType: HARMS,
  lasts: 2,
  flags: STUNNED,
  skillId: 10103,
  effect: [ever('drift_sun')],
});
add(
  'candle_ring',
  {
    name: 'Candle Ring',
    desc: 'Burns: loses health. Smells of wax.',
    icon: 'fire_ring',
    causeType: HARMS,
    lasts: 9,
    color: PALE_RED,
    skillId: 20102,
    effect: [ever('drift_fire')],
  },
  { burns: 3 },
);
add('glass_floor', {
  name: 'Glass Floor',
  desc: 'Frozen to the ground: can’t move.',
  icon: 'icicles_aura',
  causeType: HARMS,
  lasts: 3,
  flags: ['MOVE'],
  color: BLUE,
  skillId: 20103,
  effect: [ever('aura_frost', -1)],
});
add(
  'kind_word',
  {
    name: 'Kind Word',
    desc: 'Takes half the damage.',
    icon: 'love_letter',
    causeType: HELPS,
    lasts: 8,
    skillId: 30101,
    effect: [ever('aura_sun', -1)],
  },
  { harmTaken: 0.5 },
);
add(
  'inkblot',
  {
    name: 'Inkblot',
    desc: 'Loses health. Covered in ink.',
    icon: 'spatter',
    causeType: HARMS,
    lasts: 9,
    color: VIOLET,
    skillId: 30103,
    effect: [ever('drift_dusk')],
  },
  { burns: 3 },
);
add(
  'green_cloud',
  {
    name: 'Green Cloud',
    desc: 'Poisoned: loses health. Coughs.',
    icon: 'poison_gas',
    causeType: HARMS,
    lasts: 9,
    color: GREEN,
    skillId: 40103,
    effect: [ever('drift_leaf')],
  },
  { burns: 3 },
);

add('rooted', {
  name: 'Rooted',
  desc: 'Can’t move. Stuck in the ground up to the knees.',
  icon: 'tree_roots',
  causeType: HARMS,
  lasts: 2,
  flags: ['MOVE'],
  skillId: 10019,
  effect: [ever('aura_fire', -1)],
});
add('numb', {
  name: 'Numb',
  desc: 'Can’t move. Too cold to take a step.',
  icon: 'ice_cube',
  causeType: HARMS,
  lasts: 1,
  flags: ['MOVE'],
  color: PALE_BLUE,
  skillId: 20002,
  effect: [ever('aura_frost', -1)],
});
