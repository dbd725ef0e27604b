import { Container, type Sprite } from 'pixi.js';
import { pools } from '../../sandbox/tables/pond';
import { Cast } from '../../src/commerce/events/pond/cast';
import { FishActiveView } from '../../src/commerce/events/pond/fish-active-view';
import { PondLife } from '../../src/commerce/events/pond/pond-life';
import { PondManager } from '../../src/commerce/events/pond/pond-manager';
import { LASTS } from '../../src/commerce/events/pond/waters';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { SvrTimeUtils } from '../../src/core/time/svr-time-utils';
import { flexCount } from '../../src/engine/flex';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import type { Scene, Show } from '../scene';
import { bareShow, bareTwin, barsOf } from '../twin';
import { drawn } from './idle';

/** Milliseconds. */
const FRAME = 1000 / 60;
/** As many as are ever asked for. */
const FRAMES = 110;
/** With a throw in the first moments. */
const SEED = 7;
const throws = [200];

/** Until its pictures are there. */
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
  const cast = new Cast(pools[0]!, SEED, LASTS);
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

function ours(): Show {
  const view = open();
  return {
    frame() {
      SvrTimeUtils.clientTime += FRAME;
      drawFrame(1 / 60);
    },
    end: () => close(view),
  };
}

/** How long the clock's bar is in each frame. */
function noteBars(twin: Container) {
  const bars = barsOf(stage, twin);
  const { clientTime } = SvrTimeUtils;
  for (let frame = 0; frame < FRAMES; frame++) {
    SvrTimeUtils.clientTime += FRAME;
    drawFrame(1 / 60);
    for (const { bar, widths } of bars) widths.push(bar.width);
  }
  SvrTimeUtils.clientTime = clientTime;
  return bars.filter(({ widths }) => new Set(widths).size > 1);
}

/** The same pictures in one container; the clock runs there as well, and what lives there is moved by the same hand. */
function bare(): Show {
  const view = open();
  const moving = view.node.find('moving')!;
  moving.visible = false;
  const all = bareTwin();
  const bars = noteBars(all);
  const place = all.addChild(new Container());
  place.setFromMatrix(moving.getGlobalTransform());
  const game = PondManager.getInstance().cast!;
  const life = new PondLife(place);
  life.open(game, game.pool.look);
  close(view);
  let frame = 0;
  const show = bareShow(all, () => {
    SvrTimeUtils.clientTime += FRAME;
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

/** Twenty seconds at the pond: nothing is made, written or laid out. */
export const cast: Scene = {
  name: 'cast',
  limit: 1.3,
  ours,
  bare,
  counts: () => ({ layouts: flexCount.passes, texts: drawn.texts, nodes: Node.count }),
};
