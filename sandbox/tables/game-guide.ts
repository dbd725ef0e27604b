/*
 * Holds the help topics that players read and registers them as one table when the module loads.
 * Each topic joins a question and its answer to a command and a reward. The rows are plain data:
 * nothing here runs a command or hands out an award.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { TopicRow } from '../../src/hud/game-guide/topic-table.ts';
import { goods } from './items.ts';
import { addRows } from './tables.ts';

/**
 * Topics of one tab share a constant, so the label cannot differ between them by a typing slip.
 */
const FIRST = 'First Steps';
const FIGHTS = 'Fights';

/**
 * An award is an item id with its count as a string, such as '3'. The text is joined from pieces
 * without separators, so a piece that breaks off within a paragraph has to end with its own space.
 */
export const topics: readonly TopicRow[] = [
  {
    id: 'road',
    tab: FIRST,
    title: 'Where do I go now?',
    text:
      'Your next quest is always at the upper left. Tap it, and your character walks there and fights for you.<br/><br/>' +
      'To take over, steer with the left thumb or tap the ground. Tap the quest again to go on with it.<br/><br/>' +
      'People with a mark over their heads have a quest for you: gold is the main quest, green a side quest, and blue a ' +
      'daily quest.',
    cmd: ['open', 'TaskDlg'],
    awards: [['I0010003', '3']],
  },
  {
    id: 'map',
    tab: FIRST,
    title: 'How do I find my way?',
    text:
      'Tap the round map at the upper right. It shows people, hunting grounds and the gates to the next land. Tap any ' +
      'spot on it, and your character goes there.<br/><br/>' +
      'On the way, look out for herbs, ore and crystals: tap one, stand still for a moment, and it is yours.',
    cmd: ['open', 'MapShowDlg'],
    awards: [[goods.wayHome, '1']],
  },
  {
    id: 'fight',
    tab: FIGHTS,
    title: 'How do I fight?',
    text:
      'The large button at the lower right attacks the nearest enemy. The round ones beside it are your skills: they ' +
      'hit harder, but have a cooldown.<br/><br/>' +
      'Between two fights your health comes back by itself. One enemy at a time is a plan. Three are a story for later.',
    cmd: ['hunt'],
    awards: [[goods.healthPotion, '5']],
  },
  {
    id: 'fallen',
    tab: FIGHTS,
    title: 'I have fallen. What now?',
    text:
      'Everybody falls, and it costs you nothing but a little pride. Five times a day you can revive where you ' +
      'lie. Returning to the camp always works, with half your health.<br/><br/>' +
      'Did you fall twice in the same place? Then get stronger first: a few quests, a better weapon, another level.',
    cmd: ['open', 'BianQiangDlg'],
    awards: [[goods.boundGold, '300']],
  },
];

// Runs on import, so a module that only wants the topics registers the rows too.
addRows<TopicRow>(DataFileName.gonglueData, topics);
