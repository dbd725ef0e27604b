/*
 * Writes the tutorial of the game as two tables: one row for each group of steps, with what
 * triggers it, and one row for each step. The groups come from a list written by hand and from
 * `itemGuides`, which derives a group of one step from each event that isn't hidden, and from two
 * further items. Both tables are built from the same joined list, so the `group` of a step always
 * has its row in the other table. Steps name the buttons they point at, and `doneConditions` adds
 * to some of them the state that makes them superfluous.
 */
import { TASK_STATUS } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GuideGroupRow, GuideStepRow } from '../../src/hud/guide/guide-tables.ts';
import { SHELL } from './bell.ts';
import { DUMPLING } from './feasts/beast.ts';
import { eventPlans } from './feasts/plans.ts';
import { springPlan } from './feasts/spring.ts';
import { addRows } from './tables.ts';

/**
 * Numeric states of a quest, which `whenQuest` turns into strings for the triggers.
 */
const { TASK_STATE_CAN_ACCEPT, TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE } = TASK_STATUS;

/**
 * A group as it is written here, before it is split into a group row and its step rows.
 */
interface Group {
  /**
   * Must be unique, and is also the start of the step ids. No separator follows it: the first step
   * of 'start' is 'start1', so a group with the id 'start1' would have a step 'start11', like an
   * eleventh step of 'start'.
   */
  id: string;
  /**
   * The first word tells the kind of trigger, the others are its arguments. Groups without one get
   * an empty list in their row.
   */
  trigger?: readonly string[];
  lvlimit: number;
  /**
   * A step without `next` waits for a 'tap'. A step with an empty target and text points at
   * nothing and only waits for its event, such as 'THING_INJURY'. As the fields go by position, a
   * text for casters needs `next` written out before it, even if that is 'tap'.
   */
  steps: readonly (readonly [target: string, text: string, next?: string, textOfCasters?: string])[];
}

const TOWN = 'so_chengzhen';

/** State of the game after a player has tapped a target, however he got there. */
const doneConditions: Readonly<Record<string, readonly string[]>> = {
  mainNode: ['seen', 'listTask/0'],
  'listTask/0': ['seen', 'btnjiequ'],
  tabCity: ['seen', 'house'],
  tabRole: ['seen', 'equip0'],
  tabDungeons: ['seen', 'btnEnter'],
  btnChests: ['seen', 'btnAll'],
};

/** Ids of a main quest by its position, for both factions. */
const quest = (place: number): string => [1, 2].map((camp) => `TM${camp}${`${place}`.padStart(5, '0')}`).join('&');
/**
 * Trigger for a main quest in a given state, whichever faction the player has: place 15 gives
 * 'TM100015&TM200015' as the second word. The status becomes a string, since triggers are lists of
 * strings.
 */
const whenQuest = (place: number, status: number): string[] => ['task', quest(place), `${status}`];

/**
 * Groups can follow from each other: the tap on 'tabDungeons' is done when 'btnEnter' is seen, and
 * that also triggers 'firstVisit'. If a target is renamed, change it in the steps, the triggers
 * and `doneConditions` alike.
 */
