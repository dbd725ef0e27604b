/*
 * Fills the tables for AFK fighting: messages about events, tasks that add time, and the help
 * text. The ids of the messages aren't written down but follow from the order of the events in
 * `messagesByEvent`, both for the rows and for callers of `noticesOf`. The tasks exist in two
 * forms, with numbers in `longerTasks` and with strings in the table.
 */
import { TASK_TYPE } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { AfkTimeTaskRow } from '../../src/team/hosting/tables.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * Messages about what has happened to a character while he was AFK. Two messages for each event take turns, so that a
 * long night doesn't repeat itself.
 */
const messagesByEvent = {
  begins: ['Sat down in %s and waited for monsters.', '%s. Mild weather, and neighbours with strong opinions.'],
  ends: ['Time to go home. Slept well?', 'Shift over. My feet would like a word with you.'],
  boss: ['Heard that %s was awake. Went to put it to sleep.', '%s got up. Somebody had to mention the hour.'],
  falls: ["%s won this one. We don't talk about it.", 'Had a short lie-down. That was %s’s idea.'],
  finds: ['Found %s. Nobody was looking, so I kept it.', '%s just lay there, next to its owner.'],
  level: ['Reached level %s, and nobody was there to clap.', 'Level %s. The monsters pretend not to have noticed.'],
} as const;

export type Event = keyof typeof messagesByEvent;
/**
 * Keeps the order in which the events are written above. A new event belongs at the end, as the
 * ids of all events after it would shift otherwise.
 */
const events = Object.keys(messagesByEvent) as Event[];

/** Ids of the messages for an event. */
export const noticesOf = (event: Event): readonly [number, number] => {
  // Ids start at 1 and go up by two for each event: `begins` has 1 and 2, `boss`, at index 2, has
  // 5 and 6.
  const first = 2 * events.indexOf(event) + 1;
  return [first, first + 1];
};

// Each event must have exactly two messages, since `noticesOf` gives two ids: a third message
// would get the id `undefined`.
addRows<{ id: string; des: string }>(
  DataFileName.TuoGuanNoticeData,
  events.flatMap((event) => messagesByEvent[event].map((des, i) => ({ id: `${noticesOf(event)[i]}`, des }))),
);

// biome-ignore format: a table, one row to a line
const tasks = [
  ['Defeat 200 monsters', 0.5, 'F_KillMonster', [200], ['hunt']],
  ['Gather 20 plants or ores', 0.5, 'F_Gather', [20], ['open', 'MeiRiRenWuDlg']],
  ['Hand in 5 side quests', 0.5, 'F_FinishTaskMType', [TASK_TYPE.TASK_BRANCH, 5], ['open', 'TaskDlg']],
  ['Reach level 20', 0.5, 'F_PlayerLevel', [20], []],
  ['Clear 3 team dungeons', 1, 'F_CopyMapSuccType', ['f2', 3], ['mainbottom', '0', '0', 'yingxiong']],
  ['Defeat 5,000 monsters', 1, 'F_KillMonster', [5000], ['hunt']],
] as const;

/**
 * Ids follow the order of the tasks, from `tg01` to `tg06`, so moving a task changes its id.
 */
export const longerTasks: readonly AfkTimeTaskRow[] = tasks.map(
  ([desc, addTimeLimit, finishCondition, finishConditionPars, cmd], i) => ({
    id: `tg0${i + 1}`,
    desc,
    addTimeLimit,
    finishCondition,
    finishConditionPars,
    cmd,
  }),
);
// Only the copies for the table get strings: `['f2', 3]` becomes `['f2', '3']`, while
// `longerTasks` keeps its numbers.
addRows<AfkTimeTaskRow>(
  DataFileName.TuoGuanTimeLimitData,
  longerTasks.map((row) => ({ ...row, finishConditionPars: row.finishConditionPars.map(String) })),
);

/** Gold for a potion that is delivered to an AFK character. */
export const POTION_PRICE = 60;

// The “four more” hours are the sum of the tasks above, 4 * 0.5 + 2 * 1, so the text has to change
// along with them.
addHelpText('tuoguan', 'Auto fight', [
  '<color=#F1FF57>What it does</color>',
  'Your character stays in place and goes on fighting, <color=#2EEF15>even when you have left the game</color>. The loot goes into a separate bag.',
  '',
  '<color=#F1FF57>What it brings</color>',
  'While you are away, <color=#2EEF15>one monster every three minutes counts</color> for XP, gold, loot and quests, as if it had your level. An hour of AFK is worth a minute or two of your own play, on any map.',
  '',
  '<color=#F1FF57>Rare bosses</color>',
  'Choose up to three rare bosses. When one appears, your character pays for the journey, fights it and comes back. Each boss is only defeated once.',
  '',
  '<color=#F1FF57>Potions, deaths and loot</color>',
  'Your character drinks your potions when needed, and buys more for a rare boss. After a death it revives within half a minute. Its bag holds as much Gear as your own. When that is full, it leaves the worst pieces behind.',
  '',
  '<color=#F1FF57>How long</color>',
  'Your character fights for eight hours. Tap “Add” for tasks that give up to four more.',
]);
