/*
 * Spends a character's talent points on one page of its vocation, from the lowest `needPoint`
 * upwards, and then switches to that page.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Random } from '../../art/draw/random.ts';
import { openLevels, talents } from '../../tables/talents/talents.ts';
import type { Role } from '../characters/role.ts';
import { talentsOf } from '../growth/talents.ts';

export const unlockedPagesAt = (lv: number): number => openLevels.filter((level) => level <= lv).length;

/** Spends all talent points on a random page, beginning with the first talents. */
export function fillRandomPage(role: Role, random: Random): void {
  const open = unlockedPagesAt(role.record.lv);
  // `below(open)` starts at 0, so 3 open pages give page 1, 2 or 3; with none open, no points are
  // spent.
  if (open) fillTalentPage(role, 1 + random.below(open));
}

export function fillTalentPage(role: Role, page: number): void {
  const { vocation } = role.record;
  let left = role.netData.getNumber(NET_ATT.net_talent_point);
  const rows = [...talents.values()].flatMap(([row]) => row ?? []);
  const onPage = rows.filter((row) => row.vocation === vocation && row.ascription === page);
  const levels = onPage
    .sort((a, b) => a.needPoint - b.needPoint)
    .map(({ id, maxLv }) => {
      // With 7 points and three talents of `maxLv` 5, this gives 5, 2 and 0; the zero is filtered
      // out below.
      const most = Math.min(left, maxLv);
      left -= most;
      return [id, most] as const;
    });
  const own = talentsOf(role);
  own.setLevels(levels.filter(([, most]) => most > 0));
  own.switchTo(page);
}
