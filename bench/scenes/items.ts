/*
 * Compares fast scrolling through a virtual list of item cells with moving plain copies of those
 * cells. loadItems has to run first: it draws a picture for each item, fills addresses for the
 * list, and keeps six textures in pictures for the bare version. Both versions start from the same
 * open(). One then sets the grid's offset, while the other copies the cells, destroys the grid and
 * lets scrollCells move and refill the copies.
 */
import { Container, Graphics, type Texture } from 'pixi.js';
import { drawFrame, getRenderer, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import type { AssetHold } from '../../src/engine/pictures/assets';
import { VirtualList } from '../../src/engine/scroll/virtual-list';
import { fetchPicture } from '../../src/ui/kit/fetch-picture';
import { ItemCell } from '../../src/ui/kit/item-cell';
import { skinTexture } from '../../src/ui/kit/textures';
import { gap, type QualityId } from '../../src/ui/kit/theme';
import { CELL_STEP, COLUMNS, copyCell, scrollCells } from '../cells';
import { repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';

const ITEM_COUNT = 2000;
const SIZE = { width: 658, height: 1000 };
/** Pixels to scroll in a frame. A hundred frames scroll through the whole grid. */
const SCROLL_SPEED = (Math.ceil(ITEM_COUNT / COLUMNS) * CELL_STEP - SIZE.height) / 100;
const PICTURE_SIZE = 75;

let addresses: string[] = [];
/** Some of the pictures, which stay loaded for the bare version. */
const pictures: Texture[] = [];

/**
 * Array.from passes the index second, hence the ignored first parameter. Index 10 gives a hue of
 * 370 % 360 = 10 and a radius of 30. Look and size together repeat after 360 items, but each item
 * has its own address.
 */
async function drawItem(_: unknown, index: number): Promise<string> {
  const canvas = new OffscreenCanvas(128, 128);
  const ctx = canvas.getContext('2d')!;
  ctx.fillStyle = `hsl(${(index * 37) % 360} 70% 50%)`;
  ctx.arc(64, 64, 20 + (index % 40), 0, Math.PI * 2);
  ctx.fill();
  return URL.createObjectURL(await canvas.convertToBlob());
}

/** Number of pictures that fill the cache. All further ones replace others. */
const CACHE_COUNT = 400;

export async function loadItems(): Promise<void> {
  addresses = await Promise.all(Array.from({ length: ITEM_COUNT }, drawItem));
  const see = (address: string) =>
    new Promise<[AssetHold, Texture]>((resolve) => {
      // The microtask delays the reading of hold until fetchPicture has returned. If the callback
      // ran during the call, hold would not be assigned yet and reading it would throw.
      const hold = fetchPicture(address, PICTURE_SIZE, (texture) => queueMicrotask(() => resolve([hold, texture])));
    });
  const seen = await Promise.all(addresses.slice(0, CACHE_COUNT).map(see));
  // splice also removes these six from seen, so the loop below releases only the other 394 holds
  // and the textures in pictures stay held.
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
    count: ITEM_COUNT,
    style: SIZE,
  });
  stage.addChild(grid.node);
  for (let i = 0; i < 2; i++) drawFrame(0);
  return grid;
}

function openGameVersion(): Show {
  const grid = open();
  return {
    frame(index) {
      grid.offset = index * SCROLL_SPEED;
      drawFrame(1 / 60);
    },
    end: () => grid.destroy(),
  };
}

/** Draws the same pictures and numbers, and moves and changes them directly. */
function openBareVersion(): Show {
  const grid = open();
  const cells = grid.content.nodes.map(copyCell);
  grid.destroy();
  // Position 0 holds the skin for quality 1, which matches index % 6 + 1 in renderRow: item 7 gets
  // quality 2 in both versions.
  const enamels = ([1, 2, 3, 4, 5, 6] as const).map((quality) => skinTexture(`cell${quality}`));
  const mask = new Graphics().rect(0, 0, SIZE.width, SIZE.height).fill('#FFFFFF');
  const content = new Container({ isRenderGroup: true, children: cells.map(({ twin }) => twin) });
  // The mask lies beside the scrolled content and not in it, so the window stays in place while
  // the rows move.
  const all = new Container({ children: [mask, new Container({ mask, children: [content] })] });
  const move = scrollCells(content, cells, SCROLL_SPEED, ({ tile, icon, number }, index) => {
    tile.texture = enamels[index % enamels.length]!;
    icon.texture = pictures[index % pictures.length]!;
    number.text = `×${index + 1}`;
  });
  return repeatDrawing(all, move);
}

const textureCount = () =>
  (getRenderer() as unknown as { texture: { managedTextures: unknown[] } }).texture.managedTextures.length;

/** Scrolls fast through a grid of 2,000 items. Neither cells nor textures are created on the way. */
export const items: Scene = {
  name: '2000 items',
  limit: 2,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ nodes: Node.count, textures: textureCount() }),
};
