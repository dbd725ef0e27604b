/*
 * Registers growth orders that set a role's talent points, talent levels and page in use. They
 * write to the role's talents directly, so the conditions that raiseTalent checks for a player
 * don't apply here. Each order ends in sendTalents, which recomputes strength and then pushes the
 * new state to the client.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { openLevels, talents } from '../../tables/talents/talents.ts';
import type { Role } from '../characters/role.ts';
import { refreshStrength, talentPointsAt } from '../characters/strength.ts';
import { characterData } from '../login/character-data.ts';
import { addGrowthOrder } from './growth-command.ts';
import { talentsOf } from './talents.ts';

const pages = openLevels.map((_, i) => i + 1);

function sendTalents(role: Role): void {
  // Setting extraPoints alone changes no total: the points reach the role's record through this
  // refresh.
  refreshStrength(role);
  role.player?.push(MsgId.S2C_183, talentsOf(role).describe());
  role.player?.push(MsgId.S2C_196, characterData.skillSets(role));
}

/** Sets the number of talent points. Pages on which more were spent are reset. */
addGrowthOrder('points', 'Talent points', 'How many you have in all', (role, id) => {
  const own = talentsOf(role);
  const count = Math.max(0, Number(id) || 0);
  // Negative if the level already gives more: for 5 points at a level that gives 26, this is -21.
  own.extraPoints = count - talentPointsAt(role.netData.getNumber(NET_ATT.net_lv));
  for (const page of pages) if (own.spentOn(page) > count) own.forgetPage(page);
  sendTalents(role);
});

/** Sets the level of talents, and adds the points that the talents need. */
addGrowthOrder('talent', 'Talents', 'An id, or "all"; a level', (role, id, level) => {
  const own = talentsOf(role);
  for (const rows of talents.values()) {
    const [row] = rows;
    const isMeant = row!.vocation === role.vocation && (id === 'all' || id === row!.id);
    if (isMeant && level > 0) own.setLevel(row!.id, Math.min(level, rows.length));
  }
  // Pages don't share points, so the largest shortage decides: with 26 points, 32 spent on one
  // page and 10 on another, 6 are added.
  own.extraPoints += Math.max(0, ...pages.map((page) => own.spentOn(page) - own.points));
  sendTalents(role);
});

addGrowthOrder('page', 'Talent page', 'Its number, whatever your level is; 0: none', (role, id) => {
  talentsOf(role).switchTo(pages.find((page) => page === Number(id)) ?? 0);
  sendTalents(role);
});
