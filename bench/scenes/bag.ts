/*
 * Measures the bag with 500 items in two ways: scrolling through it, compared with a plain PixiJS
 * copy, and sorting it, compared with the length of a frame. `loadBag` has to finish first, as it
 * fills the tables and the item store from which every grid here is built. Both versions of the
 * scrolling scene open the same real grid, but the bare one only copies its pictures and then
 * destroys it. Sorting sends messages that move the stored items, so it leaves the bag in a
 * different order.
 */
import '../../src/net/schemas';
import { create, toBinary } from '@bufbuild/protobuf';
import { ItemsChangeRespSchema } from '../../proto/generated/index';
import { ItemIndex } from '../../src/core/constants/codes';
import { DownLoadManager } from '../../src/core/content/down-load-manager';
import { LoaderManager } from '../../src/core/content/loader-manager';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { GlobalData } from '../../src/core/record/global-data';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import { ItemManager } from '../../src/items/model/item-manager';
import type { ItemInfo } from '../../src/items/model/piece';
import { BagGrid } from '../../src/items/role/bag-grid';
import { MsgId } from '../../src/net/message-proto';
import { messages } from '../../src/net/messages';
import { ProtoUtil } from '../../src/net/proto-util';
import { fetchPicture } from '../../src/ui/kit/fetch-picture';
import { skinTexture } from '../../src/ui/kit/textures';
import { CELL_STEP, COLUMNS, copyCell, scrollCells } from '../cells';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Result, Scene, Show } from '../scene';
import { addScrolledRows } from './fling';

const { pteEquipBag } = ItemIndex;
const ITEM_COUNT = 500;
const ITEM_KINDS = 24;
const SIZE = { width: 682, height: 1000 };
/** Pixels to scroll in a frame. A hundred frames scroll through the whole bag. */
const SCROLL_SPEED = (Math.ceil(ITEM_COUNT / COLUMNS) * CELL_STEP - SIZE.height) / 100;
/** Size in which item cells request their pictures. */
const PICTURE_SIZE = 75;

/** Items that are all locked, and better than the worn ones, so that each cell has all marks. */
const itemsInBag = Array.from({ length: ITEM_COUNT }, (_, i) => ({
  tempId: `E${i % ITEM_KINDS}`,
  uuid: `piece${i}`,
  count: 1,
  currIndexX: pteEquipBag,
  currIndexY: i,
  isLock: 1,
  isRandomAttr: 1,
  itemLv: 1 + (i % 60),
  zhanli: 100 + i,
  appAttr: [{ strValue: 'baoJiVal', strValue2: '12' }],
}));

/** Fills the bag, and loads its pictures. */
export async function loadBag(): Promise<void> {
  LoaderManager.init();
  const kinds = Array.from({ length: ITEM_KINDS }, (_, i) => ({
    tempId: `E${i}`,
    name: `Ring ${i}`,
    iconId: `ring${i}`,
    quality: i % 6,
    mainType: 16,
    subType: 15,
    packageType: pteEquipBag,
    pType: ItemIndex.bodyEquip1,
    place: [12, 13],
    needLv: 1,
    itemLv: 1,
    zhanli: 1,
  }));
  setTable(DataFileName.Equip, kinds);
  // Both constants get the text `500`, the number of items.
  setTable(
    DataFileName.ConstantData,
    ['bagMax', 'pteBagInit'].map((key) => ({ key, value: `${ITEM_COUNT}` })),
  );
  GlobalData.playerData.level = 60;
  ItemManager.initItemInfo({ weidu: pteEquipBag, items: itemsInBag as unknown as ItemInfo[] });
  const see = ({ tempId }: { tempId: string }) =>
    new Promise((ready) => {
      // Asks for the same size as the cells do, so that pictures are there before a scene is
      // measured. The promise waits for the callback: if that isn't called for one picture,
      // `loadBag` doesn't finish.
      fetchPicture(DownLoadManager.getRemoteUrl(ItemManager.getItemIcon(tempId)), PICTURE_SIZE, ready);
    });
  await Promise.all(kinds.map(see));
}

function open(): BagGrid {
  const bag = new BagGrid();
  bag.style = SIZE;
  stage.addChild(bag.node);
  bag.show(pteEquipBag);
  bag.draw();
  // Draws twice without letting time pass, so that the grid has been through whole frames before
  // it is measured or copied.
  for (let i = 0; i < 2; i++) drawFrame(0);
  return bag;
}

