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
import { sortIn } from './ground-effect';

interface Place extends Point {
  parent: Node;
  dir: number;
  size: number;
}

/** What a player's skill shows where it happens. */
export class SkillAreaEffct extends SkillEffect {
  private effect?: AreaSkillEff;
  private isOver = false;

  /** On the target, else at the point, else wherever the player's own target is. */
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
    const dir = caster?.LoRDir ?? DIR.DIR_RIGHT;
    const size = getReachRate(row.id, caster);
    for (const entry of [...list].reverse()) {
      // What lies on the ground lies below everybody's feet.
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
    if (this.isOver) return;
    this.isOver = true;
    this.effect?.giveBack();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  private play(entry: SkillEffectEntry, row: SkillDataRow, { dir, ...place }: Place): void {
    ThingManager.instance.addSkillEffect(this, this.isArena);
    const isLeft = ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT;
    const course = { dir, duration: row.duration, onEnd: () => this.dispose() };
    this.effect = AreaSkillEff.begin(entry, { ...place, isLeft }, course);
    if (this.effect) sortIn(this.effect, place.y + Number(entry[2] || 0));
    else this.dispose();
  }
}
