import type { Body } from '../../../net/bodies';

export type StrongholdOwners = Body<'BattlefieldStrongholdInfo'>;

export const isBattleground = (mapId: string): boolean => mapId.includes('fmxzc');

export interface Stronghold {
  field: keyof StrongholdOwners;
  flag: `${keyof StrongholdOwners}Flag`;
  label: string;
  /** Ids of the flags that can stand at the stronghold: a neutral one, and one for each side. */
  tempIds: readonly string[];
}

export const strongholds: readonly Stronghold[] = [
  { field: 'blueFarm', flag: 'blueFarmFlag', label: 'Farm', tempIds: ['Cj50050117', 'Cj50050118', 'Cj50050119'] },
  { field: 'redFarm', flag: 'redFarmFlag', label: 'Farm', tempIds: ['Cj50050105', 'Cj50050106', 'Cj50050107'] },
  { field: 'logging', flag: 'loggingFlag', label: 'Lumber Mill', tempIds: ['Cj50050108', 'Cj50050109', 'Cj50050110'] },
  { field: 'smithy', flag: 'smithyFlag', label: 'Blacksmith', tempIds: ['Cj50050111', 'Cj50050112', 'Cj50050113'] },
  { field: 'mine', flag: 'mineFlag', label: 'Mine', tempIds: ['Cj50050114', 'Cj50050115', 'Cj50050116'] },
];

/** Stronghold to which a flag belongs. */
export const strongholdOf = (tempId: string): Stronghold | undefined =>
  strongholds.find(({ tempIds }) => tempIds.includes(tempId));

/** Type of the notice that a side has captured a flag. */
export const FLAG_CAPTURED = 3;
