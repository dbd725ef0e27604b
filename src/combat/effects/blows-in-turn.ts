import { NET_ATT } from '../../core/record/net-att';
import { schedule } from '../../engine/schedule';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { type EffectRequest, living } from './effect-request';
import { SkillEffect } from './skill-effect';

/** So many blows fall while the channel goes on. */
const BLOWS = 6;

interface Channel {
  caster: Thing;
  actors: EffectRequest['actors'];
  strike: (target: Thing) => void;
  onEnd?: (isBroken: boolean) => void;
  isArena: boolean;
}

/** A channel that strikes its targets again and again, one after the other. */
export class BlowsInTurn extends SkillEffect {
  private count = 0;
  private stop?: () => void;

  constructor(private readonly channel: Channel) {
    super(channel.isArena);
  }

  begin(): void {
    const { caster, isArena } = this.channel;
    const seconds = caster.getData().getNumber(NET_ATT.net_castingTime) / 1000;
    ThingManager.instance.addSkillEffect(this, isArena);
    this.stop = schedule(caster.home, () => this.beat(), seconds / BLOWS);
    this.strike();
  }

  override dispose(): void {
    this.stop?.();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  private beat(): void {
    const { caster, onEnd } = this.channel;
    const isBroken = !caster.isValid || caster.isDead() || caster.getData().getNumber(NET_ATT.net_skill_interrupt) > 0;
    if (!isBroken && ++this.count < BLOWS) {
      this.strike();
      return;
    }
    this.dispose();
    onEnd?.(isBroken);
  }

  private strike(): void {
    const { actors, strike, isArena } = this.channel;
    const targets = living(actors, isArena);
    const target = targets[this.count % targets.length];
    if (target) strike(target);
  }
}
