import { Container, type Sprite } from 'pixi.js';
import { pools } from '../../sandbox/tables/pond';
import { FishActiveView } from '../../src/commerce/events/pond/fish-active-view';
import { FishingRound } from '../../src/commerce/events/pond/fishing-round';
import { PondLife } from '../../src/commerce/events/pond/pond-life';
import { PondManager } from '../../src/commerce/events/pond/pond-manager';
import { ROUND_MS } from '../../src/commerce/events/pond/rules';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { SvrTimeUtils } from '../../src/core/time/svr-time-utils';
import { layoutCounts } from '../../src/engine/flex';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import { copyPictures, pairBars, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { drawCounts } from './idle';

/** Milliseconds of a frame. */
const FRAME_MS = 1000 / 60;
/** More frames than the benchmark ever draws. */
const FRAMES = 110;
/** Seed of the fishing game, and the milliseconds at which a net is thrown. */
const SEED = 7;
const throws = [200];

/** Draws the game until its pictures are loaded. */
export async function loadCast(): Promise<void> {
  setTable(DataFileName.LbFishData, pools);
  const view = open();
  const moving = view.node.find('moving')!;
  while ((moving.children[0] as Sprite).texture.width < 2) {
    await new Promise(requestAnimationFrame);
    drawFrame(1 / 60);
  }
  close(view);
}

function open(): FishActiveView {
  const cast = new FishingRound(pools[0]!, SEED, ROUND_MS);
  cast.setThrows(throws);
  PondManager.getInstance().cast = cast;
  const view = new FishActiveView();
  view.style = { width: 682, height: 1000, flexDirection: 'column' };
  stage.addChild(view.node);
  EventCenter.instance.emit(EventType.LZ_HUODONG_UPDATE);
  for (let i = 0; i < 2; i++) drawFrame(0);
  return view;
}

function close(view: FishActiveView): void {
  PondManager.getInstance().cast = undefined;
  view.destroy();
}

function openGameVersion(): Show {
  const view = open();
  return {
    frame() {
      SvrTimeUtils.clientTime += FRAME_MS;
      drawFrame(1 / 60);
    },
    end: () => close(view),
  };
}

/** Records the width of the bar that shows the time, in each frame. */
function recordBars(twin: Container) {
  const bars = pairBars(stage, twin);
  const { clientTime } = SvrTimeUtils;
  for (let frame = 0; frame < FRAMES; frame++) {
    SvrTimeUtils.clientTime += FRAME_MS;
    drawFrame(1 / 60);
    for (const { bar, widths } of bars) widths.push(bar.width);
  }
  SvrTimeUtils.clientTime = clientTime;
  return bars.filter(({ widths }) => new Set(widths).size > 1);
}

/** Draws the same pictures in a single container. The clock runs as well, and the same code moves the fish. */
function openBareVersion(): Show {
  const view = open();
  const moving = view.node.find('moving')!;
  moving.visible = false;
  const all = copyPictures();
  const bars = recordBars(all);
  const place = all.addChild(new Container());
  place.setFromMatrix(moving.getGlobalTransform());
  const game = PondManager.getInstance().cast!;
  const life = new PondLife(place);
  life.showPond(game, game.pool.look);
  close(view);
  let frame = 0;
  const show = repeatDrawing(all, () => {
    SvrTimeUtils.clientTime += FRAME_MS;
    for (const { copy, widths } of bars) if (copy.width !== widths[frame]) copy.width = widths[frame]!;
    frame++;
    life.show();
  });
  return {
    ...show,
    end() {
      life.release();
      show.end();
    },
  };
}

/** The fishing game. Nothing is created, written or laid out while it runs. */
export const cast: Scene = {
  name: 'cast',
  limit: 1.3,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ layouts: layoutCounts.passes, texts: drawCounts.texts, nodes: Node.count }),
};
