/*
 * Builds the table of buffs while the module loads. Each call of `addBuff` takes a short
 * description of what players see and, apart from it, the effects that the server calculates. It
 * fills in a complete row with defaults, stores row and effects together in the map `buffs`, and
 * passes the row alone to `addRows` for the data file. The order matters: constants such as
 * `STUNNED` must be defined before the calls that use them.
 */
import { BUFF_IDS, BUFFTAG, OTHER_BUFFTAG } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BuffEffectEntry, BuffRow } from '../../src/world/things/tables.ts';
import { addRows } from './tables.ts';

/**
 * One list of flags may mix names from both tag tables. `addBuff` runs the whole list through each
 * table, and each picks out its own names.
 */
type Flag = keyof typeof BUFFTAG | keyof typeof OTHER_BUFFTAG;

/** Effects of a buff that only the server calculates. */
interface BuffEffects {
  /** Factor for the walking speed. */
  pace?: number;
  /** Factor for the time between two attacks of the character. */
  blows?: number;
  /** Factor for the damage that the character deals. */
  harm?: number;
  /** Factor for the damage that the character takes. */
  harmTaken?: number;
  /** Damage over time: the seconds between two hits. The power of the skill is spread over the duration. */
  burns?: number;
  /** Healing over time: the seconds between two steps. */
  mends?: number;
  /** The buff absorbs as much damage as its power. */
  absorbs?: true;
  /** Maximum number of stacks. */
  most?: number;
  /** The buff stays when the character dies. */
  outlasts?: true;
  /** Monsters ignore the character until he attacks. */
  hides?: true;
  /** Id of another row that clients are sent instead of this one. */
  seenAs?: string;
}

export interface BuffKind extends BuffEffects {
  row: BuffRow;
}

/** Buffs by the ids of their rows. */
export const buffs = new Map<string, BuffKind>();

export const HELPFUL = 1;
export const HARMFUL = 0;
/**
 * `addBuff` passes this value on unchanged; as a number of seconds it would become -1000.
 */
export const NO_TIME_LIMIT = -1;

export const BLUE = 0x8fd0ff;
export const PALE_BLUE = 0xc4e4ff;
export const GREEN = 0xc2eda0;
export const VIOLET = 0xd4b8ee;
const RED = 0xffa08c;
export const PALE_RED = 0xffd0c4;
const GREY = 0xc8c8d4;

/**
 * The last entry makes the effect loop, and `over` decides whether it is drawn in front of the
 * character or behind him. For example, `loopingEffect('aura_rose', -1)` gives `['aura_rose', '0',
 * '-1', '2', '1']`.
 */
export const loopingEffect = (name: string, over = 9): BuffEffectEntry => [name, '0', `${over}`, '2', '1'];
export const singleEffect = (name: string, over = 9): BuffEffectEntry => [name, '0', `${over}`, '2', '0'];

interface BuffLook {
  name: string;
  desc: string;
  icon: string;
  causeType: number;
  /** Duration in seconds. */
  lasts: number;
  /**
   * `EFFECT` needn't be listed, as `addBuff` adds it when there is an `effect` or `end`.
   */
  flags?: readonly Flag[];
  /**
   * Leaving it out or passing 0 also sets `showlv` to 0.
   */
  color?: number;
  skillId?: number;
  /** Effects that are drawn over the character, or behind him if their number is below 0. */
  effect?: readonly BuffEffectEntry[];
  /**
   * Effects for the moment when the buff is removed.
   */
  end?: readonly BuffEffectEntry[];
  /**
   * Columns that replace the defaults and even calculated ones, since they are spread last. Lists
   * are replaced whole, not merged.
   */
  more?: Partial<BuffRow>;
}

/**
 * `look` becomes the row, while `deeds` stays out of it. Nothing compares the two, so a number in
 * `desc` must be changed together with its factor in `deeds`. Calling it again with the same id
 * replaces the entry in `buffs`, but still passes a second row to `addRows`.
 */
