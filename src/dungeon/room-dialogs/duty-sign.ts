import type { Node } from '../../engine/node';
import { Medallion } from '../../ui/kit/medallion';
import type { Duty } from '../team-member';

const dutyLooks = [
  { ground: 'skillGuard', icon: 'dutyGuard' },
  { ground: 'portraitMoss', icon: 'dutyHeal' },
  { ground: 'skillFire', icon: 'dutyStrike' },
] as const;

/** Icon of a member's duty: guard, heal or strike. Nearly invisible if there is no duty, for a free place. */
export class DutySign extends Medallion {
  constructor(node?: Node) {
    super(node);
    this.size = 36;
    this.duty = undefined;
  }

  set duty(duty: Duty | undefined) {
    this.rim.visible = duty !== undefined;
    if (duty === undefined) Object.assign(this, { src: '', ground: 'skillSketch' });
    else Object.assign(this, dutyLooks[duty]);
  }
}
