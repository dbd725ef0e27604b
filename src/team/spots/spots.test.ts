/*
 * Checks which hunting spots the manager offers for a given strength, and in which order. Each
 * case fills the three tables that the manager joins, sets the player's two attributes and
 * compares the ids that come back.
 */
import { expect, test } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { TuijianGuajiManager } from './tuijian-guaji-manager';

/**
 * Both values rise from row to row, because the search stops at the first spot that is too hard.
 */
const demands = [
  [100, 50],
  [200, 80],
  [300, 120],
  [400, 150],
  [500, 200],
] as const;

// The weaker value decides: 900 stamina with 60 armour fails the second spot, which needs 80, so
// the list starts with spot 1 and three harder ones follow.
test.each([
  [250, 100, ['2', '3', '4', '5']],
  [200, 80, ['2', '3', '4', '5']],
  [150, 60, ['1', '2', '3', '4']],
  [500, 230, ['5']],
  [900, 900, ['5']],
  [900, 60, ['1', '2', '3', '4']],
  [50, 900, []],
])('finds the spots for %i stamina and %i armour', (stamina, armor, ids) => {
  setTable(
    DataFileName.TuijianGuajiMonster,
    demands.map(([stamina, armor], i) => ({
      id: `${i + 1}`,
      monsterId: 'm',
      zuobiao: ['m1', '1', '1'],
      stamina,
      armor,
    })),
  );
  setTable(DataFileName.MonsterData, [{ id: 'm', name: 'Moth', monsteHead: 'moth', lv: 9, dongtaiLevel: [8, 9] }]);
  setTable(DataFileName.MapConfig, [{ id: 'm1', name: 'Marshbrook' }]);
  const { netData } = GlobalData.playerData;
  netData.setValue(NET_ATT.net_naiLi, stamina);
  netData.setValue(NET_ATT.net_defense, armor);
  const spots = TuijianGuajiManager.getGuajiMonster();
  expect(spots.map(({ id }) => id)).toEqual(ids);
  if (spots[0]) expect(spots[0]).toMatchObject({ name: 'Moth', avatar: 'moth', lv: 9, mapName: 'Marshbrook' });
});
