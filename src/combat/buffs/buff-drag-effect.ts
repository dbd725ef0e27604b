/*
 * Stretches a beam from the chest of a buff's owner to that of another entity. The static `play`
 * creates it, registers it in the owner's `buffEff` under the buff's id and starts it; `dispose`
 * takes it out again.
 */
import type { Buff } from '../../world/things/buff';
import type { BuffEffectEntry } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { Beam, type BeamCourse } from '../flights/beam';
import { chestPosition } from '../flights/positions';

interface BuffBeamCourse extends BeamCourse {
  buff: Buff;
}

const LOOP_FLAG = 1;
const TIMED_FLAG = 1;

/** Beam of a buff, between the entity that has the buff and another one. It lasts while both live. */
export class BuffDragEffect extends Beam<BuffBeamCourse> {
  static play(
    id: string,
    _levelId: string,
    buff: Buff,
    [entry]: readonly BuffEffectEntry[],
    dir: number,
    target: Thing,
    onEnd?: (isBroken: boolean) => void,
    isArena = false,
  ): void {
    const thing = target.home.getThing(id);
    if (!thing?.isValid || !entry) return;
    const isBroken = () => [thing, target].some((one) => !one.isValid || one.isDead());
    const options = { thing, dir, request: { isArena } };
    const beam = new BuffDragEffect({ options, entry, buff, target, isBroken, onEnd });
    // Goes before `set`: afterwards it would hit the new beam, which has the same key.
    thing.removeBuffEff(buff.model.id);
    thing.buffEff.set(buff.model.id, beam);
    beam.begin();
  }

  override dispose(): void {
    super.dispose();
    const { buff, options } = this.course;
    const { buffEff } = options.thing;
    // A newer beam may hold the key by now, and has to stay.
    if (buffEff.get(buff.model.id) === this) buffEff.delete(buff.model.id);
  }

  protected override startFlight(): void {
    const { buff, entry } = this.course;
    const isLooping = Number(entry[4]) === LOOP_FLAG;
    // With 1 in `entry[4]` and a `lastTime` of 5000, this is `play(0, 1, 5000)`; with a `lastTime`
    // of 0 it is `play(-1)`. Without the loop flag it is `play(0)`, whatever the time.
    if (isLooping && buff.lastTime > 0) this.play(0, TIMED_FLAG, buff.lastTime);
    else this.play(isLooping ? -1 : 0);
    super.startFlight();
  }

  protected override findEnds() {
    const { options, target } = this.course;
    return [chestPosition(options.thing), chestPosition(target)] as const;
  }
}
