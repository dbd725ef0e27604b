import { GlobalData } from '../../../core/record/global-data';
import { pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleItems } from '../../../ui/rewards/samples';
import { beginSampleRun, sampleShares } from '../sample-run';

/** Simulates a run that has just ended, and returns the samples. */
function afterRun<Shown>(...shown: Shown[]): Shown[] {
  beginSampleRun();
  pretendState(GlobalData.playerData, { curMapId: 'f2001' });
  return shown;
}

const wonRun = { time: 1_039_000, left: 112_000, timeout: 0, items: sampleItems(4) };

samples.add(DialogName.FubenReward3Dlg, () =>
  afterRun(wonRun, { ...wonRun, timeout: 1, time: 1_800_000, left: 8000, items: [] }),
);
samples.add(DialogName.FubenReward4Dlg, () => afterRun({ harm: 231_700, items: sampleItems(4) }));
samples.add(DialogName.FubenReward5Dlg, () =>
  afterRun({ harm: 1_231_700, items: sampleItems(4), isBeaten: true }, { harm: 0, items: [] }),
);
samples.add(DialogName.FubenReward2Dlg, () => [sampleShares()]);
samples.add(DialogName.FubenReward7Dlg, () => [sampleShares([])]);
