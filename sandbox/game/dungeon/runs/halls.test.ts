/*
 * Checks whom each companion follows when makeCompanions fills a raid of three own teams, one
 * hired team and one support team. Two roles are players and the rest become companions, so the
 * expected pairs cover a master, a team head who is a companion, a hiring team and the fallback to
 * the overall leader.
 */
import { expect, test } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { Character } from '../../world/beings/characters.ts';
import { Region } from '../../world/region.ts';
import type { Party, Team } from '../party.ts';
import { makeCompanions } from './halls.ts';

const place = allDungeons.get('f4101')!;
const some = (...names: string[]): Role[] =>
  names.map((name) => newRole({ serverId: 's1', name, race: 1, vocation: VOCATION.WARRIOR, lv: 25 }));

test('in a raid companions follow their team’s leader, and a hired company the team that has hired it', () => {
  const [ava, bram, partner] = some('Ava', 'Bram', 'Partner') as [Role, Role, Role];
  const [captain, mate] = some('Captain', 'Mate') as [Role, Role];
  const [hireling, healer] = some('Hireling', 'Healer') as [Role, Role];
  const teams: Team[] = [
    { gid: '1', kind: 'own', members: [ava] },
    { gid: '2', kind: 'own', members: [bram, partner] },
    { gid: '3', kind: 'own', members: [captain, mate] },
    { gid: '4', kind: 'hired', follows: '2', members: [hireling] },
    { gid: '5', kind: 'support', members: [healer] },
  ];
  // Mate stands before Captain on purpose: Captain's companion has to be created on demand while
  // Mate's leader is looked up, yet the result keeps the order of this list.
  const fellows = [mate, captain, hireling, healer].map((role) => ({ role, skillSet: 0 }));
  const party: Party = {
    mapId: place.id,
    leader: ava,
    allocationType: 0,
    teamMode: 0,
    teams,
    players: [ava, bram],
    fellows: [{ role: partner, skillSet: 0, master: bram }, ...fellows],
  };
  const players = party.players.map((role) => new Character(role, place.entry));
  const companions = makeCompanions(party, players[0]!, place, new Region('nowhere'), players);
  const follows = companions.map(({ role, leader }) =>
    [role, leader.role].map((one) => one.record.name.split('.').at(-1)),
  );
  // Captain and Healer head their own teams, so no other head is found and they fall back to Ava.
  // Hireling's team follows gid 2, whose first member is Bram.
  expect(follows).toEqual([
    ['Partner', 'Bram'],
    ['Mate', 'Captain'],
    ['Captain', 'Ava'],
    ['Hireling', 'Bram'],
    ['Healer', 'Ava'],
  ]);
});
