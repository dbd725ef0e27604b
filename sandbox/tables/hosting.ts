import { TASK_TYPE } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { LongerRow } from '../../src/team/hosting/tables.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

/** What happens to somebody who is left to himself, and how he tells it: by turns, or a night would sound like its first hour. */
const sentences = {
  begins: ['Sat down in %s and looked harmless.', '%s. Mild weather, and neighbours with strong opinions.'],
  ends: ['Time to go home. Slept well?', 'Shift over. My feet would like a word with you.'],
  boss: ['Heard that %s was awake. Went to say good night.', '%s got up. Somebody had to mention the hour.'],
  falls: ["%s won this one. We don't talk about it.", 'Had a short lie-down. It was an idea of %s.'],
  finds: ['Found %s. Nobody saw, so it counts.', '%s just lay there, next to its owner.'],
  level: ['Level %s, and no one there to clap.', 'Level %s. The monsters pretend not to have noticed.'],
} as const;

export type Event = keyof typeof sentences;
const events = Object.keys(sentences) as Event[];

/** The rows that tell an event. */
export const noticesOf = (event: Event): readonly [number, number] => {
  const first = 2 * events.indexOf(event) + 1;
  return [first, first + 1];
};

addRows<{ id: string; des: string }>(
  DataFileName.TuoGuanNoticeData,
  events.flatMap((event) => sentences[event].map((des, i) => ({ id: `${noticesOf(event)[i]}`, des }))),
);

// biome-ignore format: a table, one row to a line
const tasks = [
  ['Defeat 200 monsters', 0.5, 'F_KillMonster', [200], ['hunt']],
  ['Gather 20 plants or ores', 0.5, 'F_Gather', [20], []],
  ['Hand in 5 side quests', 0.5, 'F_FinishTaskMType', [TASK_TYPE.TASK_BRANCH, 5], ['open', 'TaskDlg']],
  ['Reach level 20', 0.5, 'F_PlayerLevel', [20], []],
  ['Clear 3 dungeons for five', 1, 'F_CopyMapSuccType', ['f2', 3], ['mainbottom', '0', '0', 'yingxiong']],
  ['Defeat 5,000 monsters', 1, 'F_KillMonster', [5000], ['hunt']],
] as const;

export const longerTasks: readonly LongerRow[] = tasks.map(
  ([desc, addTimeLimit, finishCondition, finishConditionPars, cmd], i) => ({
    id: `tg0${i + 1}`,
    desc,
    addTimeLimit,
    finishCondition,
    finishConditionPars,
    cmd,
  }),
);
addRows<LongerRow>(
  DataFileName.TuoGuanTimeLimitData,
  longerTasks.map((row) => ({ ...row, finishConditionPars: row.finishConditionPars.map(String) })),
);

/** Gold for a potion that somebody brings to where he fights. */
export const POTION_PRICE = 60;

addRule('tuoguan', 'Auto fight', [
  '<color=#F1FF57>What it does</color>',
  'Your character stays where he is and goes on fighting, <color=#2EEF15>also when you have left the game</color>. What he finds he puts into a bag of its own.',
  '',
  '<color=#F1FF57>What it brings</color>',
  'Of the monsters that he fells without you, <color=#2EEF15>one in three minutes counts</color>, for EXP, gold, finds and quests, and as one of his own level. So an hour of his is worth a minute or two of yours, wherever he stands.',
  '',
  '<color=#F1FF57>Rare bosses</color>',
  'Choose up to three. When one of them is awake, he travels there, pays for the journey, and comes back. He beats each of them once.',
  '',
  '<color=#F1FF57>How he gets along</color>',
  'He drinks your potions when he has to, and buys more for a rare boss. When he falls, he gets up half a minute later. Of gear he brings as much as your own bag holds, and leaves the plainest behind.',
  '',
  '<color=#F1FF57>How long</color>',
  'Eight hours, and up to four more for tasks behind “Add”.',
]);
