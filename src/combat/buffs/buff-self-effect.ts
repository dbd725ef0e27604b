import { DIR, VOCATION } from '../../core/constants/codes';
import type { Buff } from '../../world/things/buff';
import type { BuffEffectEntry } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { AttachedEffect, effectHeightOn } from '../effects/attached-effect';
import { getScaleRate } from '../effects/effect-look';
import { EffectSequence, type SequencePart } from '../effects/effect-sequence';
import { SkillManager } from '../skills/skill-manager';

type BuffEffects = readonly BuffEffectEntry[];

const HORIZONTAL_DIRS: readonly number[] = [DIR.DIR_LEFT, DIR.DIR_RIGHT];
const LOOP_FLAG = 1;
/** Height, in pixels, of the figures for which the effects are drawn. Taller figures get larger effects. */
const REFERENCE_HEIGHT = 150;
/** Position of an effect that covers the whole body, and the classes that have such effects. */
const POSITION_WHOLE_BODY = -1;
const WHOLE_BODY_CLASSES: readonly number[] = [VOCATION.ROGUE, VOCATION.HUNTER];
/** Id of the buff whose effect is drawn in front of everything else on its owner. */
const FRONT_BUFF_ID = 'htzd';

/** Plays the effects of a buff on the entity that has it, one after the other. They move with the entity. */
export class BuffSelfEffect extends EffectSequence {
  /** Milliseconds that two rounds of each effect take, summed over the effects begun so far. */
  private playedMs = 0;

  /** `isEnd`: the effects show that the buff has ended. */
  static playBuffEff(
    id: string,
    levelId: string,
    buff: Buff,
    list: BuffEffects,
    dir: number = DIR.DIR_RIGHT,
    isEnd = false,
    onEnd?: () => void,
    isArena = false,
  ): void {
    const thing = ThingManager.instance.getThing(id, isArena);
    if (!thing?.isValid || thing.isDead() || !list?.length) return;
    const key = isEnd ? `${buff.model.id}remove` : buff.model.id;
    thing.removeBuffEff(key);
    const chain = new BuffSelfEffect(thing, buff, levelId, list, dir, key, onEnd, isArena);
    thing.buffEff.set(key, chain);
    ThingManager.instance.addSkillEffect(chain, isArena);
    chain.begin();
  }

  constructor(
    thing: Thing,
    private readonly buff: Buff,
    private readonly levelId: string,
    list: BuffEffects,
    private readonly dir: number,
    private readonly key: string,
    onEnd: (() => void) | undefined,
    isArena: boolean,
  ) {
    super(thing, list, onEnd, isArena);
  }

  override dispose(): void {
    super.dispose();
    const { buffEff } = this.thing;
    if (buffEff.get(this.key) === this) buffEff.delete(this.key);
  }

  protected override create([effectId = '', delay, zIndex, place, loops]: BuffEffectEntry): SequencePart {
    const { thing, buff, dir } = this;
    const { id, updateDir } = buff.model;
    const skill = this.levelId ? SkillManager.getSkillConfig(this.levelId) : undefined;
    const rate = skill ? getScaleRate(skill.id) : 1;
    const how = {
      effectId,
      delay: Number(delay || 0),
      zIndex: Number(zIndex),
      height: skill ? this.effectHeightFor(skill.vocation, Number(place || 0)) : 0,
      get size() {
        return thing.scale * rate * Math.max(1, thing.getModelHeight() / REFERENCE_HEIGHT);
      },
      dir,
      angle: HORIZONTAL_DIRS.includes(dir) ? 0 : dir,
      animation: 'animation',
      loops: Number(loops) === LOOP_FLAG ? this.timeLeft : undefined,
      parent: id === FRONT_BUFF_ID ? thing.mEffectNode : undefined,
      updateDir: updateDir === 1,
    };
    const listener = {
      onShown: (length: number) => {
        this.playedMs += 2 * length;
      },
      onEnd: (part: SequencePart) => this.step(part),
    };
    return new AttachedEffect(thing, how, listener, `${id}${effectId}`);
  }

  private effectHeightFor(vocation: readonly string[], place: number): number {
    const { thing } = this;
    if (place === POSITION_WHOLE_BODY && WHOLE_BODY_CLASSES.includes(Number(vocation[0])))
      return thing.getModelHeight() * thing.scale;
    return effectHeightOn(thing, vocation, place);
  }

  private get timeLeft(): number | 'ever' {
    const { lastTime } = this.buff;
    return lastTime > 0 ? Math.max(0, lastTime - this.playedMs) : 'ever';
  }
}
