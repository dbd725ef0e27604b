/*
 * Importing this module sets up floating numbers: it registers the pools that `playBlood` uses and
 * lets the world code show healing through `worldServices`.
 */
import { pools } from '../../core/content/pool-manager';
import { provideServices } from '../../core/declare-services';
import { NET_ATT } from '../../core/record/net-att';
import { worldServices } from '../../world/services';
import { Thing } from '../../world/things/thing';
import { isInOtherRaidTeam } from '../own';
import { BloodComp, playBlood } from './blood';
import { FontType } from './fonts';

pools.add('Blood', { create: () => new BloodComp(), prepare: 10 });
pools.add('BloodUI', { create: () => new BloodComp() });

provideServices(worldServices, {
  showHealing(thing, gain) {
    if (!(thing instanceof Thing) || isInOtherRaidTeam(thing)) return;
    // The number appears when the health bar moves.
    const delay = thing.getData().getNumber(NET_ATT.net_hp_tween) * 1000;
    // No attacker is passed, so the number drifts behind the healed entity; a tween of 0.3 s
    // delays it by 300 ms.
    playBlood(thing, `+${gain}`, FontType.HuiFu, delay);
  },
});
