import { Container, Graphics, type Texture } from 'pixi.js';
import { drawFrame, getRenderer, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import type { Hold } from '../../src/engine/pictures/assets';
import { VirtualList } from '../../src/engine/scroll/virtual-list';
import { fetchPicture } from '../../src/ui/kit/album';
import { ItemCell } from '../../src/ui/kit/item-cell';
import { skinTexture } from '../../src/ui/kit/textures';
import { gap, type QualityId } from '../../src/ui/kit/theme';
import { bareCell, COLUMNS, moveCells, STEP } from '../cells';
import type { Scene, Show } from '../scene';
import { bareShow } from '../twin';

const COUNT = 2000;
const SIZE = { width: 658, height: 1000 };
/** Pixels a frame: a hundred of them pass the whole grid. */
const SPEED = (Math.ceil(COUNT / COLUMNS) * STEP - SIZE.height) / 100;
const PICTURE = 75;

let addresses: string[] = [];
/** Some that stay. */
const pictures: Texture[] = [];

async function drawItem(_: unknown, index: number): Promise<string> {
  const canvas = new OffscreenCanvas(128, 128);
  const ctx = canvas.getContext('2d')!;
  ctx.fillStyle = `hsl(${(index * 37) % 360} 70% 50%)`;
  ctx.arc(64, 64, 20 + (index % 40), 0, Math.PI * 2);
  ctx.fill();
  return URL.createObjectURL(await canvas.convertToBlob());
}

/** So many fill all the room that pictures have: from here on they come and go. */
const ROOM = 400;

export async function loadItems(): Promise<void> {
  addresses = await Promise.all(Array.from({ length: COUNT }, drawItem));
  const see = (address: string) =>
    new Promise<[Hold, Texture]>((resolve) => {
      const hold = fetchPicture(address, PICTURE, (texture) => queueMicrotask(() => resolve([hold, texture])));
    });
  const seen = await Promise.all(addresses.slice(0, ROOM).map(see));
  for (const [, texture] of seen.splice(0, 6)) pictures.push(texture);
  for (const [hold] of seen) hold.release();
}

function open(): VirtualList<ItemCell> {
  const grid = make(VirtualList<ItemCell>, {
    columns: COLUMNS,
    gap: gap.cells,
    makeRow: () => new ItemCell(),
    renderRow: (cell, index) => {
      cell.content = { quality: ((index % 6) + 1) as QualityId, picture: addresses[index]!, count: index + 1 };
    },
    count: COUNT,
    style: SIZE,
  });
  stage.addChild(grid.node);
  for (let i = 0; i < 2; i++) drawFrame(0);
  return grid;
}

function ours(): Show {
  const grid = open();
  return {
    frame(index) {
      grid.offset = index * SPEED;
      drawFrame(1 / 60);
    },
    end: () => grid.destroy(),
  };
}

/** The same pictures and numbers, moved and changed by hand. */
function bare(): Show {
  const grid = open();
  const cells = grid.content.nodes.map(bareCell);
  grid.destroy();
  const enamels = ([1, 2, 3, 4, 5, 6] as const).map((quality) => skinTexture(`cell${quality}`));
  const mask = new Graphics().rect(0, 0, SIZE.width, SIZE.height).fill('#FFFFFF');
  const content = new Container({ isRenderGroup: true, children: cells.map(({ twin }) => twin) });
  const all = new Container({ children: [mask, new Container({ mask, children: [content] })] });
  const move = moveCells(content, cells, SPEED, ({ tile, icon, number }, index) => {
    tile.texture = enamels[index % enamels.length]!;
    icon.texture = pictures[index % pictures.length]!;
    number.text = `×${index + 1}`;
  });
  return bareShow(all, move);
}

const textureCount = () =>
  (getRenderer() as unknown as { texture: { managedTextures: unknown[] } }).texture.managedTextures.length;

/** A grid that is flung through all of them: neither cells nor textures are made on the way. */
export const items: Scene = {
  name: '2000 items',
  limit: 2,
  ours,
  bare,
  counts: () => ({ nodes: Node.count, textures: textureCount() }),
};
