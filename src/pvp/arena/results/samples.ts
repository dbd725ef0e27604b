/*
 * Provides a victory and a defeat for each result dialog.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import type { Entrant } from '../../fights/entrants';
import { sampleTeams } from '../../fights/sample-fighters';
import { sampleDuel, sampleTeamFight } from '../sample-fights';

samples.add(DialogName.ArenaResultDlg, () => {
  const [own, rival] = sampleTeams().map((fighters): Entrant => ({ rank: 1, score: 1000, isRobot: false, fighters }));
  // The dialog takes looks missing from a result from these sides, matched by name.
  ArenaPkManager.getInstance().sides = [own!, rival!];
  // The defeat has no items and no change of rank, which covers the hidden rewards and the
  // unchanged rank.
  return [sampleDuel(), sampleDuel({ res: 0, rankChange: 0, itemList: [] })];
});
samples.add(DialogName.ArenaThreeResultDlg, () => [sampleTeamFight(), sampleTeamFight({ res: 0, rankChange: 12 })]);
