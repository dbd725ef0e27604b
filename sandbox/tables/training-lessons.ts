import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { LessonRow } from '../../src/growth/training/training-tables.ts';
import { quests } from './quests.ts';
import { addRows } from './tables.ts';

/** Names of repeatable quests that give crystals. The last one that a player can accept is recommended. */
const lessons = ['More Red', 'Night Watch', 'Counting Goats'];

addRows<LessonRow>(
  DataFileName.XunlianTaskData,
  lessons
    .flatMap((lesson) => quests.filter(({ name }) => name === lesson))
    .map(({ id, name, acceptNpcId, finishResult, finishResultPars }) => ({
      id,
      taksDec: name,
      reward: finishResultPars[finishResult.indexOf('addItem')]!.map(String),
      npcI: acceptNpcId,
    })),
);
