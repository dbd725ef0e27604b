import type { Node } from '../../engine/node';
import { SpineComponent } from './spine-component';

/**
 * Seconds after which an effect isn't shown any more if its model arrives late. An effect that plays for longer may
 * come later, too.
 */
const MAX_DELAY_SECONDS = 5;

type EffectCallback = (effect: EffectSpineComponent) => void;

/** Effect that calls back when it is over. */
export class EffectSpineComponent extends SpineComponent {
  effectId = '';
  /** The effect turns with its owner. */
  updateDir = false;
  /** How far above its owner the effect is drawn. */
  zIndex = 0;
  callback?: EffectCallback;

  constructor(node?: Node) {
    super(node);
    this.skeleton.blend = 0;
    this.onActionEnd = () => this.callback?.(this);
  }

  /** Chooses the effect and how long it will play, as `setLoop` does. The owner starts the effect with `playAni`. */
  play(effectId: string, loops = 0, loopMode = 0, duration = 0, callback?: EffectCallback): void {
    this.play2(effectId, loops, loopMode, duration, undefined, callback);
  }

  /** Same as `play`, but `loaded` runs as soon as the effect can be seen. */
  play2(
    effectId: string,
    loops = 0,
    loopMode = 0,
    duration = 0,
    loaded?: EffectCallback,
    callback?: EffectCallback,
    folder = 'effect',
  ): void {
    this.effectId = effectId;
    this.callback = callback;
    this.playAni('');
    this.setLoop(loops, loopMode, duration);
    this.skeleton.patience = loops < 0 ? Number.POSITIVE_INFINITY : Math.max(MAX_DELAY_SECONDS, duration / 1000);
    this.updateModel(`${folder}/${effectId}`, 'default', loaded);
  }

  /** Starts an effect without a model, too: its owner waits for the end. */
  protected override handleMissingModel(): void {
    if (!this.action) this.playAni('animation');
  }
}
