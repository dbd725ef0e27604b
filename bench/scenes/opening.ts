import '../../gallery/bag';
import { OwnDialog } from '../../gallery/names';
import { storekeeper } from '../../src/commerce/shops/shop-counter';
import { drawFrame, stage } from '../../src/engine/game';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import type { Scene, Show } from '../scene';
import { drawBare, twinMaker } from '../twin';
import { loadModels } from './walkers';

/** From the call to its first frame. */
function opening(name: string, dialog: DialogName): Scene {
  const open = (): void => LayerManager.instance!.showDlg(dialog);

  function close(): void {
    LayerManager.instance!.closeDlg(dialog);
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
    // What it has written has to be written anew, as ours is. Paintings are kept for a while.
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

  return { name, limit: 2, ours, bare };
}

/** Whoever stands behind the counter has been seen before. */
export const loadKeeper = (): Promise<unknown> => loadModels([storekeeper.model]);

/** A bag with tabs and a grid of 48 cells, the store, and the hub of all gifts. */
export const openings = [
  opening('open dialog', OwnDialog.bag),
  opening('open store', DialogName.ShopDlg),
  opening('open hub', DialogName.HuoDongDlg),
];
