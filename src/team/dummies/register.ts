import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { MuZhuangInfoDlg } from './mu-zhuang-info-dlg';
import { TeamFubenMuZhuangView } from './team-fuben-mu-zhuang-view';

dialogs.add(DialogName.TeamFubenMuZhuangView, () => new TeamFubenMuZhuangView());
dialogs.add(DialogName.MuZhuangInfoDlg, () => new MuZhuangInfoDlg());

/** Stores the team with the moment when its time ends, as the screen may be opened again later. */
const storeTeam = (team: Body<'MzTeam'>): void =>
  TeamFubenManager.teamFubenMuZhuangPlayerArr({ ...team, time: SvrTimeUtils.svrCurTime + team.time });
for (const id of [MsgId.S2C_1078, MsgId.S2C_1079] as const) messages.add(id, 'the yard', storeTeam);
