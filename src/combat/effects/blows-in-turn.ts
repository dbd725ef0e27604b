/*
 * Strikes the living targets of a channel in rotation: the first one at once, the next ones on a
 * timer. One counter decides both whose turn it is and when the channel is over. Each tick first
 * checks the caster, so an interruption takes effect at the next tick, not in between.
 */
import { NET_ATT } from '../../core/record/net-att';
import { schedule } from '../../engine/schedule';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { type EffectRequest, livingTargets } from './effect-request';
import { SkillEffect } from './skill-effect';

/** Number of hits while the channel lasts. */
const HIT_COUNT = 6;

interface ChannelOptions {
  caster: Thing;
  actors: EffectRequest['actors'];
  strike: (target: Thing) => void;
  onEnd?: (isBroken: boolean) => void;
  isArena: boolean;
}

/** Effect of a channelled skill that hits its targets one after the other, again and again. */
export class BlowsInTurn extends SkillEffect {
  private count = 0;
  private stop?: () => void;

  constructor(private readonly channel: ChannelOptions) {
    super(channel.isArena);
  }

  begin(): void {
    const { caster, isArena } = this.channel;
    const seconds = caster.getData().getNumber(NET_ATT.net_castingTime) / 1000;
    ThingManager.instance.addSkillEffect(this, isArena);
    // With a casting time of 3000 ms a tick comes every 0.5 s: hits land at 0, 0.5 and so on up to
    // 2.5 s, and the sixth tick, at 3 s, ends the channel without a hit.
    this.stop = schedule(caster.home, () => this.continueOrEnd(), seconds / HIT_COUNT);
    this.hitNextTarget();
  }

  /**
   * Doesn't call `onEnd`: an effect disposed of from outside ends silently.
   */
  override dispose(): void {
    this.stop?.();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  private continueOrEnd(): void {
    const { caster, onEnd } = this.channel;
    const isBroken = !caster.isValid || caster.isDead() || caster.getData().getNumber(NET_ATT.net_skill_interrupt) > 0;
    if (!isBroken && ++this.count < HIT_COUNT) {
      this.hitNextTarget();
      return;
    }
    this.dispose();
    onEnd?.(isBroken);
  }

  private hitNextTarget(): void {
    const { actors, strike, isArena } = this.channel;
    const targets = livingTargets(actors, isArena);
    // The list is filtered anew for each hit, so the rotation shifts when a target dies: hit 4
    // takes index 1 of three targets, but index 0 of two. Without targets the index is NaN,
    // `target` is undefined and the turn passes.
    const target = targets[this.count % targets.length];
    if (target) strike(target);
  }
}
