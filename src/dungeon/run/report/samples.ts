/*
 * Provides two sample reports: a challenge with the sample party, and a floor of over an hour with
 * two members.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleParty } from '../sample-run';

/**
 * Deaths by place in the party: they add up to 3, and the first two to 1, as in the reports'
 * totals.
 */
const sampleDeathCounts = [1, 0, 0, 2, 0];

samples.add(DialogName.FubenMJPassInfoDlg, () => {
  const playerInfo = sampleParty().map((member, i) => ({ ...member, reliveTime: sampleDeathCounts[i] }));
  const report = { ceng: 16, time: 1_062_000, deathCount: 3, mapId: 'f3003', isChallenge: 1, playerInfo };
  return [
    report,
    { ...report, ceng: 1, time: 3_724_000, deathCount: 1, isChallenge: 0, playerInfo: playerInfo.slice(0, 2) },
  ];
});
