/*
 * Turns six courses and five exercises into the 30 grades and six classes of the training camp.
 * Each course is crossed with all exercises to give a row of five grades, and it also gives the
 * class that waits at the end of that row. Numbers, bonuses and prices are calculated from
 * positions in the two lists, so only the texts and the starting amounts are written by hand. The
 * results are exported for other modules and registered as table rows, together with the help text
 * and the two crystals that pay for them.
 */
import { ITEM_ID } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ClassRow, GradeRow } from '../../src/growth/training/training-tables.ts';
import { addGoods, itemSources, MATERIAL } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

const { BlueCrystal, RedCrystal } = ITEM_ID;

/** Five exercises in each row of grades: icon, attribute, and its amount in the first row and in each further one. */
const exercises = [
  ['muscle-up', 'hpVal', 40, 20],
  ['sword-clash', 'attackStrenVal', 2, 1],
  ['shield-reflect', 'defenseVal', 15, 5],
  ['sprint-run', 'hpVal', 50, 20],
  ['target-arrows', 'attackStrenVal', 3, 1],
] as const;

/**
 * The fixed length of lessons makes the compiler reject a course without exactly five texts. The
 * grades read them by the index of the exercise, so another exercise needs a longer tuple as well.
 */
interface Course {
  /** Class that the player reaches at the end of the course, and its emblem. */
  name: string;
  emblem: string;
  about: string;
  /** Task for each of the exercises. */
  lessons: readonly [string, string, string, string, string];
}

/**
 * The position of a course sets its levels, bonuses and prices. A course put in the middle
 * renumbers all grades and classes after it.
 */
const courses: readonly Course[] = [
  {
    name: 'Recruit',
    emblem: 'star-medal',
    about: 'Somebody has sewn your name into a coat.',
    lessons: [
      'You carry a barrel round the yard. Yes, a full one.',
      'You hit the post a hundred times. So far the post is winning.',
      'You hold your shield over your head until the rain stops.',
      'You run to the gate and back before your soup is cold.',
      'You hit the apple, and not the cook who holds it.',
    ],
  },
  {
    name: 'Guard',
    emblem: 'ribbon-medal',
    about: 'The town sleeps better when you are on the wall.',
    lessons: [
      'You carry two barrels, though nobody asked you to.',
      'You fight two posts at once, and win.',
      'You stand in the door and let nobody through. Not even the wind.',
      'You run to the gate and back with the cook on your back.',
      'You hit an apple while it falls.',
    ],
  },
  {
    name: 'Sergeant',
    emblem: 'laurels-trophy',
    about: 'You shout, and things happen.',
    lessons: [
      'You pull the cart home. The horse has the day off.',
      'You beat two who are worse than you, then one who is better.',
      'You block with your eyes closed, and only open them for lunch.',
      'You run uphill until there is no hill left.',
      'You hit three bells with three arrows, and it sounds nice.',
    ],
  },
  {
    name: 'Captain',
    emblem: 'winged-sword',
    about: 'Others follow you. Some of them on purpose.',
    lessons: [
      'You carry everybody who is too tired to walk.',
      'You strike once, and once is enough.',
      'You take a blow that was meant for somebody else.',
      'You hide where everybody looks last, and then you are gone.',
      'You hit what you can only hear.',
    ],
  },
  {
    name: 'Marshal',
    emblem: 'imperial-crown',
    about: 'Maps are drawn where you point.',
    lessons: [
      'You hold up a bridge until the others are across.',
      'You win without drawing your blade. Then you draw it anyway.',
      'You stand still while everything else falls.',
      'You arrive before the messenger who announces you.',
      'You have one arrow left, and you need only one.',
    ],
  },
  {
    name: 'Legend',
    emblem: 'polar-star',
    about: 'When children play, all of them want to be you.',
    lessons: [
      'You lift what nobody has ever lifted, and put it back gently.',
      'You teach somebody else all of this.',
      'You stand in the storm until it gives up.',
      'You run so fast that your shadow asks for a break.',
      'You aim at the moon. Then you apologise to it.',
    ],
  },
];

/**
 * For Guard, course is 1, and the second exercise has i = 1. That gives level 7 in place 2 of the
 * second row, an attack bonus of 2 + 1 * 1 = 3, and a price of 3 + 7 = 10 Blue Crystals.
 */
export const grades: readonly GradeRow[] = courses.flatMap(({ lessons }, course) =>
  exercises.map(([iconId, attribute, first, more], i) => {
    // Levels run through all courses without a gap: 1 to 5 for Recruit, 6 to 10 for Guard, and 26
    // to 30 for Legend. The price, which depends on them, rises from 4 to 33.
    const lv = exercises.length * course + i + 1;
    // showLv and campfireLevel count the courses from 1, while row is the place of the exercise
    // inside its course. Only the fifth grade has a showDengjiId, equal to the rankLv of the class
    // that follows it; the others have null.
    return {
      lv,
      showLv: course + 1,
      row: i + 1,
      iconId,
      magicAttrs1: [attribute],
      magicAttrsPars1: [first + more * course],
      cost: [BlueCrystal, `${3 + lv}`],
      campfireLevel: course + 1,
      showDengjiId: i === exercises.length - 1 ? course + 1 : null,
      describe: lessons[i]!,
    };
  }),
);

/**
 * trainingLevel is the level of the last grade in the course, so it has to grow with the number of
 * exercises. Guard gets 10, costs 4 Red Crystals, and gives 3 attack, 120 health and 20 defense.
 * The amounts belong to the attributes by position.
 */
export const classes: readonly ClassRow[] = courses.map(({ name, emblem, about }, course) => ({
  rankLv: course + 1,
  name,
  iconId: emblem,
  magicAttrs1: ['attackStrenVal', 'hpVal', 'defenseVal'],
  magicAttrsPars1: [2 + course, 60 * (course + 1), 10 * (course + 1)],
  cost: [RedCrystal, `${2 * (course + 1)}`],
  trainingLevel: exercises.length * (course + 1),
  sIndex: course + 1,
  describe: about,
}));

addRows<GradeRow>(DataFileName.XunlianData1, grades);
addRows<ClassRow>(DataFileName.XunlianData2, classes);

// The text repeats facts from the lists above, such as rows of five and a class called Guard, and
// nothing updates it when they change.
addHelpText('xunlianying', 'Train Camp', [
  'What you learn here stays, and counts for <color=#2EEF15>all your characters on this server</color>.',
  'Activate the grades one after the other. Each costs Blue Crystals, and each row of five needs a higher Bonfire level.',
  'At the end of every row waits a class, such as Guard. It costs Red Crystals.',
  'Once you are Lv 12, monsters drop Blue Crystals, and bosses drop Red Crystals. Some daily quests give them, too.',
]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030050', 2, 'Blue Crystal', 'ice_crystal', { ...MATERIAL, desc: 'Buys a grade in the training camp.', ways: [itemSources.monsters, itemSources.workshop] }],
  ['I0030051', 3, 'Red Crystal', 'fire_crystal', { ...MATERIAL, desc: 'Buys a class in the training camp. Bosses drop it.', ways: [itemSources.workshop] }],
]);
