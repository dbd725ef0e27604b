import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { guildLairs } from '../../../../tables/dungeons/lairs.ts';
import { GearQuality, gearLevelAt } from '../../../../tables/gear.ts';
import { SHARE } from '../../../../tables/guild-bosses.ts';
import type { Role } from '../../../characters/role.ts';
import { doors } from '../../../dungeon/runs/requests.ts';
import { alone, enter, runOf } from '../../../dungeon/runs/runs.ts';
import { find } from '../../../items/dissolving.ts';
import { anyPiece } from '../../../items/loot.ts';
import { uses } from '../../../items/uses.ts';
import { belongings } from '../../../login/entering.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { visitors } from '../../../world/visitors.ts';
import { somebody } from '../../people.ts';
import { describeKin } from '../describe.ts';
import { guildOf, hisGuild } from '../guilds.ts';
import { Challenge } from './challenge.ts';
import {
  canRepeat,
  freeChallenges,
  hasChest,
  hisHunt,
  openChest,
  payChallenge,
  repeatChallenge,
  unlockBoss,
} from './deeds.ts';
import { type Hunt, huntsOf } from './hunt.ts';

const FALLEN = addReason(11329, 'Revive your character first.');
const UNKNOWN = addReason(11328, 'This player no longer exists.');

for (const mapId of guildLairs.keys())
  doors.set(mapId, (role) => {
    if (visitors.get(role)?.isDead) refuse(FALLEN);
    payChallenge(role, mapId);
    const guild = hisGuild(role);
    enter(alone(role, mapId), (party, now) => new Challenge(party, guild, now));
  });

on(MsgId.C2S_277, ({ role }) => {
  const run = runOf(role);
  return run instanceof Challenge ? run.describe(Date.now()) : {};
});

/** 0: he has no chest yet, 1: it is ready, 2: it is open. Once all are open, so is his. */
function chestOf(role: Role, hunt: Hunt): number {
  if (!hunt.isFallen) return 0;
  return hasChest(role, hunt) ? 1 : 2;
}

on(MsgId.C2S_274, ({ role }) => {
  const guild = guildOf(role);
  return {
    bossInfo: Array.from(guild ? huntsOf(guild) : [], ([mapId, hunt]) => ({
      mapId,
      enable: Number(hunt.isOpen),
      sumDamage: hunt.harm,
      lefttimeBox: hunt.chests,
      myFreeCount: freeChallenges(role),
      canQuick: Number(canRepeat(role, hunt)),
      myAwardStatus: chestOf(role, hunt),
    })),
  };
});

on(MsgId.C2S_271, ({ role }, { intValue, strValue }) => {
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
  const ranking = [...hisHunt(role, str).harmBy].toSorted(([, one], [, other]) => other - one);
  return {
    arenaRankPlayer: ranking.flatMap(([id, score], i) => {
      const one = somebody(id);
      if (!one) return [];
      const { name, lv, vocation } = one.record;
      const fight = one.netData.getNumber(NET_ATT.net_zhanli);
      return { id, name, lv, vocation, fight, score, rank: i + 1, curTouxinag: belongings.avatar(one) };
    }),
  };
});
on(MsgId.C2S_276, ({ role }, { str }) => ({ logs: hisHunt(role, str).log }));

/** What each character of whoever plays him there has done. */
on(MsgId.C2S_281, ({ role }, { str1: mapId, str2: id }) => {
  const { harmBy } = hisHunt(role, mapId);
  const kin = describeKin(somebody(id) ?? refuse(UNKNOWN));
  return { ...kin, longValue: kin.playerInfo.map(({ playerMsg }) => harmBy.get(playerMsg!.id!) ?? 0) };
});

const { RARE, EPIC } = GearQuality;
/** How often there is something better in a share. */
const LUCK = 0.25;

uses.set(SHARE, (role, draft, count) => {
  const lv = gearLevelAt(role.record.lv);
  for (let i = 0; i < count; i++) {
    const quality = Math.random() < LUCK ? EPIC : RARE;
    find(role, draft, anyPiece(role, { set: ItemIndex.bodyEquip1, lv, quality }));
  }
});
