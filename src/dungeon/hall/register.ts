import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { FubenMeetingView } from './fuben-meeting-view';

dialogs.add(DialogName.FubenMeetingView, () => new FubenMeetingView());
