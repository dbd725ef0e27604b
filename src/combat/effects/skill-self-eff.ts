import { DIR, SkillType, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow, SkillEffectEntry } from '../skills/skill-table';
import { getScaleRate, getSkillAnimName } from './effect-look';
import type { EffectList } from './kinds';
import { SkillEffect } from './skill-effect';

const Loop = { once: 0, timed: 1 } as const;
/** Where on an entity an effect hangs; anything else is at its feet. */
const TOP = 0;
const MIDDLE = 1;
const BEHIND = -1;
/** Milliseconds that an effect counts for whose model can't play it. */
const UNKNOWN_LENGTH = 150;
/** Pixels by which effects of no class stand over a head, and those of rogues and hunters in it. */
const ABOVE = 30;
const WITHIN = -20;
const NO_CLASS = -1;

/** The effects of a skill on one entity, together or one after the other. They go along with it. */
export class SkillSelfEff extends SkillEffect {
  private readonly waiting: SkillEffectEntry[];
  private readonly running = new Set<Entry>();
  /** Milliseconds that those took which have begun. */
  private spent = 0;
  private isOver = false;

  /** `order`: which columns of the skill tell what begins together. `isPlain`: whatever he holds in his hands. */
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
    group.begin(order);
    return group;
  }

  constructor(
    readonly thing: Thing,
    readonly row: SkillDataRow,
    list: EffectList,
    readonly dir: number,
    private readonly onEnd: (() => void) | undefined,
    readonly isPlain: boolean,
    isArena: boolean,
  ) {
    super(isArena);
    this.waiting = [...list];
  }

  /** By the row of flags of the skill; one that flags nothing means one after the other. */
  begin(order: number): void {
    const flags = this.row.effectOrder[order] ?? [];
    const areFlagged = this.waiting.length > 1 && flags.length === this.waiting.length;
    const first = areFlagged ? this.waiting.filter((_, i) => Number(flags[i]) === 1) : [];
    if (!first.length) first.push(this.waiting[0]!);
    for (const entry of first.reverse()) {
      this.waiting.splice(this.waiting.indexOf(entry), 1);
      this.start(entry);
    }
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.waiting.length = 0;
    for (const entry of this.running) entry.dispose();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  /** Milliseconds for which an entry plays that loops. */
  get timeLeft(): number {
    const { row, thing } = this;
    const isChannel = row.skillType === SkillType.YINDAO;
    const all = isChannel ? thing.getData().getNumber(NET_ATT.net_castingTime) : row.duration;
    return Math.max(0, all - this.spent);
  }

  /** One of them plays for so many milliseconds. */
  spend(length: number): void {
    this.spent += length;
  }

  /** One of them is over. */
  step(entry: Entry): void {
    this.running.delete(entry);
    if (this.isOver) return;
    if (!this.thing.isValid || this.thing.isDead()) this.dispose();
    else if (this.waiting.length) this.start(this.waiting.shift()!);
    else if (!this.running.size) {
      this.dispose();
      this.onEnd?.();
    }
  }

  private start(entry: SkillEffectEntry): void {
    const running = new Entry(this, entry);
    this.running.add(running);
    running.play();
  }
}

/** One effect of such a group. */
class Entry extends SkillEffect {
  private isOver = false;

  constructor(
    private readonly group: SkillSelfEff,
    private readonly entry: SkillEffectEntry,
  ) {
    super();
  }

  play(): void {
    const { thing, row, dir } = this.group;
    const [effectId = '', , zIndex, place, loops] = this.entry;
    const mode = Number(loops) === 1 ? Loop.timed : Loop.once;
    const order = Number(zIndex) > 0 ? Number(zIndex) : BEHIND;
    const duration = mode === Loop.timed ? this.group.timeLeft : 0;
    const effect = thing.addEffect(
      this.name,
      effectId,
      order,
      0,
      mode,
      duration,
      undefined,
      (one) => this.onLoaded(one),
      () => this.end(),
    );
    if (this.isOver) return;
    const { node } = effect;
    // It goes with its entity, whoever takes that away.
    node.once('destroyed', () => this.end());
    const height = heightOf(thing, row, Number(place || TOP));
    thing.effectOffset.set(this.name, height);
    node.position.set(thing.node.x, thing.node.y - height);
    const size = thing.scale * getScaleRate(row.id);
    node.scale.set(ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT ? -size : size, size);
  }

  override dispose(): void {
    this.isOver = true;
    this.group.thing.removeEffect(this.name);
  }

  /** The model may be there before the call that asked for it has come back. */
  private onLoaded(effect: EffectSpineComponent): void {
    const delay = Number(this.entry[1] || 0) / 1000;
    effect.visible = false;
    if (delay > 0) effect.scheduleOnce(() => this.show(effect), delay);
    else this.show(effect);
  }

  private show(effect: EffectSpineComponent): void {
    const { thing, row, dir, isPlain } = this.group;
    if (this.isOver || !effect.isValid) return;
    const name = getSkillAnimName(thing, row.id, effect.effectId, isPlain);
    effect.visible = thing.isShown;
    effect.playAni(name, dir);
    if (this.entry[5]) effect.setTimeScale(thing.getData().getNumber(NET_ATT.net_spine_rate) || 1);
    this.group.spend((effect.findAnim(name)?.duration ?? UNKNOWN_LENGTH / 1000) * 1000);
  }

  private end(): void {
    if (this.isOver) return;
    this.dispose();
    this.group.step(this);
  }
}

/** By how much an effect stands above the feet of an entity. */
function heightOf(thing: Thing, { vocation }: SkillDataRow, place: number): number {
  const job = Number(vocation[0]);
  const isInHead = job === VOCATION.ROGUE || job === VOCATION.HUNTER;
  if (!isInHead && job !== NO_CLASS) return 0;
  const height = thing.getModelHeight();
  if (place === MIDDLE) return (height * thing.scale) / 2;
  if (place !== TOP) return 0;
  return isInHead ? (height + WITHIN) * thing.scale : height * thing.scale + ABOVE;
}
