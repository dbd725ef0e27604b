/*
 * Defines the basic attacks and the six skills of each class by calling `addSkill` once for each,
 * which writes the rows for all levels. A call gives the class, the character level that brings
 * the skill, its id, name and draft, and then groups of columns for targets, timing and looks. The
 * groups are merged from left to right, so a later one overrides an earlier one and the special
 * cases stand last. Signs in a text are filled from the first deed and the columns, while numbers
 * written out in a text have to be kept in step by hand.
 */
import { SkillType, VOCATION } from '../../src/core/constants/codes.ts';
import {
  addSkill,
  aroundCaster,
  arrowShot,
  atPoint,
  type Columns,
  castTime,
  channelTime,
  EFFECT_START_MS,
  effectAtStart,
  effectEntry,
  FAR_DISTANCE,
  HIT_DELAY_MS,
  HOMING_MS,
  healEffects,
  hitEffect,
  inArea,
  inFront,
  instant,
  meleeEffects,
  NEAR_DISTANCE,
  onCaster,
  onEnemy,
  onFriends,
  projectile,
  rainEffects,
  waveEffects,
} from './skill-language.ts';

/** Exported from here, so that importing them also adds the skills of all classes. */
export { growthAt, levelId, type Skill, type SkillEffect, skillRow, skills } from './skill-language.ts';

const { NORMAL_ATK, YINDAO2 } = SkillType;
const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;

/**
 * Shared by the basic shot and by the hunter's skills that fire arrows, so a change here affects
 * them all. The arrow appears after 340 ms and hits at 500 ms, and its burst starts at 470 ms.
 */
const arrow = arrowShot('sun');

/**
 * Adds a basic attack, which costs nothing and has no cooldown. Its type gives it just the rows
 * for levels 0 and 1, and keeps it out of the skills that auto-battle uses. The zeros for `pCD`
 * and `waitPCD` replace the defaults of 1000 and 1. `columns` come last, so that a caller can
 * replace the range, the effects or the animation.
 */
const attack = (id: number, vocation: number, name: string, icon: string, ...columns: Columns[]) =>
  addSkill(
    vocation,
    1,
    id,
    name,
    { text: 'Hits an enemy for #% of your attack.', icon, deeds: [['harm', 100]] },
    onEnemy(NEAR_DISTANCE),
    meleeEffects('', 'slash_sun'),
    { skillType: NORMAL_ATK, skillPosition: 'Attack', pCD: 0, waitPCD: 0 },
    ...columns,
  );

attack(10000, -1, 'Strike', 'broadsword');
attack(40000, ROGUE, 'Stab', 'plain_dagger');
// `onEnemy` raises the range from 12 to 36, and `arrow` replaces the effects, the sound and the
// time of the hit that `attack` sets for a blow.
attack(50000, HUNTER, 'Shot', 'pocket_bow', onEnemy(FAR_DISTANCE), arrow);
attack(60000, PALADIN, 'Hammer Blow', 'warhammer');

/** Id of the attack of monsters. */
export const MONSTER_ATTACK = 23001;
attack(MONSTER_ATTACK, -1, 'Attack', 'claw_slashes', { action: ['attack'], hitEffect: hitEffect('slash_rose') });

// Warrior

