import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { newestServer } from '../login/servers.ts';
import { on } from '../server/handlers.ts';
import { ALLIES, everybody } from './people.ts';
import { profileOf } from './profiles.ts';

/** So many are in a list. */
const LISTED = 100;
/** So many servers play together. */
const TOGETHER = 8;

const powerOf = (role: Role): number => role.netData.getNumber(NET_ATT.net_zhanli);

on(MsgId.C2S_391, ({ role }, { it: vocation }) => {
  const all = everybody().filter(({ record }) => record.vocation === vocation);
  const ranked = all.sort((a, b) => powerOf(b) - powerOf(a)).slice(0, LISTED);
  const rankPlayer = ranked.map((one, i) => {
    const { id, name, serverId, lv } = one.record;
    const playerInfo = profileOf(one);
    return { id, name, serverId, lv, zhanli: powerOf(one), rank: i + 1, talent: playerInfo.currSkillIndex, playerInfo };
  });
  return { myRank: ranked.indexOf(role) + 1 || -1, rankPlayer };
});

/** `it` 0: where mercenaries are for hire. Arenas and battleground have fewer. */
on(MsgId.C2S_1194, ({ role }, { it }) => {
  const first = newestServer.index - TOGETHER + 1;
  const all = Array.from({ length: TOGETHER }, (_, i) => `s${first + i}`);
  return { serverIds: { strs: it ? [...new Set([role.serverId, ...ALLIES])] : all } };
});
