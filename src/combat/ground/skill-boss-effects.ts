import { DIR } from '../../core/constants/codes';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { EffectSequence, type SequencePart } from '../effects/effect-sequence';
import type { EffectList } from '../effects/kinds';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow, SkillEffectEntry } from '../skills/skill-table';
import { playEffectEntry, setDrawOrder } from './ground-effect';

const { DIR_LEFT, DIR_RIGHT, DIR_DOWN, DIR_DOWN_LEFT, DIR_UP_LEFT } = DIR;
/** Steps in each direction, and how many of them lie between the feet of the attacker and the effect of a sector. */
const DIRECTION_STEPS = ThingUtils.getEightDirections(2, 1);
const STEPS_AHEAD = 2;
const DIRECTION_BONE = 'kongzhidian';
/** Directions in which effects are mirrored. Otherwise they would be upside down. */
const MIRRORED_DIRS: readonly number[] = [DIR_LEFT, DIR_DOWN_LEFT, DIR_UP_LEFT, DIR_DOWN];

/** Effect where the attack of a monster lands. */
abstract class SkillBossEffect extends EffectSequence {
  readonly dir: number;
  readonly point: Point;

  constructor(
    caster: Thing,
    readonly row: SkillDataRow,
    list: EffectList,
    dir: number,
    point: Point,
    isArena: boolean,
  ) {
    super(caster, list, undefined, isArena);
    ({ dir: this.dir, point: this.point } = this.placeEffect(dir, point));
  }

  /** `order`: index in `effectOrder`, which says what begins together. */
  static play(
    this: new (
      ...args: ConstructorParameters<typeof SkillBossEffect>
    ) => SkillBossEffect,
    casterId: string,
    levelId: string,
    list: EffectList,
    dir: number,
    point: Point,
    order = 0,
    isArena = false,
  ): void {
    const caster = ThingManager.instance.getThing(casterId, isArena);
    const row = SkillManager.getSkillConfig(levelId);
    if (!caster?.isValid || !list.length || !row) return;
    const effects = new this(caster, row, list, dir, point, isArena);
    ThingManager.instance.addSkillEffect(effects, isArena);
    effects.begin(row.effectOrder[order]);
  }

  protected override create(entry: SkillEffectEntry): SequencePart {
    return new BossEffectPart(this, entry);
  }

  /** Returns position and direction of the effect, for an attack that goes from a point in a direction. */
  protected abstract placeEffect(dir: number, point: Point): { dir: number; point: Point };
  /** Whether the effect is drawn in front of entities at its position. */
  abstract readonly isInFront: boolean;
  abstract applyDirection(effect: EffectSpineComponent): void;
}

/** Scale of the effect. It is drawn for level 1, and higher levels may have a longer range. */
function scaleOf({ id, mainAttrScopePars: pars }: SkillDataRow): number {
  const first = SkillManager.getSkillCfgByLvId(id, 1)?.mainAttrScopePars;
  return Number(pars?.[2]?.[0]) / Number(first?.[2]?.[0]) || 1;
}

class BossEffectPart implements SequencePart {
  private readonly effect = new EffectSpineComponent();

  constructor(
    private readonly group: SkillBossEffect,
    private readonly entry: SkillEffectEntry,
  ) {}

  play(): void {
    const { effect, group, entry } = this;
    const { thing, point, row, dir, isArena, isInFront } = group;
    const order = Number(entry[2]);
    thing.node.parentNode?.addChild(effect.node);
    ThingManager.instance.addEffect(effect, isArena);
    effect.node.position.set(point.x, point.y);
    setDrawOrder(effect, point.y + (order > 0 && isInFront ? order : -1));
    playEffectEntry(effect, entry, {
      dir,
      duration: row.duration,
      onShown: () => {
        effect.node.scale.set(scaleOf(row));
        group.applyDirection(effect);
      },
      onEnd: () => {
        this.dispose();
        group.step(this);
      },
    });
  }

  dispose(): void {
    ThingManager.instance.removeEffect(this.effect, true, this.group.isArena);
  }
}

/** Effect of a monster's attack that hits all round a point. */
export class SkillBossRoundEffect extends SkillBossEffect {
  readonly isInFront = true;

  protected override placeEffect(dir: number, point: Point) {
    return { dir: dir === DIR_LEFT || dir === DIR_RIGHT ? dir : this.thing.LoRDir, point };
  }

  applyDirection({ node }: EffectSpineComponent): void {
    if (this.dir === DIR_LEFT) node.scale.x *= -1;
  }
}

/** Effect of a monster's attack that hits in one direction. */
export class SkillBossSectorEffect extends SkillBossEffect {
  readonly isInFront = ThingUtils.getUpOrDownByDir(this.dir) === DIR_DOWN;

  protected override placeEffect(dir: number, point: Point) {
    return { dir, point: ThingUtils.getOffsetPixesPosByDir(point, DIRECTION_STEPS[dir]!, STEPS_AHEAD) };
  }

  applyDirection({ node, skeleton }: EffectSpineComponent): void {
    const angle = ThingUtils.getAngleByDir(this.dir);
    if (!this.row.hasMirror) {
      if (skeleton.findBone(DIRECTION_BONE)) skeleton.placeBone(DIRECTION_BONE, { angle });
    } else if (MIRRORED_DIRS.includes(this.dir)) {
      node.angle = angle - 180;
      node.scale.x *= -1;
    } else node.angle = angle;
  }
}
