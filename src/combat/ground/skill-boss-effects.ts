import { DIR } from '../../core/constants/codes';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { EffectSequence, type SequencePart } from '../effects/effect-sequence';
import type { EffectList } from '../effects/kinds';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow, SkillEffectEntry } from '../skills/skill-table';
import { playEntry, sortIn } from './ground-effect';

const { DIR_LEFT, DIR_RIGHT, DIR_DOWN, DIR_DOWN_LEFT, DIR_UP_LEFT } = DIR;
/** A sector is seen so far from the feet of whoever strikes. */
const STEPS = ThingUtils.getEightDirections(2, 1);
const AHEAD = 2;
const TIP = 'kongzhidian';
/** These are drawn mirrored, or they would stand on their heads. */
const MIRRORED: readonly number[] = [DIR_LEFT, DIR_DOWN_LEFT, DIR_UP_LEFT, DIR_DOWN];

/** What is seen where the blow of a monster lands. */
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
    ({ dir: this.dir, point: this.point } = this.aim(dir, point));
  }

  /** `order`: which columns of the skill tell what begins together. */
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
    return new Landing(this, entry);
  }

  /** Where it is seen when the blow goes from a point in a direction, and to where it looks. */
  protected abstract aim(dir: number, point: Point): { dir: number; point: Point };
  /** Whether it is drawn before whoever stands at its point. */
  abstract readonly isInFront: boolean;
  abstract turn(effect: EffectSpineComponent): void;
}

/** A level may reach farther than the first one, for which it was drawn. */
function sizeOf({ id, mainAttrScopePars: pars }: SkillDataRow): number {
  const first = SkillManager.getSkillCfgByLvId(id, 1)?.mainAttrScopePars;
  return Number(pars?.[2]?.[0]) / Number(first?.[2]?.[0]) || 1;
}

class Landing implements SequencePart {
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
    sortIn(effect, point.y + (order > 0 && isInFront ? order : -1));
    playEntry(effect, entry, {
      dir,
      duration: row.duration,
      onShown: () => {
        effect.node.scale.set(sizeOf(row));
        group.turn(effect);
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

/** All round a point. */
export class SkillBossRoundEffect extends SkillBossEffect {
  readonly isInFront = true;

  protected override aim(dir: number, point: Point) {
    return { dir: dir === DIR_LEFT || dir === DIR_RIGHT ? dir : this.thing.LoRDir, point };
  }

  turn({ node }: EffectSpineComponent): void {
    if (this.dir === DIR_LEFT) node.scale.x *= -1;
  }
}

/** In a direction. */
export class SkillBossSectorEffect extends SkillBossEffect {
  readonly isInFront = ThingUtils.getUpOrDownByDir(this.dir) === DIR_DOWN;

  protected override aim(dir: number, point: Point) {
    return { dir, point: ThingUtils.getOffsetPixesPosByDir(point, STEPS[dir]!, AHEAD) };
  }

  turn({ node, skeleton }: EffectSpineComponent): void {
    const angle = ThingUtils.getAngleByDir(this.dir);
    if (!this.row.hasMirror) {
      if (skeleton.findBone(TIP)) skeleton.placeBone(TIP, { angle });
    } else if (MIRRORED.includes(this.dir)) {
      node.angle = angle - 180;
      node.scale.x *= -1;
    } else node.angle = angle;
  }
}
