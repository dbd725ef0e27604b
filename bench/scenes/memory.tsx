import { PageScreen } from '../../gallery/gallery';
import { pages } from '../../gallery/page';
import { drawFrame, getRenderer, stage, touches } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { motionCount } from '../../src/engine/motion';
import { Node } from '../../src/engine/node';
import { scheduledCount } from '../../src/engine/schedule';
import { screen } from '../../src/engine/screen';

/** After so many the pools of PixiJS are as full as they get. */
const WARM = 5;
/** Milliseconds in which pictures come. */
const LOADING = 2000;

let pageListeners = 0;
const { addEventListener, removeEventListener } = EventTarget.prototype;
EventTarget.prototype.addEventListener = function (...args: Parameters<typeof addEventListener>) {
  pageListeners++;
  addEventListener.apply(this, args);
};
EventTarget.prototype.removeEventListener = function (...args: Parameters<typeof removeEventListener>) {
  pageListeners--;
  removeEventListener.apply(this, args);
};

const alive = (): Record<string, number> => ({
  nodes: Node.count,
  textures: (getRenderer() as unknown as { texture: { managedTextures: unknown[] } }).texture.managedTextures.filter(
    Boolean,
  ).length,
  listeners: pageListeners + screen.listenerCount('resize') + touches.listenerCount('press'),
  timers: scheduledCount() + motionCount(),
});

/** A rich dialog comes and goes. */
export function openAndClose(): void {
  const dialog = make(PageScreen, { page: pages[0]! });
  stage.addChild(dialog.node);
  drawFrame(1 / 60);
  dialog.destroy();
  drawFrame(1 / 60);
}

/** What is left over after the same was done again and again. */
export async function leftOver(times: number, act: () => void): Promise<Record<string, number>> {
  for (let i = 0; i < WARM; i++) {
    act();
    await new Promise(requestAnimationFrame);
    // The last one draws whatever the others have asked for.
    if (i === WARM - 2) await new Promise((done) => setTimeout(done, LOADING));
  }
  const before = alive();
  for (let i = 0; i < times; i++) {
    act();
    if (i % 10 === 0) await new Promise(requestAnimationFrame);
  }
  const after = alive();
  return Object.fromEntries(Object.entries(after).map(([what, count]) => [what, Math.max(count - before[what]!, 0)]));
}
