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
import { fetchPicture } from '../../src/ui/kit/album';
import { skinTexture } from '../../src/ui/kit/textures';
import { bareCell, COLUMNS, moveCells, STEP } from '../cells';
import type { Result, Scene, Show } from '../scene';
import { bareShow, bareTwin } from '../twin';
import { fillWindow } from './fling';

const { pteEquipBag } = ItemIndex;
const COUNT = 500;
const KINDS = 24;
const SIZE = { width: 682, height: 1000 };
/** Pixels a frame: a hundred of them pass the whole bag. */
const SPEED = (Math.ceil(COUNT / COLUMNS) * STEP - SIZE.height) / 100;
/** As cells ask for it. */
const PICTURE = 75;

/** Each is locked, and better than nothing. */
const pieces = Array.from({ length: COUNT }, (_, i) => ({
  tempId: `E${i % KINDS}`,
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

/** The bag is full, and its pictures are there. */
export async function loadBag(): Promise<void> {
  LoaderManager.init();
  const kinds = Array.from({ length: KINDS }, (_, i) => ({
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
  setTable(
    DataFileName.ConstantData,
    ['bagMax', 'pteBagInit'].map((key) => ({ key, value: `${COUNT}` })),
  );
  GlobalData.playerData.level = 60;
  ItemManager.initItemInfo({ weidu: pteEquipBag, items: pieces as unknown as ItemInfo[] });
  const see = ({ tempId }: { tempId: string }) =>
    new Promise((ready) => {
      fetchPicture(DownLoadManager.getRemoteUrl(ItemManager.getItemIcon(tempId)), PICTURE, ready);
    });
  await Promise.all(kinds.map(see));
}

function open(): BagGrid {
  const bag = new BagGrid();
  bag.style = SIZE;
  stage.addChild(bag.node);
  bag.show(pteEquipBag);
  bag.draw();
  for (let i = 0; i < 2; i++) drawFrame(0);
  return bag;
}

function ours(): Show {
  const bag = open();
  return {
    frame(index) {
      bag.scrollView.offset = index * SPEED;
      drawFrame(1 / 60);
    },
    end: () => bag.destroy(),
  };
}

/** The same pictures, marks and numbers, moved and changed by hand. */
function bare(): Show {
  const bag = open();
  const { content } = bag.scrollView;
  const cells = content.nodes.map(bareCell);
  const icons = cells.slice(0, KINDS).map(({ icon }) => icon.texture);
  content.visible = false;
  const all = bareTwin();
  bag.destroy();
  const enamels = ([1, 2, 3, 4, 5, 6] as const).map((quality) => skinTexture(`cell${quality}`));
  const { content: rows, thumb } = fillWindow(
    all,
    SIZE,
    cells.map(({ twin }) => twin),
  );
  const move = moveCells(rows, cells, SPEED, ({ tile, icon, number }, index) => {
    tile.texture = enamels[index % enamels.length]!;
    icon.texture = icons[index % icons.length]!;
    number.text = `Lv ${1 + (index % 60)}`;
  });
  return bareShow(all, (frame) => {
    move(frame);
    thumb.y = 14 + frame;
  });
}

/** A bag of 500 pieces with level, lock and better mark: no cell is made on the way. */
export const bagFling: Scene = { name: 'bag fling', limit: 1.3, ours, bare, counts: () => ({ nodes: Node.count }) };

/** Milliseconds. */
const FRAME = 1000 / 60;
const SORTED = 5;
const ROUNDS = 41;

/** All pieces change places: from the bytes of the message to the picture. */
export function bagSort(): Result {
  const bag = open();
  const end = EventCenter.instance.on(EventType.ITEM_CHANGE, () => bag.draw());
  const slotIn = (round: number, i: number) => (i + round * 7) % COUNT;
  const times = Array.from({ length: ROUNDS }, (_, round) => {
    const uptList = pieces.map((piece, i) => ({
      ...piece,
      currIndexY: slotIn(round, i),
      tarIndexX: pteEquipBag,
      tarIndexY: slotIn(round + 1, i),
    }));
    const bytes = toBinary(ItemsChangeRespSchema, create(ItemsChangeRespSchema, { operate: SORTED, uptList }));
    const start = performance.now();
    messages.deliver(MsgId.S2C_10, ProtoUtil.decode(MsgId.S2C_10, 0, bytes));
    drawFrame(1 / 60);
    return performance.now() - start;
  });
  end();
  bag.destroy();
  const took = times.sort((a, b) => a - b)[ROUNDS >> 1]!;
  return { name: 'bag sort', ours: took, bare: FRAME, ratio: took / FRAME, limit: 1, counts: {} };
}
