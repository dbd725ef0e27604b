import { BUFF_IDS, BUFFTAG, OTHER_BUFFTAG } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BuffEffectEntry, BuffRow } from '../../src/world/things/tables.ts';
import { addRows } from './tables.ts';

type Flag = keyof typeof BUFFTAG | keyof typeof OTHER_BUFFTAG;

/** What a buff does that only the server reckons. */
interface BuffDeeds {
  /** So many times as fast. */
  pace?: number;
  /** So many times the time from one of his blows to the next. */
  blows?: number;
  /** So many times the harm that he does. */
  harm?: number;
  /** The part of all harm that reaches him. */
  harmTaken?: number;
  /** The power of the deed is spread over its time, in blows so many seconds apart. */
  burns?: number;
  /** The same, and it heals. */
  mends?: number;
  /** It takes up as much harm as its power says. */
  absorbs?: true;
  /** So often it can lie on somebody. */
  most?: number;
  /** Death doesn't end it. */
  outlasts?: true;
  /** Monsters forget him, until he strikes. */
  hides?: true;
  /** Others are told of this row in its place. */
  seenAs?: string;
}

export interface BuffKind extends BuffDeeds {
  row: BuffRow;
}

/** By the ids of their rows. */
export const buffs = new Map<string, BuffKind>();

export const HELPS = 1;
export const HARMS = 0;
export const FOREVER = -1;

export const BLUE = 0x8fd0ff;
export const PALE_BLUE = 0xc4e4ff;
export const GREEN = 0xc2eda0;
export const VIOLET = 0xd4b8ee;
const RED = 0xffa08c;
export const PALE_RED = 0xffd0c4;
const GREY = 0xc8c8d4;

export const ever = (name: string, over = 9): BuffEffectEntry => [name, '0', `${over}`, '2', '1'];
export const once = (name: string, over = 9): BuffEffectEntry => [name, '0', `${over}`, '2', '0'];

interface Look {
  name: string;
  desc: string;
  icon: string;
  causeType: number;
  /** Seconds. */
  lasts: number;
  flags?: readonly Flag[];
  color?: number;
  skillId?: number;
  /** Over whoever has it, or with a number below 0 behind him. */
  effect?: readonly BuffEffectEntry[];
  end?: readonly BuffEffectEntry[];
  more?: Partial<BuffRow>;
}

export function add(id: string | number, look: Look, deeds: BuffDeeds = {}): void {
  const { name, desc, icon, causeType, lasts, flags = [], color = 0, skillId = 0, effect = [], end = [], more } = look;
  const all: Flag[] = [...flags, ...(effect.length || end.length ? (['EFFECT'] as const) : [])];
  const pars = listOf(BUFFTAG, all);
  pars[BUFFTAG.COLOR] = color;
  const row: BuffRow = {
    id: `${id}`,
    name,
    desc,
    icon,
    iconSwitch: icon ? 1 : 0,
    causeType,
    lastTime: lasts === FOREVER ? FOREVER : lasts * 1000,
    skillId,
    pars,
    pars_0: listOf(OTHER_BUFFTAG, all),
    showlv: color ? 1 : 0,
    buffEffect: effect,
    hitEffect: [],
    removeEffect: end,
    effectType: 0,
    buffAct: [],
    removeAct: [],
    removeGm: '',
    addedMagic: [],
    updateDir: 0,
    posHeight: 0,
    perLayer: [],
    ...more,
  };
  buffs.set(row.id, { row, ...deeds });
  addRows<BuffRow>(DataFileName.BuffData, [row]);
}

function listOf(tags: Readonly<Record<string, number>>, flags: readonly Flag[]): number[] {
  return Object.keys(tags)
    .sort((a, b) => tags[a]! - tags[b]!)
    .map((tag) => Number(flags.includes(tag as Flag)));
}

/** He can do nothing at all. */
export const STUNNED = ['MOVE', 'ATTACK', 'SKILL', 'YINCHANG'] as const;

// Fights

add(BUFF_IDS.CombatState, { name: 'In a fight', desc: '', icon: '', causeType: HARMS, lasts: FOREVER });
add(BUFF_IDS.CombatStateMonster, { name: 'Roused', desc: '', icon: '', causeType: HELPS, lasts: 1 });

// What skills leave behind

