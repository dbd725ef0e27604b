import '../../gallery/bag';
import { OwnDialog } from '../../gallery/names';
import { tabOf } from '../../src/commerce/events/feast';
import { feastPicture } from '../../src/commerce/events/feast-head';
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
import type { Scene, Show } from '../scene';
import { drawBare, twinMaker } from '../twin';
import { loadModels } from './walkers';

/** Above what the same windows take in different browsers: how fast these write letters and draw them moves it from 1.7 to 2.3. */
const LIMIT = 2.5;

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
    const make = twinMaker(stage, true);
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

  return { name, limit: LIMIT, ours, bare };
}

/** Frames in which pictures arrive. */
const ARRIVAL = 60;

/** Whoever stands behind the counter has been seen before, and so has the feast. */
export async function loadOpenings(): Promise<void> {
  const see = (name: string) => new Promise((ready) => textures.load(feastPicture(name), ready));
  await Promise.all([loadModels([storekeeper.model]), see('spring_garland'), see('spring_head')]);
  celebrate();
  LayerManager.instance!.showDlg(DialogName.SpringDlg);
  for (let i = 0; i < ARRIVAL; i++) {
    await new Promise(requestAnimationFrame);
    drawFrame(1 / 60);
  }
  LayerManager.instance!.closeDlg(DialogName.SpringDlg);
}

/** Four days have passed, one of them without the player. */
function celebrate(): void {
  setTable(DataFileName.activityOpenTimeData, [{ id: spring.window, opentime: '0', endtime: '9999999999' }]);
  const days = Array.from({ length: 9 }, (_, i) => ({ id: `${i + 1}`, day: i + 1, item: [[`E${i}`, '1']] }));
  setTable(DataFileName.SpringSignedData, days);
  setTable(DataFileName.SpringSignedAwardData, days.slice(0, 3));
  const awards = [3, 6, 3, 2].map((state, i) => ({ id: `${i + 1}`, qdIndex: i + 1, state }));
  const info = { awards, leiJiAwards: [], loginDays: 3 } as unknown as Body<'QDInfo'>;
  managerOf(spring).stateOf<SignState>(tabOf(spring, 'sign')!).info = info;
}

/** A bag with tabs and a grid of 48 cells, the store, the hub of all gifts, and the nine days of a feast. */
export const openings = [
  opening('open dialog', OwnDialog.bag),
  opening('open store', DialogName.ShopDlg),
  opening('open hub', DialogName.HuoDongDlg),
  opening('open feast', DialogName.SpringDlg),
];
