/*
 * Runs the countdown dialog on the stage with one fighter a side, and checks that it waits while
 * the ring is being prepared and fades out afterwards.
 */
import { expect, test } from 'vitest';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { runSeconds } from '../../engine/testing/finger';
import { shownTexts } from '../../engine/testing/shown-texts';
import { ArenaPkManager } from './arena-pk-manager';
import { CountDownDlg } from './count-down-dlg';
import type { Entrant } from './entrants';
import { sampleTeams } from './sample-fighters';

test('the countdown stays at 1 until the ring has loaded', () => {
  const manager = ArenaPkManager.getInstance();
  const [own, rival] = sampleTeams().map(([first]): Entrant => {
    return { rank: 1, score: 1000, isRobot: false, fighters: first ? [first] : [] };
  });
  const dialog = make(CountDownDlg, {});
  stage.addChild(dialog.node);
  manager.isPreparing = true;
  dialog.refresh([own!, rival!]);
  // Two ticks lead from 3 to 1; the other seven must change nothing.
  for (let second = 0; second < 9; second++) runSeconds(1);
  expect([shownTexts().at(-1), dialog.node.alpha]).toEqual(['1', 1]);
  // The next tick now reaches 0, and the fade of 0.2 seconds ends within the two seconds.
  manager.isPreparing = false;
  runSeconds(2);
  expect(dialog.node.alpha).toBe(0);
});