add('dazed', {
  name: 'Dazed',
  desc: 'Stunned: can’t act.',
  icon: 'star_swirl',
  causeType: HARMS,
  lasts: 1,
  flags: STUNNED,
  skillId: 10010,
  effect: [ever('drift_sun')],
});
add(
  'chilled',
  {
    name: 'Chilled',
    desc: '40% slower.',
    icon: 'snowflake_2',
    causeType: HARMS,
    lasts: 4,
    color: PALE_BLUE,
    skillId: 20002,
    effect: [ever('drift_frost')],
  },
  { pace: 0.6 },
);
add(
  'dusk_brand',
  {
    name: 'Dusk Brand',
    desc: 'Loses health over time.',
    icon: 'burning_skull',
    causeType: HARMS,
    lasts: 9,
    color: VIOLET,
    skillId: 30003,
    effect: [ever('drift_dusk')],
  },
  { burns: 3 },
);
add(
  'poisoned',
  {
    name: 'Poisoned',
    desc: 'Loses health, more with each stack.',
    icon: 'dripping_blade',
    causeType: HARMS,
    lasts: 9,
    color: GREEN,
    skillId: 40003,
    effect: [ever('drift_leaf')],
  },
  { burns: 3, most: 3 },
);
add(
  'iron_hide',
  {
    name: 'Iron Hide',
    desc: 'Takes a third less damage.',
    icon: 'shield_reflect',
    causeType: HELPS,
    lasts: 8,
    color: GREY,
    skillId: 10003,
    effect: [ever('aura_rose', -1)],
  },
  { harmTaken: 2 / 3 },
);
add(
  'ice_shell',
  {
    name: 'Ice Shell',
    desc: 'Takes no damage, but can’t act.',
    icon: 'frozen_orb',
    causeType: HELPS,
    lasts: 5,
    flags: [...STUNNED, 'FREEZE'],
    color: BLUE,
    skillId: 20010,
    effect: [ever('shield_frost')],
    end: [once('burst_frost')],
  },
  { harmTaken: 0 },
);
add(
  'feather_ward',
  {
    name: 'Feather Ward',
    desc: 'A shield absorbs the next damage.',
    icon: 'feathered_wing',
    causeType: HELPS,
    lasts: 15,
    skillId: 30005,
    effect: [ever('shield_sun')],
  },
  { absorbs: true },
);
add(
  'ink_step',
  {
    name: 'Ink Step',
    desc: 'Invisible until you attack.',
    icon: 'two_shadows',
    causeType: HELPS,
    lasts: 6,
    flags: ['TRAIL'],
    skillId: 40004,
  },
  { hides: true, seenAs: 'unseen' },
);
add('unseen', {
  name: 'Unseen',
  desc: 'Invisible.',
  icon: '',
  causeType: HELPS,
  lasts: 6,
  flags: ['YINCANG', 'NO_SELECTED'],
  skillId: 40004,
});
add('snared', {
  name: 'Snared',
  desc: 'Caught in a trap: can’t move.',
  icon: 'wolf_trap',
  causeType: HARMS,
  lasts: 4,
  flags: ['MOVE'],
  color: PALE_BLUE,
  skillId: 50004,
  effect: [ever('aura_frost', -1)],
});
add(
  'old_oath',
  {
    name: 'Old Oath',
    desc: 'Takes half the damage.',
    icon: 'templar_shield',
    causeType: HELPS,
    lasts: 8,
    skillId: 60005,
    effect: [ever('aura_sun', -1)],
  },
  { harmTaken: 0.5 },
);
add(
  'berserk',
  {
    name: 'Berserk',
    desc: 'Larger, faster, and takes less damage.',
    icon: 'enrage',
    causeType: HELPS,
    lasts: FOREVER,
    flags: ['KUANGBAO'],
    color: RED,
    effect: [ever('aura_fire', -1)],
  },
  { pace: 1.25, harmTaken: 0.8 },
);

// What bosses do

add(
  'warded',
  {
    name: 'Warded',
    desc: 'Takes no damage while his guards are alive.',
    icon: 'shield_echoes',
    causeType: HELPS,
    lasts: FOREVER,
    effect: [ever('shield_dusk')],
    end: [once('burst_dusk')],
  },
  { harmTaken: 0 },
);
add('front_guard', {
  name: 'Hollow Shield',
  desc: 'Takes little damage from the front. Get behind him!',
  icon: 'bordered_shield',
  causeType: HELPS,
  lasts: FOREVER,
});
add('dusk_lamp', {
  name: 'Dusk Lamp',
  desc: 'Will burst and hit everyone near you. Keep away from your team!',
  icon: 'lantern_flame',
  causeType: HARMS,
  lasts: 6,
  color: VIOLET,
  effect: [ever('halo_dusk', -1), ever('spinner_sun')],
  end: [once('crag_sun')],
});

