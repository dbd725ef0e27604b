import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import {
  BASIC_SKILL_TYPE,
  type BonfireLevelRow,
  type BonfireSkillRow,
  EXPERIENCE_SKILL,
  SHIRT_SKILL,
  SPECIAL_SKILL_TYPE,
  STRENGTH_SKILL,
  TWO_TEXTS_SKILL,
} from '../../src/growth/bonfire/bonfire-tables.ts';
import { quests } from './quests.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

export const MAX_LEVEL = 10;
/** Maximum level of special skills, which rise with quests and daily quests instead of the bonfire's level. */
export const MAX_SPECIAL_LEVEL = 5;

/** Experience needed to leave each level. */
const neededExperience = [300, 450, 600, 800, 1000, 1300, 1600, 2000, 2500, 0];
const levels: readonly BonfireLevelRow[] = neededExperience.map((exper, i) => ({ id: `${i + 1}`, lv: i + 1, exper }));
addRows<BonfireLevelRow>(DataFileName.bonfireData, levels);

/** Returns the experience that is needed at a level. */
export const needAt = (lv: number): number => neededExperience[lv - 1] ?? 0;

interface BonfireSkill {
  id: string;
  type: number;
  name: string;
  icon: string;
  /** Text about the effect. "{value}" stands for the value at the level. */
  desc: string;
  /** Attribute or other effect that each level gives. */
  gives: string;
  value: number;
  /** Number of deeds that raise a special skill by one level, and the names of these deeds. */
  rises?: readonly [count: number, ...deeds: string[]];
  /** Level that everybody has from the beginning. Default: the first. */
  begins?: number;
  otherpar?: readonly string[];
}

/** Ids of the quest that raises the skill "Songs for the Fire", for both factions. */
const songs = quests.filter(({ name }) => name === 'Songs for the Fire').map(({ id }) => id);

const DAILY = 'scored daily';
const QUEST = 'delivered quest';

// biome-ignore format: a table, one row to a line or two
export const kinds: readonly BonfireSkill[] = [
  { id: '10010', type: BASIC_SKILL_TYPE, name: 'Warm Hands', icon: 'gauntlet', desc: 'Nobody strikes well with cold fingers. Attack power bonus for all your characters ', gives: 'attackStrenVal', value: 2 },
  { id: '10020', type: BASIC_SKILL_TYPE, name: 'Full Pot', icon: 'cooking-pot', desc: 'There is always soup for one more. Health bonus for all your characters ', gives: 'hpVal', value: 40 },
  { id: '10030', type: BASIC_SKILL_TYPE, name: 'Thick Smoke', icon: 'vibrating-shield', desc: 'Smoke makes a coat stiff. Armor bonus for all your characters ', gives: 'defenseVal', value: 5 },
  { id: '10040', type: BASIC_SKILL_TYPE, name: 'Bright Sparks', icon: 'sparkles', desc: 'More light, better aim. Critical bonus for all your characters ', gives: 'baoJiVal', value: 2 },
  { id: '10050', type: BASIC_SKILL_TYPE, name: 'Dry Kindling', icon: 'flame', desc: 'Quick to light, quick to fight. Haste bonus for all your characters ', gives: 'jiSuVal', value: 2 },
  { id: '10060', type: BASIC_SKILL_TYPE, name: 'Shared Blankets', icon: 'rolled-cloth', desc: 'Whoever sits close learns from everybody. Versatility bonus for all your characters ', gives: 'quanNengVal', value: 2 },

  { id: EXPERIENCE_SKILL, type: SPECIAL_SKILL_TYPE, name: 'Tales of Old', icon: 'secret-book', gives: 'experience', value: 0.04, rises: [6, DAILY],
    desc: 'This character gets +s% XP from monsters, and more while another of your characters has a higher level. Daily quests raise this skill.' },
  { id: '20000', type: SPECIAL_SKILL_TYPE, name: 'Night Watch', icon: 'owl', gives: 'shanDuoVal', value: 3, rises: [4, QUEST],
    desc: 'Somebody is always awake. Handing in quests raises this skill. Dodge bonus for all your characters ' },
  { id: '30000', type: SPECIAL_SKILL_TYPE, name: 'Smoke Signals', icon: 'target-arrows', gives: 'mingZhongVal', value: 3, rises: [9, DAILY],
    desc: 'You see enemies before they see you. Daily quests raise this skill. Hit bonus for all your characters ' },
  { id: SHIRT_SKILL, type: SPECIAL_SKILL_TYPE, name: 'Shirt', icon: 'robe', gives: 'shirt', value: 4, rises: [6, QUEST],
    desc: 'Wool dries fast by the fire. Handing in quests raises this skill. Each level takes 4% off shirt upgrades for all your characters ' },
  { id: TWO_TEXTS_SKILL, type: SPECIAL_SKILL_TYPE, name: 'Last Embers', icon: 'burning-embers', gives: 'hpVal', value: 60, rises: [12, DAILY],
    desc: 'Health +{value} for all your characters. The embers glow until morning.@Daily quests raise this skill.' },
  { id: STRENGTH_SKILL, type: SPECIAL_SKILL_TYPE, name: 'Songs of Strength', icon: 'rally-the-troops', gives: 'attackStrenVal', value: 4, rises: [1, ...songs.map((id) => `delivered ${id}`)], otherpar: songs,
    // The skill's page leads to the teacher only from level 2 on.
    begins: 2,
    desc: 'Attack power +{value} for all your characters. Loud, and mostly in tune.@The quest “Songs for the Fire” raises this skill.' },
];

const rows = kinds.flatMap(({ id, type, name, icon, desc, gives, value, otherpar = [] }, i) =>
  Array.from({ length: type === BASIC_SKILL_TYPE ? MAX_LEVEL : MAX_SPECIAL_LEVEL }, (_, level): BonfireSkillRow => {
    const valueAtLevel = Math.round(value * (level + 1) * 100) / 100;
    return {
      key: `${id}_${level + 1}`,
      id,
      lv: level + 1,
      type,
      tempId: `${i + 1}`,
      name,
      icon,
      desc: desc.replace('{value}', `${valueAtLevel}`),
      otherpar,
      skillAttrPars: [valueAtLevel],
      magic: gives.endsWith('Val') ? gives : '',
    };
  }),
);
addRows<BonfireSkillRow>(DataFileName.bonfireData2, rows);

addHelpText('gouhuo', 'Bonfire', [
  'One fire warms <color=#2EEF15>all your characters on this server</color>.',
  'Gain levels, do daily quests or buy diamonds to feed the fire. When the bar is full, raise its level: all basic skills rise with it.',
  'Each special skill is raised in a different way. Tap one to see how.',
  'A larger fire also unlocks higher grades in the training camp.',
]);
