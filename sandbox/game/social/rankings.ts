import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { newestServer } from '../login/servers.ts';
import { on } from '../server/handlers.ts';
import { profileOf } from './profiles.ts';
import { ALLIED_SERVERS, allCharacters } from './simulated-players.ts';

/** Number of characters in a ranking. */
const RANKING_LENGTH = 100;
/** Number of servers that share their mercenaries. */
const SERVERS_PER_GROUP = 8;

const powerOf = (role: Role): number => role.netData.getNumber(NET_ATT.net_zhanli);

on(MsgId.C2S_391, ({ role }, { it: vocation }) => {
  const all = allCharacters().filter(({ record }) => record.vocation === vocation);
  const ranked = all.sort((a, b) => powerOf(b) - powerOf(a)).slice(0, RANKING_LENGTH);
  const rankPlayer = ranked.map((one, i) => {
    const { id, name, serverId, lv } = one.record;
    const playerInfo = profileOf(one);
    return { id, name, serverId, lv, zhanli: powerOf(one), rank: i + 1, talent: playerInfo.currSkillIndex, playerInfo };
  });
  return { myRank: ranked.indexOf(role) + 1 || -1, rankPlayer };
});

/**
 * Returns the ids of the servers that play together: for hiring mercenaries (`it` 0), or else for arenas and
 * battlegrounds, which fewer servers share.
 */
on(MsgId.C2S_1194, ({ role }, { it }) => {
  const first = newestServer.index - SERVERS_PER_GROUP + 1;
  const all = Array.from({ length: SERVERS_PER_GROUP }, (_, i) => `s${first + i}`);
  return { serverIds: { strs: it ? [...new Set([role.serverId, ...ALLIED_SERVERS])] : all } };
});
