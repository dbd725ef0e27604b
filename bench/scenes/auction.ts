import { BitmapText, NineSliceSprite, Sprite, Text } from 'pixi.js';
import { AuctionBuyInfoView } from '../../src/commerce/auction/auction-buy-info-view';
import { AuctionManager, type OfferGroup } from '../../src/commerce/auction/auction-manager';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { withCommas } from '../../src/core/my-utils';
import { drawFrame, stage, touches } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import { skinTexture } from '../../src/ui/kit/textures';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';

const ROWS_PER_PAGE = 6;
/** Number of offers. They fill more pages than the benchmark draws frames. */
const OFFER_COUNT = 120 * ROWS_PER_PAGE;
const SIZE = { width: 658, height: 1076 };
/** Number of different items. They are those of the bag, whose pictures are loaded. */
const ITEM_KINDS = 24;
/** Seconds after which a button that is held down is triggered again. Each frame turns a page. */
const REPEAT_SECONDS = 0.08;

const offers = Array.from({ length: OFFER_COUNT }, (_, i) => {
  const itemId = `E${i % ITEM_KINDS}`;
  const itemLv = 1 + (i % 60);
  return {
    itemId,
    name: `Ring ${i}`,
    type: 1,
    level: itemLv,
    totalNum: 1 + (i % 30),
    lessCost: 1000 + i * 7,
    item: { tempId: itemId, isRandomAttr: 1, itemLv, zhanli: 100 + i },
  } as OfferGroup;
});

/** Opens the auction, and holds down the button for the next page. */
function open(): AuctionBuyInfoView {
  const view = new AuctionBuyInfoView();
  stage.addChild(view.node);
  view.style = SIZE;
  AuctionManager.getInstance().buyInfoList = offers;
  EventCenter.instance.emit(EventType.AUCTION_BUY_INFO_LIST);
  for (let i = 0; i < 2; i++) drawFrame(0);
  const { node } = view;
  const arrow = node.find('btnNext')!;
  const { x, y } = arrow.toGlobal({ x: arrow.width / 2, y: arrow.height / 2 });
  touches.start(1, x, y, 0);
  // Waits until the button counts as held down.
  for (let i = 0; i < 5; i++) drawFrame(REPEAT_SECONDS);
  return view;
}

function openGameVersion(): Show {
  const view = open();
  return {
    frame: () => drawFrame(REPEAT_SECONDS),
    end: () => {
      touches.end(1, 0, 0, 0);
      view.destroy();
    },
  };
}

/** Draws the same rows, and fills them directly. */
function openBareVersion(): Show {
  const view = open();
  const result = view.node.find('lines')!;
  const lines = result.nodes.map((line) => copyPictures(line));
  const [page] = view.node.find('txtPage')!.children as [Text];
  result.visible = false;
  const all = copyPictures();
  all.addChild(...lines);
  const label = all.children.find((part): part is Text => part instanceof Text && part.text === page.text)!;
  touches.end(1, 0, 0, 0);
  view.destroy();
  const parts = lines.map(({ children }) => ({
    texts: children.filter((part): part is Text => part instanceof Text),
    level: children.find((part): part is BitmapText => part instanceof BitmapText)!,
    tile: children.filter((part): part is NineSliceSprite => part instanceof NineSliceSprite)[1]!,
    icon: children.find((part): part is Sprite => part instanceof Sprite)!,
  }));
  const icons = parts.map(({ icon }) => icon.texture);
  const enamels = ([1, 2, 3, 4, 5, 6] as const).map((quality) => skinTexture(`cell${quality}`));
  return repeatDrawing(all, (frame) => {
    label.text = `${frame + 1}/${OFFER_COUNT / ROWS_PER_PAGE}`;
    for (const [i, { texts, level, tile, icon }] of parts.entries()) {
      const { name, level: lv, lessCost, totalNum } = offers[frame * ROWS_PER_PAGE + i]!;
      tile.texture = enamels[(frame + i) % enamels.length]!;
      icon.texture = icons[(frame + i) % icons.length]!;
      level.text = `Lv ${lv}`;
      const words = [name, texts[1]!.text, `${lv}`, withCommas(lessCost), `×${totalNum}`];
      for (const [at, text] of texts.entries()) text.text = words[at]!;
    }
  });
}

/** A hundred pages of the auction while the button for the next page is held down. No row is created on the way. */
export const auction: Scene = {
  name: 'auction pages',
  limit: 2,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ nodes: Node.count }),
};
