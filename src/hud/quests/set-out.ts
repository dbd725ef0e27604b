import { CmdUtils } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgManager } from '../../ui/messages/msg-manager';
import { whileFree } from '../../ui/messages/while-free';
import { moments } from '../../ui/turns/moments';
import { HOME } from '../bottom/tabs';

/** These lead to a screen, all others into the world. */
const SCREENS: readonly unknown[] = ['open', 'mainbottom'];

/** Whoever has fallen is led to such pages as well, but he can't set out yet. */
export function whileUp(go: () => void): void {
  if (moments.death()) MsgManager.showText('Revive first.');
  else whileFree(go);
}

/** For pages that list what there is to do: `leave` closes them. Whoever plays by himself stays, and is told why. */
export function setOut(command: readonly unknown[], leave: () => void, go = () => CmdUtils.doCmdOption(command)): void {
  const isScreen = SCREENS.includes(command[0]);
  const begin = isScreen ? whileFree : whileUp;
  begin(() => {
    leave();
    // He may be there already, and then nothing else shows it.
    if (!isScreen) EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: HOME });
    go();
  });
}
