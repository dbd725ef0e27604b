import { CmdUtils } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgManager } from '../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { moments } from '../../ui/turns/moments';
import { HOME_TAB } from '../bottom/tabs';

/** Commands that open a screen. All others lead into the world. */
const SCREEN_COMMANDS: readonly unknown[] = ['open', 'mainbottom'];

/** Runs an action unless the character is dead or AFK. A message tells the player why not. */
export function whileAlive(go: () => void): void {
  if (moments.death()) MsgManager.showText('Revive first.');
  else runUnlessAfk(go);
}

/**
 * Runs the command of a task, for pages that list tasks. `leave` closes the page. An AFK character stays, and a message
 * says why.
 */
export function runTaskCommand(
  command: readonly unknown[],
  leave: () => void,
  go = () => CmdUtils.doCmdOption(command),
): void {
  const isScreen = SCREEN_COMMANDS.includes(command[0]);
  const begin = isScreen ? runUnlessAfk : whileAlive;
  begin(() => {
    leave();
    // If the character is already at the goal, nothing else would close the pages over the world.
    if (!isScreen) EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: HOME_TAB });
    go();
  });
}
