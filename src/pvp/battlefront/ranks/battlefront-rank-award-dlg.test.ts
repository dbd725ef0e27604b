/*
 * Checks which score reward is marked as the player's own, by watching the setter `own` of ListRow
 * while the dialog draws a table of three rows.
 */
import { expect, test, vi } from 'vitest';
import '../../../core/feature';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { runSeconds } from '../../../engine/testing/finger';
import '../../../ui/kit/icons-in-game';
import { ListRow } from '../../../ui/kit/list-row';
import { BattlefrontManager } from '../battlefront-manager';
import type { ScoreRewardRow } from '../tables';
import { BattlefrontRankAwardDlg } from './battlefront-rank-award-dlg';

// The cases lie below the first threshold, one point short of the last, and far above it: 299
// still counts as 150, and 900 marks only the highest row.
test.each([
  [0, []],
  [299, [150]],
  [900, [300]],
])('with %i points only the reward that will be paid is green', (points, expected) => {
  // The spy sits on the prototype, so it also catches rows that the list creates later.
  const mark = vi.spyOn(ListRow.prototype, 'own', 'set');
  setTable(
    DataFileName.moxiZhanChangRank1Data,
    [50, 150, 300].map((score) => ({ id: `${score}`, score, rewards: [] })),
  );
  BattlefrontManager.score = points;
  const dialog = new BattlefrontRankAwardDlg();
  stage.addChild(dialog.node);
  dialog.refresh();
  runSeconds(0.1);
  // Keeps the rows whose setter received a true value; contexts and calls share their index. The
  // Set below removes repeats, since a row may be marked more than once.
  const marked = mark.mock.contexts.filter((_, i) => mark.mock.calls[i]![0]) as ListRow<ScoreRewardRow>[];
  expect([...new Set(marked)].map(({ dataSource }) => dataSource?.score)).toEqual(expected);
  dialog.node.destroy();
  // Puts the real setter back, so that the next case starts with a fresh spy.
  mark.mockRestore();
});
