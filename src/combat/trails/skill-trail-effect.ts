/*
 * Creates the ghosts of an entity and passes its actions on to them. The trail is registered twice
 * with the entity's home: as the trail of that entity, and among the skill effects, from which it
 * removes itself when disposed of. Each ghost follows the entity on its own after that.
 */
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import type { Trail } from '../../world/things/thing-set';
import { SkillEffect } from '../effects/skill-effect';
import { MovingGhost } from './moving-ghost';

/**
 * Ghosts have opacities of 150, 100 and 50; a fourth would have 0 and be invisible.
 */
const GHOST_COUNT = 3;

/** Trail of pale copies that follow an entity. It lasts until `removeTrailEff` is called. */
export class SkillTrailEffect extends SkillEffect implements Trail {
  private readonly ghosts: readonly MovingGhost[];

  static playEff(thingId: string, isArena = false): void {
    const thing = ThingManager.instance.getThing(thingId, isArena);
    if (!thing?.isValid || thing.isDead()) return;
    const trail = new SkillTrailEffect(thing, isArena);
    thing.home.setTrail(thingId, trail);
    thing.home.skillEffects.add(trail);
  }

  constructor(
    private readonly thing: Thing,
    isArena: boolean,
  ) {
    super(isArena);
    const { home } = thing;
    this.ghosts = Array.from({ length: GHOST_COUNT }, (_, index) => {
      const ghost = new MovingGhost();
      home.scene.thingNode.addChild(ghost.node);
      ghost.init(thing.getData(), index, home);
      return ghost;
    });
  }

  notifyUseSkill(action: string, dir: number): void {
    // A ghost destroys itself when its entity dies in the world, so it may be gone before the
    // trail is.
    for (const [index, ghost] of this.ghosts.entries()) if (ghost.isValid) ghost.notifyUseSkill(action, dir, index);
  }

  override dispose(): void {
    this.thing.home.skillEffects.delete(this);
    for (const ghost of this.ghosts) if (ghost.isValid) ghost.destroy();
  }
}
