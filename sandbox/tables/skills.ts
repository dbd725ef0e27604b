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

type Columns = Partial<SkillDataRow>;

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO, YINDAO2 } = SkillType;

// Distances and sizes count in 10 pixels.
export const NEAR = 12;
export const FAR = 36;

// Whom it is for.
export const enemy = (distance: number): Columns => ({ mainAttrScope: 'T1', needTarget: 1, distance });
const area = (distance: number, pars: string, more?: Columns): Columns => ({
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
const channel = (seconds: number): Columns => ({ ...cast(seconds), skillType: YINDAO, delayHit: 1 });

// How it looks.
/** Milliseconds from the swing to the blow. */
const SWING = 260;
/** An effect needs a moment until it is seen. */
const RISING = 30;
const effect = (name: string, delay: number, over: number) => [[name, `${delay}`, `${over}`, '2', '0']];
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
const CHASE = 340;
/** Milliseconds until a bow is drawn, and until its arrow has landed. */
const DRAWING = 340;
const SHOT = 500;
export const shot = (element: string): Columns => ({
  ...bolt(element, SHOT),
  bulletEffect: effect(`shot_${element}`, DRAWING, 1),
  rangeType: 1,
  sound: ['bow.mp3'],
});
const arrow = shot('sun');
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
  addRows<SkillDataRow>(DataFileName.SkillData, rows);
  for (const row of rows) rowsById.set(row.realId, row);
}

const rowsById = new Map<string, SkillDataRow>();

export const levelId = (id: number, lv: number): string => `${id}${`${lv}`.padStart(3, '0')}`;

export const skillRow = (realId: string): SkillDataRow | undefined => rowsById.get(realId);

/** Whether there is something in it that a higher level makes stronger. */
const grows = ([kind, amount]: Deed): boolean =>
  ['harm', 'heal', 'finish'].includes(kind) || (kind === 'buff' && amount > 1);

const attack = (id: number, vocation: number, name: string, icon: string, ...columns: Columns[]) =>
  add(
    vocation,
    1,
    id,
    name,
    { text: 'A blow with your weapon: #% of your attack.', icon, deeds: [['harm', 100]] },
    enemy(NEAR),
    blow('', 'slash_sun'),
    { skillType: NORMAL_ATK, skillPosition: 'Attack', pCD: 0, waitPCD: 0 },
    ...columns,
  );

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;

attack(10000, -1, 'Strike', 'broadsword');
attack(40000, ROGUE, 'Stab', 'plain_dagger');
attack(50000, HUNTER, 'Shot', 'pocket_bow', enemy(FAR), arrow);
attack(60000, PALADIN, 'Hammer Blow', 'warhammer');

/** What monsters do. */
export const BITE = 23001;
attack(BITE, -1, 'Attack', 'claw_slashes', { action: ['attack'], hitEffect: land('slash_rose') });

// Warrior

add(
  WARRIOR,
  1,
  10001,
  'Hard Strike',
  { text: 'One heavy blow: #% of your attack.', icon: 'cracked_helm', cost: 20, cd: 4, deeds: [['harm', 180]] },
  enemy(NEAR),
  blow('slash_rose', 'burst_rose'),
  { skillPosition: 'Damage' },
);
add(
  WARRIOR,
  3,
  10002,
  'Wide Sweep',
  {
    text: 'Hits up to @ before you: #% of your attack.',
    icon: 'saber_slash',
    cost: 30,
    cd: 8,
    deeds: [['harm', 120]],
  },
  front(NEAR),
  blow('slash_fire', 'burst_fire'),
  { skillPosition: 'Area damage' },
);
add(
  WARRIOR,
  6,
  10010,
  'Onrush',
  {
    text: 'Charges at an enemy, dazes it for a second and gives # rage.',
    icon: 'charging_bull',
    cd: 12,
    deeds: [
      ['power', 20],
      ['dash', 1],
      ['buff', 1, 'dazed'],
    ],
  },
  enemy(60),
  { action: ['sprint', 'sprint', 'mengci', '1'], releaseCon: ['checkDistanceRange'], releaseConPars: ['18', '60'] },
  { skillPosition: 'Charge', colour: 'Wind', sound: ['run.mp3'] },
);
add(
  WARRIOR,
  10,
  10003,
  'Iron Hide',
  {
    text: 'A third less harm for 8 seconds.',
    icon: 'shield_reflect',
    cost: 30,
    cd: 30,
    deeds: [['buff', 1, 'iron_hide']],
  },
  himself,
  atOnce,
  { skillPosition: 'Protection', colour: 'Guard', selfEffect: show('rise_rose'), sound: ['shield.mp3'] },
);
add(
  WARRIOR,
  14,
  10004,
  'Last Word',
  {
    text: 'Ends what is nearly over: #% of your attack, on enemies with at most &% of their health.',
    icon: 'death_skull',
    cost: 30,
    cd: 6,
    deeds: [['harm', 350]],
  },
  enemy(NEAR),
  blow('slash_dusk', 'burst_rose'),
  { releaseCon: ['checkHp'], releaseConPars: ['0.3'], skillPosition: 'Finisher', colour: 'Fire' },
);
add(
  WARRIOR,
  18,
  10019,
  'Earthsplitter',
  {
    text: 'Tears up the ground before you: #% of your attack.',
    icon: 'earth_crack',
    cost: 40,
    cd: 20,
    deeds: [['harm', 250]],
  },
  area(NEAR, '0;jx;30,6;1;5,0'),
  blow('rise_fire', 'burst_fire'),
  { skillPosition: 'Area damage', colour: 'Fire' },
);

// Mage

add(
  MAGE,
  1,
  20001,
  'Firebolt',
  { text: 'A bolt of fire: #% of your attack.', icon: 'burning_meteor', cost: 40, deeds: [['harm', 220]] },
  enemy(FAR),
  cast(1.5),
  bolt('fire'),
  { skillPosition: 'Damage', colour: 'Fire' },
);
add(
  MAGE,
  3,
  20002,
  'Frost Breath',
  {
    text: 'Chills up to @ before you: #% of your attack, and 40% slower for 4 seconds.',
    icon: 'snowflake_2',
    cost: 100,
    cd: 8,
    deeds: [
      ['harm', 110],
      ['buff', 1, 'chilled'],
    ],
  },
  front(NEAR),
  atOnce,
  wave('frost'),
  { skillPosition: 'Area damage', colour: 'Guard' },
);
add(
  MAGE,
  6,
  20016,
  'Seeking Sparks',
  {
    text: 'Sparks find up to @ enemies: #% of your attack.',
    icon: 'sparkles',
    cost: 100,
    cd: 10,
    deeds: [['harm', 90]],
  },
  there(3),
  atOnce,
  bolt('dusk', CHASE),
  { skillPosition: 'Area damage', colour: 'Shadow' },
);
add(
  MAGE,
  10,
  20004,
  'Ember Rain',
  {
    text: 'Embers fall on up to @: #% of your attack.',
    icon: 'wildfires',
    cost: 150,
    cd: 14,
    deeds: [['harm', 300]],
  },
  there(),
  cast(2),
  rain('fire'),
  { skillPosition: 'Area damage', colour: 'Fire' },
);
add(
  MAGE,
  14,
  20010,
  'Ice Shell',
  {
    text: 'Nothing hurts you for 5 seconds, and you do nothing.',
    icon: 'frozen_orb',
    cost: 100,
    cd: 60,
    deeds: [['buff', 1, 'ice_shell']],
    isByHand: true,
  },
  himself,
  atOnce,
  { skillPosition: 'Protection', colour: 'Guard', sound: ['ice.mp3'] },
);
add(
  MAGE,
  18,
  20018,
  'Comet Tail',
  { text: 'Calls a comet down: #% of your attack.', icon: 'comet_spark', cost: 200, cd: 20, deeds: [['harm', 320]] },
  enemy(FAR),
  atOnce,
  bolt('frost'),
  // Splinters of ice hide whom they hit: what follows is small.
  { skillPosition: 'Damage', colour: 'Guard', hitEffect: effect('tap_frost', SWING - RISING, 9) },
);

// Priest

add(
  PRIEST,
  1,
  30001,
  'Sunlance',
  { text: 'A lance of light: #% of your attack.', icon: 'sun_spear', cost: 40, deeds: [['harm', 200]] },
  enemy(FAR),
  cast(1.5),
  bolt('sun'),
  { skillPosition: 'Damage', colour: 'Holy' },
);
add(
  PRIEST,
  3,
  30002,
  'Mending Light',
  {
    text: 'Heals whoever needs it most: #% of your attack.',
    icon: 'heart_plus',
    cost: 80,
    cd: 6,
    deeds: [['heal', 300]],
    isByHand: true,
  },
  friends(FAR, 1),
  cast(1.5),
  blessing,
  { skillPosition: 'Healing', colour: 'Holy' },
);
add(
  PRIEST,
  6,
  30003,
  'Dusk Brand',
  {
    text: 'Burns an enemy with shadow: #% of your attack at once, and twice as much over 9 seconds.',
    icon: 'burning_skull',
    cost: 80,
    cd: 8,
    deeds: [
      ['harm', 80],
      ['buff', 160, 'dusk_brand'],
    ],
  },
  enemy(FAR),
  atOnce,
  bolt('dusk'),
  { skillPosition: 'Damage', colour: 'Shadow' },
);
add(
  PRIEST,
  10,
  30004,
  'Ring of Calm',
  {
    text: 'Heals up to @ friends round you: #% of your attack.',
    icon: 'heart_wings',
    cost: 150,
    cd: 15,
    deeds: [['heal', 200]],
    isByHand: true,
  },
  friends(15, 5),
  atOnce,
  blessing,
  { skillPosition: 'Healing', colour: 'Holy', selfEffect: show('rise_leaf') },
);
add(
  PRIEST,
  14,
  30005,
  'Feather Ward',
  {
    text: 'Takes up harm of #% of your attack for whoever needs it most.',
    icon: 'feathered_wing',
    cost: 100,
    cd: 20,
    deeds: [['buff', 300, 'feather_ward']],
    isByHand: true,
  },
  friends(FAR, 1),
  atOnce,
  { skillPosition: 'Protection', colour: 'Holy', sound: ['heal.mp3'] },
);
add(
  PRIEST,
  18,
  30006,
  'Daybreak',
  { text: 'Light falls on up to @: #% of your attack.', icon: 'sunrise', cost: 200, cd: 20, deeds: [['harm', 300]] },
  there(),
  atOnce,
  rain('sun'),
  { skillPosition: 'Area damage', colour: 'Holy' },
);

// Rogue

add(
  ROGUE,
  1,
  40001,
  'Quick Cut',
  {
    text: 'A quick blow: #% of your attack, and a combo point.',
    icon: 'quick_slash',
    cost: 30,
    cd: 1,
    deeds: [
      ['harm', 140],
      ['point', 1],
    ],
  },
  enemy(NEAR),
  blow('slash_leaf', 'burst_leaf'),
  { skillPosition: 'Damage' },
);
add(
  ROGUE,
  3,
  40002,
  'Full Measure',
  {
    text: 'Takes all combo points, at least three: #% of your attack for each.',
    icon: 'heart_stake',
    cost: 25,
    cd: 3,
    deeds: [['finish', 70]],
  },
  enemy(NEAR),
  blow('slash_rose', 'burst_rose'),
  { releaseCon: ['checkLianjiDian'], releaseConPars: ['3'], skillPosition: 'Finisher', colour: 'Fire' },
);
add(
  ROGUE,
  6,
  40003,
  'Bitter Edge',
  {
    text: 'Poison: #% of your attack at once, twice as much over 9 seconds, up to three at a time, and a combo point.',
    icon: 'dripping_blade',
    cost: 30,
    cd: 8,
    deeds: [
      ['harm', 54],
      ['buff', 106, 'poisoned'],
      ['point', 1],
    ],
  },
  enemy(NEAR),
  blow('slash_leaf', 'burst_leaf'),
  { skillPosition: 'Damage', colour: 'Wind' },
);
add(
  ROGUE,
  10,
  40005,
  'Ring of Knives',
  {
    text: 'Hits up to @ round you: #% of your attack, and a combo point.',
    icon: 'spinning_blades',
    cost: 30,
    cd: 8,
    deeds: [
      ['harm', 100],
      ['point', 1],
    ],
  },
  round,
  blow('rise_leaf', 'slash_leaf'),
  { skillPosition: 'Area damage', colour: 'Wind' },
);
add(
  ROGUE,
  14,
  40004,
  'Ink Step',
  {
    text: 'Nobody sees you for 6 seconds, or until you strike. Monsters forget you.',
    icon: 'two_shadows',
    cost: 20,
    cd: 30,
    deeds: [['buff', 1, 'ink_step']],
    isByHand: true,
  },
  himself,
  atOnce,
  { skillPosition: 'Stealth', colour: 'Shadow', selfEffect: show('burst_dusk'), sound: ['magic.mp3'] },
);
add(
  ROGUE,
  18,
  40015,
  'Six Shadows',
  {
    text: 'You are everywhere: #% of your attack on up to @ round you.',
    icon: 'backup',
    cost: 40,
    cd: 25,
    deeds: [['harm', 300]],
  },
  round,
  channel(2),
  blow('slash_dusk', 'slash_dusk'),
  { skillPosition: 'Area damage', colour: 'Shadow' },
);

// Hunter

add(
  HUNTER,
  1,
  50001,
  'Piercing Shot',
  { text: 'An arrow through armour: #% of your attack.', icon: 'arrow_scope', cost: 80, cd: 4, deeds: [['harm', 180]] },
  enemy(FAR),
  arrow,
  { skillPosition: 'Damage' },
);
add(
  HUNTER,
  3,
  50002,
  'Split Arrow',
  {
    text: 'Hits up to @ before you: #% of your attack.',
    icon: 'split_arrows',
    cost: 100,
    cd: 8,
    deeds: [['harm', 110]],
  },
  front(FAR, FAR),
  arrow,
  { skillPosition: 'Area damage' },
);
add(
  HUNTER,
  6,
  50003,
  'Quickfire',
  {
    text: 'Shoots for three seconds, also while you run: #% of your attack with each arrow.',
    icon: 'fast_arrow',
    cost: 150,
    cd: 15,
    deeds: [['harm', 50]],
  },
  enemy(FAR),
  arrow,
  { skillType: YINDAO2, castingTime: 3000, interval: 500, action: ['lian_chuo'] },
  { skillPosition: 'Damage', colour: 'Wind' },
);
add(
  HUNTER,
  10,
  50004,
  'Frost Snare',
  {
    text: 'A trap at your feet: it holds the first who steps in for 4 seconds.',
    icon: 'wolf_trap',
    cost: 150,
    cd: 20,
    deeds: [
      ['trap', 1],
      ['buff', 1, 'snared'],
    ],
  },
  himself,
  atOnce,
  { skillPosition: 'Control', colour: 'Guard', sound: ['shield.mp3'] },
);
add(
  HUNTER,
  14,
  50005,
  'Good Company',
  {
    text: 'A wolf fights beside you for a minute.',
    icon: 'wolf_howl',
    cost: 200,
    cd: 60,
    deeds: [['call', 60]],
  },
  himself,
  atOnce,
  { skillPosition: 'Companion', colour: 'Wind', selfEffect: show('rise_leaf'), sound: ['magic.mp3'] },
);
add(
  HUNTER,
  18,
  50006,
  'Arrow Rain',
  {
    text: 'Arrows fall on up to @: #% of your attack.',
    icon: 'striking_arrows',
    cost: 200,
    cd: 20,
    deeds: [['harm', 220]],
  },
  there(),
  arrow,
  { areaEffect: show('darts_sun'), skillPosition: 'Area damage', colour: 'Fire' },
);

// Paladin

add(
  PALADIN,
  1,
  60001,
  'Hammer of Dawn',
  { text: 'A blow full of light: #% of your attack.', icon: 'thor_hammer', cost: 80, cd: 4, deeds: [['harm', 170]] },
  enemy(NEAR),
  blow('slash_sun', 'burst_sun'),
  { skillPosition: 'Damage' },
);
add(
  PALADIN,
  3,
  60002,
  'Ring of Light',
  {
    text: 'Light hits up to @ round you: #% of your attack.',
    icon: 'beams_aura',
    cost: 100,
    cd: 8,
    deeds: [['harm', 100]],
  },
  round,
  wave('sun'),
  { skillPosition: 'Area damage', colour: 'Holy' },
);
add(
  PALADIN,
  6,
  60003,
  'Steady Hand',
  {
    text: 'Heals whoever needs it most: #% of your attack.',
    icon: 'healing_shield',
    cost: 120,
    cd: 12,
    deeds: [['heal', 250]],
    isByHand: true,
  },
  friends(FAR, 1),
  blessing,
  { skillPosition: 'Healing', colour: 'Holy' },
);
add(
  PALADIN,
  10,
  60004,
  'Challenge',
  {
    text: 'All round you turn to you: #% of your attack.',
    icon: 'shouting',
    cost: 100,
    cd: 15,
    deeds: [
      ['harm', 50],
      ['taunt', 1],
    ],
  },
  round,
  wave('rose'),
  { skillPosition: 'Protection', colour: 'Guard' },
);
add(
  PALADIN,
  14,
  60005,
  'Old Oath',
  {
    text: 'You and up to four friends near you take half the harm for 8 seconds.',
    icon: 'templar_shield',
    cost: 150,
    cd: 30,
    deeds: [['buff', 1, 'old_oath']],
  },
  friends(20, 5),
  atOnce,
  { skillPosition: 'Protection', colour: 'Holy', selfEffect: show('rise_sun'), sound: ['heal.mp3'] },
);
add(
  PALADIN,
  18,
  60021,
  'Rain of Hammers',
  {
    text: 'Hammers fall on up to @: #% of your attack.',
    icon: 'hammer_drop',
    cost: 200,
    cd: 25,
    deeds: [['harm', 300]],
  },
  there(),
  channel(3),
  rain('sun'),
  { bulletEffect: show('maul_sun'), skillPosition: 'Area damage', colour: 'Fire' },
);
