/*
 * Starts the app with a broken update, with a valid one, and with the valid one deleted again. The
 * version on the login screen tells which program is running.
 */
import { road } from './driver/road.ts';

road(
  'an app refuses a tampered update, runs a valid one after a restart, and still starts when that was deleted',
  async (game) => {
    game.allowErrors('update failed');
    await game.open('/?host=android&account=tampered');
    await game.tap('agreeToggle');
    await game.tap('btnLogin');
    await game.tap('noticeBtnOk');
    await game.tap('btnEnter');
    await game.see('Update failed:');
    await game.see('Retry');

    await game.open('/?host=android&account=update');
    await game.see('Version: 1.0.0');
    await game.tap('btnLogin');
    // Listening has to begin before the tap, or a quick restart could fire its load event
    // unnoticed and leave the test waiting.
    await Promise.all([game.page.waitForEvent('load'), game.tap('btnEnter')]);
    await game.see('Version: 1.1.0');

    await game.tap('btnLogin');
    await game.tap('btnEnter');
    await game.see('Create Role');

    // The phone deletes the downloaded update to free storage.
    await game.page.evaluate(() => caches.delete('program'));
    await game.open('/?host=android&account=update');
    await game.see('Version: 1.0.0');
  },
);
