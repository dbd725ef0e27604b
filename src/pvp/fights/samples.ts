/*
 * Registers sample data for the fight and countdown dialogs, with one or three fighters a side.
 * Countdowns get the sides as an argument, whereas fights are handed over through the shared
 * `ArenaPkManager`.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ArenaPkManager } from './arena-pk-manager';
import type { Entrant } from './entrants';
import { sampleTeams } from './sample-fighters';
import { sampleLog } from './sample-log';

/**
 * Cuts both teams to the same size, which `sampleLog` needs to pair the fighters.
 */
function sidesOf(count: number): readonly [Entrant, Entrant] {
  const [attackers, defenders] = sampleTeams();
  return [
    { rank: 128, score: 1268, isRobot: false, fighters: attackers.slice(0, count) },
    { rank: 117, score: 1261, isRobot: false, fighters: defenders.slice(0, count) },
  ];
}

function sampleFight(count: number): readonly [undefined] {
  const sides = sidesOf(count);
  const log = sampleLog(sides.map(({ fighters }) => fighters));
  Object.assign(ArenaPkManager.getInstance(), { kind: undefined, sides, log, lookRiZhi: true });
  return [undefined];
}

samples.add(DialogName.ArenaBattleView, () => sampleFight(1));
samples.add(DialogName.ArenaThreeBattleView, () => sampleFight(3));
samples.add(DialogName.CountDownDlg, () => [sidesOf(1)]);
samples.add(DialogName.CountDown3V3Dlg, () => [sidesOf(3)]);
