import { NET_ATT } from '../../core/record/net-att';
import type { Point } from '../../world/geometry/thing-utils';
import { Thing } from '../../world/things/thing';
import type { EffectOptions } from '../effects/kinds';
import { Beam } from './beam';
import { handPosition } from './positions';

/** Height of the beam above the feet of the target, in pixels, if the height of the caster is unknown. */
const DEFAULT_BEAM_HEIGHT = 60;
const TIMED_FLAG = 1;

/** Beam of a channel, from the hand of the caster to a target. It ends when its animation has ended. */
export class SkillDragEffect extends Beam {
  private height = DEFAULT_BEAM_HEIGHT;

  static play(options: EffectOptions): void {
    const { thing, list, to, onEnd } = options;
    const [entry] = list;
    if (!thing.isValid || !(to instanceof Thing) || !entry) return;
    new SkillDragEffect({ options, entry, onEnd, target: to, isBroken: () => isCastStopped(thing) }).begin();
  }

  interruptSkill(): void {
    this.end(true);
  }

  protected override startFlight(): void {
    const { options, entry } = this.course;
    const { thing } = options;
    this.height = thing.getTransHeight() / 3 || DEFAULT_BEAM_HEIGHT;
    this.play(0, Number(entry[4]) === TIMED_FLAG ? TIMED_FLAG : 0, thing.getData().getNumber(NET_ATT.net_castingTime));
    super.startFlight();
  }

  protected override findEnds(): readonly [Point, Point] {
    const { options, target } = this.course;
    const { x, y } = target.node;
    return [handPosition(options.thing), { x, y: y - this.height }];
  }
}

const isCastStopped = (caster: Thing): boolean =>
  !caster.isValid || caster.isDead() || caster.getData().getNumber(NET_ATT.net_skill_interrupt) !== 0;
