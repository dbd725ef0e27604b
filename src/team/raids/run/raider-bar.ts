import { NET_ATT } from '../../../core/record/net-att';
import { healthBarKind } from '../../../dungeon/run/health-bar-kind';
import { make } from '../../../engine/make';
import { ProgressBar } from '../../../ui/kit/bar';
import { Icon } from '../../../ui/kit/icon';
import { ThingManager } from '../../../world/things/thing-manager';
import type { Raider } from './squads';
import './icons';

/** Number of steps in which health is shown: about one pixel each. */
const HEALTH_STEPS = 36;
const FAR_OPACITY = 0.45;

/** Health bar of one player in a raid. It stays green until he needs help. */
export class RaiderBar extends ProgressBar {
  private raider?: Raider;
  private steps = -1;
  private isFar = false;
  private skull?: Icon;

  set member(raider: Raider) {
    if (raider.id !== this.raider?.id) this.steps = -1;
    this.raider = raider;
    this.updateHealth();
  }

  /** Draws what has changed. For a player out of sight, the last known state stays. */
  updateHealth(): void {
    const { raider, steps } = this;
    if (!raider) return;
    const thing = ThingManager.instance.getThing(raider.id);
    const bag = thing?.getData();
    const isDead = thing ? thing.isDead() : raider.death === 1;
    const most = bag?.getNumber(NET_ATT.net_maxHp);
    const health = most ? bag!.getNumber(NET_ATT.net_currHp) / most : undefined;
    // A player who died out of sight may have been revived. His health isn't known then, and is shown as full.
    const known =
      health === undefined ? (steps > 0 ? steps : HEALTH_STEPS) : Math.max(1, Math.ceil(health * HEALTH_STEPS));
    this.showHealth(isDead ? 0 : known);
    this.showFar(!thing);
  }

  private showHealth(steps: number): void {
    if (steps === this.steps) return;
    const isFirst = this.steps < 0;
    this.steps = steps;
    const part = steps / HEALTH_STEPS;
    this.kind = healthBarKind(part);
    if (isFirst) this.part = part;
    else this.runTo(part);
    if (steps === 0 && !this.skull) {
      this.skull = make(Icon, { name: 'dead', icon: 'fallen', size: 26 });
      this.append(this.skull);
    }
    if (this.skull) this.skull.visible = steps === 0;
  }

  private showFar(isFar: boolean): void {
    if (isFar === this.isFar) return;
    this.isFar = isFar;
    this.node.alpha = isFar ? FAR_OPACITY : 1;
  }
}
