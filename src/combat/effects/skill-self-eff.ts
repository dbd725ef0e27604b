import { SkillType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow, SkillEffectEntry } from '../skills/skill-table';
import { AttachedEffect, type AttachedEffectOptions, effectHeightOn } from './attached-effect';
import { getReachRate, getScaleRate, getSkillAnimName } from './effect-look';
import { EffectSequence, type SequencePart } from './effect-sequence';
import type { EffectList } from './kinds';

/** Effects of a skill on one entity, with which they move. */
export class SkillSelfEff extends EffectSequence {
  /** Milliseconds that the effects begun so far take. */
  private playedMs = 0;

  /**
   * `order`: index in `effectOrder`, which says what begins together. `isPlain`: plays the default animation, whatever
   * weapon the entity holds.
   */
  static play(
    thingId: string,
    levelId: string,
    list: EffectList,
    dir: number,
    order: number,
    onEnd?: () => void,
    isPlain = false,
    isArena = false,
  ): SkillSelfEff | undefined {
    const thing = ThingManager.instance.getThing(thingId, isArena);
    const row = SkillManager.getSkillConfig(levelId);
    if (!thing?.isValid || !list?.length || !row) return undefined;
    const group = new SkillSelfEff(thing, row, list, dir, onEnd, isPlain, isArena);
    ThingManager.instance.addSkillEffect(group, isArena);
    group.begin(row.effectOrder[order]);
    return group;
  }

  constructor(
    thing: Thing,
    readonly row: SkillDataRow,
    list: EffectList,
    readonly dir: number,
    onEnd: (() => void) | undefined,
    readonly isPlain: boolean,
    isArena: boolean,
  ) {
    super(thing, list, onEnd, isArena);
  }

  /** Milliseconds for which a looping effect plays. */
  get timeLeft(): number {
    const { row, thing } = this;
    const isChannel = row.skillType === SkillType.YINDAO;
    const all = isChannel ? thing.getData().getNumber(NET_ATT.net_castingTime) : row.duration;
    return Math.max(0, all - this.playedMs);
  }

  protected override create(entry: SkillEffectEntry): SequencePart {
    const [effectId = '', delay, zIndex, place, loops, keepsPace] = entry;
    const { thing, row, dir, isPlain } = this;
    const isRoundCaster = row.selfEffect?.includes(entry);
    const how: AttachedEffectOptions = {
      effectId,
      delay: Number(delay || 0),
      zIndex: Number(zIndex),
      height: effectHeightOn(thing, row.vocation, Number(place || 0)),
      size: thing.scale * (isRoundCaster ? getReachRate(row.id, thing) : getScaleRate(row.id)),
      dir,
      animation: getSkillAnimName(thing, row.id, effectId, isPlain),
      loops: Number(loops) === 1 ? this.timeLeft : undefined,
      keepsPace: !!keepsPace,
    };
    return new AttachedEffect(thing, how, {
      onShown: (length) => {
        this.playedMs += length;
      },
      onEnd: (part) => this.step(part),
    });
  }
}
