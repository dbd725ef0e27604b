/*
 * Opens the April Fools event on its page of rules with one table picture that loads and one that
 * doesn't, and checks that only the loaded one takes the place of its sentence.
 */
import { test } from 'vitest';
import '../../../core/feature';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { loadScene } from '../../../engine/scenes';
import { createPng, serveFiles, waitForFiles } from '../../../engine/testing/files';
import { player } from '../../../engine/testing/player';
import { server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import '../../../items/widgets/register';
import { aprilFools } from '../feasts/april-fools';
import '../register';
import './register';

const { see, gone } = player;

test('a picture from the tables replaces a scene and its text, unless the picture fails to load', async () => {
  const now = SvrTimeUtils.svrCurTime / 1000;
  // The row's times are in seconds, hence the division by 1000 above. The event began 9 seconds
  // ago and lasts 999 more.
  setTable(DataFileName.activityOpenTimeData, [
    { id: aprilFools.window, opentime: `${now - 9}`, endtime: `${now + 999}` },
  ]);
  // The first rule's key has no number. Later rules append their index, as in `kuanghuan1` below.
  setTable(DataFileName.AprilFoolsBannerData, [{ key: 'kuanghuan', value: 'own' }]);
  setTable(DataFileName.QingRenBannerData, [{ key: 'kuanghuan1', value: 'lost' }]);
  await loadScene('main');
  await server.open();
  serveFiles({ 'images/huodong/own.png': createPng() });
  // Counted from 0, tab 4 of `aprilFools` is the one of kind `fest`.
  LayerManager.instance!.showDlg(DialogName.AprilFoolsDlg, 4);
  await see('Monsters drop Golden Clovers');
  await waitForFiles();
  await gone('Monsters drop Golden Clovers');
  await see('Elites and dungeon bosses');
  await see('Your character finds');
});
