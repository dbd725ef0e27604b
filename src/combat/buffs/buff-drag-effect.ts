import type { Buff } from '../../world/things/buff';
import type { BuffEffectEntry } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { Beam, type Tie } from '../flights/beam';
import { chestOf } from '../flights/places';

interface BuffTie extends Tie {
  buff: Buff;
}

const LOOPS = 1;
const TIMED = 1;

/** The beam of a buff, from whoever has it to somebody else. It stays on both as long as both live. */
export class BuffDragEffect extends Beam<BuffTie> {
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
    const sight = { thing, dir, request: { isArena } };
    const beam = new BuffDragEffect({ sight, entry, buff, target, isBroken, onEnd });
    thing.removeBuffEff(buff.model.id);
    thing.buffEff.set(buff.model.id, beam);
    beam.begin();
  }

  override dispose(): void {
    super.dispose();
    const { buff, sight } = this.course;
    const { buffEff } = sight.thing;
    if (buffEff.get(buff.model.id) === this) buffEff.delete(buff.model.id);
  }

  protected override setOut(): void {
    const { buff, entry } = this.course;
    const isLooping = Number(entry[4]) === LOOPS;
    if (isLooping && buff.lastTime > 0) this.play(0, TIMED, buff.lastTime);
    else this.play(isLooping ? -1 : 0);
    super.setOut();
  }

  protected override findEnds() {
    const { sight, target } = this.course;
    return [chestOf(sight.thing), chestOf(target)] as const;
  }
}
