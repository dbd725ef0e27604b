import { commands } from '../../core/cmd-utils';
import { soonWanted } from '../../core/content/soon-wanted';
import { provideServices } from '../../core/questions';
import { hudServices } from '../../hud/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { canFindTeam } from './company';
import { FubenMeetingView } from './fuben-meeting-view';
import { isAloneInRun, regroupTeam } from './regroup';
import { picturesOfFirstDungeon } from './seen-first';

dialogs.add(DialogName.FubenMeetingView, () => new FubenMeetingView());
provideServices(hudServices, { isAloneInRun, canFindTeam });
commands.add('regroup', ([how]: Parameters<typeof regroupTeam>) => regroupTeam(how));
soonWanted.add('dungeons', picturesOfFirstDungeon);
