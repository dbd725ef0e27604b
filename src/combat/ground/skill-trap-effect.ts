import { DIR } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { schedule } from '../../engine/schedule';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { trapTable } from '../../world/things/tables';
import { ThingManager } from '../../world/things/thing-manager';
import type { ThingTrap } from '../../world/things/thing-trap';
import { getReachRate } from '../effects/effect-look';
import type { EffectList } from '../effects/kinds';
import { SkillSelfEff } from '../effects/skill-self-eff';
import { isEnemy, ownTarget } from '../own';
import { SkillManager } from '../skills/skill-manager';
import type { SkillEffectEntry } from '../skills/skill-table';
import { announceAttack } from './announced-attack';
import { AreaSkillEff } from './area-skill-eff';

interface Disposable {
  dispose(): void;
}

interface EffectPosition extends Point {
  parent: Node;
  dir: number;
}

/** Seconds between two scattered effects, and milliseconds that they last by default. */
const SECONDS_BETWEEN_SCATTERED_EFFECTS = 0.1;
const DEFAULT_TRAP_DURATION_MS = 6000;
/** Milliseconds in which players can still leave the trap of an enemy. */
const TRAP_ESCAPE_MS = 1000;
/** Half the width, in tens of pixels, of a trap without a range. */
const DEFAULT_TRAP_RANGE = 20;
/** Pixels at the edge of a trap in which no effects appear. */
const TRAP_EDGE_PADDING = 30;

/** One effect of a trap. It is disposed together with the trap. */
export class SkillTrapEffect {
  private readonly running = new Set<AreaSkillEff>();
  private stop?: () => void;

  static playTrapEff(
    trap: ThingTrap,
    levelId: string,
    list: EffectList,
    parent: Node | undefined,
    point: Point | undefined,
    isArena = false,
  ): Disposable[] {
    const bag = trap.getData();
    const row = trapTable.get(bag.getString(NET_ATT.net_template_id));
    const scene = ThingManager.instance.setOf(isArena)?.scene;
    const owner = ThingManager.instance.getThing(bag.getString(NET_ATT.net_owner_id), isArena);
    if (!row || !scene || (row.followOwner && !owner)) return [];
    const timeLeft = bag.getNumber(NET_ATT.net_trap_leftTime);
    // Effects that follow the owner last as long as the trap. Others must not change the casting time of his current
    // spell.
    if (row.followOwner) owner?.getData().setValue(NET_ATT.net_castingTime, timeLeft);
    if (owner && isEnemy(owner) && !isArena) announceAttack(TRAP_ESCAPE_MS);
    const dir = owner?.LoRDir ?? DIR.DIR_RIGHT;
    const entries = [...list].reverse();

    const skill = SkillManager.getSkillConfig(levelId);
    if (row.followOwner && owner) {
      if (!skill) return [];
      return entries.map((entry) => {
        const group = new SkillSelfEff(owner, skill, [entry], dir, undefined, false, isArena);
        group.begin();
        return group;
      });
    }
    const at = row.releaseRule ? (point ?? ownTarget()?.node ?? { x: 0, y: 0 }) : owner?.node;
    if (!at) return [];
    const isScattered = bag.getNumber(NET_ATT.net_trap_eff_loop) !== 0;
    const size = getReachRate(Number(levelId.slice(0, 5)), owner);
    return entries.map((entry) => {
      const effect = new SkillTrapEffect(entry, size);
      const place = { x: at.x, y: at.y, dir };
      if (isScattered) {
        const side = 10 * (trap.Range.par1 || DEFAULT_TRAP_RANGE) * 2 - TRAP_EDGE_PADDING;
        effect.scatterEffects(
          { ...place, parent: parent ?? scene.thingNode },
          side,
          timeLeft || DEFAULT_TRAP_DURATION_MS,
        );
      } else effect.begin(entry, { ...place, parent: parent ?? scene.mapEffectNode });
      return effect;
    });
  }

  private constructor(
    private readonly entry: SkillEffectEntry,
    private readonly size: number,
  ) {}

  dispose(): void {
    this.stop?.();
    for (const effect of this.running) effect.returnToPool();
    this.running.clear();
  }

  /** Shows the effect again and again at random points, as long as the trap lasts. */
  private scatterEffects({ x, y, ...place }: EffectPosition, side: number, duration: number): void {
    const [id = '', , ...others] = this.entry;
    const once = [id, '', ...others.slice(0, 2), '0'];
    const anywhere = () => (Math.random() - 0.5) * side;
    const next = () => this.begin(once, { ...place, x: x + anywhere(), y: y + anywhere() });
    this.stop = schedule(
      place.parent,
      next,
      SECONDS_BETWEEN_SCATTERED_EFFECTS,
      Math.floor(duration / (SECONDS_BETWEEN_SCATTERED_EFFECTS * 1000)),
    );
  }

  private begin(entry: SkillEffectEntry, { dir, ...place }: EffectPosition): void {
    const isLeft = ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT;
    const onEnd = () => {
      if (effect) this.running.delete(effect);
    };
    const course = { dir, duration: Number.POSITIVE_INFINITY, onEnd };
    const effect = AreaSkillEff.begin(entry, { ...place, isLeft, size: this.size }, course);
    if (effect) this.running.add(effect);
  }
}