function openGameVersion(): Show {
  const bag = open();
  return {
    frame(index) {
      // The offset follows from the index and isn't added up, because the frames begin at 0 again
      // after the warm-up. Index 0 shows the top, and index 99 stops one step short of the end.
      bag.scrollView.offset = index * SCROLL_SPEED;
      drawFrame(1 / 60);
    },
    end: () => bag.destroy(),
  };
}

/** Draws the same pictures, marks and numbers, and moves and changes them directly. */
function openBareVersion(): Show {
  const bag = open();
  const { content } = bag.scrollView;
  // The cells are copied one by one so that each can be moved and refilled later. `scrollCells`
  // divides their number by `COLUMNS`, so the grid has to hold full lines.
  const cells = content.nodes.map(copyCell);
  // The first 24 cells show the 24 kinds in order, so their textures cover all pictures. This
  // needs at least that many cells in the grid.
  const icons = cells.slice(0, ITEM_KINDS).map(({ icon }) => icon.texture);
  // Copying skips invisible nodes, so `all` gets everything on the stage except the cells, which
  // would otherwise be drawn twice. The grid may only be destroyed after this copy.
  content.visible = false;
  const all = copyPictures();
  bag.destroy();
  const enamels = ([1, 2, 3, 4, 5, 6] as const).map((quality) => skinTexture(`cell${quality}`));
  const { content: rows, thumb } = addScrolledRows(
    all,
    SIZE,
    cells.map(({ twin }) => twin),
  );
  // Gives a cell the look of the item at `index`. Item 61 gets `enamels[1]`, `icons[13]` and `Lv
  // 2`, which agrees with its kind `E13` and its level in `itemsInBag`.
  const move = scrollCells(rows, cells, SCROLL_SPEED, ({ tile, icon, number }, index) => {
    tile.texture = enamels[index % enamels.length]!;
    icon.texture = icons[index % icons.length]!;
    number.text = `Lv ${1 + (index % 60)}`;
  });
  return repeatDrawing(all, (frame) => {
    move(frame);
    thumb.y = 14 + frame;
  });
}

/** Scrolls through a bag of 500 items with level, lock and an arrow for better ones. No cell is created on the way. */
export const bagFling: Scene = {
  name: 'bag fling',
  limit: 1.3,
  ours: openGameVersion,
  bare: openBareVersion,
  // Read before and after a hundred frames. The difference stays 0 as long as scrolling reuses its
  // cells.
  counts: () => ({ nodes: Node.count }),
};

/** Milliseconds of a frame. */
const FRAME_MS = 1000 / 60;
const SORT_OPERATION = 5;
/**
 * Odd, so that there is a true middle: of 41 sorted times it is the one at index 20.
 */
const SORT_ROUNDS = 41;

/** Measures how long it takes to sort the bag: from the bytes of the message to the new picture. */
export function bagSort(): Result {
  const bag = open();
  // Redraws the grid when the items change. The returned function is called before the bag is
  // destroyed, so that later changes don't reach a destroyed grid.
  const end = EventCenter.instance.on(EventType.ITEM_CHANGE, () => bag.draw());
  // Moves every item 7 slots further each round, and wraps around at the end: item 495 goes from
  // slot 495 to slot 2 in the first round. No two items share a slot, and the target of one round
  // is the starting slot of the next, so the messages agree with what the bag holds.
  const slotIn = (round: number, i: number) => (i + round * 7) % ITEM_COUNT;
  const times = Array.from({ length: SORT_ROUNDS }, (_, round) => {
    const uptList = itemsInBag.map((piece, i) => ({
      ...piece,
      currIndexY: slotIn(round, i),
      tarIndexX: pteEquipBag,
      tarIndexY: slotIn(round + 1, i),
    }));
    // The message is built and encoded before the clock starts, as that is the server's work.
    // Decoding it, delivering it and drawing the frame are what is timed.
    const bytes = toBinary(ItemsChangeRespSchema, create(ItemsChangeRespSchema, { operate: SORT_OPERATION, uptList }));
    const start = performance.now();
    messages.deliver(MsgId.S2C_10, ProtoUtil.decode(MsgId.S2C_10, 0, bytes));
    drawFrame(1 / 60);
    return performance.now() - start;
  });
  end();
  bag.destroy();
  const took = times.sort((a, b) => a - b)[SORT_ROUNDS >> 1]!;
  // `bare` isn't measured here but is the length of a frame, about 16.7 ms. With a limit of 1 the
  // sorting has to fit into one frame: 10 ms would give a ratio of 0.6.
  return { name: 'bag sort', ours: took, bare: FRAME_MS, ratio: took / FRAME_MS, limit: 1, counts: {} };
}
