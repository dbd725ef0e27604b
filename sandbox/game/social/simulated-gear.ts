import { WaiGuanType } from '../../../src/growth/looks/look-rules.ts';
import { Random } from '../../art/draw/random.ts';
import { cards } from '../../tables/collections.ts';
import { GearQuality, gearLevelAt } from '../../tables/gear.ts';
import { mounts } from '../../tables/mounts.ts';
import { attributes } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { activateCards } from '../growth/collections.ts';
import { looksOf } from '../growth/looks.ts';
import { giveMount } from '../growth/mounts.ts';
import { wearFullSet } from '../items/gear-sets.ts';
import { characterSetups } from './simulated-players.ts';
import { fillRandomPage } from './talent-pages.ts';

/** Shares of simulated players who have an avatar, a title, and an outfit that differs from the default. */
const APPEARANCE_SHARES = [
  [WaiGuanType.TouXiang, 0.4],
  [WaiGuanType.ChengHao, 0.5],
  [WaiGuanType.Skin, 0.25],
] as const;
/** Lowest level for a mount, and the share of players who have one. */
const MOUNTS = { lv: 12, part: 0.4 };

/**
 * Gives a simulated player's character the gear and appearances of a player at this level. They are the same after
 * every start.
 */
characterSetups.push((role) => {
  const { id, lv } = role.record;
  const random = new Random(`${id} wears`);
  const quality = bestQualityAt(lv) - randomQualityLag(random);
  // A character whose gear would be worse than Normal wears Normal gear of level 1.
  wearFullSet(role, quality < 0 ? 1 : gearLevelAt(lv), Math.max(0, quality));
  for (const [type, part] of APPEARANCE_SHARES) if (random.chance(part)) wearRandomAppearance(role, type, lv, random);
  if (lv >= MOUNTS.lv && random.chance(MOUNTS.part)) {
    const { id: mountId } = random.pick([...mounts.values()].filter(({ isRide }) => isRide));
    giveMount(role, mountId);
    role.setAttributes(attributes({ net_mountId: mountId }));
  }
  fillRandomPage(role, random);
  activateCards(
    role,
    cards.filter(() => random.chance(lv / 120)),
    lv / 12,
  );
});

/** Returns by how many qualities a simulated player's gear is worse than the best gear of the level. */
const randomQualityLag = (random: Random): number => random.below(3);
export const qualityLagOf = ({ id }: { id: string }): number => randomQualityLag(new Random(`${id} wears`));

function bestQualityAt(lv: number): number {
  const { UNCOMMON, RARE, EPIC, LEGEND } = GearQuality;
  if (lv < 35) return lv < 25 ? UNCOMMON : RARE;
  return lv < 50 ? EPIC : LEGEND;
}

function wearRandomAppearance(role: Role, type: WaiGuanType, lv: number, random: Random): void {
  const looks = looksOf(role);
  const choice = looks.all(type).filter(({ row, lasts }) => row.unlock && !lasts && row.quality <= 3 + lv / 20);
  if (!choice.length) return;
  const look = random.pick(choice);
  looks.addLook(look);
  looks.putOn(type, look);
}
