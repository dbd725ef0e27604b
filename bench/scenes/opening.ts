import '../../gallery/bag';
import { OwnDialog } from '../../gallery/own-dialog';
import { tabOf } from '../../src/commerce/events/feast';
import { feastPictureUrl } from '../../src/commerce/events/feast-head';
import { spring } from '../../src/commerce/events/feasts/spring';
import { managerOf } from '../../src/commerce/events/managers';
import type { SignState } from '../../src/commerce/events/sign/sign-state';
import { storekeeper } from '../../src/commerce/shops/shop-counter';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame, stage } from '../../src/engine/game';
import { textures } from '../../src/engine/pictures/assets';
import type { Body } from '../../src/net/bodies';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { drawContainer, recordCopy } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { loadModels } from './walkers';

/** Maximum ratio. It varies between 1.7 and 2.3, as browsers differ in how fast they write letters and draw them. */
const MAX_RATIO = 2.5;

/** Measures how long a dialog takes to open, up to its first frame. */
function openingScene(name: string, dialog: DialogName): Scene {
  const open = (): void => LayerManager.instance!.showDlg(dialog);

  function close(): void {
    LayerManager.instance!.closeDlg(dialog);
    // Draws until the dialog has faded out.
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
    const make = recordCopy(stage, true);
    // Closing releases the written texts, so both versions have to write them again. Drawn pictures are cached for a
    // while.
    close();
    let twin: ReturnType<typeof make>;
    return {
      frame() {
        twin = make();
        drawContainer(twin);
      },
      tidy: () => twin.destroy({ children: true }),
      end() {},
    };
  }

  return { name, limit: MAX_RATIO, ours, bare };
}

/** Number of frames in which pictures are loaded. */
const LOADING_FRAMES = 60;

/** Loads the pictures of the shopkeeper and of the event in advance. */
export async function loadOpenings(): Promise<void> {
  const see = (name: string) => new Promise((ready) => textures.load(feastPictureUrl(name), ready));
  await Promise.all([loadModels([storekeeper.model]), see('spring_garland'), see('spring_head')]);
  beginSpringEvent();
  LayerManager.instance!.showDlg(DialogName.SpringDlg);
  for (let i = 0; i < LOADING_FRAMES; i++) {
    await new Promise(requestAnimationFrame);
    drawFrame(1 / 60);
  }
  LayerManager.instance!.closeDlg(DialogName.SpringDlg);
}

/** Sets the state of the spring event: four days have passed, and the player has missed one of them. */
function beginSpringEvent(): void {
  setTable(DataFileName.activityOpenTimeData, [{ id: spring.window, opentime: '0', endtime: '9999999999' }]);
  const days = Array.from({ length: 9 }, (_, i) => ({ id: `${i + 1}`, day: i + 1, item: [[`E${i}`, '1']] }));
  setTable(DataFileName.SpringSignedData, days);
  setTable(DataFileName.SpringSignedAwardData, days.slice(0, 3));
  const awards = [3, 6, 3, 2].map((state, i) => ({ id: `${i + 1}`, qdIndex: i + 1, state }));
  const info = { awards, leiJiAwards: [], loginDays: 3 } as unknown as Body<'QDInfo'>;
  managerOf(spring).stateOf<SignState>(tabOf(spring, 'sign')!).info = info;
}

/** Dialogs to open: a bag with tabs and 48 cells, the store, the rewards, and an event with nine days. */
export const openings = [
  openingScene('open dialog', OwnDialog.bag),
  openingScene('open store', DialogName.ShopDlg),
  openingScene('open hub', DialogName.HuoDongDlg),
  openingScene('open feast', DialogName.SpringDlg),
];
