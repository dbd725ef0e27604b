import { type Player, pass } from './play.ts';

/** One after the other. */
export async function tapAll(player: Player, ...buttons: string[]): Promise<void> {
  for (const button of buttons) await player.tap(button);
}

/** What has opened by itself, the top-most first. */
export async function closeAll(player: Player): Promise<void> {
  for (;;) {
    const name = player.state().dialogs.findLast((one) => one !== 'MainUI');
    if (!name) return;
    await player.tap(player.find(`${name}/btnClose`) ? `${name}/btnClose` : 'Tap to close');
    await pass(0.5);
  }
}
