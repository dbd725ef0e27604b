/*
 * Builds the tables of the mentor feature from two short lists as the module loads, and adds its
 * help text. Each identity sketch yields an identity row and a motto, and each identity then
 * yields seven tasks: one for reaching its level, one that pays out its title, and five deeds. The
 * order of the sketches decides ids, targets and rewards, so moving a sketch changes all of these.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type IdentityRow, type MentorTaskRow, rewardGroup } from '../../src/team/mentors/tables.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Mentor identities: name, level and description. The last one unlocks when six others are activated. */
const identitySketches = [
  ['Lamp', 30, 'The Lamp goes first, and says where the holes are.'],
  ['Bridge', 35, 'The Bridge is walked on all day, and holds.'],
  ['Shield', 40, 'The Shield stands in front, and looks back more often than ahead.'],
  ['Kettle', 45, 'The Kettle always has some tea left for latecomers.'],
  ['Story', 50, 'Half of the Story is true. The other half gives courage.'],
  ['Horn', 55, 'When the Horn sounds, everybody comes.'],
  ['Star', 60, 'The Star leads people who will never know its name.'],
] as const;

/**
 * The id comes from the position, so the Lamp is `ds01` and the Star `ds07`. The 0 is fixed text
 * and no padding: a tenth sketch would become `ds010`.
 */
export const identities: readonly IdentityRow[] = identitySketches.map(([name, tabUnlock], i) => ({
  id: `ds0${i + 1}`,
  name,
  tabUnlock,
}));
addRows<IdentityRow>(DataFileName.DaoShiLeiXingData, identities);

/** Claimed tasks of an identity that unlock its title. */
const TASKS_FOR_TITLE = 4;

// Each value is a list, even for a single line. Mottos keep the order of the sketches, so they
// match the identities by position.
addRows<{ id: string; value: readonly string[] }>(DataFileName.DaoShiData, [
  { id: 'IdentityUnlockTips', value: [`Claim the rewards of ${TASKS_FOR_TITLE} of these tasks first.`] },
  { id: 'Mottos', value: identitySketches.map(([, , motto]) => motto) },
  { id: 'Sprouts', value: ['A newcomer is at least ten levels below the mentor.'] },
  { id: 'MentorTips', value: ['A mentor: earns Friendship Tokens for each newcomer in this dungeon.'] },
  { id: 'TraineeTips', value: ['A newcomer, led by a mentor.'] },
]);

const TOKENS = '10035';
/** Id of the item that unlocks the title of an identity. */
const titleOf = (number: number): string => `I00521${10 + number}`;

/** Tasks for mentors, in the order of the identities. Each identity asks for more. */
const deeds = [
  ['Clear a dungeon with a newcomer', 'F_Lead', (n: number) => [n + 1]],
  ['Clear dungeons with different newcomers', 'F_LeadOthers', (n: number) => [n + 1]],
  ['Die while a newcomer is still alive', 'F_Shield', (n: number) => [Math.ceil(n / 2)]],
  ['Clear a heroic dungeon with two newcomers', 'F_LeadMany', (n: number) => [Math.ceil(n / 2)]],
  ['Clear dungeons together with others', 'F_CopyMapSuccType', (n: number) => ['f2', 2 + n]],
] as const;
/**
 * The Shield, `ds03`, gets the tasks `ds031`, `ds032` and, for its deeds, `ds0331` to `ds0335`.
 * Deeds pay tokens and, by turns, star dust or refining stones. For the Shield (`i` = 2) that is
 * 40 tokens with 20 star dust or 4 stones.
 */
export const mentorTasks: readonly MentorTaskRow[] = identities.flatMap(({ id, tabUnlock }, i) => {
  // Counts from 1, unlike `i`. The Shield's title is `I0052113`, and its third deed asks for
  // ceil(3 / 2) = 2.
  const number = i + 1;
  // Spread before a task's own columns, so that deeds can replace the empty `desc` and `cmd`.
  // Spread last, it would blank both.
  const row = { affiliation: id, cmd: [], desc: '' };
  return [
    {
      id: `${id}1`,
      ...row,
      group: rewardGroup.areaAward,
      awards: [],
      finishCondition: 'F_PlayerLevel',
      finishConditionPars: [tabUnlock],
    },
    {
      id: `${id}2`,
      ...row,
      group: rewardGroup.roleAward,
      awards: [[titleOf(number), '1']],
      finishCondition: 'F_Claim',
      finishConditionPars: [TASKS_FOR_TITLE, id],
    },
    ...deeds.map(([desc, finishCondition, parsOf], at) => ({
      id: `${id}3${at + 1}`,
      ...row,
      group: rewardGroup.listAward,
      desc,
      finishCondition,
      finishConditionPars: parsOf(number) as (string | number)[],
      cmd: ['mainbottom', '0', '1', 'xinren'],
      awards: [
        [TOKENS, `${20 + 10 * i}`],
        [at % 2 ? goods.refineStone : goods.starDust, `${(i + 2) * (at % 2 ? 1 : 5)}`],
      ] as const,
    })),
  ] as MentorTaskRow[];
});
// The table gets parameters as text, such as `['4', 'ds01']`. The rows are copied for this, so the
// exported `mentorTasks` keep their numbers.
addRows<MentorTaskRow>(
  DataFileName.DaoShiRenWuData,
  mentorTasks.map((row) => ({ ...row, finishConditionPars: row.finishConditionPars.map(String) })),
);

// The numbers here are plain words. Unlike the tip above, they don't follow `TASKS_FOR_TITLE` or
// the list of identities.
addHelpText('daoshi', 'Mentors', [
  '<color=#F1FF57>Who is one</color>',
  'Activate an identity. From then on you are the mentor of every team member who is at least ten levels below you. Mentor and trainee both wear a mark.',
  '',
  '<color=#F1FF57>What it brings</color>',
  'For each trainee who clears a dungeon with you, you get 50 <color=#2EEF15>Friendship Tokens</color>, and 100 in a raid, up to 1,000 a week. From Lv 60 on only raids count.',
  '',
  '<color=#F1FF57>Identities</color>',
  'There are six identities. Activate them all to get a seventh. Claim four tasks of an identity to get its title.',
]);
