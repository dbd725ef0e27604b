import '../../gallery/bag';
import { drawFrame, stage } from '../../src/engine/game';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import type { Scene, Show } from '../scene';
import { drawBare, twinMaker } from '../twin';

const open = (): void => LayerManager.instance!.showDlg('BagDlg');

function close(): void {
  LayerManager.instance!.closeDlg('BagDlg');
  // Until it has faded away.
  for (let i = 0; i < 3; i++) drawFrame(0.2);
}

const ours = (): Show => ({
  frame() {
    open();
    drawFrame(1 / 60);
  },
  tidy: close,
  end() {},
});

function bare(): Show {
  open();
  for (let i = 0; i < 3; i++) drawFrame(0.2);
  const make = twinMaker(stage);
  close();
  let twin: ReturnType<typeof make>;
  return {
    frame() {
      twin = make();
      drawBare(twin);
    },
    tidy: () => twin.destroy({ children: true }),
    end() {},
  };
}

/** A dialog with tabs and a grid of 48 cells, from the call to its first frame. */
export const opening: Scene = { name: 'open dialog', limit: 2, ours, bare };
