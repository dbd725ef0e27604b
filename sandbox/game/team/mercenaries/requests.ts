import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { partnersFor, skillSetsOf } from '../../dungeon/companions/partners.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { roomOf } from '../../dungeon/rooms/rooms.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { dismissCompany } from '../rooms/requests.ts';
import { describeForHire, describeOwn, describeRanked } from './describe.ts';
import { favour } from './favourites.ts';
import { askForFirm, firmOf, firms } from './firms.ts';
import { hire } from './hires.ts';
import { askForOthers, marketFor } from './market.ts';
import { describePlaces, register, registerEverywhere } from './registering.ts';
import { claim, describeFirm, describeWages, hiresOf, tokensOf } from './wages.ts';

const UNKNOWN = addReason(11466, 'This team no longer exists.');

/** So many are in a list. */
const LISTED = 20;
/** From so many somebody can choose his five. */
const CHOICE = 10;

on(MsgId.C2S_1001, ({ role }) => describeFirm(role));
on(MsgId.C2S_1002, ({ role }, { str }) => {
  askForFirm(role, str);
  return describeFirm(role);
});

// Registering one's own

function describeTeams(role: Role) {
  const firm = firmOf(role);
  return { list: firm ? describeOwn(firm) : [], tuanbenGroupStatus: describePlaces() };
}

on(MsgId.C2S_1003, ({ role }) => describeTeams(role));

on(MsgId.C2S_1004, ({ role }, { mapId, partnerIds }) => {
  const team = partnerIds.map(({ strValue: id, intValue: skillSet }) => ({ id, skillSet }));
  register(role, mapId, team);
  return describeTeams(role);
});

on(MsgId.C2S_1005, ({ role }) => {
  registerEverywhere(role);
  return describeTeams(role);
});

on(MsgId.C2S_1006, ({ role }, { str }) => {
  const registered = firmOf(role)?.teamFor(str) ?? [];
  const ids = registered.map((fellow) => fellow.role.id);
  const others = partnersFor(role, undefined, CHOICE).filter((fellow) => !ids.includes(fellow.role.id));
  const partners = [...registered, ...others];
  return {
    players: partners.map(({ role: partner }) => describeMember({ role: partner })),
    skillPrograms: partners.map((partner) => ({ list: skillSetsOf(partner) })),
  };
});

// What they bring

on(MsgId.C2S_1007, ({ role }) => describeWages(role));

on(MsgId.C2S_1008, ({ role }) => claim(role));

on(MsgId.C2S_1009, () => {
  const hired = firms().filter((firm) => hiresOf(firm) > 0);
  hired.sort((a, b) => tokensOf(b) - tokensOf(a) || hiresOf(b) - hiresOf(a));
  return { list: hired.slice(0, LISTED).map(describeRanked) };
});

// Hiring others

on(MsgId.C2S_1010, ({ role }, { strValue: mapId, intValue: isRefresh, intValue2: low, intValue3: high }) => {
  if (isRefresh) askForOthers(role);
  const room = roomOf(role);
  if (room?.leader === role) room.lastChoice = Date.now();
  const { band, offers } = marketFor(role, mapId, [low, high]);
  const [leftZhanli, rightZhanli] = band;
  return { list: offers.map((offer) => describeForHire(role, offer, mapId)), leftZhanli, rightZhanli };
});

on(MsgId.C2S_1011, ({ role }, wish) => {
  const firm = firms().find(({ id }) => id === wish.strValue) ?? refuse(UNKNOWN);
  favour(role, firm, wish.intValue === 1);
  return wish;
});

on(MsgId.C2S_1012, ({ role }, { intValue: isDismissal, strValue: teamId }) => {
  if (isDismissal) dismissCompany(role, teamId);
  else hire(role, teamId);
  return { str: teamId };
});
