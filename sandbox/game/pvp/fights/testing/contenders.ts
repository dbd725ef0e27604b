/*
 * Makes equipped test characters and prepares the map on which they fight. The imports without
 * names are there for their side effects, so they must stay although nothing refers to them.
 */
import { ensureGrid } from '../../../../content/maps.ts';
import '../../../../tables/gear.ts';
import '../../../../tables/items.ts';
import '../../../../tables/monsters.ts';
import { newRole } from '../../../characters/new-role.ts';
import type { Role } from '../../../characters/role.ts';
import { restoreHealth } from '../../../characters/strength.ts';
import '../../../combat/traps.ts';
import '../../../combat/wolf.ts';
import { wearFullSet } from '../../../items/gear-sets.ts';
import '../../../items/worn.ts';
import { fillTalentPage, unlockedPagesAt } from '../../../social/talent-pages.ts';

export const FIGHT_MAP = 'fpk1001';
const RARE = 2;

/** Makes a character with gear that fits the level, and with a full talent page. */
export function makeContender(name: string, vocation: number, lv: number, page = 1): Role {
  const role = newRole({ id: name, serverId: 's1', name, race: 1, vocation, lv });
  wearFullSet(role, lv, RARE);
  // The page is limited to the unlocked ones: page 3 becomes 2 if two are unlocked.
  if (unlockedPagesAt(lv)) fillTalentPage(role, Math.min(page, unlockedPagesAt(lv)));
  // Comes last, since gear and talents can change the maximum health.
  restoreHealth(role);
  return role;
}

export const loadFightMap = (): void => ensureGrid(FIGHT_MAP);
