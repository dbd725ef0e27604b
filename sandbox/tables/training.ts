import { ITEM_ID } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ClassRow, GradeRow } from '../../src/growth/training/training-tables.ts';
import { addGoods, from, MATERIAL } from './items.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

const { BlueCrystal, RedCrystal } = ITEM_ID;

/** Five in each row of grades: the picture, the attribute, and how much of it the first row and each further one adds. */
const exercises = [
  ['muscle-up', 'hpVal', 40, 20],
  ['sword-clash', 'attackStrenVal', 2, 1],
  ['shield-reflect', 'defenseVal', 15, 5],
  ['sprint-run', 'hpVal', 50, 20],
  ['target-arrows', 'attackStrenVal', 3, 1],
] as const;

interface Course {
  /** The class at its end, and the emblem of that. */
  name: string;
  emblem: string;
  about: string;
  /** What is done for each of the exercises. */
  lessons: readonly [string, string, string, string, string];
}

const courses: readonly Course[] = [
  {
    name: 'Recruit',
    emblem: 'star-medal',
    about: 'Somebody has sewn your name into a coat.',
    lessons: [
      'Carry the barrel round the yard. Yes, the full one.',
      'A hundred blows at the post. The post is ahead.',
      'Hold the shield over your head until the rain stops.',
      'To the gate and back, before the soup is cold.',
      'Hit the apple. Not the cook.',
    ],
  },
  {
    name: 'Guard',
    emblem: 'ribbon-medal',
    about: 'They sleep better when you are on the wall.',
    lessons: [
      'Two barrels. Nobody asked you to. That is the lesson.',
      'The post has brought a friend.',
      'Stand in the door and let nobody through. Not even the wind.',
      'The same way, with the cook on your back.',
      'Hit the apple while it falls.',
    ],
  },
  {
    name: 'Sergeant',
    emblem: 'laurels-trophy',
    about: 'You shout, and things happen.',
    lessons: [
      'Pull the cart home. The horse has the day off.',
      'Fight two who are worse than you, then one who is better.',
      'Block with your eyes closed. Open them when it hurts.',
      'Run uphill. There is no downhill.',
      'Three bells, three arrows, one tune.',
    ],
  },
  {
    name: 'Captain',
    emblem: 'winged-sword',
    about: 'Others follow you. Some of them on purpose.',
    lessons: [
      'Carry whoever is too tired to walk.',
      'Strike once, and mean it.',
      'Take the blow that was meant for somebody else.',
      'Be where they look last. Then be gone.',
      'Hit what you can only hear.',
    ],
  },
  {
    name: 'Marshal',
    emblem: 'imperial-crown',
    about: 'Maps are drawn where you point.',
    lessons: [
      'Hold up the bridge. The others are nearly across.',
      'Win without drawing your blade. Then draw it anyway.',
      'Stand still while everything else falls.',
      'Be there before the messenger.',
      'One arrow is left. Take your time.',
    ],
  },
  {
    name: 'Legend',
    emblem: 'polar-star',
    about: 'Children quarrel over who may be you.',
    lessons: [
      'Lift what nobody has ever lifted. Put it back gently.',
      'Teach somebody all of this.',
      'Let the storm break on you.',
      'Outrun your own name.',
      'Aim at the moon. Apologise to the moon.',
    ],
  },
];

export const grades: readonly GradeRow[] = courses.flatMap(({ lessons }, course) =>
  exercises.map(([iconId, attribute, first, more], i) => {
    const lv = exercises.length * course + i + 1;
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

addRule('xunlianying', 'Train Camp', [
  'What you learn here stays, and counts for <color=#2EEF15>all your characters on this server</color>.',
  'Grades come one after the other. Each costs Blue Crystals, and each row of five needs a higher Bonfire.',
  'At the end of every row waits a class. It costs Red Crystals.',
  'From Lv 12 on monsters drop Blue Crystals, and bosses drop red ones. Some daily quests give them, too.',
]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030050', 2, 'Blue Crystal', 'ice_crystal', { ...MATERIAL, desc: 'Buys a grade in the training camp.', ways: [from.monsters, from.workshop] }],
  ['I0030051', 3, 'Red Crystal', 'fire_crystal', { ...MATERIAL, desc: 'Buys a class in the training camp. Bosses drop it.', ways: [from.workshop] }],
]);
