import { PageScreen } from '../../gallery/gallery';
import { pages } from '../../gallery/page';
import { drawFrame, getRenderer, stage, touches } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { motionCount } from '../../src/engine/motion';
import { Node } from '../../src/engine/node';
import { timerCount } from '../../src/engine/schedule';
import { screen } from '../../src/engine/screen';

/** Number of repetitions after which the pools of PixiJS have reached their full size. */
const WARM_UP_COUNT = 5;
/** Milliseconds for pictures to load. */
const LOADING_MS = 2000;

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

const countObjects = (): Record<string, number> => ({
  nodes: Node.count,
  textures: (getRenderer() as unknown as { texture: { managedTextures: unknown[] } }).texture.managedTextures.filter(
    Boolean,
  ).length,
  listeners: pageListeners + screen.listenerCount('resize') + touches.listenerCount('press'),
  timers: timerCount() + motionCount(),
});

/** Opens a dialog with many components, and closes it. */
export function openAndClose(): void {
  const dialog = make(PageScreen, { page: pages[0]! });
  stage.addChild(dialog.node);
  drawFrame(1 / 60);
  dialog.destroy();
  drawFrame(1 / 60);
}

/** Repeats an action, and returns how many nodes, textures, listeners and timers are left over. */
export async function countLeftOver(times: number, act: () => void): Promise<Record<string, number>> {
  for (let i = 0; i < WARM_UP_COUNT; i++) {
    act();
    await new Promise(requestAnimationFrame);
    // Waits before the last repetition, so that it draws all pictures that the others have requested.
    if (i === WARM_UP_COUNT - 2) await new Promise((done) => setTimeout(done, LOADING_MS));
  }
  const before = countObjects();
  for (let i = 0; i < times; i++) {
    act();
    if (i % 10 === 0) await new Promise(requestAnimationFrame);
  }
  const after = countObjects();
  return Object.fromEntries(Object.entries(after).map(([what, count]) => [what, Math.max(count - before[what]!, 0)]));
}
