/*
 * Checks the two ways in which tables depend on the player's camp: a separate table for camp 2,
 * and columns of the same row that replace others.
 */
import { beforeEach, expect, it } from 'vitest';
import { GlobalData } from '../record/global-data';
import { NET_ATT } from '../record/net-att';
import { ConfigManager } from './config-manager';
import { DataFileName } from './data-file-name';
import { table } from './table';
import { setTable } from './testing';

const joinCamp = (camp: number) => GlobalData.setPlayerValue(NET_ATT.net_camp_type, camp);
beforeEach(() => GlobalData.destroy());

it('reads the table of the player’s current faction', () => {
  const reputation = table<{ name: string }>(DataFileName.ShengWangData);
  setTable(DataFileName.ShengWangData, [{ id: '1', name: 'Highgate' }]);
  setTable(DataFileName.ShengWangDataBuLuo, [{ id: '1', name: 'Ashen Hearth' }]);
  // The same table object serves all three camps, so it has to choose the rows on each call. Camps
  // 0 and 1 read the first table.
  const names = [0, 2, 1].map((camp) => {
    joinCamp(camp);
    return [reputation.get(1)?.name, reputation.all()[0]?.name];
  });
  expect(names).toEqual([
    ['Highgate', 'Highgate'],
    ['Ashen Hearth', 'Ashen Hearth'],
    ['Highgate', 'Highgate'],
  ]);
});

it('replaces names for the faction of the current character, and restores them for another one', () => {
  setTable(DataFileName.Item, [
    { tempId: '1', name: 'bread', name1: 'Bread', namebuluo: 'Hearth Cake', iconId: 'bread', iconbuluo: '' },
    { tempId: '2', name: 'Apple', name1: '', namebuluo: null, iconId: 'apple' },
  ]);
  // An empty list counts as no value, so the second row keeps 20 for camp 2.
  setTable(DataFileName.SystemOpenData, [
    { id: 'so_mail', openPars: [5], openPars1: [8], desc: 'five', desc1: 'eight' },
    { id: 'so_arena', openPars: [20], openPars1: [], desc: 'twenty', desc1: '' },
  ]);
  // Has to run before the first refresh, which remembers "Bread" as the name to restore.
  ConfigManager.ItemAndEquipData();

  // Camp 2 comes twice because a refresh first undoes the last one. Otherwise the second would
  // remember "Hearth Cake" as the original name, and camp 1 would get it.
  const seen = [2, 2, 1].map((camp) => {
    joinCamp(camp);
    ConfigManager.refreshBuLuoCfg();
    const things = ConfigManager.getAllData(DataFileName.Item)!.map(({ name, iconId }) => `${name} ${iconId}`);
    return [...things, ...ConfigManager.getAllData(DataFileName.SystemOpenData)!.map(({ openPars }) => openPars[0])];
  });
  const second = ['Hearth Cake bread', 'Apple apple', 8, 20];
  expect(seen).toEqual([second, second, ['Bread bread', 'Apple apple', 5, 20]]);
});
