import { NET_ATT } from '../../core/record/net-att';
import type { Point } from '../../world/geometry/thing-utils';
import { Thing } from '../../world/things/thing';
import type { Sight } from '../effects/kinds';
import { Beam } from './beam';
import { handOf } from './places';

/** Above its target's feet, when nobody knows how high the caster is. */
const USUAL_HEIGHT = 60;
const TIMED = 1;

/** The beam of a channel, from the caster's hand to somebody else. It is over when its model is. */
export class SkillDragEffect extends Beam {
  private height = USUAL_HEIGHT;

  static play(sight: Sight): void {
    const { thing, list, to, onEnd } = sight;
    const [entry] = list;
    if (!thing.isValid || !(to instanceof Thing) || !entry) return;
    new SkillDragEffect({ sight, entry, onEnd, target: to, isBroken: () => isStopped(thing) }).begin();
  }

  interruptSkill(): void {
    this.end(true);
  }

  protected override setOut(): void {
    const { sight, entry } = this.course;
    const { thing } = sight;
    this.height = thing.getTransHeight() / 3 || USUAL_HEIGHT;
    this.play(0, Number(entry[4]) === TIMED ? TIMED : 0, thing.getData().getNumber(NET_ATT.net_castingTime));
    super.setOut();
  }

  protected override findEnds(): readonly [Point, Point] {
    const { sight, target } = this.course;
    const { x, y } = target.node;
    return [handOf(sight.thing), { x, y: y - this.height }];
  }
}

const isStopped = (caster: Thing): boolean =>
  !caster.isValid || caster.isDead() || caster.getData().getNumber(NET_ATT.net_skill_interrupt) !== 0;
