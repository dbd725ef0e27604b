/*
 * Registers a world command that puts one boss of the player's own guild into a chosen state:
 * unlocked, all chests back, log empty, and the given percentage of the needed damage credited to
 * that player.
 */
import { addWorldCommand } from '../../../world/gm-commands.ts';
import { nameOf } from '../../talk/play-scene.ts';
import { guildMoments, guildOf } from '../guilds.ts';
import { addDamage } from './boss-actions.ts';
import { huntsOf } from './hunt.ts';

const desc = 'A map such as fgh1001, and how far he is: at 100 percent he has fallen';
addWorldCommand('guildboss', 'Guild boss', desc, ({ role }, [mapId = '', percent]) => {
  const guild = guildOf(role);
  const hunt = guild && huntsOf(guild).get(mapId);
  if (!hunt) return;
  Object.assign(hunt, { isOpen: true, chests: hunt.row.maxChest, log: [] });
  // isFallen is derived from the damage in this map, so without clearing it a defeated boss would
  // stay defeated.
  hunt.harmBy.clear();
  // A missing or unreadable percentage counts as 0, which leaves the boss unhurt.
  const harm = Math.round((hunt.row.needDamage * (Number(percent) || 0)) / 100);
  if (harm) addDamage(guild, hunt, { id: role.id, name: nameOf(role) }, harm, 0);
  guildMoments.changes.tell(guild, role);
});
