import { expect, test } from 'vitest';
import { build } from '../hosts/hosts';
import type { ChannelName } from '../platform/platform';
import { PlatformConfig } from '../platform/platform-config';
import { PlatformManager } from '../platform/platform-manager';
import { readNotice } from './notice';
import { groupServers } from './server-groups';
import { nameOfServer } from './server-names';
import { acceptSession } from './session';

test.each<[ChannelName, number, string]>([
  ['xiaomiquick', 12, '12 Server'],
  ['qovexwx', 5, '微信5Zone'],
  ['vuskquick', 12, 'Data Wipe12Zone'],
  ['krtnvs', 100, 'Rurovir Uvevozizer100 Server'],
  ['krtnvs', 101, 'Rud Evadaz1 Server'],
  ['qovextap', 101, 'Rud Evadaz1 Server'],
  ['qovexwx', 15_000, '15000 Server'],
  ['krtnvs', 15_000, '15000 Server'],
])('on %s, server %i is called %s', (channel, index, name) => {
  expect(nameOfServer(index, PlatformConfig[channel].serverNames)).toBe(name);
});

const list = { max: 45, extr: '44,43', history: '45,3' };

test.each<[ChannelName, Parameters<typeof groupServers>[0], string[]]>([
  ['qovexwxmj', list, ['My server', 'Test service', '41-45 Server', '21-40 Server', '1-20 Server']],
  ['qovexzhibo', list, ['My server', '41-45 Server', '21-40 Server', '1-20 Server']],
  ['qovexwxmj', { max: 40, extr: '', history: '' }, ['21-40 Server', '1-20 Server']],
  ['krtnvs', { max: 121 }, ['Rud Evadaz21-21', 'Rud Evadaz1-20', 'Rurovir Uvevozizer81-100']],
  ['qovextap', { max: 101 }, ['Rud Evadaz1-1', '81-100 Server']],
])('on %s, %j is shown as %j', (channel, servers, names) => {
  const groups = groupServers(servers, PlatformConfig[channel]).map(({ name }) => name);
  expect(groups.slice(0, names.length)).toEqual(names);
});

test('servers in a range are sorted from the newest, those in other groups keep their order', () => {
  const [mine, , newest] = groupServers(list, PlatformConfig.qovexwxmj);
  expect([mine!.servers, newest!.servers]).toEqual([
    [45, 3],
    [45, 44, 43, 42, 41],
  ]);
});

test.each([
  ['{{title ="Hi",text ="a \\"b\\"\\nc",type =1},{title ="News",text ="d",type =1}}', 'a "b"\nc'],
  ['{{title ="Hi",\n\ntext ="a",type =1}}', 'a'],
  ['{{title ="Hi",text =alert(1),type =1}}', 'No announcement notification for the time being'],
  ['{}', 'No announcement notification for the time being'],
  [undefined, 'No announcement notification for the time being'],
])('the notice %j is shown as %j', (answer, text) => {
  expect(readNotice(answer).text).toBe(text);
});

test.each<[ChannelName, string, string, string]>([
  ['qovexwxmj', '100', '100', ''],
  ['qovexwxmj', 'a=1@dataver=101', '101', ''],
  ['qovexwxmj', 'what?', 'old', ''],
  ['qovexwxmj', '/', 'old', ''],
  ['qovexwxmj', '', '', ''],
  ['krtnvs', 'beta', 'old', 'beta'],
])('on %s, the extension "%s" means configuration %s and updates "%s"', (channel, clientExt, version, updates) => {
  build.channel = channel;
  PlatformManager.init();
  PlatformManager.bunderVer = 'old';
  acceptSession({ index: 1, id: 's1', ip: '', clientExt });
  expect([PlatformManager.bunderVer, PlatformManager.clientUpdatePid]).toEqual([version, updates]);
});
