import { GlobalData } from '../../src/core/record/global-data';
import { TaskManager } from '../../src/hud/tasks/task-manager';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { MainScene } from '../../src/world/scene/main-scene';
import type { Scene } from '../scene';
import { redone } from './idle';
import { crowd } from './walkers';

/** The small map needs a map. */
export const loadMainScreen = (): Promise<void> =>
  new Promise((ready) => MainScene.instance!.map.open('1001', () => ready()));

/** One of the hundred is the player. */
function ours() {
  GlobalData.playerData.id = 'walker0';
  TaskManager.getInstance().initTask({ finishTasks: [], canAcceptTasks: [], acceptTasks: [] });
  const show = crowd(100)();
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

/** What lies over the world costs next to nothing while the player walks. The crowd itself is what that is measured by. */
export const mainScreen: Scene = {
  name: '100 walkers, main screen',
  limit: 1.15,
  ours,
  bare: crowd(100),
  counts: redone,
};
