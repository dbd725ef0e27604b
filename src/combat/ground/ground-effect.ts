import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { SceneLayer } from '../../world/scene/scene-layer';
import type { SkillEffectEntry } from '../skills/skill-table';

interface Course {
  dir: number;
  /** Milliseconds for which it goes on when it loops; without end when they are infinite. */
  duration?: number;
  /** Its model is there, and can be turned. */
  onShown?: (effect: EffectSpineComponent) => void;
  onEnd: () => void;
}

/** Plays an entry of a skill where its node stands. It is hidden until it begins. */
export function playEntry(effect: EffectSpineComponent, entry: SkillEffectEntry, course: Course): void {
  const { dir, duration = 0, onShown, onEnd } = course;
  const [effectId = '', delay] = entry;
  const loops = isLooping(entry) && duration > 0;
  const isEndless = duration === Number.POSITIVE_INFINITY;
  const begin = () => {
    // It may show something else by now, or nothing.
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

/** What stands nearer to the player covers what is behind it. */
export function sortIn({ node }: EffectSpineComponent, order: number): void {
  if (node.parentNode instanceof SceneLayer) node.parentNode.setOrder(node, order);
}
