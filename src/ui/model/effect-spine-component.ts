import type { Node } from '../../engine/node';
import { SpineComponent } from './spine-component';

/** Seconds after which the moment of an effect has passed, unless it goes on for longer. */
const MOMENT = 5;

type Told = (effect: EffectSpineComponent) => void;

/** An effect that tells when it is over. */
export class EffectSpineComponent extends SpineComponent {
  effectId = '';
  /** Turns with whoever it belongs to. */
  updateDir = false;
  /** How far it is drawn over its owner. */
  zIndex = 0;
  callback?: Told;

  constructor(node?: Node) {
    super(node);
    this.skeleton.blend = 0;
    this.onActionEnd = () => this.callback?.(this);
  }

  /** Chooses the effect and, as `setLoop` does, how long it will play. Its owner begins it with `playAni`. */
  play(effectId: string, loops = 0, loopMode = 0, duration = 0, callback?: Told): void {
    this.play2(effectId, loops, loopMode, duration, undefined, callback);
  }

  /** The same; `loaded` runs when the effect can be seen. */
  play2(
    effectId: string,
    loops = 0,
    loopMode = 0,
    duration = 0,
    loaded?: Told,
    callback?: Told,
    folder = 'effect',
  ): void {
    this.effectId = effectId;
    this.callback = callback;
    this.playAni('');
    this.setLoop(loops, loopMode, duration);
    this.skeleton.patience = loops < 0 ? Number.POSITIVE_INFINITY : Math.max(MOMENT, duration / 1000);
    this.updateModel(`${folder}/${effectId}`, 'default', loaded);
  }

  /** Its owner waits for the model to begin it, and then for its end. */
  protected override miss(): void {
    if (!this.action) this.playAni('animation');
  }
}
