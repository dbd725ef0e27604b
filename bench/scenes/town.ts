/*
 * Measures the town while a simulated finger drags it back and forth. The game version opens the
 * real town and moves a touch each frame; the bare version copies the still pictures once, lets
 * TownLife move the others, and shifts a single container. Both take the way from the same
 * function of the frame number. The pictures must be loaded before the bare version opens.
 */
import { Container, Graphics } from 'pixi.js';
import { layoutCounts } from '../../src/engine/flex';
import { drawFrame, stage, touches } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import { INITIAL_SCROLL_OFFSET, townHouses } from '../../src/hud/town/houses';
import { TownLife } from '../../src/hud/town/life';
import { Town } from '../../src/hud/town/town';
import { loadTown, type TownPictures } from '../../src/hud/town/town-pictures';
import { fillParent } from '../../src/ui/kit/box';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { drawCounts } from './idle';

/** Pixels to scroll in a frame, and the frames until the direction changes. */
const SCROLL_SPEED = 14;
const TURN_FRAMES = 25;
const START = { x: 375, y: 600 };

/**
 * A triangle wave: 0 at frame 0, 140 at frame 10, 350 at frame 25, 140 again at frame 40, and back
 * to 0 at frame 50.
 */
const offsetAt = (index: number): number =>
  SCROLL_SPEED * (TURN_FRAMES - Math.abs((index % (2 * TURN_FRAMES)) - TURN_FRAMES));

let pictures: TownPictures;

/** Loads the pictures of the town, and keeps them. */
export async function loadTownPictures(): Promise<void> {
  pictures = await new Promise((ready) => loadTown(ready));
}

function open(): Town {
  const town = make(Town, { style: fillParent });
  stage.addChild(town.node);
  for (let i = 0; i < 2; i++) drawFrame(0);
  return town;
}

function openGameVersion(): Show {
  const town = open();
  touches.start(1, START.x, START.y, 0);
  return {
    frame(index) {
      touches.move(1, START.x + offsetAt(index), START.y + offsetAt(index) / 2, index * 16);
      drawFrame(1 / 60);
    },
    end() {
      // The touch ends while the town still exists, and the next show can start finger 1 anew.
      touches.end(1, START.x, START.y, 0);
      town.destroy();
    },
  };
}

/** Draws the same pictures in a single container. The same code moves the animated ones. */
function openBareVersion(): Show {
  const town = open();
  const { width, height } = town.node;
  const places = ['water', 'sky', ...town.houses.map(({ name }) => `${name}/life`)];
  // Hides what TownLife adds again below; otherwise the copy would hold a second, motionless set
  // of it.
  for (const place of places) town.node.find(place)!.visible = false;
  const still = copyPictures(town.scroll.content);
  town.destroy();
  const moving = new Container({ x: -INITIAL_SCROLL_OFFSET.x, y: -INITIAL_SCROLL_OFFSET.y });
  const life = new TownLife(pictures);
  life.addThings(moving, pictures.sheet.ground);
  for (const plan of townHouses) {
    const place = moving.addChild(new Container({ x: plan.x, y: plan.y }));
    life.addThings(place, pictures.pictureInfo(plan.kind).marks, plan);
  }
  // As a render group it is moved as a whole, without new transforms for each picture inside.
  const content = new Container({ isRenderGroup: true, children: [still, moving] });
  const mask = new Graphics().rect(0, 0, width, height).fill('#FFFFFF');
  const all = new Container({ children: [mask, new Container({ mask, children: [content] })] });
  return repeatDrawing(all, (index) => {
    const way = offsetAt(index);
    content.position.set(way, way / 2);
    // The content moves right by the way, so the visible stretch begins that much farther left.
    life.update(1 / 60, INITIAL_SCROLL_OFFSET.x - way, INITIAL_SCROLL_OFFSET.x - way + width);
  });
}

/** The town while a finger drags it. Nothing is laid out, written or created. */
export const town: Scene = {
  name: 'town',
  limit: 1.3,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ layouts: layoutCounts.passes, texts: drawCounts.texts, nodes: Node.count }),
};
