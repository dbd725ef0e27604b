import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { SceneLayer } from '../../world/scene/scene-layer';
import type { SkillEffectEntry } from '../skills/skill-table';

interface EffectPlayOptions {
  dir: number;
  /** Milliseconds for which a looping effect plays. Infinite: until the effect is removed. */
  duration?: number;
  /** Called when the model is visible and can be rotated. */
  onShown?: (effect: EffectSpineComponent) => void;
  onEnd: () => void;
}

/** Plays an effect of a skill at the position of its node. The effect is hidden until it begins. */
export function playEffectEntry(
  effect: EffectSpineComponent,
  entry: SkillEffectEntry,
  course: EffectPlayOptions,
): void {
  const { dir, duration = 0, onShown, onEnd } = course;
  const [effectId = '', delay] = entry;
  const loops = isLooping(entry) && duration > 0;
  const isEndless = duration === Number.POSITIVE_INFINITY;
  const begin = () => {
    // The pooled node may show another effect by now, or none.
    if (effect.callback !== onEnd) return;
    effect.visible = true;
    effect.playAni('animation', dir);
    onShown?.(effect);
  };
  const arrive = () => {
    if (Number(delay) > 0) effect.scheduleOnce(begin, Number(delay) / 1000);
    else begin();
  };
  effect.visible = false;
  effect.play2(effectId, loops && isEndless ? -1 : 0, loops && !isEndless ? 1 : 0, duration, arrive, onEnd);
}

export const isLooping = (entry: SkillEffectEntry): boolean => Number(entry[4]) === 1;

/** Sets the draw order: effects nearer to the viewer cover those behind them. */
export function setDrawOrder({ node }: EffectSpineComponent, order: number): void {
  if (node.parentNode instanceof SceneLayer) node.parentNode.setOrder(node, order);
}