addSkill(
  WARRIOR,
  1,
  10001,
  'Hard Strike',
  { text: 'One heavy blow for #% of your attack.', icon: 'cracked_helm', cost: 20, cd: 4, deeds: [['harm', 180]] },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_rose', 'burst_rose'),
  { skillPosition: 'Damage' },
);
// "@" becomes 3 here: `inFront` writes `3,0` as the fifth group of the area, and `addSkill` reads
// the first number of that group.
addSkill(
  WARRIOR,
  3,
  10002,
  'Wide Sweep',
  {
    text: 'Hits up to @ enemies in front of you for #% of your attack.',
    icon: 'saber_slash',
    cost: 30,
    cd: 8,
    deeds: [['harm', 120]],
  },
  inFront(NEAR_DISTANCE),
  meleeEffects('slash_fire', 'burst_fire'),
  { skillPosition: 'Area damage' },
);
// `power` has to stay the first deed, because "#" reads that one, and it shows the 20 without
// growth. No deed gets stronger with levels, so the cooldown shrinks instead: at level 20 the
// factor is 0.715, and 12 seconds become 8.6. The 60 in `releaseConPars` repeats the distance of
// `onEnemy`, so change both together.
addSkill(
  WARRIOR,
  6,
  10010,
  'Onrush',
  {
    text: 'Charges at an enemy, stuns it for 1 second and gives you # rage.',
    icon: 'charging_bull',
    cd: 12,
    deeds: [
      ['power', 20],
      ['dash', 1],
      ['buff', 1, 'dazed'],
    ],
  },
  onEnemy(60),
  { action: ['sprint', 'sprint', 'mengci', '1'], releaseCon: ['checkDistanceRange'], releaseConPars: ['18', '60'] },
  { skillPosition: 'Charge', colour: 'Wind', sound: ['run.mp3'] },
);
addSkill(
  WARRIOR,
  10,
  10003,
  'Iron Hide',
  {
    text: 'You take a third less damage for 8 seconds.',
    icon: 'shield_reflect',
    cost: 30,
    cd: 30,
    deeds: [['buff', 1, 'iron_hide']],
  },
  onCaster,
  instant,
  { skillPosition: 'Protection', colour: 'Guard', selfEffect: effectAtStart('rise_rose'), sound: ['shield.mp3'] },
);
// "&" is the condition's parameter times 100, so '0.3' reads as 30. The damage grows with levels,
// from 350% at level 1 to 455% at level 11, and the cooldown stays at 6 seconds.
addSkill(
  WARRIOR,
  14,
  10004,
  'Last Word',
  {
    text: 'Hits for #% of your attack. Only works on enemies with &% of their health or less.',
    icon: 'death_skull',
    cost: 30,
    cd: 6,
    deeds: [['harm', 350]],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_dusk', 'burst_rose'),
  { releaseCon: ['checkHp'], releaseConPars: ['0.3'], skillPosition: 'Finisher', colour: 'Fire' },
);
// The area is written out because `inFront` can only make the `sx` kind. The text has no "@", so
// the 5 in the last group doesn't show in the description.
addSkill(
  WARRIOR,
  18,
  10019,
  'Earthsplitter',
  {
    text: 'Tears up the ground. Hits enemies in front of you for #% of your attack.',
    icon: 'earth_crack',
    cost: 40,
    cd: 20,
    deeds: [['harm', 250]],
  },
  inArea(NEAR_DISTANCE, '0;jx;30,6;1;5,0'),
  meleeEffects('rise_fire', 'burst_fire'),
  { skillPosition: 'Area damage', colour: 'Fire' },
);

// Mage

addSkill(
  MAGE,
  1,
  20001,
  'Firebolt',
  { text: 'A bolt of fire for #% of your attack.', icon: 'burning_meteor', cost: 40, deeds: [['harm', 220]] },
  onEnemy(FAR_DISTANCE),
  castTime(1.5),
  projectile('fire'),
  { skillPosition: 'Damage', colour: 'Fire' },
);
// The first deed grows, which is enough to keep the cooldown at 8 seconds on all levels. The slow
// has the amount 1 and stays the same, as the fixed numbers in the text say.
addSkill(
  MAGE,
  3,
  20002,
  'Frost Breath',
  {
    text: 'Hits up to @ enemies in front of you for #% of your attack and slows them by 40% for 4 seconds.',
    icon: 'snowflake_2',
    cost: 100,
    cd: 8,
    deeds: [
      ['harm', 110],
      ['buff', 1, 'chilled'],
    ],
  },
  inFront(NEAR_DISTANCE),
  instant,
  waveEffects('frost'),
  { skillPosition: 'Area damage', colour: 'Guard' },
);
// The detour moves the hit from 260 to 340 ms and its burst to 310 ms, as `projectile` derives
// both from the time it is given.
addSkill(
  MAGE,
  6,
  20016,
  'Seeking Sparks',
  {
    text: 'Sparks hit up to @ enemies for #% of your attack.',
    icon: 'sparkles',
    cost: 100,
    cd: 10,
    deeds: [['harm', 90]],
  },
  atPoint(3),
  instant,
  projectile('dusk', HOMING_MS),
  { skillPosition: 'Area damage', colour: 'Shadow' },
);
addSkill(
  MAGE,
  10,
  20004,
  'Ember Rain',
  {
    text: 'Embers hit up to @ enemies for #% of your attack.',
    icon: 'wildfires',
    cost: 150,
    cd: 14,
    deeds: [['harm', 300]],
  },
  atPoint(),
  castTime(2),
  rainEffects('fire'),
  { skillPosition: 'Area damage', colour: 'Fire' },
);
// Auto-battle leaves this one alone because of `isByHand`; it would otherwise stop the mage from
// acting. Levels shorten the cooldown, from 60 seconds to 42.9 at level 20.
addSkill(
  MAGE,
  14,
  20010,
  'Ice Shell',
  {
    text: 'You take no damage for 5 seconds, but can’t act.',
    icon: 'frozen_orb',
    cost: 100,
    cd: 60,
    deeds: [['buff', 1, 'ice_shell']],
    isByHand: true,
  },
  onCaster,
  instant,
  { skillPosition: 'Protection', colour: 'Guard', sound: ['ice.mp3'] },
);
// The last group must stay behind `projectile`, or the large burst would replace the small effect
// again.
addSkill(
  MAGE,
  18,
  20018,
  'Comet Tail',
  { text: 'A comet hits for #% of your attack.', icon: 'comet_spark', cost: 200, cd: 20, deeds: [['harm', 320]] },
  onEnemy(FAR_DISTANCE),
  instant,
  projectile('frost'),
  // Splinters of ice hide the target, so the effect of the hit is small.
  { skillPosition: 'Damage', colour: 'Guard', hitEffect: effectEntry('tap_frost', HIT_DELAY_MS - EFFECT_START_MS, 9) },
);

// Priest

addSkill(
  PRIEST,
  1,
  30001,
  'Sunlance',
  { text: 'A lance of light for #% of your attack.', icon: 'sun_spear', cost: 40, deeds: [['harm', 200]] },
  onEnemy(FAR_DISTANCE),
  castTime(1.5),
  projectile('sun'),
  { skillPosition: 'Damage', colour: 'Holy' },
);
// `onFriends` leaves the fourth group of the area empty but keeps its place, so that the number of
// targets is still found in the fifth. It also turns off `needTarget`, so the player needn't pick
// an ally.
addSkill(
  PRIEST,
  3,
  30002,
  'Mending Light',
  {
    text: 'Heals the ally with the least health for #% of your attack.',
    icon: 'heart_plus',
    cost: 80,
    cd: 6,
    deeds: [['heal', 300]],
    isByHand: true,
  },
  onFriends(FAR_DISTANCE, 1),
  castTime(1.5),
  healEffects,
  { skillPosition: 'Healing', colour: 'Holy' },
);
// "#" shows the 80 of the first deed. The 160 of the buff appears only as "twice as much", so the
// two amounts must keep that ratio.
addSkill(
  PRIEST,
  6,
  30003,
  'Dusk Brand',
  {
    text: 'Burns an enemy for #% of your attack, and twice as much over 9 seconds.',
    icon: 'burning_skull',
    cost: 80,
    cd: 8,
    deeds: [
      ['harm', 80],
      ['buff', 160, 'dusk_brand'],
    ],
  },
  onEnemy(FAR_DISTANCE),
  instant,
  projectile('dusk'),
  { skillPosition: 'Damage', colour: 'Shadow' },
);
addSkill(
  PRIEST,
  10,
  30004,
  'Ring of Calm',
  {
    text: 'Heals up to @ allies around you for #% of your attack.',
    icon: 'heart_wings',
    cost: 150,
    cd: 15,
    deeds: [['heal', 200]],
    isByHand: true,
  },
  onFriends(15, 5),
  instant,
  healEffects,
  { skillPosition: 'Healing', colour: 'Holy', selfEffect: effectAtStart('rise_leaf') },
);
// A buff with an amount above 1 counts as an effect that grows. The shield therefore rises from
// 300% to 390% at level 11, and the cooldown stays at 20 seconds, unlike with the buffs of amount
// 1.
addSkill(
  PRIEST,
  14,
  30005,
  'Feather Ward',
  {
    text: 'Shields the ally with the least health from damage up to #% of your attack.',
    icon: 'feathered_wing',
    cost: 100,
    cd: 20,
    deeds: [['buff', 300, 'feather_ward']],
    isByHand: true,
  },
  onFriends(FAR_DISTANCE, 1),
  instant,
  { skillPosition: 'Protection', colour: 'Holy', sound: ['heal.mp3'] },
);
addSkill(
  PRIEST,
  18,
  30006,
  'Daybreak',
  {
    text: 'A flash of light hits up to @ enemies for #% of your attack.',
    icon: 'sunrise',
    cost: 200,
    cd: 20,
    deeds: [['harm', 300]],
  },
  atPoint(),
  instant,
  rainEffects('sun'),
  { skillPosition: 'Area damage', colour: 'Holy' },
);

// Rogue

addSkill(
  ROGUE,
  1,
  40001,
  'Quick Cut',
  {
    text: 'A quick blow for #% of your attack. Gives 1 combo point.',
    icon: 'quick_slash',
    cost: 30,
    cd: 1,
    deeds: [
      ['harm', 140],
      ['point', 1],
    ],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_leaf', 'burst_leaf'),
  { skillPosition: 'Damage' },
);
// "#" is the damage for one combo point, so three points make 210% at level 1. The 3 in the text
// is written by hand and must match `releaseConPars`; "&" would show it as 300.
addSkill(
  ROGUE,
  3,
  40002,
  'Full Measure',
  {
    text: 'Hits for #% of your attack per combo point. Needs at least 3 and uses them all.',
    icon: 'heart_stake',
    cost: 25,
    cd: 3,
    deeds: [['finish', 70]],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_rose', 'burst_rose'),
  { releaseCon: ['checkLianjiDian'], releaseConPars: ['3'], skillPosition: 'Finisher', colour: 'Fire' },
);
// The blow comes first for the sake of "#". Poison, stacks and duration have no sign of their own,
// so the text must be changed along with the deeds and the buff.
addSkill(
  ROGUE,
  6,
  40003,
  'Bitter Edge',
  {
    text: 'Poisons for #% of your attack, and twice as much over 9 seconds. Stacks up to 3 times. Gives 1 combo point.',
    icon: 'dripping_blade',
    cost: 30,
    cd: 8,
    deeds: [
      ['harm', 54],
      ['buff', 106, 'poisoned'],
      ['point', 1],
    ],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_leaf', 'burst_leaf'),
  { skillPosition: 'Damage', colour: 'Wind' },
);
addSkill(
  ROGUE,
  10,
  40005,
  'Ring of Knives',
  {
    text: 'Hits up to @ enemies around you for #% of your attack. Gives 1 combo point.',
    icon: 'spinning_blades',
    cost: 30,
    cd: 8,
    deeds: [
      ['harm', 100],
      ['point', 1],
    ],
  },
  aroundCaster,
  meleeEffects('rise_leaf', 'slash_leaf'),
  { skillPosition: 'Area damage', colour: 'Wind' },
);
addSkill(
  ROGUE,
  14,
  40004,
  'Ink Step',
  {
    text: 'You are invisible for 6 seconds, or until you attack. Monsters stop chasing you.',
    icon: 'two_shadows',
    cost: 20,
    cd: 30,
    deeds: [['buff', 1, 'ink_step']],
    isByHand: true,
  },
  onCaster,
  instant,
  { skillPosition: 'Stealth', colour: 'Shadow', selfEffect: effectAtStart('burst_dusk'), sound: ['magic.mp3'] },
);
// `channelTime` sets 2000 ms, the channelled type and `delayHit`. `meleeEffects` touches none of
// these, so it can follow safely in the merge.
addSkill(
  ROGUE,
  18,
  40015,
  'Six Shadows',
  {
    text: 'Hits up to @ enemies around you for #% of your attack.',
    icon: 'backup',
    cost: 40,
    cd: 25,
    deeds: [['harm', 300]],
  },
  aroundCaster,
  channelTime(2),
  meleeEffects('slash_dusk', 'slash_dusk'),
  { skillPosition: 'Area damage', colour: 'Shadow' },
);

// Hunter

addSkill(
  HUNTER,
  1,
  50001,
  'Piercing Shot',
  { text: 'An arrow for #% of your attack.', icon: 'arrow_scope', cost: 80, cd: 4, deeds: [['harm', 180]] },
  onEnemy(FAR_DISTANCE),
  arrow,
  { skillPosition: 'Damage' },
);
// The second argument widens the area to the full range of the bow. With the default radius of 15,
// it would be much shorter than the distance of 36.
addSkill(
  HUNTER,
  3,
  50002,
  'Split Arrow',
  {
    text: 'Hits up to @ enemies in front of you for #% of your attack.',
    icon: 'split_arrows',
    cost: 100,
    cd: 8,
    deeds: [['harm', 110]],
  },
  inFront(FAR_DISTANCE, FAR_DISTANCE),
  arrow,
  { skillPosition: 'Area damage' },
);
// Has to follow `arrow` with its own type, `YINDAO2`, instead of the one from `channelTime`. The
// 3000 ms hold six intervals of 500 ms, and the 50% are for one arrow, not for the whole volley.
addSkill(
  HUNTER,
  6,
  50003,
  'Quickfire',
  {
    text: 'Shoots for 3 seconds, even while you run. Each arrow hits for #% of your attack.',
    icon: 'fast_arrow',
    cost: 150,
    cd: 15,
    deeds: [['harm', 50]],
  },
  onEnemy(FAR_DISTANCE),
  arrow,
  { skillType: YINDAO2, castingTime: 3000, interval: 500, action: ['lian_chuo'] },
  { skillPosition: 'Damage', colour: 'Wind' },
);
// The `trap` deed changes whom the others hit: the buff goes to whoever steps in, although the
// columns name the caster. They do so because laying the trap needs no target.
addSkill(
  HUNTER,
  10,
  50004,
  'Frost Snare',
  {
    text: 'Lays a trap. It holds the first enemy that steps in for 4 seconds.',
    icon: 'wolf_trap',
    cost: 150,
    cd: 20,
    deeds: [
      ['trap', 1],
      ['buff', 1, 'snared'],
    ],
  },
  onCaster,
  instant,
  { skillPosition: 'Control', colour: 'Guard', sound: ['shield.mp3'] },
);
// The amount is the wolf's time in seconds. It doesn't grow with levels, so the cooldown shrinks
// below it and a new call is possible before the minute is over. A "#" in the text would be wrong,
// as it shows amounts as damage that grows.
addSkill(
  HUNTER,
  14,
  50005,
  'Good Company',
  {
    text: 'A wolf fights beside you for 1 minute.',
    icon: 'wolf_howl',
    cost: 200,
    cd: 60,
    deeds: [['call', 60]],
  },
  onCaster,
  instant,
  { skillPosition: 'Companion', colour: 'Wind', selfEffect: effectAtStart('rise_leaf'), sound: ['magic.mp3'] },
);
addSkill(
  HUNTER,
  18,
  50006,
  'Arrow Rain',
  {
    text: 'Arrows hit up to @ enemies for #% of your attack.',
    icon: 'striking_arrows',
    cost: 200,
    cd: 20,
    deeds: [['harm', 220]],
  },
  atPoint(),
  arrow,
  { areaEffect: effectAtStart('darts_sun'), skillPosition: 'Area damage', colour: 'Fire' },
);

// Paladin

addSkill(
  PALADIN,
  1,
  60001,
  'Hammer of Dawn',
  { text: 'A blow full of light for #% of your attack.', icon: 'thor_hammer', cost: 80, cd: 4, deeds: [['harm', 170]] },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_sun', 'burst_sun'),
  { skillPosition: 'Damage' },
);
addSkill(
  PALADIN,
  3,
  60002,
  'Ring of Light',
  {
    text: 'A flash of light hits up to @ enemies around you for #% of your attack.',
    icon: 'beams_aura',
    cost: 100,
    cd: 8,
    deeds: [['harm', 100]],
  },
  aroundCaster,
  waveEffects('sun'),
  { skillPosition: 'Area damage', colour: 'Holy' },
);
// Without a group for its timing, the skill keeps the defaults: it is instant and uses the
// `one_handed` animation.
addSkill(
  PALADIN,
  6,
  60003,
  'Steady Hand',
  {
    text: 'Heals the ally with the least health for #% of your attack.',
    icon: 'healing_shield',
    cost: 120,
    cd: 12,
    deeds: [['heal', 250]],
    isByHand: true,
  },
  onFriends(FAR_DISTANCE, 1),
  healEffects,
  { skillPosition: 'Healing', colour: 'Holy' },
);
addSkill(
  PALADIN,
  10,
  60004,
  'Challenge',
  {
    text: 'Hits the enemies around you for #% of your attack and makes them attack you.',
    icon: 'shouting',
    cost: 100,
    cd: 15,
    deeds: [
      ['harm', 50],
      ['taunt', 1],
    ],
  },
  aroundCaster,
  waveEffects('rose'),
  { skillPosition: 'Protection', colour: 'Guard' },
);
// Auto-battle may use this one, as it has no `isByHand`. The 5 in the text is written by hand and
// must match the count given to `onFriends`.
addSkill(
  PALADIN,
  14,
  60005,
  'Old Oath',
  {
    text: 'Up to 5 allies, the weakest first, take only half the damage for 8 seconds.',
    icon: 'templar_shield',
    cost: 150,
    cd: 30,
    deeds: [['buff', 1, 'old_oath']],
  },
  onFriends(20, 5),
  instant,
  { skillPosition: 'Protection', colour: 'Holy', selfEffect: effectAtStart('rise_sun'), sound: ['heal.mp3'] },
);
// `rainEffects` sets no `bulletEffect`, so the falling hammers are added in the last group.
// `isBullet` stays 0, and the hit keeps its default delay.
addSkill(
  PALADIN,
  18,
  60021,
  'Rain of Hammers',
  {
    text: 'Hammers hit up to @ enemies for #% of your attack.',
    icon: 'hammer_drop',
    cost: 200,
    cd: 25,
    deeds: [['harm', 300]],
  },
  atPoint(),
  channelTime(3),
  rainEffects('sun'),
  { bulletEffect: effectAtStart('maul_sun'), skillPosition: 'Area damage', colour: 'Fire' },
);