const groups: readonly Group[] = [
  {
    id: 'start',
    trigger: whenQuest(1, TASK_STATE_CAN_ACCEPT),
    lvlimit: 3,
    steps: [
      ['mainNode', "Tap here whenever you don't know what to do."],
      ['listTask/0', 'I have a quest for you. Tap it to hear more.'],
      ['btnjiequ', 'Sounds good? Then accept the quest.'],
    ],
  },
  {
    id: 'fight',
    trigger: whenQuest(2, TASK_STATE_ACCEPTED),
    lvlimit: 5,
    steps: [
      ['', '', 'THING_INJURY'],
      [
        'skill0',
        'This skill hits harder. Tap it when it is ready.',
        'tap',
        'This skill is new. Tap it when it is ready.',
      ],
    ],
  },
  {
    id: 'preview',
    trigger: ['level', '3'],
    lvlimit: 10,
    steps: [['btn_gongnengpre', 'See what unlocks next, and claim a gift for it.']],
  },
  {
    id: 'town',
    trigger: ['system', TOWN],
    lvlimit: 15,
    steps: [
      ['tabCity', 'The town has opened its gates. Have a look!'],
      ['house', 'Each house is good for something. Step inside.'],
      // Players may also leave by a button that a building has shown them.
      ['tabAdventure', 'Tap here to go back to your quests.', 'MAIN_VIEW_CHANGE'],
    ],
  },
  {
    id: 'fallen',
    trigger: ['dialog', 'ReliveBianQiangDlg'],
    lvlimit: 30,
    steps: [['itemNode/0', 'Everybody falls. Tap this to get stronger.']],
  },
  {
    id: 'gear',
    trigger: ['question', 'Equip'],
    lvlimit: 10,
    steps: [
      ['btnAgree', 'This is better than what you wear. Put it on!'],
      // Monsters still surround the player: the guide waits until he has talked to an NPC.
      ['', '', 'CLOSE_DIALOG'],
      ['tabRole', 'Have a look at your new Gear!'],
      ['equip0', 'Here is your new weapon. Tap it to read what it does.'],
      ['tabAdventure', 'Tap here to go back to your quests.', 'MAIN_VIEW_CHANGE'],
    ],
  },
  {
    id: 'dungeons',
    trigger: ['system', 'so_fuben'],
    lvlimit: 14,
    steps: [['tabDungeons', 'You can enter dungeons now. See who waits inside!']],
  },
  {
    id: 'firstVisit',
    trigger: ['seen', 'btnEnter'],
    lvlimit: 14,
    steps: [['btnEnter', 'When the ground turns red, step off it. In you go!']],
  },
  {
    id: 'fuben',
    trigger: whenQuest(15, TASK_STATE_ACCEPTED),
    lvlimit: 20,
    steps: [
      ['tabDungeons', 'The Silent Barrow is in here.'],
      ['btnEnter', 'You need no ticket and no team. In you go!'],
    ],
  },
  {
    id: 'chests',
    trigger: whenQuest(15, TASK_STATE_COMPLETE),
    lvlimit: 20,
    steps: [
      ['btnChests', 'Each boss has left a chest. They are yours!'],
      ['btnAll', 'One tap opens all your chests.'],
    ],
  },
  { id: 'fubentuichu', lvlimit: 60, steps: [['tuichuBtn', 'You have beaten them all. This way out.']] },
  // The map itself marks the button below the character's feet.
  { id: 'lijiqianwang', lvlimit: 20, steps: [] },
  { id: 'setskill', lvlimit: 60, steps: [['skill0', 'No skills set. Add them in Role > Skill.', 'button']] },
];

/**
 * Items that would stay in the bag unused if nobody explained them. Each is explained at its own button, in three short
 * lines.
 */
const itemGuides = [
  ...eventPlans
    .filter(({ isHidden }) => !isHidden)
    .map(({ feast, coins, button = feast.button?.name }) => [feast.currency, button, `Spend your ${coins} here.`]),
  [DUMPLING, springPlan.button, 'Your dumplings can lure a boss. Ask here!'],
  [SHELL, 'tuanbenNode', 'Your shell hums! They cast a bell from these.'],
].map(
  ([thing = '', target = '', text = '']): Group => ({
    id: `find ${thing}`,
    // Items of seasonal events are explained in the town.
    trigger: thing === SHELL ? ['thing', thing] : ['seen', target, thing],
    lvlimit: 60,
    steps: [[target, text]],
  }),
);

/** NPC who greets new players, by faction. */
const GREETER = 'N1001001&N2001001';

// A group with no steps, such as 'lijiqianwang', still gets its row here, though it adds none to
// the step table.
addRows<GuideGroupRow>(
  DataFileName.GuideData2,
  [...groups, ...itemGuides].map(({ id, trigger = [], lvlimit }) => ({ id, trigger, lvlimit, npcId: GREETER })),
);

// Ids count from 1, but `order` from 0: the third step of 'town' has the id 'town3' and the order
// 2. Only steps that wait for a tap can get a condition from `doneConditions`. So 'town1' is done
// once 'house' is seen, while 'town3' waits for 'MAIN_VIEW_CHANGE' and gets an empty list, as do
// targets without an entry.
addRows<GuideStepRow>(
  DataFileName.GuideData,
  [...groups, ...itemGuides].flatMap(({ id: group, steps }) =>
    steps.map(([target, text, next = 'tap', textOfCasters = ''], order) => ({
      id: `${group}${order + 1}`,
      group,
      order,
      target,
      text,
      textOfCasters,
      done: (next === 'tap' && doneConditions[target]) || [],
      next,
    })),
  ),
);
