/*
 * Registers samples for five reward dialogs, each built in a callback. Three of the callbacks
 * first put the shared run, loot and map state into the condition of a run that has ended, and
 * then return their sample data. The other two return loot shares without that preparation.
 */
import { GlobalData } from '../../../core/record/global-data';
import { pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleItems } from '../../../ui/rewards/samples';
import { zoneTable } from '../../../world/maps/map-tables';
import { currentLoot } from '../../loot/current-loot';
import { FubenMap } from '../fuben-kinds';
import { beginSampleRun, sampleShares } from '../sample-run';

const HEROIC_DUNGEON = 'f2001';
/**
 * Takes the first map whose `special` equals the kind, or 'f2001' if the table has none.
 */
const mapIdOfKind = (kind: number) => zoneTable.all().find(({ special }) => special === kind)?.id ?? HEROIC_DUNGEON;

/** Simulates a run that has just ended, and returns the samples. */
function withFinishedRun<Shown>(curMapId: string, ...shown: Shown[]): Shown[] {
  beginSampleRun();
  // The loot of another sample would still be being shared out.
  currentLoot.applyMessage('over');
  pretendState(GlobalData.playerData, { curMapId });
  return shown;
}

const wonRunResult = { time: 1_039_000, left: 112_000, timeout: 0, items: sampleItems(4) };

samples.add(DialogName.FubenReward3Dlg, () =>
  withFinishedRun(HEROIC_DUNGEON, wonRunResult, {
    ...wonRunResult,
    timeout: 1,
    time: 1_800_000,
    left: 8000,
    items: [],
  }),
);
samples.add(DialogName.FubenReward4Dlg, () =>
  withFinishedRun(mapIdOfKind(FubenMap.GUILD_BOSS), { harm: 231_700, items: sampleItems(4), left: 27_000 }),
);
// The second sample covers a fight without harm or items, in which `isBeaten` stays undefined.
samples.add(DialogName.FubenReward5Dlg, () =>
  withFinishedRun(
    mapIdOfKind(FubenMap.EVENT_BOSS),
    { harm: 1_231_700, items: sampleItems(4), isBeaten: true, left: 27_000 },
    { harm: 0, items: [], left: 27_000 },
  ),
);
samples.add(DialogName.FubenReward2Dlg, () => [sampleShares()]);
// The empty list replaces the default personal rewards, so only the loot of the members is left.
samples.add(DialogName.FubenReward7Dlg, () => [sampleShares([])]);
