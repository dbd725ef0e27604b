import { WaiGuanType } from '../../../src/growth/looks/look-rules.ts';
import { Random } from '../../art/draw/random.ts';
import { cards } from '../../tables/collections.ts';
import { GearQuality, gearLevelAt } from '../../tables/gear.ts';
import { mounts } from '../../tables/mounts.ts';
import { attributes } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { collect } from '../growth/collections.ts';
import { looksOf } from '../growth/looks.ts';
import { giveMount } from '../growth/mounts.ts';
import { dress } from '../items/outfits.ts';
import { outfitters } from './people.ts';
import { study } from './studies.ts';

/** How many have an avatar, a title and an outfit that aren't everybody's. */
const LOOKS = [
  [WaiGuanType.TouXiang, 0.4],
  [WaiGuanType.ChengHao, 0.5],
  [WaiGuanType.Skin, 0.25],
] as const;
/** Nobody rides before this level, and then so many do. */
const RIDING = { lv: 12, part: 0.4 };

/** What somebody could have found until now: always the same. */
outfitters.push((role) => {
  const { id, lv } = role.record;
  const random = new Random(`${id} wears`);
  const quality = bestAt(lv) - modesty(random);
  // Whoever is that far behind still wears what he began with.
  dress(role, quality < 0 ? 1 : gearLevelAt(lv), Math.max(0, quality));
  for (const [type, part] of LOOKS) if (random.chance(part)) wearSomething(role, type, lv, random);
  if (lv >= RIDING.lv && random.chance(RIDING.part)) {
    const { id: mountId } = random.pick([...mounts.values()].filter(({ isRide }) => isRide));
    giveMount(role, mountId);
    role.become(attributes({ net_mountId: mountId }));
  }
  study(role, random);
  collect(
    role,
    cards.filter(() => random.chance(lv / 120)),
    lv / 12,
  );
});

/** How many qualities he is behind the best of his level. */
const modesty = (random: Random): number => random.below(3);
export const modestyOf = ({ id }: { id: string }): number => modesty(new Random(`${id} wears`));

function bestAt(lv: number): number {
  const { UNCOMMON, RARE, EPIC, LEGEND } = GearQuality;
  if (lv < 35) return lv < 25 ? UNCOMMON : RARE;
  return lv < 50 ? EPIC : LEGEND;
}

function wearSomething(role: Role, type: WaiGuanType, lv: number, random: Random): void {
  const looks = looksOf(role);
  const choice = looks.all(type).filter(({ row, lasts }) => row.unlock && !lasts && row.quality <= 3 + lv / 20);
  if (!choice.length) return;
  const look = random.pick(choice);
  looks.gain(look);
  looks.wear(type, look);
}
