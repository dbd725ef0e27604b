/*
 * Shows a guild's vault to its members and lets them open boxes with the keys they hold as
 * entrants. The boxes belong to the whole guild: the first to open one is stored as its finder,
 * and nobody else can take it.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { ownDuelGuild } from './duel-guilds.ts';
import { season, secondsUntil } from './stages.ts';
import { markChanged } from './updates.ts';

const SHUT = addReason(12050, 'The vault is shut. It opens when a battle is over.');
const NO_KEY = addReason(12051, 'You have no key left for this vault.');
const TAKEN = addReason(12052, 'Somebody else opened this box first. You keep your key.');
const NO_BOX = addReason(12053, 'There is no such box.');

function describeVault(role: Role) {
  const { vault, entrants } = ownDuelGuild(role);
  // Members who haven't signed up see zero keys.
  const { keys = 0, opened = 0 } = entrants.get(role.id) ?? {};
  return {
    isBoxOpen: Number(!!vault),
    surplusOpenTime: keys - opened,
    allOpenTime: keys,
    openTime: vault ? secondsUntil(season.end) : 0,
    // The content of closed boxes isn't sent.
    boxList: vault?.boxes.map((box) => ({
      isOpen: Number(!!box.finder),
      ...(box.finder && {
        itemInfo: box.item,
        playerId: box.finder,
        playerName: findCharacter(box.finder)?.record.name,
      }),
    })),
  };
}

on(MsgId.C2S_1116, ({ role }) => describeVault(role));

on(MsgId.C2S_1117, ({ role }, { it }) => {
  const band = ownDuelGuild(role);
  const { boxes } = band.vault ?? refuse(SHUT);
  const entrant = band.entrants.get(role.id);
  // The number of keys never goes down here. With 3 keys and 2 opened boxes one more may be
  // opened, and at 3 opened this refuses.
  if (!entrant || entrant.opened >= entrant.keys) refuse(NO_KEY);
  const box = boxes[it] ?? refuse(NO_BOX);
  if (box.finder) refuse(TAKEN);
  // Throws if the bag is full, before the key is used up.
  bagsOf(role).change((draft) => draft.earn(role, box.tempId, box.count));
  // The handler awaits nothing, so no other request can come between the check of the finder and
  // this line.
  box.finder = role.id;
  entrant.opened++;
  markChanged(band);
});
