/*
 * Turns guilds, members and accounts into the bodies of answers to the client. Guild data holds
 * ids, so names, power and avatars are read from the characters when an answer is built. Where a
 * list is made from ids, a character who can't be found is left out, so a list can be shorter than
 * the member count beside it. The descriptions change nothing; only the donation counter is handed
 * out for others to increase.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { accounts } from '../../login/accounts.ts';
import { characterData } from '../../login/character-data.ts';
import { tallyOf } from '../../server/tallies.ts';
import { describeRole } from '../../world/played-characters.ts';
import { findCharacter } from '../simulated-players.ts';
import type { Guild, Member } from './guild.ts';
import { memberOf } from './guilds.ts';
import { invitations } from './joining.ts';
import { offlineMs } from './presence.ts';

const SECOND = 1000;

/**
 * Counter for a character's donations today, of gold (`kind` 0) or diamonds (1). The counter stays when the character
 * changes the guild.
 */
export const donationsToday = (role: Role, kind: number) => tallyOf(`donation ${kind}`, role, 'day');

/**
 * `auto` is reversed: 0 means that the guild accepts newcomers automatically, 1 that it doesn't.
 */
export const describeGuild = ({ lv, money, members, notice, isAutomatic, limitLv }: Guild) => ({
  lv,
  money,
  info: notice,
  limitLv,
  count: members.size,
  auto: isAutomatic ? 0 : 1,
});
/**
 * Also works without a guild: rank and `weekJXNum` are then 0, while the two counts of today
 * remain, because they belong to the character and not to the membership.
 */
export const describeOwn = (role: Role) => ({
  rank: memberOf(role)?.job ?? 0,
  moneyJXNum: donationsToday(role, 0).count,
  goldJXNum: donationsToday(role, 1).count,
  weekJXNum: memberOf(role)?.donations ?? 0,
});

/**
 * Keeps the order in which the ids are stored in the set of applicants.
 */
export const describeApplicants = ({ applicants }: Guild): PartialBody<Body<'BangPaiApplyList'>>[] =>
  [...applicants].flatMap((id) => {
    const role = findCharacter(id);
    if (!role) return [];
    const { name, lv, vocation } = role.record;
    const zhanli = role.netData.getNumber(NET_ATT.net_zhanli);
    return { id, name, lv, vocation, zhanli, touxiang: characterData.avatar(role) };
  });

/**
 * Returns a list of one entry, or an empty one if the character can't be found, so that `flatMap`
 * drops the member.
 */
function describeMember({ id, job, week, given }: Member): PartialBody<Body<'BangPaiMemberBuilder'>>[] {
  const role = findCharacter(id);
  if (!role) return [];
  const { name, lv, race, vocation, serverId } = role.record;
  return [
    {
      id,
      name,
      lv,
      race,
      vocation,
      serverId,
      rank: job,
      weekCount: week,
      allCount: given,
      zhanDouLi: role.netData.getNumber(NET_ATT.net_zhanli),
      touxiangId: characterData.avatar(role),
      junxianId: characterData.militaryRank(role),
      status: Math.ceil(offlineMs(id) / SECOND),
    },
  ];
}

/** Returns all characters of the same account on this server. */
export const charactersOfAccount = (role: Role): readonly Role[] =>
  [...accounts.values()].map(({ roles }) => roles.get(role.serverId) ?? []).find((roles) => roles.includes(role)) ?? [
    role,
  ];

/** Describes all characters of the same account for other players, with the id of the character who was online last. */
export function describeAccountOf(role: Role) {
  const kin = charactersOfAccount(role);
  // The shortest time offline comes first, and equal times keep the account's order. The account's
  // list contains at least `role` itself, so the default only satisfies the type.
  const [latest = role] = kin.toSorted((a, b) => offlineMs(a.id) - offlineMs(b.id));
  // `playerInfo` keeps the order of the account, not the sorted one.
  return { id: latest.id, playerInfo: kin.map(describeRole) };
}

/** Returns the member with the most power, the leader, and the member with the highest contribution. */
function findTop({ members, leader }: Guild): Role[] {
  // Keeps character and member together, because power is read from the one and contribution from
  // the other.
  const all = [...members.values()].flatMap((member) => {
    const role = findCharacter(member.id);
    return role ? [{ role, member }] : [];
  });
  // Sorts a copy in descending order, so of equals the earlier member wins. It fails on an empty
  // list and must only be called when `all` has entries.
  const best = (worth: (one: (typeof all)[number]) => number) => all.toSorted((a, b) => worth(b) - worth(a))[0]!.role;
  const power = ({ role }: (typeof all)[number]) => role.netData.getNumber(NET_ATT.net_zhanli);
  // The order of the three is fixed, and one character can fill several places. If the leader
  // can't be found, the strongest member stands in.
  return all.length ? [best(power), findCharacter(leader.id) ?? best(power), best(({ member }) => member.given)] : [];
}

/**
 * `top` is worked out from the whole guild, and is empty if none of its members can be found.
 */
export const describeRoster = (guild: Guild): PartialBody<Answers[240]> => ({
  guildId: guild.id,
  list: [...guild.members.values()].flatMap(describeMember),
  top: findTop(guild).map(describeRole),
});

/** Describes a guild in the list for players who look for a guild. */
export function describeInList(role: Role, guild: Guild): PartialBody<Body<'BangPaiListResp_Guild'>> {
  const { id, name, lv, members, level, limitLv, isAutomatic, applicants } = guild;
  const leader = findCharacter(guild.leader.id);
  // Invitations are stored by the invited character first, then by guild, so this finds only an
  // invitation of this player to this guild.
  const inviter = invitations.get(role.id)?.get(id);
  // The picture shows who invited the player, if anybody did, and otherwise the leader. With
  // neither, the avatar is an empty string.
  const face = inviter ?? leader;
  return {
    id,
    name,
    lv,
    limitLv,
    count: members.size,
    maxCount: level.maxCount,
    leader: leader?.record.name ?? '',
    touxiangId: face ? characterData.avatar(face) : '',
    auto: isAutomatic ? 0 : 1,
    applied: Number(applicants.has(role.id)),
    inviter: inviter?.record.name ?? '',
  };
}
