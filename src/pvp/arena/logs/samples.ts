import { HOUR } from '../../../core/time/time-display';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { summarizeFight } from '../fight-summary';
import { sampleDuel, sampleTeamFight } from '../sample-fights';

/** Id and time of a sample fight: the latest was an hour ago, each other one nine hours earlier. */
const pastFight = (i: number) => ({ id: `${i}`, timestamp: Date.now() - (1 + 9 * i) * HOUR });
/** Rank and points after each fight, the latest first. */
const fights = [
  {},
  { res: 0, rank: 128, rankChange: 12, score: 1246, scoreChange: 8, isattack: 1 },
  { rank: 116, score: 1254 },
  { rank: 132, score: 1232, isattack: 1 },
];

samples.add(DialogName.ArenaRiZhiDlg, () => [
  fights.map((one, i) => summarizeFight(sampleDuel({ ...one, ...pastFight(i) }))),
]);
samples.add(DialogName.ArenaThreeRiZhiDlg, () => [
  fights.map((one, i) => summarizeFight(sampleTeamFight({ ...one, ...pastFight(i) }))),
]);
