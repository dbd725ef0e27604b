import { CmdUtils } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { whileFree } from '../../ui/messages/while-free';
import { HOME } from '../bottom/tabs';

/** These lead to a screen, all others into the world. */
const SCREENS: readonly unknown[] = ['open', 'mainbottom'];

/** For pages that list what there is to do: `leave` closes them. Whoever plays by himself stays, and is told why. */
export function setOut(command: readonly unknown[], leave: () => void, go = () => CmdUtils.doCmdOption(command)): void {
  whileFree(() => {
    leave();
    // He may be there already, and then nothing else shows it.
    if (!SCREENS.includes(command[0])) EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: HOME });
    go();
  });
}
