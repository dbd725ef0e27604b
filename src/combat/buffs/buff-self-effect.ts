import { DIR, VOCATION } from '../../core/constants/codes';
import type { Buff } from '../../world/things/buff';
import type { BuffEffectEntry } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { AttachedEffect, heightOn } from '../effects/attached-effect';
import { getScaleRate } from '../effects/effect-look';
import { EffectSequence, type SequencePart } from '../effects/effect-sequence';
import { SkillManager } from '../skills/skill-manager';

type Effects = readonly BuffEffectEntry[];

const SIDES: readonly number[] = [DIR.DIR_LEFT, DIR.DIR_RIGHT];
const LOOPS = 1;
/** Of a figure that they are drawn for. Giants need larger ones. */
const USUAL_HEIGHT = 150;
/** Over the whole body, of rogues and hunters. */
const WHOLE = -1;
const IN_HEAD: readonly number[] = [VOCATION.ROGUE, VOCATION.HUNTER];
/** This one stands before all that is seen of its owner. */
const BEFORE_ALL = 'htzd';

/** The effects of a buff on whoever has it, one after the other. They go along with him. */
export class BuffSelfEffect extends EffectSequence {
  /** Milliseconds that two rounds of each take which has begun. */
  private spent = 0;

  /** `isEnd`: they tell that the buff is over. */
  static playBuffEff(
    id: string,
    levelId: string,
    buff: Buff,
    list: Effects,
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
    list: Effects,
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
      height: skill ? this.heightFor(skill.vocation, Number(place || 0)) : 0,
      get size() {
        return thing.scale * rate * Math.max(1, thing.getModelHeight() / USUAL_HEIGHT);
      },
      dir,
      angle: SIDES.includes(dir) ? 0 : dir,
      animation: 'animation',
      loops: Number(loops) === LOOPS ? this.timeLeft : undefined,
      parent: id === BEFORE_ALL ? thing.mEffectNode : undefined,
      updateDir: updateDir === 1,
    };
    const listener = {
      onShown: (length: number) => {
        this.spent += 2 * length;
      },
      onEnd: (part: SequencePart) => this.step(part),
    };
    return new AttachedEffect(thing, how, listener, `${id}${effectId}`);
  }

  private heightFor(vocation: readonly string[], place: number): number {
    const { thing } = this;
    if (place === WHOLE && IN_HEAD.includes(Number(vocation[0]))) return thing.getModelHeight() * thing.scale;
    return heightOn(thing, vocation, place);
  }

  private get timeLeft(): number | 'ever' {
    const { lastTime } = this.buff;
    return lastTime > 0 ? Math.max(0, lastTime - this.spent) : 'ever';
  }
}
