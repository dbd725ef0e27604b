/*
 * Defines three page skills for each of six classes and registers them on load. Each addPageSkill
 * call derives the skill's id from class and page, hands the skill to addSkill, and adds a row
 * that links the page to that id. The deeds name buffs by string, and the import of page-buffs.ts
 * registers those buffs before any call below runs. Target, timing and effects come as column sets
 * from skill-language.ts, followed by the columns particular to one skill. Numbers written out in
 * a text, such as targets or seconds, aren't computed, so they must be kept in step with the
 * deeds, columns and buffs by hand.
 */
import { SkillType, VOCATION } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { PageSkillRow } from '../../src/growth/talents/talent-table.ts';
import './page-buffs.ts';
import {
  addSkill,
  aroundCaster,
  arrowShot,
  atPoint,
  casterEffect,
  castTime,
  effectAtStart,
  FAR_DISTANCE,
  healEffects,
  hitEffect,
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
// The skills of the classes must be added first.
import './skills.ts';
import { addRows } from './tables.ts';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;

/** Talent points that unlock the skill of a page, and the character level with that many points. */
export const POINTS_FOR_SKILL = 4;
/**
 * Goes with POINTS_FOR_SKILL: if the points needed change, this level has to follow, or the
 * skill's level and the page's needPoint disagree.
 */
const SKILL_LEVEL = 16;

/**
 * Class 3 and page 2 give 30000 + 100 + 2 = 30102. The buffs in page-buffs.ts carry these ids as
 * plain numbers, so a change to the formula must be repeated there.
 */
export const pageSkillId = (vocation: number, page: number): number => vocation * 10_000 + 100 + page;

/**
 * Borrows the parameter types of addSkill by position: 4 is the draft, 5 one set of columns. A
 * parameter inserted before them in addSkill shifts these indexes.
 */
type Parts = Parameters<typeof addSkill>;

/** Adds the skill that a talent page unlocks. */
function addPageSkill(vocation: number, page: number, name: string, draft: Parts[4], ...columns: Parts[5][]): void {
  // Computed once, so that the skill and the row of its page can't end up with different ids.
  const id = pageSkillId(vocation, page);
  // The page number is added here as the last set of columns, so no caller has to repeat it.
  addSkill(vocation, SKILL_LEVEL, id, name, draft, ...columns, { ascription: page });
  // The key joins class and page, for example 2_3 for the third page of class 2. Calling twice
  // with the same pair would produce the same key and the same id.
  addRows<PageSkillRow>(DataFileName.VocationTalentSkillData, [
    { key: `${vocation}_${page}`, id, vocation, ascription: page, needPoint: POINTS_FOR_SKILL },
  ]);
}

// Warrior

addPageSkill(
  WARRIOR,
  1,
  'Cross Cut',
  {
    text: 'Two blows, each for #% of your attack.',
    icon: 'serrated_slash',
    cost: 30,
    cd: 10,
    deeds: [
      ['harm', 140],
      ['buff', 140, 'cross_cut'],
    ],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_rose', 'burst_rose'),
  {
    selfEffect: [...casterEffect('slash_rose'), ...effectAtStart('slash_sun')],
    hitEffect: [...hitEffect('burst_rose'), ...hitEffect('burst_sun', 0)],
  },
  { skillPosition: 'Damage' },
);
// The text has no # because the strength lies in the buff, not in a percentage. Buffs without
// burns, like this one, get a plain 1 in their deed, while burning buffs get a percentage of the
// attack.
addPageSkill(
  WARRIOR,
  2,
  'Red Mist',
  {
    text: 'You attack a third faster for 8 seconds.',
    icon: 'bleeding_eye',
    cost: 20,
    cd: 30,
    deeds: [['buff', 1, 'red_mist']],
  },
  onCaster,
  instant,
  { skillPosition: 'Rage', colour: 'Fire', selfEffect: effectAtStart('rise_rose'), sound: ['boar.mp3'] },
);
// The limit of 3 enemies is written only in the text here, and inFront receives just the distance.
// The 2 seconds come from the buff 'stunned'.
addPageSkill(
  WARRIOR,
  3,
  'Shut Gate',
  {
    text: 'Hits up to 3 enemies in front of you for #% of your attack and stuns them for 2 seconds.',
    icon: 'shield_bash',
    cost: 20,
    cd: 20,
    deeds: [
      ['harm', 130],
      ['buff', 1, 'stunned'],
    ],
  },
  inFront(NEAR_DISTANCE),
  meleeEffects('burst_sun', 'burst_sun'),
  { skillPosition: 'Control', colour: 'Guard', sound: ['shield.mp3'] },
);

// Mage

addPageSkill(
  MAGE,
  1,
  'Star Thread',
  {
    text: 'Throws stars for 3 seconds, each for #% of your attack.',
    icon: 'star_formation',
    cost: 120,
    cd: 14,
    deeds: [['harm', 75]],
  },
  onEnemy(FAR_DISTANCE),
  castTime(3),
  projectile('dusk'),
  { skillType: SkillType.YINDAO2, interval: 600, skillPosition: 'Damage', colour: 'Shadow' },
);
// "Twice as much" is the ratio of the two deeds: 160 / 80 = 2. Changing one percentage without the
// other makes the text wrong. The 9 seconds are the duration of 'candle_ring'.
addPageSkill(
  MAGE,
  2,
  'Candle Ring',
  {
    text: 'Burns the enemies around you for #% of your attack, and twice as much over 9 seconds.',
    icon: 'fire_ring',
    cost: 150,
    cd: 16,
    deeds: [
      ['harm', 80],
      ['buff', 160, 'candle_ring'],
    ],
  },
  aroundCaster,
  instant,
  waveEffects('fire'),
  { skillPosition: 'Area damage', colour: 'Fire' },
);
// The hold is the buff 'glass_floor', which stops movement for 3 seconds but, unlike a stun, sets
// no other flag.
addPageSkill(
  MAGE,
  3,
  'Glass Floor',
  {
    text: 'Hits up to 5 enemies for #% of your attack and holds them for 3 seconds.',
    icon: 'icicles_aura',
    cost: 150,
    cd: 20,
    deeds: [
      ['harm', 120],
      ['buff', 1, 'glass_floor'],
    ],
  },
  atPoint(),
  instant,
  rainEffects('frost'),
  { skillPosition: 'Control', colour: 'Guard', sound: ['ice.mp3'] },
);

// Priest

addPageSkill(
  PRIEST,
  1,
  'Kind Word',
  {
    text: 'The ally with the least health takes only half the damage for 8 seconds.',
    icon: 'love_letter',
    cost: 100,
    cd: 20,
    deeds: [['buff', 1, 'kind_word']],
    isByHand: true,
  },
  onFriends(FAR_DISTANCE, 1),
  instant,
  { skillPosition: 'Protection', colour: 'Holy', hitEffect: hitEffect('heal_sun'), sound: ['heal.mp3'] },
);
// The second argument of onFriends is the number of allies, so 3 here must match the text, as 1
// does for Kind Word.
addPageSkill(
  PRIEST,
  2,
  'Open Window',
  {
    text: 'Heals the 3 allies with the least health for #% of your attack.',
    icon: 'window',
    cost: 150,
    cd: 14,
    deeds: [['heal', 260]],
    isByHand: true,
  },
  onFriends(FAR_DISTANCE, 3),
  instant,
  healEffects,
  { skillPosition: 'Healing', colour: 'Holy', hitEffect: hitEffect('heal_sun') },
);
// "Three times as much" is 150 / 50 = 3, spread over the 9 seconds of 'inkblot'. It is the total
// of the buff, on top of the first hit.
addPageSkill(
  PRIEST,
  3,
  'Inkblot',
  {
    text: 'Ink hits up to 5 enemies for #% of your attack, and three times as much over 9 seconds.',
    icon: 'spatter',
    cost: 180,
    cd: 18,
    deeds: [
      ['harm', 50],
      ['buff', 150, 'inkblot'],
    ],
  },
  atPoint(),
  instant,
  rainEffects('dusk'),
  { skillPosition: 'Area damage', colour: 'Shadow' },
);

// Rogue

addPageSkill(
  ROGUE,
  1,
  'Loose Change',
  {
    text: 'A jingling blow for #% of your attack. Gives 2 combo points.',
    icon: 'coinflip',
    cost: 35,
    cd: 8,
    deeds: [
      ['harm', 150],
      ['point', 2],
    ],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_sun', 'burst_sun'),
  { skillPosition: 'Damage', sound: ['coin.mp3'] },
);
// The release condition refers to skill 40004, which the text calls Ink Step. The id is a string
// and isn't checked against the skills table here, so a new id or name for that skill must be
// carried over by hand. The 2 in the 'point' deed is the number of combo points that the text
// promises.
addPageSkill(
  ROGUE,
  2,
  'Behind You',
  {
    text: 'Hits for #% of your attack and gives 2 combo points. You can use it once after each Ink Step.',
    icon: 'backstab',
    cost: 20,
    cd: 10,
    deeds: [
      ['harm', 450],
      ['point', 2],
    ],
  },
  onEnemy(NEAR_DISTANCE),
  meleeEffects('slash_dusk', 'burst_dusk'),
  { releaseCon: ['checkConditionSkillId'], releaseConPars: ['40004'], skillPosition: 'Stealth', colour: 'Shadow' },
);
// "As much again" holds because both deeds are 130: one part at once, the other through
// 'green_cloud' over its 9 seconds.
addPageSkill(
  ROGUE,
  3,
  'Green Cloud',
  {
    text: 'Poisons up to 5 enemies around you for #% of your attack, and as much again over 9 seconds.',
    icon: 'poison_gas',
    cost: 20,
    cd: 16,
    deeds: [
      ['harm', 130],
      ['buff', 130, 'green_cloud'],
    ],
  },
  aroundCaster,
  instant,
  waveEffects('leaf'),
  { skillPosition: 'Area damage', colour: 'Wind' },
);

// Hunter

addPageSkill(
  HUNTER,
  1,
  'Whistle',
  {
    text: 'A wolf bites three times, each for #% of your attack.',
    icon: 'whistle',
    cost: 120,
    cd: 12,
    deeds: [
      ['harm', 105],
      ['buff', 210, 'bitten'],
      ['call', 4],
    ],
  },
  onEnemy(FAR_DISTANCE),
  instant,
  {
    hitEffect: [...hitEffect('slash_rose'), ...hitEffect('slash_rose', 100), ...hitEffect('slash_rose', 100)],
    petAction: 'attack',
  },
  { skillPosition: 'Companion', colour: 'Wind', sound: ['wolf.mp3'] },
);
// One condition name goes with two parameters, both written as strings. Other skills around the
// caster in this table have no release condition.
addPageSkill(
  HUNTER,
  2,
  'Long Spear',
  {
    text: 'Hits up to 5 enemies near you for #% of your attack.',
    icon: 'thrown_spear',
    cost: 120,
    cd: 10,
    deeds: [['harm', 260]],
  },
  aroundCaster,
  meleeEffects('slash_leaf', 'burst_leaf'),
  // The hunter doesn't run to his target for this skill.
  { releaseCon: ['checkDistanceRange'], releaseConPars: ['0', '15'], skillPosition: 'Area damage', colour: 'Wind' },
);
// Has a single deed and no buff, so all 480% come with the one shot after a cast of 2.5 seconds.
addPageSkill(
  HUNTER,
  3,
  'Held Breath',
  {
    text: 'One great shot for #% of your attack.',
    icon: 'archer',
    cost: 150,
    cd: 14,
    deeds: [['harm', 480]],
  },
  onEnemy(FAR_DISTANCE),
  castTime(2.5),
  arrowShot('rose'),
  { skillPosition: 'Damage', colour: 'Fire' },
);

// Paladin

addPageSkill(
  PALADIN,
  1,
  'Open Shield',
  {
    text: 'A flash of light hits up to 3 enemies in front of you for #% of your attack and stuns them for 2 seconds.',
    icon: 'shield_echoes',
    cost: 120,
    cd: 20,
    deeds: [
      ['harm', 130],
      ['buff', 1, 'stunned'],
    ],
  },
  inFront(NEAR_DISTANCE),
  meleeEffects('rise_sun', 'burst_sun'),
  { skillPosition: 'Control', colour: 'Guard', sound: ['shield.mp3'] },
);
// Uses its own distance of 20 instead of one of the named distances, and 5 as the number of
// allies, which the text repeats.
addPageSkill(
  PALADIN,
  2,
  'Shared Bread',
  {
    text: 'Heals up to 5 allies near you for #% of your attack.',
    icon: 'sliced_bread',
    cost: 150,
    cd: 16,
    deeds: [['heal', 220]],
    isByHand: true,
  },
  onFriends(20, 5),
  instant,
  healEffects,
  { skillPosition: 'Healing', colour: 'Holy', selfEffect: effectAtStart('rise_leaf') },
);
// Puts the same buff 'stunned' on its targets as the warrior's Shut Gate, so both stuns always
// last equally long. Only the shape of the attack differs: around the caster instead of in front.
addPageSkill(
  PALADIN,
  3,
  'Ringing Steel',
  {
    text: 'Hits up to 5 enemies around you for #% of your attack and stuns them for 2 seconds.',
    icon: 'ringing_bell',
    cost: 150,
    cd: 22,
    deeds: [
      ['harm', 130],
      ['buff', 1, 'stunned'],
    ],
  },
  aroundCaster,
  waveEffects('sun'),
  { skillPosition: 'Control', colour: 'Holy' },
);
