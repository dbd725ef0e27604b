/*
 * Runs the prefetcher against served files and records the order of requests. An urgent task
 * blocks it first, then another download; once both are over, it works through its list in groups
 * of three.
 */
import { expect, test } from 'vitest';
import { startUrgentTask } from '../../engine/game';
import { fetchFile } from '../../engine/pictures/assets';
import { serveFiles, waitForFiles } from '../../engine/testing/files';
import { TimeManager } from '../time/time-manager';
import { Prefetcher, soonWanted } from './soon-wanted';

test('files are downloaded in advance while no other download is running', async () => {
  let arrive = (_file: string) => {};
  const { asked } = serveFiles({
    other: new Promise<string>((resolve) => (arrive = resolve)),
    town: '',
    harbour: '',
    island: '',
  });
  // "missing" isn't served, and its failure must not stop the rest. "harbour" is listed twice but
  // requested once.
  soonWanted.add('first', () => ['town', 'missing', 'harbour']);
  soonWanted.add('second', () => ['harbour', 'island']);
  const look = async () => {
    // One second is longer than the interval between two idle checks.
    TimeManager.getInstance().onFrame(1);
    await waitForFiles();
  };

  const end = startUrgentTask();
  Prefetcher.getInstance();
  await look();
  expect(asked).toEqual([]);

  const other = fetchFile('other', new AbortController().signal);
  end();
  TimeManager.getInstance().onFrame(1);
  expect(asked).toEqual(['other']);

  arrive('');
  await other;
  await look();
  expect(asked).toEqual(['other', 'town', 'missing', 'harbour', 'island']);
});
