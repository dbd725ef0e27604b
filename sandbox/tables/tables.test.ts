import { beforeAll, expect, it, vi } from 'vitest';
import { DownLoadManager } from '../../src/core/content/down-load-manager.ts';
import { MyLog } from '../../src/core/my-log.ts';
import { ConfigManager } from '../../src/core/tables/config-manager.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goodsTable } from '../../src/items/model/rows.ts';
import { randomName } from '../../src/login/roles/random-name.ts';
import { findConfiguration } from '../content/configuration.ts';
import { testAccounts } from '../game/characters/test-accounts.ts';
import { loadFolder } from '../load-folder.ts';
import { monsters } from './monsters.ts';
import { tables, toText } from './tables.ts';

vi.spyOn(MyLog, 'log').mockReturnValue();
const complain = vi.spyOn(MyLog, 'error');

beforeAll(async () => {
  vi.stubGlobal('fetch', async (address: string) => {
    const file = await findConfiguration(address.replace('/cdn/', '').replace(/\?.*/, ''));
    return new Response(file as BodyInit, { status: file ? 200 : 404 });
  });
  DownLoadManager.init();
  await new Promise<void>((resolve, reject) => {
    DownLoadManager.initRemoteConfig(() => ConfigManager.loadAllConfig(resolve, reject), reject);
  });
});

it('the client reads all tables as they were written', () => {
  expect(complain).not.toHaveBeenCalled();
  expect(tables.size).toBeGreaterThan(0);
  for (const [name, rows] of tables) expect(ConfigManager.getAllData(name), name).toEqual(rows);
});

it('tables only name items that exist', () => {
  const named = JSON.stringify([...tables.values()]).match(/(?<=")[EFI]\d{7}(?=")/g) ?? [];
  const things = [DataFileName.Item, DataFileName.Equip].flatMap((name) => [...ConfigManager.getDataMap(name)!.keys()]);
  expect(named.filter((id) => !things.includes(id))).toEqual([]);
});

it('items lead players to monsters that drop them', () => {
  const leaves = (id: string) => monsters.filter(({ rewards }) => rewards.some(([left]) => left === id));
  const inVain = goodsTable.all().flatMap(({ tempId, name, ways, waysbuluo = [] }) => {
    const owners = leaves(tempId).map(({ id }) => id);
    // Items without a monster of their own drop from all monsters.
    return [...ways, ...waysbuluo]
      .filter(([, word, id = '']) => word === 'monster' && owners.length && !owners.includes(id))
      .map(() => name);
  });
  expect(inVain).toEqual([]);
});

it('no proposed name belongs to a character', () => {
  const taken = Object.values(testAccounts).flatMap((make) => make('s1').map(({ record }) => record.name));
  const proposed = Array.from({ length: 3000 }, () => `s1.${randomName()}`);
  expect(proposed.filter((name) => taken.includes(name))).toEqual([]);
});

it('finds the type of a column with some empty fields', () => {
  const rows = [
    { id: 'a', pairs: [], level: null, tags: ['x'] },
    { id: 'b', pairs: [['I1', '2']], level: 3, tags: [] },
  ];
  expect(toText(rows).split('\r\n')).toEqual([
    'id`pairs`level`tags',
    'string`array;,`number`array',
    'a```x',
    'b`I1,2`3`',
    '',
  ]);
});

it('no two rows of a table have the same key in the first column', async () => {
  await loadFolder('game');
  for (const [name, rows] of tables) {
    const known = new Set<unknown>();
    const again = rows.map((row) => Object.values(row)[0]).filter((key) => known.has(key) || !known.add(key));
    expect(again, name).toEqual([]);
  }
});
