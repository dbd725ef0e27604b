import { type Player, pass } from './play.ts';

/** Taps buttons one after the other. */
export async function tapAll(player: Player, ...buttons: string[]): Promise<void> {
  for (const button of buttons) await player.tap(button);
}

/** Maximum number of dialogs that open by themselves. */
const MAX_DIALOGS = 30;

/** Closes all dialogs that are open, the topmost first. */
export async function closeAllDialogs(player: Player): Promise<void> {
  for (let count = 0; ; count++) {
    const name = player.state().dialogs.findLast((one) => one !== 'MainUI');
    if (!name) return;
    if (count === MAX_DIALOGS) throw new Error(`"${name}" opens again and again.`);
    await player.tap(player.find(`${name}/btnClose`) ? `${name}/btnClose` : 'Tap to close');
    await pass(0.5);
  }
}
