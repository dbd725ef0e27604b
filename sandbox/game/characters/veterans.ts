/*
 * Builds ready-made characters for named accounts: `veterans` maps each account to a function that
 * takes a server id and makes new roles on each call. The factories take name, race, vocation and
 * level first and the server id later, so no role is made when the module loads. `luggage` starts
 * empty and is read only while roles are being made, so its functions must be registered before
 * that.
 */
import { VOCATION } from '../../../src/core/constants/codes.ts';
import { newRole, nextRoleId } from './new-role.ts';
import { loginExtension, loginRecord } from './records.ts';
import { Role } from './role.ts';
import { refresh } from './strength.ts';

/** Whoever knows of things packs their bags, by account. */
export const luggage: Record<string, (role: Role) => void> = {};

/**
 * Passes the roles one by one to the account's function and returns the same array. An account
 * without an entry in `luggage` gets its roles as they are.
 */
function packed(account: string, roles: Role[]): Role[] {
  for (const role of roles) luggage[account]?.(role);
  return roles;
}

/** Level 12, and allowed to give orders. */
const experienced =
  (name: string) =>
  (serverId: string): Role[] => {
    // The spread comes first, so the new id, server and name replace those of `loginRecord`. It
    // copies only the top level: nested values stay shared with that record. On server `s3`, Ava
    // is named `s3.Ava`.
    const role = new Role({ ...loginRecord, id: nextRoleId(), serverId, name: `${serverId}.${name}` }, loginExtension);
    refresh(role);
    return [role];
  };

const eight = (serverId: string): Role[] => {
  const names = ['Corin', 'Orla', 'Bram', 'Nessa', 'Hale', 'Tilda', 'Osric', 'Fern'];
  // Levels fall by 7 from 60 to 11. Race runs from 1 to 7 and then starts again at 1, vocation
  // from 1 to 6 and then 1, 2. A tenth name would get level -3.
  const roles = names.map((name, i) =>
    newRole({ serverId, name, race: (i % 7) + 1, vocation: (i % 6) + 1, lv: 60 - i * 7 }),
  );
  return packed('eight', roles);
};

/**
 * Doesn't go through `packed`, so an entry `two` in `luggage` would have no effect here.
 */
const two = (serverId: string): Role[] => [
  newRole({ serverId, name: 'Wren', race: 2, vocation: 5, lv: 35 }),
  newRole({ serverId, name: 'Moss', race: 6, vocation: 3, lv: 20 }),
];

/** Allowed to give orders, with what somebody has who has done the same for long. */
const expert =
  (account: string, name: string, race: number, vocation: number, lv: number) =>
  (serverId: string): Role[] =>
    packed(account, [newRole({ serverId, name, race, vocation, lv, gm: 1 })]);

/** Eight of them at the last level, of all classes. */
const experts =
  (account: string, ...names: readonly string[]) =>
  (serverId: string): Role[] =>
    names.flatMap((name, i) => expert(account, name, (i % 7) + 1, (i % 6) + 1, 60)(serverId));

/** With seven others of his level, who fight in his teams. */
const withTeams =
  (make: (serverId: string) => Role[], ...names: readonly string[]) =>
  (serverId: string): Role[] => {
    // Only the first role is kept, so `make` must return at least one. An `expert` has been packed
    // under its own account by now.
    const [first] = make(serverId) as [Role];
    const { race, vocation, lv, gm } = first.record;
    // Counts on from the first role's race and vocation, starting again at 1 after 7 and 6. For
    // race 1 the seven others get 2 to 7 and then 1; the sixth has the first role's vocation.
    const others = names.map((name, i) =>
      newRole({ serverId, name, race: ((race + i) % 7) + 1, vocation: ((vocation + i) % 6) + 1, lv, gm }),
    );
    for (const role of others) luggage.teams?.(role);
    return [first, ...others];
  };

/** Where he has lived before, and where he begins anew. */
const homes: Readonly<
  Record<string, readonly (readonly [name: string, race: number, vocation: number, lv: number])[]>
> = {
  s3: [
    ['Odis', 1, VOCATION.WARRIOR, 55],
    ['Penna', 2, VOCATION.HUNTER, 41],
    ['Telma', 3, VOCATION.PRIEST, 33],
    ['Akos', 4, VOCATION.MAGE, 18],
  ],
  s17: [['Ithaca', 2, VOCATION.MAGE, 32]],
  s30: [
    ['Nestor', 5, VOCATION.WARRIOR, 38],
    ['Argo', 6, VOCATION.ROGUE, 12],
  ],
  s45: [['Nobody', 1, VOCATION.PALADIN, 1]],
};
/**
 * A server that isn't in `homes` gives an empty list. These roles aren't packed either.
 */
const homecomer = (serverId: string): Role[] =>
  (homes[serverId] ?? []).map(([name, race, vocation, lv]) => newRole({ serverId, name, race, vocation, lv, gm: 1 }));

/** Accounts that find characters on every server, so that nobody has to play for weeks to see what they see. */
export const veterans: Readonly<Record<string, (serverId: string) => Role[]>> = {
  two,
  eight,
  ava: (serverId) => packed('ava', experienced('Ava')(serverId)),
  smith: expert('smith', 'Tubal', 1, VOCATION.WARRIOR, 60),
  guard: expert('guard', 'Ward', 1, VOCATION.PALADIN, 30),
  healer: expert('healer', 'Mercy', 2, VOCATION.PRIEST, 30),
  raider: expert('raider', 'Aldous', 1, VOCATION.PALADIN, 60),
  captain: expert('captain', 'Sigrun', 4, VOCATION.MAGE, 60),
  bram: experienced('Bram'),
  orla: experienced('Orla'),
  traveller: experienced('Tibb'),
  scout: experienced('Wynn'),
  sailor: experienced('Finn'),
  review: experienced('Vetta'),
  leader: withTeams(
    expert('leader', 'Lumen', 1, VOCATION.PALADIN, 45),
    'Halla',
    'Orrin',
    'Ulla',
    'Hedda',
    'Brock',
    'Ilka',
    'Dorn',
  ),
  member: withTeams(
    expert('member', 'Mika', 4, VOCATION.HUNTER, 45),
    'Anton',
    'Gerda',
    'Yorik',
    'Hanno',
    'Ulf',
    'Nilo',
    'Bea',
  ),
  elder: expert('elder', 'Ava', 2, VOCATION.HUNTER, 60),
  patron: expert('patron', 'Fortuna', 4, VOCATION.HUNTER, 45),
  loner: expert('loner', 'Lonny', 2, VOCATION.ROGUE, 20),
  champion: experts('champion', 'Brand', 'Sunna', 'Clara', 'Vesna', 'Arne', 'Galen', 'Horst', 'Wenja'),
  rival: experts('rival', 'Ragna', 'Zelda', 'Pia', 'Jost', 'Ferra', 'Ugo', 'Kolja', 'Nyx'),
  merchant: expert('merchant', 'Midas', 1, VOCATION.WARRIOR, 40),
  haggler: expert('haggler', 'Penny', 3, VOCATION.WARRIOR, 40),
  homecomer,
  friends: (serverId) => packed('friends', experienced('Rowan')(serverId)),
};
