import type { Node } from '../../engine/node';
import { Medallion } from '../../ui/kit/medallion';
import type { Duty } from '../team-member';

const looks = [
  { ground: 'skillGuard', icon: 'dutyGuard' },
  { ground: 'portraitMoss', icon: 'dutyHeal' },
  { ground: 'skillFire', icon: 'dutyStrike' },
] as const;

/** Guards, heals or strikes: told by colour and shape. An empty place is hardly seen. */
export class DutySign extends Medallion {
  constructor(node?: Node) {
    super(node);
    this.size = 36;
    this.duty = undefined;
  }

  set duty(duty: Duty | undefined) {
    this.rim.visible = duty !== undefined;
    if (duty === undefined) Object.assign(this, { src: '', ground: 'skillSketch' });
    else Object.assign(this, looks[duty]);
  }
}
