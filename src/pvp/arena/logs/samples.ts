import { HOUR } from '../../../core/time/time-display';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { foughtOf } from '../fought';
import { sampleDuel, sampleTeamFight } from '../sample-fights';

/** The latest an hour ago, and each of the others some hours before. */
const past = (i: number) => ({ id: `${i}`, timestamp: Date.now() - (1 + 9 * i) * HOUR });
const defeat = { res: 0, rankChange: 12, scoreChange: 8 };

samples.add(DialogName.ArenaRiZhiDlg, () => [
  [{}, { ...defeat, isattack: 1 }, {}, { isattack: 1 }].map((one, i) => foughtOf(sampleDuel({ ...one, ...past(i) }))),
]);
samples.add(DialogName.ArenaThreeRiZhiDlg, () => [
  [{}, { ...defeat, isattack: 1 }, {}].map((one, i) => foughtOf(sampleTeamFight({ ...one, ...past(i) }))),
]);
