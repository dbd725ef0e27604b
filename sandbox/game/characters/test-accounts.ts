import { VOCATION } from '../../../src/core/constants/codes.ts';
import { newRole, nextRoleId } from './new-role.ts';
import { loginExtension, loginRecord } from './records.ts';
import { Role } from './role.ts';
import { refreshStrength } from './strength.ts';

/**
 * Functions that equip the characters of test accounts, by account. Features that know the items add these functions.
 */
export const accountOutfitters: Record<string, (role: Role) => void> = {};

function equipAll(account: string, roles: Role[]): Role[] {
  for (const role of roles) accountOutfitters[account]?.(role);
  return roles;
}

/** Makes a character of level 12 who may give GM commands. */
const makeExperienced =
  (name: string) =>
  (serverId: string): Role[] => {
    const role = new Role({ ...loginRecord, id: nextRoleId(), serverId, name: `${serverId}.${name}` }, loginExtension);
    refreshStrength(role);
    return [role];
  };

const makeEight = (serverId: string): Role[] => {
  const names = ['Corin', 'Orla', 'Bram', 'Nessa', 'Hale', 'Tilda', 'Osric', 'Fern'];
  const roles = names.map((name, i) =>
    newRole({ serverId, name, race: (i % 7) + 1, vocation: (i % 6) + 1, lv: 60 - i * 7 }),
  );
  return equipAll('eight', roles);
};

const makeTwo = (serverId: string): Role[] => [
  newRole({ serverId, name: 'Wren', race: 2, vocation: 5, lv: 35 }),
  newRole({ serverId, name: 'Moss', race: 6, vocation: 3, lv: 20 }),
];

/** Makes a character of any level who may give GM commands, with the gear of a regular player. */
const makeExpert =
  (account: string, name: string, race: number, vocation: number, lv: number) =>
  (serverId: string): Role[] =>
    equipAll(account, [newRole({ serverId, name, race, vocation, lv, gm: 1 })]);

/** Makes eight characters of the last level, among them all classes. */
const makeExperts =
  (account: string, ...names: readonly string[]) =>
  (serverId: string): Role[] =>
    names.flatMap((name, i) => makeExpert(account, name, (i % 7) + 1, (i % 6) + 1, 60)(serverId));

/** Makes a character for a test account, and seven others of the same level who join the character's teams. */
const withTeams =
  (make: (serverId: string) => Role[], ...names: readonly string[]) =>
  (serverId: string): Role[] => {
    const [first] = make(serverId) as [Role];
    const { race, vocation, lv, gm } = first.record;
    const others = names.map((name, i) =>
      newRole({ serverId, name, race: ((race + i) % 7) + 1, vocation: ((vocation + i) % 6) + 1, lv, gm }),
    );
    for (const role of others) accountOutfitters.teams?.(role);
    return [first, ...others];
  };

/**
 * Characters of the test account for returning players, by server: old ones on the first three, a new one on the last.
 */
const returningCharacters: Readonly<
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
const makeReturning = (serverId: string): Role[] =>
  (returningCharacters[serverId] ?? []).map(([name, race, vocation, lv]) =>
    newRole({ serverId, name, race, vocation, lv, gm: 1 }),
  );

/**
 * Test accounts with ready-made characters on every server, so that nobody has to play for weeks to see late features.
 */
export const testAccounts: Readonly<Record<string, (serverId: string) => Role[]>> = {
  two: makeTwo,
  eight: makeEight,
  ava: (serverId) => equipAll('ava', makeExperienced('Ava')(serverId)),
  smith: makeExpert('smith', 'Tubal', 1, VOCATION.WARRIOR, 60),
  guard: makeExpert('guard', 'Ward', 1, VOCATION.PALADIN, 30),
  healer: makeExpert('healer', 'Mercy', 2, VOCATION.PRIEST, 30),
  raider: makeExpert('raider', 'Aldous', 1, VOCATION.PALADIN, 60),
  captain: makeExpert('captain', 'Sigrun', 4, VOCATION.MAGE, 60),
  bram: makeExperienced('Bram'),
  orla: makeExperienced('Orla'),
  traveller: makeExperienced('Tibb'),
  scout: makeExperienced('Wynn'),
  sailor: makeExperienced('Finn'),
  review: makeExperienced('Vetta'),
  leader: withTeams(
    makeExpert('leader', 'Lumen', 1, VOCATION.PALADIN, 45),
    'Halla',
    'Orrin',
    'Ulla',
    'Hedda',
    'Brock',
    'Ilka',
    'Dorn',
  ),
  member: withTeams(
    makeExpert('member', 'Mika', 4, VOCATION.HUNTER, 45),
    'Anton',
    'Gerda',
    'Yorik',
    'Hanno',
    'Ulf',
    'Nilo',
    'Bea',
  ),
  elder: makeExpert('elder', 'Ava', 2, VOCATION.HUNTER, 60),
  patron: makeExpert('patron', 'Fortuna', 4, VOCATION.HUNTER, 45),
  loner: makeExpert('loner', 'Lonny', 2, VOCATION.ROGUE, 20),
  champion: makeExperts('champion', 'Brand', 'Sunna', 'Clara', 'Vesna', 'Arne', 'Galen', 'Horst', 'Wenja'),
  rival: makeExperts('rival', 'Ragna', 'Zelda', 'Pia', 'Jost', 'Ferra', 'Ugo', 'Kolja', 'Nyx'),
  merchant: makeExpert('merchant', 'Midas', 1, VOCATION.WARRIOR, 40),
  haggler: makeExpert('haggler', 'Penny', 3, VOCATION.WARRIOR, 40),
  homecomer: makeReturning,
  friends: (serverId) => equipAll('friends', makeExperienced('Rowan')(serverId)),
};
