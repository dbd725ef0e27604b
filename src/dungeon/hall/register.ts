/*
 * Runs for its side effects when it is imported: it puts the hall's dialog, two checks about
 * teams, the `regroup` command and the first pictures into shared registries, so that callers can
 * reach them without importing the hall.
 */
import { commands } from '../../core/cmd-utils';
import { soonWanted } from '../../core/content/soon-wanted';
import { provideServices } from '../../core/declare-services';
import { hudServices } from '../../hud/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { canFindTeam } from './entering';
import { picturesOfFirstDungeon } from './first-pictures';
import { FubenMeetingView } from './fuben-meeting-view';
import { isAloneInRun, regroupTeam } from './regroup';

// Registers a factory, so no view is built at this point.
dialogs.add(DialogName.FubenMeetingView, () => new FubenMeetingView());
provideServices(hudServices, { isAloneInRun, canFindTeam });
commands.add('regroup', ([how]: Parameters<typeof regroupTeam>) => regroupTeam(how));
soonWanted.add('dungeons', picturesOfFirstDungeon);
