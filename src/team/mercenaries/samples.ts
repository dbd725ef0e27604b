import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleRaid } from '../raids/rooms/sample-raid';
import { sampleCompany, sampleRanked } from './sample-company';
import { yongbingTable } from './tables';

const RAID = 'f4202';

samples.add(DialogName.YongbingRegisterDlg, () => [yongbingTable.get(RAID)]);
samples.add(DialogName.YongbingRecruitDlg, () => [RAID]);
samples.add(DialogName.YongbingTeamFilterDlg, () => [{ id: RAID, zhanliMin: 6, zhanliMax: 7 }]);
samples.add(DialogName.TeamRecruitDlg, () => [{ info: sampleCompany(), yongbingData: yongbingTable.get(RAID) }]);
samples.add(DialogName.YongbingFubenStartDlg, () => [sampleRaid()]);
samples.add(DialogName.HuanJingRankDetailsDlg, () => [sampleRanked()]);
