import { Container } from 'pixi.js';
import { LoaderManager } from '../../src/core/content/loader-manager';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import { textures } from '../../src/engine/pictures/assets';
import { Sprite } from '../../src/engine/pictures/sprite';
import { designSize } from '../../src/engine/screen';
import { WorldScene } from '../../src/world/scene/world-scene';
import { repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';

const TILE = 512;
/** Pixels that the camera moves in a frame: 600 a second. */
const CAMERA_SPEED = 10;
const START = { x: 1200, y: 2600 };
/** Columns and rows of the tiles that come into view, with one tile more on each side. */
const TILE_COLUMNS = { first: 0, last: 7 };
const TILE_ROWS = { first: 2, last: 8 };
/** Maximum number of tiles that may exist: three by four in view, and a ring round them. */
const MAX_TILES = 30;
const MAX_UPLOADS = 2;

const world = new WorldScene();
const around = new Node('world');
const tiles: Sprite[] = [];

/** Loads the map before the measurement, so that the network doesn't influence it. */
export async function loadMapRun(): Promise<void> {
  LoaderManager.init();
  around.setSize(designSize);
  around.addChild(world.node);
  await new Promise<void>((ready) => world.map.open('1012', ready));
  for (let row = TILE_ROWS.first; row <= TILE_ROWS.last; row++) {
    for (let column = TILE_COLUMNS.first; column <= TILE_COLUMNS.last; column++)
      tiles.push(await loadTile(row, column));
  }
}

const loadTile = (row: number, column: number) =>
  new Promise<Sprite>((done) => {
    textures.load(`/cdn/remote_res/images/maps/1012/${row}_${column}.jpg`, (texture) =>
      done(new Sprite({ texture, x: column * TILE, y: row * TILE })),
    );
  });

const faultCounts = { surplusTiles: 0, lateFrames: 0 };
let uploads = 0;
const { texImage2D } = WebGL2RenderingContext.prototype;
WebGL2RenderingContext.prototype.texImage2D = function (this: WebGL2RenderingContext, ...args: unknown[]) {
  if (args.at(-1) instanceof ImageBitmap) uploads++;
  texImage2D.apply(this, args as Parameters<typeof texImage2D>);
};

function openGameVersion(): Show {
  world.camera.lookAt(START);
  stage.addChild(around);
  return {
    frame(index) {
      const before = uploads;
      world.camera.lookAt({ x: START.x + index * CAMERA_SPEED, y: START.y });
      drawFrame(1 / 60);
      if (uploads - before > MAX_UPLOADS) faultCounts.lateFrames++;
      faultCounts.surplusTiles += Math.max(0, world.map.tileCount - MAX_TILES);
    },
    end() {
      around.removeFromParent();
      world.map.render({ x: -1e6, y: -1e6, width: 0, height: 0 }, 0); // lets go of all tiles
      for (const { texture } of tiles) texture.source.unload();
    },
  };
}

function openBareVersion(): Show {
  const map = new Container({ children: tiles.filter((_, i) => i % 8 < 5 && i < 6 * 8) });
  const show = repeatDrawing(map, (index) => {
    map.position.set(designSize.width / 2 - START.x - index * CAMERA_SPEED, designSize.height / 2 - START.y);
    busyWait(0.5);
  });
  return { ...show, end: () => map.removeChildren() };
}

/**
 * Waits. The bare version gets these milliseconds in addition, as tiles take so little time that a ratio would only
 * show noise.
 */
function busyWait(milliseconds: number): void {
  const end = performance.now() + milliseconds;
  while (performance.now() < end);
}

/** Moves the camera across the largest map. */
export const mapRun: Scene = {
  name: 'map run',
  limit: 1,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ ...faultCounts }),
};
