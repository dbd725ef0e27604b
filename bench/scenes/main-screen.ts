import { GlobalData } from '../../src/core/record/global-data';
import { TaskManager } from '../../src/hud/tasks/task-manager';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { MainScene } from '../../src/world/scene/main-scene';
import type { Scene } from '../scene';
import { countRedrawing } from './idle';
import { openWalkers } from './walkers';

/** Loads a map for the minimap. */
export const loadMainScreen = (): Promise<void> =>
  new Promise((ready) => MainScene.instance!.map.open('1001', () => ready()));

/** Opens the main screen. One of the hundred walkers is the player's own character. */
function openGameVersion() {
  GlobalData.playerData.id = 'walker0';
  TaskManager.getInstance().initTask({ finishTasks: [], canAcceptTasks: [], acceptTasks: [] });
  const show = openWalkers(100)();
  LayerManager.instance!.showDlg(DialogName.MainUI);
  return {
    ...show,
    end() {
      LayerManager.instance!.closeDlg(DialogName.MainUI);
      GlobalData.playerData.id = '';
      show.end();
    },
  };
}

/** The main screen over a hundred walkers may add at most 15 % to the time. Compared with the walkers alone. */
export const mainScreen: Scene = {
  name: '100 walkers, main screen',
  limit: 1.15,
  ours: openGameVersion,
  bare: openWalkers(100),
  counts: countRedrawing,
};
