/*
 * Shows the ground effects of a player's skill, one `SkillAreaEffct` for each entry of the list.
 * `playAreaEff` finds the place, direction and size, and `play` registers the object and borrows a
 * pooled `AreaSkillEff`. The end of the animation and a removal from outside both lead to
 * `dispose`, which gives the node back and unregisters the object.
 */
import { DIR } from '../../core/constants/codes';
import type { Node } from '../../engine/node';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { getReachRate } from '../effects/effect-look';
import type { EffectList } from '../effects/kinds';
import { SkillEffect } from '../effects/skill-effect';
import { ownTarget } from '../own';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow, SkillEffectEntry } from '../skills/skill-table';
import { AreaSkillEff } from './area-skill-eff';
import { setDrawOrder } from './ground-effect';

interface EffectPosition extends Point {
  parent: Node;
  dir: number;
  size: number;
}

/** Effect of a player's skill on the ground. */
export class SkillAreaEffct extends SkillEffect {
  private effect?: AreaSkillEff;
  private isOver = false;

  /** Shows the effects at the target, or else at the point, or else at the player's own target. */
  static playAreaEff(
    casterId: string,
    levelId: string,
    list: EffectList,
    target?: Thing,
    parent?: Node,
    point?: Point,
    isArena = false,
  ): void {
    const scene = ThingManager.instance.setOf(isArena)?.scene;
    const row = SkillManager.getSkillConfig(levelId);
    const at = target?.node ?? point ?? ownTarget()?.node;
    if (!scene || !row || !at) return;
    const caster = ThingManager.instance.getThing(casterId, isArena);
    // The effect also plays when the caster can't be found, and then faces right.
    const dir = caster?.LoRDir ?? DIR.DIR_RIGHT;
    const size = getReachRate(row.id, caster);
    // The list is copied first, as `reverse` would turn round the caller's own.
    for (const entry of [...list].reverse()) {
      // Effects on the ground lie below all entities.
      const layer = Number(entry[2]) < 0 ? undefined : parent;
      new SkillAreaEffct(isArena).play(entry, row, {
        parent: layer ?? scene.mapEffectNode,
        x: at.x,
        y: at.y,
        dir,
        size,
      });
    }
  }

  override dispose(): void {
    // Must run once only: the pooled node may already show another effect, which a second call
    // would take away.
    if (this.isOver) return;
    this.isOver = true;
    this.effect?.returnToPool();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  private play(entry: SkillEffectEntry, row: SkillDataRow, { dir, ...place }: EffectPosition): void {
    ThingManager.instance.addSkillEffect(this, this.isArena);
    const isLeft = ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT;
    const course = { dir, duration: row.duration, onEnd: () => this.dispose() };
    this.effect = AreaSkillEff.begin(entry, { ...place, isLeft }, course);
    // A higher third field moves the effect to the front: at y 400, '5' gives 405 and a blank
    // gives 400. If the pool returned nothing, no end would ever be reported, so the object is
    // unregistered at once.
    if (this.effect) setDrawOrder(this.effect, place.y + Number(entry[2] || 0));
    else this.dispose();
  }
}
