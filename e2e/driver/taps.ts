import { type Player, pass } from './play.ts';

/** One after the other. */
export async function tapAll(player: Player, ...buttons: string[]): Promise<void> {
  for (const button of buttons) await player.tap(button);
}

/** More windows than ever open by themselves. */
const MOST = 30;

/** What has opened by itself, the top-most first. */
export async function closeAll(player: Player): Promise<void> {
  for (let count = 0; ; count++) {
    const name = player.state().dialogs.findLast((one) => one !== 'MainUI');
    if (!name) return;
    if (count === MOST) throw new Error(`"${name}" opens again and again.`);
    await player.tap(player.find(`${name}/btnClose`) ? `${name}/btnClose` : 'Tap to close');
    await pass(0.5);
  }
}
