/*
 * Importing this module registers a factory for each of the four raid room dialogs under its
 * dialog name; the application dialog is the one that dungeon rooms use, and a factory call builds
 * a new instance.
 */
import { FubenApplyDlg } from '../../../dungeon/room-dialogs/fuben-apply-dlg';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { TeamFubenCreateRoomDlg } from './team-fuben-create-room-dlg';
import { TeamFubenEnterDlg } from './team-fuben-enter-dlg';
import { TeamFubenRoomDlg } from './team-fuben-room-dlg';

dialogs.add(DialogName.TeamFubenCreateRoomDlg, () => new TeamFubenCreateRoomDlg());
dialogs.add(DialogName.TeamFubenRoomDlg, () => new TeamFubenRoomDlg());
dialogs.add(DialogName.TeamFubenApplyDlg, () => new FubenApplyDlg());
dialogs.add(DialogName.TeamFubenEnterDlg, () => new TeamFubenEnterDlg());
