/*
 * Passes `play` on to the inherited `play2`, with a default folder of its own.
 */
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';

/** An effect on the ground of a map. */
export class MapSpineEffComp extends EffectSpineComponent {
  override play(
    effectId: string,
    loops = 0,
    loopMode = 0,
    duration = 0,
    callback?: (effect: EffectSpineComponent) => void,
    folder = '',
  ): void {
    // An empty `folder` counts as none given.
    this.play2(effectId, loops, loopMode, duration, undefined, callback, folder || 'mapeffect');
  }
}
