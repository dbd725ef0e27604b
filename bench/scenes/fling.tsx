import { Container, Graphics, NineSliceSprite, type Size, Text } from 'pixi.js';
import { Lists, textsOf } from '../../gallery/pages/lists';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import type { SkinName } from '../../src/ui/kit/skins';
import { skinTexture } from '../../src/ui/kit/textures';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';

/** Pixels to scroll in a frame. A row passes in two frames. */
const SCROLL_SPEED = 70;
const ROW_STEP = 136;

function open(): Lists {
  const page = new Lists();
  page.style = { width: 658, height: 1000 };
  page.bag.visible = false;
  stage.addChild(page.node);
  // In the second frame the scroll bar knows how long the list is.
  for (let i = 0; i < 2; i++) drawFrame(0);
  return page;
}

function openGameVersion(): Show {
  const page = open();
  return {
    frame(index) {
      page.players.offset = index * SCROLL_SPEED;
      drawFrame(1 / 60);
    },
    end: () => page.destroy(),
  };
}

const findSkin = (all: Container, skin: SkinName): Container =>
  all.children.find((part) => part instanceof NineSliceSprite && part.texture === skinTexture(skin))!;

/**
 * Puts rows into a window that clips them, below the scroll bar. Returns the container with the rows, and the thumb of
 * the scroll bar.
 */
export function addScrolledRows(all: Container, { width, height }: Size, rows: Container[]) {
  const mask = all.addChild(new Graphics().rect(0, 0, width, height).fill('#FFFFFF'));
  const content = new Container({ isRenderGroup: true, children: rows });
  all.addChildAt(new Container({ mask, children: [content] }), all.getChildIndex(findSkin(all, 'track')));
  return { content, thumb: findSkin(all, 'thumb') };
}

/** Draws the same pictures. The rows are moved directly, and get the same texts. */
function openBareVersion(): Show {
  const page = open();
  const rows = page.players.content.nodes.map((row) => {
    const twin = copyPictures(row);
    for (const part of twin.children) part.y -= row.toGlobal({ x: 0, y: 0 }).y;
    return { twin, texts: twin.children.filter((part): part is Text => part instanceof Text) };
  });
  page.players.content.visible = false;
  const all = copyPictures();
  const { width, height } = page.players.node;
  page.destroy();
  const { content, thumb } = addScrolledRows(
    all,
    { width, height },
    rows.map(({ twin }) => twin),
  );
  const shown: number[] = [];
  return repeatDrawing(all, (index) => {
    const offset = index * SCROLL_SPEED;
    const first = Math.floor(offset / ROW_STEP);
    content.y = -offset;
    thumb.y = 14 + index;
    for (let i = first; i < first + rows.length; i++) {
      if (shown[i % rows.length] === i) continue;
      shown[i % rows.length] = i;
      const { twin, texts } = rows[i % rows.length]!;
      twin.y = i * ROW_STEP;
      [texts[0]!.text, texts[1]!.text] = textsOf(i);
    }
  });
}

/** Scrolls fast through a thousand rows. No row is created on the way. */
export const fling: Scene = {
  name: 'list fling',
  limit: 1.3,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ nodes: Node.count }),
};