export function addBuff(id: string | number, look: BuffLook, deeds: BuffEffects = {}): void {
  const { name, desc, icon, causeType, lasts, flags = [], color = 0, skillId = 0, effect = [], end = [], more } = look;
  const all: Flag[] = [...flags, ...(effect.length || end.length ? (['EFFECT'] as const) : [])];
  const pars = listOf(BUFFTAG, all);
  // This slot holds the colour itself instead of 0 or 1, so it must be set after `listOf` has
  // filled the list. `listOf` places tags by rank and this line by code, which agree as long as
  // the codes run from 0 without gaps.
  pars[BUFFTAG.COLOR] = color;
  // Durations change from seconds to milliseconds here: `lasts: 4` becomes 4000. An empty `icon`
  // turns `iconSwitch` off.
  const row: BuffRow = {
    id: `${id}`,
    name,
    desc,
    icon,
    iconSwitch: icon ? 1 : 0,
    causeType,
    lastTime: lasts === NO_TIME_LIMIT ? NO_TIME_LIMIT : lasts * 1000,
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
  // The key is read from the finished row, so it is a string even if the id was passed as a
  // number.
  buffs.set(row.id, { row, ...deeds });
  addRows<BuffRow>(DataFileName.BuffData, [row]);
}

/**
 * Turns flags into a list of 0 and 1, ordered by the codes of the tags. With codes A = 0, B = 1
 * and C = 2, the flag C gives [0, 0, 1]. Flags that `tags` doesn't contain are skipped silently,
 * which is what lets both tables share one list.
 */
function listOf(tags: Readonly<Record<string, number>>, flags: readonly Flag[]): number[] {
  return Object.keys(tags)
    .sort((a, b) => tags[a]! - tags[b]!)
    .map((tag) => Number(flags.includes(tag as Flag)));
}

/** Flags of a character who can't act at all. */
export const STUNNED = ['MOVE', 'ATTACK', 'SKILL', 'YINCHANG'] as const;

// Buffs of all fights

addBuff(BUFF_IDS.CombatState, { name: 'In a fight', desc: '', icon: '', causeType: HARMFUL, lasts: NO_TIME_LIMIT });
addBuff(BUFF_IDS.CombatStateMonster, { name: 'Roused', desc: '', icon: '', causeType: HELPFUL, lasts: 1 });

// Buffs from skills

addBuff('dazed', {
  name: 'Dazed',
  desc: 'Stunned: can’t act.',
  icon: 'star_swirl',
  causeType: HARMFUL,
  lasts: 1,
  flags: STUNNED,
  skillId: 10010,
  effect: [loopingEffect('drift_sun')],
});
// A pace of 0.6 is the 40% in the text.
addBuff(
  'chilled',
  {
    name: 'Chilled',
    desc: '40% slower.',
    icon: 'snowflake_2',
    causeType: HARMFUL,
    lasts: 4,
    color: PALE_BLUE,
    skillId: 20002,
    effect: [loopingEffect('drift_frost')],
  },
  { pace: 0.6 },
);
// 9 seconds with a hit every 3 make three hits. As the power is spread over the duration, a
// smaller `burns` means more but weaker hits.
addBuff(
  'dusk_brand',
  {
    name: 'Dusk Brand',
    desc: 'Loses health over time.',
    icon: 'burning_skull',
    causeType: HARMFUL,
    lasts: 9,
    color: VIOLET,
    skillId: 30003,
    effect: [loopingEffect('drift_dusk')],
  },
  { burns: 3 },
);
addBuff(
  'poisoned',
  {
    name: 'Poisoned',
    desc: 'Loses health, more with each stack.',
    icon: 'dripping_blade',
    causeType: HARMFUL,
    lasts: 9,
    color: GREEN,
    skillId: 40003,
    effect: [loopingEffect('drift_leaf')],
  },
  { burns: 3, most: 3 },
);
// Of 90 damage, 60 remain.
addBuff(
  'iron_hide',
  {
    name: 'Iron Hide',
    desc: 'Takes a third less damage.',
    icon: 'shield_reflect',
    causeType: HELPFUL,
    lasts: 8,
    color: GREY,
    skillId: 10003,
    effect: [loopingEffect('aura_rose', -1)],
  },
  { harmTaken: 2 / 3 },
);
addBuff(
  'ice_shell',
  {
    name: 'Ice Shell',
    desc: 'Takes no damage, but can’t act.',
    icon: 'frozen_orb',
    causeType: HELPFUL,
    lasts: 5,
    flags: [...STUNNED, 'FREEZE'],
    color: BLUE,
    skillId: 20010,
    effect: [loopingEffect('shield_frost')],
    end: [singleEffect('burst_frost')],
  },
  { harmTaken: 0 },
);
// The entry has no amount, because the shield is as strong as the power of the skill.
addBuff(
  'feather_ward',
  {
    name: 'Feather Ward',
    desc: 'A shield absorbs the next damage.',
    icon: 'feathered_wing',
    causeType: HELPFUL,
    lasts: 15,
    skillId: 30005,
    effect: [loopingEffect('shield_sun')],
  },
  { absorbs: true },
);
// Clients are sent the row `unseen` instead. That id is a plain string, so the compiler won't
// notice if the other row is renamed.
addBuff(
  'ink_step',
  {
    name: 'Ink Step',
    desc: 'Invisible until you attack.',
    icon: 'two_shadows',
    causeType: HELPFUL,
    lasts: 6,
    flags: ['TRAIL'],
    skillId: 40004,
  },
  { hides: true, seenAs: 'unseen' },
);
addBuff('unseen', {
  name: 'Unseen',
  desc: 'Invisible.',
  icon: '',
  causeType: HELPFUL,
  lasts: 6,
  flags: ['YINCANG', 'NO_SELECTED'],
  skillId: 40004,
});
// Only `MOVE` is blocked, so unlike a stunned character the victim can still attack and use
// skills.
addBuff('snared', {
  name: 'Snared',
  desc: 'Caught in a trap: can’t move.',
  icon: 'wolf_trap',
  causeType: HARMFUL,
  lasts: 4,
  flags: ['MOVE'],
  color: PALE_BLUE,
  skillId: 50004,
  effect: [loopingEffect('aura_frost', -1)],
});
addBuff(
  'old_oath',
  {
    name: 'Old Oath',
    desc: 'Takes half the damage.',
    icon: 'templar_shield',
    causeType: HELPFUL,
    lasts: 8,
    skillId: 60005,
    effect: [loopingEffect('aura_sun', -1)],
  },
  { harmTaken: 0.5 },
);
addBuff(
  'berserk',
  {
    name: 'Berserk',
    desc: 'Larger, faster, and takes less damage.',
    icon: 'enrage',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    flags: ['KUANGBAO'],
    color: RED,
    effect: [loopingEffect('aura_fire', -1)],
  },
  { pace: 1.25, harmTaken: 0.8 },
);

// Buffs from bosses

addBuff(
  'warded',
  {
    name: 'Warded',
    desc: 'Takes no damage while his guards are alive.',
    icon: 'shield_echoes',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    effect: [loopingEffect('shield_dusk')],
    end: [singleEffect('burst_dusk')],
  },
  { harmTaken: 0 },
);
// `BuffEffects` has no factor that depends on direction, so this entry only provides the look and
// the text.
addBuff('front_guard', {
  name: 'Hollow Shield',
  desc: 'Takes little damage from the front. Get behind him!',
  icon: 'bordered_shield',
  causeType: HELPFUL,
  lasts: NO_TIME_LIMIT,
});
// The halo lies behind the character and the spinner over him. The burst in `end` is only the
// picture, without any damage.
addBuff('dusk_lamp', {
  name: 'Dusk Lamp',
  desc: 'Will burst and hit everyone near you. Keep away from your team!',
  icon: 'lantern_flame',
  causeType: HARMFUL,
  lasts: 6,
  color: VIOLET,
  effect: [loopingEffect('halo_dusk', -1), loopingEffect('spinner_sun')],
  end: [singleEffect('crag_sun')],
});

addBuff(
  'soaked',
  {
    name: 'Soaked',
    desc: '40% slower.',
    icon: 'drop',
    causeType: HARMFUL,
    lasts: 2,
    color: PALE_BLUE,
    effect: [loopingEffect('drift_frost')],
  },
  { pace: 0.6 },
);
addBuff('bowed', {
  name: 'Bowed',
  desc: 'Can’t act for a moment.',
  icon: 'kneeling',
  causeType: HARMFUL,
  lasts: 3,
  flags: STUNNED,
  effect: [loopingEffect('drift_sun')],
});
// `more` replaces the default `effectType` of 0, as it does for `tied`, the other buff that links
// two characters.
addBuff('beamed', {
  name: 'In the Beam',
  desc: 'Burns both of you until you are far apart.',
  icon: 'laser_sparks',
  causeType: HARMFUL,
  lasts: 10,
  effect: [loopingEffect('ray_sun')],
  more: { effectType: 1 },
});
addBuff(
  'nobody',
  { name: 'Nobody', desc: 'Invisible until he attacks.', icon: 'invisible', causeType: HELPFUL, lasts: 9 },
  { hides: true, seenAs: 'unseen' },
);
// With no time limit it doesn't run out by itself, and until it is removed the boss can neither
// act nor be hurt.
addBuff(
  'out_cold',
  {
    name: 'Out Cold',
    desc: 'Revives unless the other boss dies, too.',
    icon: 'knocked_out_stars',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    // In auto-battle characters attack the other boss instead.
    flags: [...STUNNED, 'NO_SELECTED'],
    effect: [loopingEffect('drift_sun')],
  },
  { harmTaken: 0 },
);
addBuff(
  'bereaved',
  {
    name: 'Left Alone',
    desc: 'Deals twice the damage.',
    icon: 'enrage',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    flags: ['KUANGBAO'],
    color: RED,
    effect: [loopingEffect('aura_fire', -1)],
  },
  { harm: 2 },
);

// The 10% and 5% of the text return as the factors 1.1 and 0.95, with at most five stacks.
// `outlasts` is needed because deaths bring the stacks: without it, a character would lose them by
// dying himself.
addBuff(
  'tbjdbybuff',
  {
    name: 'Now More Than Ever',
    desc: 'Each death here makes you deal 10% more damage and take 5% less.',
    icon: 'heart_wings',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    more: { perLayer: [10, 10, 5] },
  },
  { harm: 1.1, harmTaken: 0.95, most: 5, outlasts: true },
);

// Buffs that only the GM command `buff` gives

addBuff('frozen', {
  name: 'Frozen',
  desc: 'Can’t act.',
  icon: 'ice_cube',
  causeType: HARMFUL,
  lasts: 5,
  flags: [...STUNNED, 'FREEZE'],
  color: BLUE,
  effect: [loopingEffect('shield_frost')],
  end: [singleEffect('burst_frost')],
});
// This buff and the next two each block a single part of what `STUNNED` blocks together.
addBuff('disarmed', {
  name: 'Disarmed',
  desc: 'Can’t attack.',
  icon: 'drop_weapon',
  causeType: HARMFUL,
  lasts: 5,
  flags: ['ATTACK'],
});
addBuff('silenced', {
  name: 'Silenced',
  desc: 'Can’t cast spells with a cast time.',
  icon: 'silenced',
  causeType: HARMFUL,
  lasts: 5,
  flags: ['YINCHANG'],
});
addBuff('forgetful', {
  name: 'Forgetful',
  desc: 'Can’t use skills.',
  icon: 'misdirection',
  causeType: HARMFUL,
  lasts: 5,
  flags: ['SKILL'],
});
addBuff('floating', {
  name: 'Floating',
  desc: 'Floats above the ground.',
  icon: 'feather',
  causeType: HELPFUL,
  lasts: 10,
  flags: ['FLY'],
});
addBuff('careful', {
  name: 'Careful',
  desc: 'Auto-battle is off.',
  icon: 'sword_hilt',
  causeType: HARMFUL,
  lasts: 10,
  flags: ['AUTOATK'],
});
addBuff('clumsy', {
  name: 'Clumsy',
  desc: 'Can’t gather anything.',
  icon: 'hand_bandage',
  causeType: HARMFUL,
  lasts: 10,
  flags: ['NO_COLLECT'],
});
// The counterpart of `burns`: 9 seconds with a step every 3 make three steps of healing.
addBuff(
  'mending',
  {
    name: 'Mending',
    desc: 'Regains health.',
    icon: 'heart_plus',
    causeType: HELPFUL,
    lasts: 9,
    effect: [loopingEffect('aura_leaf', -1)],
  },
  { mends: 3 },
);
addBuff('tied', {
  name: 'Tied',
  desc: 'You caught somebody, and he clings to you.',
  icon: 'crossed_chains',
  causeType: HARMFUL,
  lasts: 8,
  effect: [loopingEffect('ray_sun')],
  more: { effectType: 1 },
});
