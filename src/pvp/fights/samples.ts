import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ArenaPkManager } from './arena-pk-manager';
import type { Entrant } from './entrants';
import { sampleTeams } from './sample-fighters';
import { sampleLog } from './sample-log';

function sidesOf(count: number): readonly [Entrant, Entrant] {
  const sides = sampleTeams().map((team, i) => ({
    ...{ rank: 128 - i * 11, score: 1268 - i * 7, isRobot: false },
    fighters: team.slice(0, count),
  }));
  return sides as [Entrant, Entrant];
}

function fight(count: number): readonly [undefined] {
  const sides = sidesOf(count);
  Object.assign(ArenaPkManager.getInstance(), { sides, log: sampleLog(sides.map(({ fighters }) => fighters)) });
  return [undefined];
}

samples.add(DialogName.ArenaBattleView, () => fight(1));
samples.add(DialogName.ArenaThreeBattleView, () => fight(3));
samples.add(DialogName.CountDownDlg, () => [sidesOf(1)]);
samples.add(DialogName.CountDown3V3Dlg, () => [sidesOf(3)]);