add(
  'soaked',
  {
    name: 'Soaked',
    desc: '40% slower.',
    icon: 'drop',
    causeType: HARMS,
    lasts: 2,
    color: PALE_BLUE,
    effect: [ever('drift_frost')],
  },
  { pace: 0.6 },
);
add('bowed', {
  name: 'Bowed',
  desc: 'Can’t act for a moment.',
  icon: 'kneeling',
  causeType: HARMS,
  lasts: 3,
  flags: STUNNED,
  effect: [ever('drift_sun')],
});
add('beamed', {
  name: 'In the Beam',
  desc: 'Burns both of you until you are far apart.',
  icon: 'laser_sparks',
  causeType: HARMS,
  lasts: 10,
  effect: [ever('ray_sun')],
  more: { effectType: 1 },
});
add(
  'nobody',
  { name: 'Nobody', desc: 'Invisible until he attacks.', icon: 'invisible', causeType: HELPS, lasts: 9 },
  { hides: true, seenAs: 'unseen' },
);
add(
  'out_cold',
  {
    name: 'Out Cold',
    desc: 'Revives unless the other boss dies, too.',
    icon: 'knocked_out_stars',
    causeType: HELPS,
    lasts: FOREVER,
    // Whoever fights by himself turns to the other one.
    flags: [...STUNNED, 'NO_SELECTED'],
    effect: [ever('drift_sun')],
  },
  { harmTaken: 0 },
);
add(
  'bereaved',
  {
    name: 'Left Alone',
    desc: 'Deals twice the damage.',
    icon: 'enrage',
    causeType: HELPS,
    lasts: FOREVER,
    flags: ['KUANGBAO'],
    color: RED,
    effect: [ever('aura_fire', -1)],
  },
  { harm: 2 },
);

add(
  'tbjdbybuff',
  {
    name: 'Now More Than Ever',
    desc: 'Each death here makes you deal 10% more damage and take 5% less.',
    icon: 'heart_wings',
    causeType: HELPS,
    lasts: FOREVER,
    more: { perLayer: [10, 10, 5] },
  },
  { harm: 1.1, harmTaken: 0.95, most: 5, outlasts: true },
);

// What nothing gives yet, for the order `buff`

add('frozen', {
  name: 'Frozen',
  desc: 'Can’t act.',
  icon: 'ice_cube',
  causeType: HARMS,
  lasts: 5,
  flags: [...STUNNED, 'FREEZE'],
  color: BLUE,
  effect: [ever('shield_frost')],
  end: [once('burst_frost')],
});
add('disarmed', {
  name: 'Disarmed',
  desc: 'Can’t attack.',
  icon: 'drop_weapon',
  causeType: HARMS,
  lasts: 5,
  flags: ['ATTACK'],
});
add('silenced', {
  name: 'Silenced',
  desc: 'Can’t cast spells with a cast time.',
  icon: 'silenced',
  causeType: HARMS,
  lasts: 5,
  flags: ['YINCHANG'],
});
add('forgetful', {
  name: 'Forgetful',
  desc: 'Can’t use skills.',
  icon: 'misdirection',
  causeType: HARMS,
  lasts: 5,
  flags: ['SKILL'],
});
add('floating', {
  name: 'Floating',
  desc: 'Floats above the ground.',
  icon: 'feather',
  causeType: HELPS,
  lasts: 10,
  flags: ['FLY'],
});
add('careful', {
  name: 'Careful',
  desc: 'Auto-battle is off.',
  icon: 'sword_hilt',
  causeType: HARMS,
  lasts: 10,
  flags: ['AUTOATK'],
});
add('clumsy', {
  name: 'Clumsy',
  desc: 'Can’t gather anything.',
  icon: 'hand_bandage',
  causeType: HARMS,
  lasts: 10,
  flags: ['NO_COLLECT'],
});
add(
  'mending',
  {
    name: 'Mending',
    desc: 'Regains health.',
    icon: 'heart_plus',
    causeType: HELPS,
    lasts: 9,
    effect: [ever('aura_leaf', -1)],
  },
  { mends: 3 },
);
add('tied', {
  name: 'Tied',
  desc: 'You caught somebody, and he clings to you.',
  icon: 'crossed_chains',
  causeType: HARMS,
  lasts: 8,
  effect: [ever('ray_sun')],
  more: { effectType: 1 },
});
