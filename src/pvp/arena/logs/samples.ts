import { HOUR } from '../../../core/time/time-display';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { summarizeFight } from '../fought';
import { sampleDuel, sampleTeamFight } from '../sample-fights';

/** Id and time of a sample fight: the latest was an hour ago, each other one nine hours earlier. */
const pastFight = (i: number) => ({ id: `${i}`, timestamp: Date.now() - (1 + 9 * i) * HOUR });
const lostFight = { res: 0, rankChange: 12, scoreChange: 8 };

samples.add(DialogName.ArenaRiZhiDlg, () => [
  [{}, { ...lostFight, isattack: 1 }, {}, { isattack: 1 }].map((one, i) =>
    summarizeFight(sampleDuel({ ...one, ...pastFight(i) })),
  ),
]);
samples.add(DialogName.ArenaThreeRiZhiDlg, () => [
  [{}, { ...lostFight, isattack: 1 }, {}].map((one, i) => summarizeFight(sampleTeamFight({ ...one, ...pastFight(i) }))),
]);
