import { NET_ATT } from '../../core/record/net-att';
import { schedule } from '../../engine/schedule';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillManager } from '../skills/skill-manager';
import type { EffectRequest } from './effect-request';
import { SkillEffect } from './skill-effect';
import { SkillSelfEff } from './skill-self-eff';

/** So many blows fall while the channel goes on, on one target after the other. */
const BLOWS = 6;

/** A channel that strikes all its targets, as if the caster were everywhere at once. */
export class SkillMulSelfEff extends SkillEffect {
  private count = 0;
  private stop?: () => void;

  static play(
    casterId: string,
    levelId: string,
    dir: number,
    actors: EffectRequest['actors'],
    onEnd: (isBroken: boolean) => void,
    isArena = false,
  ): void {
    const caster = ThingManager.instance.getThing(casterId, isArena);
    if (!caster) return;
    const effect = new SkillMulSelfEff(caster, levelId, dir, actors, onEnd, isArena);
    ThingManager.instance.addSkillEffect(effect, isArena);
    effect.begin();
  }

  constructor(
    private readonly caster: Thing,
    private readonly levelId: string,
    private readonly dir: number,
    private readonly actors: EffectRequest['actors'],
    private readonly onEnd: (isBroken: boolean) => void,
    isArena: boolean,
  ) {
    super(isArena);
  }

  private begin(): void {
    const seconds = this.caster.getData().getNumber(NET_ATT.net_castingTime) / 1000;
    this.stop = schedule(this.caster, () => this.beat(), seconds / BLOWS);
    this.strike();
  }

  override dispose(): void {
    this.stop?.();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  private beat(): void {
    const { caster } = this;
    const isBroken = caster.isDead() || caster.getData().getNumber(NET_ATT.net_skill_interrupt) > 0;
    if (!isBroken && ++this.count < BLOWS) {
      this.strike();
      return;
    }
    this.dispose();
    this.onEnd(isBroken);
  }

  private strike(): void {
    const { selfEffect = [], hitEffect = [] } = SkillManager.getSkillConfig(this.levelId) ?? {};
    const list = selfEffect.length ? selfEffect : hitEffect;
    const things = this.actors.flatMap(({ id }) => ThingManager.instance.getThing(id, this.isArena) ?? []);
    const living = things.filter((thing) => !thing.isDead());
    const target = living[this.count % living.length];
    if (target) SkillSelfEff.play(target.id, this.levelId, list, this.dir, 0, undefined, true, this.isArena);
  }
}
