/*
 * Connects the client's requests about mercenaries with the functions that found, register,
 * describe, pay and hire companies. Importing it is enough to attach the handlers. They translate
 * general message fields such as strValue and intValue into ids and choices, and leave the checks
 * on teams and hiring to the called functions.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { partnersFor, skillSetsOf } from '../../dungeon/companions/partners.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { roomOf } from '../../dungeon/rooms/rooms.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { dismissHiredTeam } from '../rooms/requests.ts';
import { allCompanies, companyOf, foundByPlayer } from './companies.ts';
import { describeForHire, describeOwn, describeRanked } from './describe.ts';
import { claimEarnings, describeCompany, describeEarnings, hiresOf, tokensOf } from './earnings.ts';
import { setFavourite } from './favourites.ts';
import { hireTeam } from './hires.ts';
import { marketFor, refreshMarket } from './market.ts';
import { describePlaces, registerEverywhere, registerTeam } from './registering.ts';

const UNKNOWN = addReason(11466, 'This team no longer exists.');

/** Number of companies in the ranking. */
const RANKING_LENGTH = 20;
/** Number of partners from whom a player can choose the five members of a team. */
const PARTNER_CHOICES = 10;

on(MsgId.C2S_1001, ({ role }) => describeCompany(role));
on(MsgId.C2S_1002, ({ role }, { str }) => {
  foundByPlayer(role, str);
  return describeCompany(role);
});

// Registering teams

function describeTeams(role: Role) {
  const firm = companyOf(role);
  // A character without a company still learns which places are open.
  return { list: firm ? describeOwn(firm) : [], tuanbenGroupStatus: describePlaces() };
}

on(MsgId.C2S_1003, ({ role }) => describeTeams(role));

on(MsgId.C2S_1004, ({ role }, { mapId, partnerIds }) => {
  const team = partnerIds.map(({ strValue: id, intValue: skillSet }) => ({ id, skillSet }));
  registerTeam(role, mapId, team);
  return describeTeams(role);
});

on(MsgId.C2S_1005, ({ role }) => {
  registerEverywhere(role);
  return describeTeams(role);
});

on(MsgId.C2S_1006, ({ role }, { str }) => {
  const registered = companyOf(role)?.teamFor(str) ?? [];
  const ids = registered.map((fellow) => fellow.role.id);
  // Partners registered for this raid come first in the answer, so they are removed here to keep
  // anybody from appearing twice.
  const others = partnersFor(role, undefined, PARTNER_CHOICES).filter((fellow) => !ids.includes(fellow.role.id));
  const partners = [...registered, ...others];
  // Both lists follow the order of partners, so the same index belongs to the same partner in
  // each.
  return {
    players: partners.map(({ role: partner }) => describeMember({ role: partner })),
    skillPrograms: partners.map((partner) => ({ list: skillSetsOf(partner) })),
  };
});

// Earnings of the company

on(MsgId.C2S_1007, ({ role }) => describeEarnings(role));

on(MsgId.C2S_1008, ({ role }) => claimEarnings(role));

on(MsgId.C2S_1009, () => {
  const hired = allCompanies().filter((firm) => hiresOf(firm) > 0);
  // Tokens have a weekly maximum, so much-hired companies can be equal in them. The number of
  // hires then decides: with 300 tokens each, 46 hires come before 31.
  hired.sort((a, b) => tokensOf(b) - tokensOf(a) || hiresOf(b) - hiresOf(a));
  return { list: hired.slice(0, RANKING_LENGTH).map(describeRanked) };
});

// Hiring a company

on(MsgId.C2S_1010, ({ role }, { strValue: mapId, intValue: isRefresh, intValue2: low, intValue3: high }) => {
  // Must happen before marketFor, which mixes the number of refreshes into the order that decides
  // who is busy.
  if (isRefresh) refreshMarket(role);
  const room = roomOf(role);
  // Only the leader's requests count as choosing. While the choice is recent, simulated players
  // don't fill the room.
  if (room?.leader === role) room.lastChoice = Date.now();
  // For [0, 0] marketFor chooses the range itself, so the answer carries the range that was used
  // instead of the requested one.
  const { band, offers } = marketFor(role, mapId, [low, high]);
  const [leftZhanli, rightZhanli] = band;
  return { list: offers.map((offer) => describeForHire(role, offer, mapId)), leftZhanli, rightZhanli };
});

on(MsgId.C2S_1011, ({ role }, wish) => {
  const firm = allCompanies().find(({ id }) => id === wish.strValue) ?? refuse(UNKNOWN);
  // The value 1 marks a favourite; any other value removes the mark.
  setFavourite(role, firm, wish.intValue === 1);
  return wish;
});

on(MsgId.C2S_1012, ({ role }, { intValue: isDismissal, strValue: teamId }) => {
  if (isDismissal) dismissHiredTeam(role, teamId);
  else hireTeam(role, teamId);
  return { str: teamId };
});
