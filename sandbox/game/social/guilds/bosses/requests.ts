/*
 * Connects the client's messages about guild bosses, and the gear box item, to the functions that
 * hold the rules. Entering a lair pays for a challenge and then starts a solo run, whose state can
 * be asked for while it lasts. The other handlers read or change the guild's hunts, which are
 * found by map id, and changes go through the boss actions. A refusal ends a handler early, so its
 * answer is built only after the checks have passed.
 */
import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { guildLairs } from '../../../../tables/dungeons/lairs.ts';
import { GearQuality, gearLevelAt } from '../../../../tables/gear.ts';
import { GEAR_BOX } from '../../../../tables/guild-bosses.ts';
import type { Role } from '../../../characters/role.ts';
import { soloEntrances } from '../../../dungeon/runs/requests.ts';
import { runOf, soloParty, startFreeRun } from '../../../dungeon/runs/runs.ts';
import { giveFound } from '../../../items/dissolving.ts';
import { randomPieceFor } from '../../../items/loot.ts';
import { uses } from '../../../items/uses.ts';
import { characterData } from '../../../login/character-data.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { playedCharacters } from '../../../world/played-characters.ts';
import { findCharacter } from '../../simulated-players.ts';
import { describeAccountOf } from '../describe.ts';
import { guildOf, requireGuild } from '../guilds.ts';
import {
  canRepeat,
  freeChallenges,
  hasChest,
  openChest,
  payChallenge,
  repeatChallenge,
  requireHunt,
  unlockBoss,
} from './boss-actions.ts';
import { GuildBossRun } from './challenge.ts';
import { type GuildBossHunt, huntsOf } from './hunt.ts';

const FALLEN = addReason(11329, 'Revive your character first.');
const UNKNOWN = addReason(11328, 'This player no longer exists.');

for (const mapId of guildLairs.keys())
  soloEntrances.set(mapId, (role) => {
    // This check has to come before the payment, or a dead character would lose a challenge
    // without entering.
    if (playedCharacters.get(role)?.isDead) refuse(FALLEN);
    payChallenge(role, mapId);
    const guild = requireGuild(role);
    // The guild is looked up on entry and kept by the callback, so the run works with that guild
    // and doesn't look it up again.
    startFreeRun(soloParty(role, mapId), (party, now) => new GuildBossRun(party, guild, now));
  });

on(MsgId.C2S_277, ({ role }) => {
  // A character can be in another kind of run or in none, and then the answer is empty.
  const run = runOf(role);
  return run instanceof GuildBossRun ? run.describe(Date.now()) : {};
});

/** Returns the state of the chest for a member. 0: not available yet, 1: ready, 2: opened, or no chest is left. */
function chestStateOf(role: Role, hunt: GuildBossHunt): number {
  // The fall of the boss is checked first, since a missing chest would otherwise be reported as 2
  // while the boss still lives.
  if (!hunt.isFallen) return 0;
  return hasChest(role, hunt) ? 1 : 2;
}

on(MsgId.C2S_274, ({ role }) => {
  const guild = guildOf(role);
  // Without a guild the list is empty and nothing is refused. The number of free challenges
  // depends only on the character, so it is the same for all bosses.
  return {
    bossInfo: Array.from(guild ? huntsOf(guild) : [], ([mapId, hunt]) => ({
      mapId,
      enable: Number(hunt.isOpen),
      sumDamage: hunt.harm,
      lefttimeBox: hunt.chests,
      myFreeCount: freeChallenges(role),
      canQuick: Number(canRepeat(role, hunt)),
      myAwardStatus: chestStateOf(role, hunt),
    })),
  };
});

on(MsgId.C2S_271, ({ role }, { intValue, strValue }) => {
  // An `intValue` other than 1 is passed on as false. The answer repeats the request once the boss
  // is unlocked.
  unlockBoss(role, strValue, intValue === 1);
  return { intValue, strValue };
});
on(MsgId.C2S_272, ({ role }, { str }) => {
  repeatChallenge(role, str);
  return { str };
});
on(MsgId.C2S_273, ({ role }, { str }) => {
  openChest(role, str);
  return { str };
});

on(MsgId.C2S_275, ({ role }, { str }) => {
  // Sorts a copy with the highest damage first. Equal damage keeps the order of `harmBy`, and the
  // hunt itself isn't reordered.
  const ranking = [...requireHunt(role, str).harmBy].toSorted(([, one], [, other]) => other - one);
  return {
    arenaRankPlayer: ranking.flatMap(([id, score], i) => {
      // A character who can't be found is skipped but still uses up a rank: if the second of three
      // is missing, the others have ranks 1 and 3.
      const one = findCharacter(id);
      if (!one) return [];
      const { name, lv, vocation } = one.record;
      const fight = one.netData.getNumber(NET_ATT.net_zhanli);
      return { id, name, lv, vocation, fight, score, rank: i + 1, curTouxinag: characterData.avatar(one) };
    }),
  };
});
on(MsgId.C2S_276, ({ role }, { str }) => ({ logs: requireHunt(role, str).log }));

/** Returns the damage of each character who belongs to the same account. */
on(MsgId.C2S_281, ({ role }, { str1: mapId, str2: id }) => {
  const { harmBy } = requireHunt(role, mapId);
  const kin = describeAccountOf(findCharacter(id) ?? refuse(UNKNOWN));
  // The damage values are in the same order as `playerInfo`, so the two lists can be matched by
  // index. Whoever did no damage gets 0, as in 0, 5000, 0.
  return { ...kin, longValue: kin.playerInfo.map(({ playerMsg }) => harmBy.get(playerMsg!.id!) ?? 0) };
});

const { RARE, EPIC } = GearQuality;
/** Chance that a gear box contains Epic gear; otherwise the gear is Rare. */
const EPIC_CHANCE = 0.25;

uses.set(GEAR_BOX, (role, draft, count) => {
  // The gear level follows from the character's level when the boxes are opened, and is the same
  // for all boxes of one use.
  const lv = gearLevelAt(role.record.lv);
  for (let i = 0; i < count; i++) {
    // Rolled again for each box. A roll of 0.24 gives Epic gear, while 0.25 already gives Rare.
    const quality = Math.random() < EPIC_CHANCE ? EPIC : RARE;
    giveFound(role, draft, randomPieceFor(role, { set: ItemIndex.bodyEquip1, lv, quality }));
  }
});
