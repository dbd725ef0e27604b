/*
 * Registers sample arguments for the mercenary dialogs, so that they can be shown without a
 * server. Each function returns the list of arguments for its dialog and reads the tables only
 * when it is called.
 */
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleRaid } from '../raids/rooms/sample-raid';
import { sampleCompany, sampleRankedCompany } from './sample-company';
import { yongbingTable } from './tables';
import { YongbingManager } from './yongbing-manager';

const RAID_ID = 'f4202';

samples.add(DialogName.YongbingRegisterDlg, () => [yongbingTable.get(RAID_ID)]);
samples.add(DialogName.YongbingRecruitDlg, () => [RAID_ID]);
samples.add(DialogName.YongbingTeamFilterDlg, () => [{ id: RAID_ID, zhanliMin: 6, zhanliMax: 7 }]);
samples.add(DialogName.TeamRecruitDlg, () => [{ info: sampleCompany(), yongbingData: yongbingTable.get(RAID_ID) }]);
samples.add(DialogName.YongbingFubenStartDlg, () => [sampleRaid()]);
samples.add(DialogName.HuanJingRankDetailsDlg, () => [sampleRankedCompany()]);
// The sample for this dialog lies in the manager's state, not in an argument. Both replaced
// methods return the same team, and raids other than the first one in the table appear to have
// none.
samples.add(DialogName.YongbingRegDlg, () => {
  const team = { id: yongbingTable.all()[0]?.id ?? '', playerInfo: sampleCompany().playerInfo };
  pretendState(YongbingManager.getInstance(), {
    getAllTeamArr: () => [team],
    getTeamInfoMap: (id) => (id === team.id ? team : undefined),
  });
  return [undefined];
});
