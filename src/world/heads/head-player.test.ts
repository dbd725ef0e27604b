/*
 * Shows player plates with small tables, served pictures and replaced services, then changes
 * attributes, settings or the map and compares texts, colours, bars and badges. Events reach the
 * plates through the shared event centre, while pictures arrive later, so a test waits for files
 * before it checks a title or badge. Settings are shared between tests too, and a test that
 * changes them puts them back at its end.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { VOCATION } from '../../core/constants/codes';
import { COLOR_CONST, textColor } from '../../core/constants/colours';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import type { UserConfig } from '../../core/user-config-const';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { textures } from '../../engine/pictures/assets';
import { createPng, serveFiles, waitForFiles } from '../../engine/testing/files';
import { runSeconds } from '../../engine/testing/finger';
import { MapManager } from '../maps/map-manager';
import { worldServices } from '../services';
import { HeadPlayer } from './head-player';
import { type Attributes, changeAttribute, showHead } from './testing';

const { instance: events } = EventCenter;
const { GREEN, RED, BLUE, WHITE } = COLOR_CONST;
const GOLD = textColor.ink.gold;

/**
 * Title 7 is in the table below, so this plate can show all three texts. The names have a prefix
 * that the plate must drop: s1.Tamsin is shown as Tamsin.
 */
const tamsin: Attributes = { net_id: 'p2', net_name: 's1.Tamsin', net_guild_name: 'Dawnwatch', net_chenghao: '7' };
const me: Attributes = { ...tamsin, net_id: 'p1', net_name: 'Ava' };
/**
 * The master's name equals the full name of the player, prefix included, which makes this the
 * player's own partner. A partner shows neither guild nor title, although both are in the
 * attributes.
 */
const partner: Attributes = { ...tamsin, net_masterName: 's1.Ava' };

beforeEach(() => {
  DownLoadManager.resDownUrl = '/';
  serveFiles(
    Object.fromEntries(
      ['waiguan/crown', 'waiguan/moon', 'rank'].map((name) => [`/images/${name}.png`, createPng(4, 2)]),
    ),
  );
  setTable(DataFileName.MapConfig, [{ id: 'war', special: 14 }]);
  setTable(DataFileName.ChengHaoData, [
    { id: '7', avatarIcon: 'crown' },
    { id: '8', avatarIcon: 'moon' },
  ]);
  GlobalData.playerData.id = 'p1';
  GlobalData.playerData.origanlName = 's1.Ava';
  // The colour cases below are measured against this group and guild.
  GlobalData.playerData.netData.setValue(NET_ATT.net_group, '1');
  GlobalData.playerData.netData.setValue(NET_ATT.net_guild_id, 'g1');
  // An empty rank gives an empty path, so plates without a rank load no picture. The flag bearer
  // is p2, which is why Tamsin's plate gets the extra health bar at war.
  Object.assign(worldServices, {
    rankPicture: (rank: string) => (rank ? 'images/rank.png' : ''),
    flagBearer: () => 'p2',
  });
});

// The nodes go first, because a picture on a living plate is still in use and would be missing
// from the list of unused addresses.
afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  for (const address of textures.unusedAddresses()) textures.free(address);
});

/**
 * The id is set before the event, since handlers ask the MapManager for the current map. For an
 * existing plate this event updates the rank only; colours and health wait for MAP_ENTER.
 */
const goTo = (mapId: string): void => {
  MapManager.getInstance().change.mapId = mapId;
  events.emit('MAP_WILL_CHANGE', mapId);
};

/** Texts that are visible above a player. */
const visibleTexts = ({ txtName, txtGuildName, chenghao }: HeadPlayer): string =>
  [txtName.visible && txtName.text, txtGuildName.visible && txtGuildName.text, chenghao.visible && 'title']
    .filter(Boolean)
    .join(', ');

const all = 'Tamsin, Dawnwatch, title';

// Left out settings and map mean no changes and m1. Title 9 is not in the table, so it stays
// hidden. A partner at war shows nothing at all: titles are ruled out for partners, and on a PvP
// map the name is hidden as well.
test.each<[string, Attributes, string, Partial<Record<UserConfig, number>>?, string?]>([
  ['another player', tamsin, all],
  ['nobody without a guild or title', { net_id: 'p2', net_name: 'Tamsin', net_chenghao: '9' }, 'Tamsin'],
  ['what the player wants to see', tamsin, 'Dawnwatch', { showName: 0, showChenghao: 0 }],
  ['others when only he counts', tamsin, '', { onlyShowMe: 1 }],
  ['himself when only he counts', me, 'Ava, title', { onlyShowMe: 1, showGuildName: 0 }],
  ['his partner when only he counts', partner, 'Tamsin', { onlyShowMe: 1 }],
  ['somebody else’s partner then', { ...partner, net_masterName: 's1.Wren' }, '', { onlyShowMe: 1 }],
  ['a partner at war', partner, '', {}, 'war'],
])('texts above %s', async (_, bag, expected, settings = {}, mapId = 'm1') => {
  goTo(mapId);
  for (const [key, value] of Object.entries(settings)) SetManager.setGlobalConfig(key as UserConfig, value!);
  const head = showHead(new HeadPlayer(), bag);
  await waitForFiles();
  expect(visibleTexts(head)).toBe(expected);

  // The plate reads the flag only when the event comes, so both are needed. Hiding the interface
  // also releases the title picture, hence the second wait after it is shown again.
  SetManager.setRuntimeConfig('showMainUI', 0);
  events.emit('HIDE_UI1');
  expect(visibleTexts(head)).toBe('');
  SetManager.setRuntimeConfig('showMainUI', 1);
  events.emit('HIDE_UI1');
  await waitForFiles();
  expect(visibleTexts(head)).toBe(expected);
  // The next cases share these settings. Here onlyShowMe goes back to 0 and the others to 1.
  for (const key of Object.keys(settings) as UserConfig[])
    SetManager.setGlobalConfig(key, key === 'onlyShowMe' ? 0 : 1);
});

// On m1 the group decides, and the number 1 must count as the same group as the text '1'. On map
// 6021 the guild decides instead: g1 is blue despite group 2, and g2 is red despite group 1. Only
// the ally at war gets the friendly bar; on m1 even the player's own bar has the other look.
test.each<[string, Attributes, string, [name: string, guild: string, health: string]]>([
  ['somebody on no side', { net_group: 'P' }, 'm1', [WHITE, WHITE, 'tagFoe']],
  ['the player', { net_id: 'p1', net_group: '1' }, 'm1', [GOLD, GREEN, 'tagFoe']],
  ['one of the own group', { net_group: 1 }, 'm1', [GREEN, GREEN, 'tagFoe']],
  ['one of another group', { net_group: '2' }, 'm1', [RED, RED, 'tagFoe']],
  ['one of the own guild', { net_guild_id: 'g1', net_group: '2' }, '6021', [BLUE, BLUE, 'tagFoe']],
  ['one of another guild', { net_guild_id: 'g2', net_group: '1' }, '6021', [RED, RED, 'tagFoe']],
  ['an ally at war', { net_group: '1' }, 'war', [BLUE, GREEN, 'tagFriend']],
  ['a foe at war', { net_group: '2' }, 'war', [RED, RED, 'tagFoe']],
])('colours of %s', (_, bag, mapId, expected) => {
  goTo(mapId);
  const { txtName, txtGuildName, barHp } = showHead(new HeadPlayer(), { net_id: 'p2', ...bag });
  expect([txtName.color, txtGuildName.color, barHp.filling]).toEqual(expected);
});

// One setting changes before the plates exist and one after, and neither may matter. Guild and
// title stay hidden, because an arena plate never shows them.
test('an arena shows names and sides, whatever the settings are', () => {
  SetManager.setGlobalConfig('showName', 0);
  const heads = ['p1', 'p2'].map((side) =>
    showHead(make(HeadPlayer, { isArena: true }), { ...tamsin, net_arena_fenzu: side }),
  );
  SetManager.setGlobalConfig('showHpBar', 0);
  expect(heads.map((head) => [visibleTexts(head), head.txtName.color, head.barHp.visible, head.barHp.filling])).toEqual(
    [
      ['Tamsin', BLUE, true, 'tagFriend'],
      ['Tamsin', RED, true, 'tagFoe'],
    ],
  );
  // Death hides the whole plate in an arena, and only that of the dead fighter.
  changeAttribute(heads[0]!, 'net_dead', true);
  expect(heads.map(({ visible }) => visible)).toEqual([false, true]);
  for (const key of ['showName', 'showHpBar'] as const) SetManager.setGlobalConfig(key, 1);
});

// A maximum of 0 counts as 1, so the text is 0/1 and nothing is divided by zero. The second bar of
// a rogue takes its maximum from net_nengLiang: 10 of 50 is 0.2. Health of -5 is shown as 0. Combo
// points of another rogue stay hidden until there is at least one.
test('bars change with the attributes', () => {
  const head = showHead(new HeadPlayer(), { net_job: VOCATION.ROGUE, net_nengLiang: 50, net_currMp: 10, net_maxHp: 0 });
  const bars = () => [head.txtHp.text, head.barHp.filledShare, head.barMp.filledShare];
  expect(bars()).toEqual(['0/1', 0, 0.2]);
  changeAttribute(head, 'net_maxHp', 200);
  changeAttribute(head, 'net_currHp', 50);
  expect(bars()).toEqual(['50/200', 0.25, 0.2]);
  changeAttribute(head, 'net_currHp', -5);
  expect(bars()).toEqual(['0/200', 0, 0.2]);
  expect([head.barMp.filling, head.lianjidian.visible]).toEqual(['tagEnergy', false]);
  changeAttribute(head, 'net_LinajiDian', 3);
  expect(head.lianjidian.visible).toBe(true);
});

// Full health, 100 of 100, hides the bar of another player on an ordinary map. One missing point,
// a PvP map or being the player himself is each enough to show it.
test.each<[string, Attributes, string, boolean]>([
  ['another player', tamsin, 'm1', false],
  ['one who is hurt', { ...tamsin, net_currHp: 99 }, 'm1', true],
  ['one at war', tamsin, 'war', true],
  ['the player himself', me, 'm1', true],
])('the health of %s', (_, bag, mapId, isShown) => {
  goTo(mapId);
  const { barHp } = showHead(new HeadPlayer(), { net_currHp: 100, net_maxHp: 100, ...bag });
  expect(barHp.visible).toBe(isShown);
});

test('badges appear and disappear with their attributes', async () => {
  goTo('war');
  const head = showHead(new HeadPlayer(), { ...tamsin, net_junxian_id: '3' });
  const badges = () => [head.junxianIcon, head.daoshi, head.mxHp].map(({ visible }) => visible);
  // The mentor badge changes through this event only; a refresh of the plate doesn't touch it.
  events.emit('DAOSHIICON_UP', [{ playerId: 'p2', post: 1 }]);
  await waitForFiles();
  expect(badges()).toEqual([true, true, true]);
  goTo('m1');
  // Leaving the battleground has already removed the rank. The extra health bar goes when the map
  // is entered, and the mentor badge with the 0, which counts as an empty list.
  events.emit('MAP_ENTER', 'm1');
  events.emit('DAOSHIICON_UP', 0);
  expect(badges()).toEqual([false, false, false]);
});

test('a name plate keeps only the pictures that it shows, and none in its pool', async () => {
  const head = showHead(new HeadPlayer(), tamsin);
  await waitForFiles();
  // A new title id alone changes nothing on the plate. It is read when CHENGHAO_CHANGED names this
  // player, so the event for somebody else leaves the crown in use.
  head.data.setValue(NET_ATT.net_chenghao, '8');
  events.emit('CHENGHAO_CHANGED', 'somebody else');
  expect(textures.unusedAddresses()).toEqual([]);
  events.emit('CHENGHAO_CHANGED', 'p2');
  await waitForFiles();
  expect(textures.unusedAddresses()).toEqual(['/images/waiguan/crown.png']);
  // The plate gives up the moon too, so both pictures are now unused.
  head.unuse();
  expect(textures.unusedAddresses()).toHaveLength(2);

  // The plate gets a new owner and is given up again before the wait, so nothing that arrives
  // later may bring the title back.
  head.dataSource = showHead(new HeadPlayer(), me).data;
  head.unuse();
  await waitForFiles();
  expect(head.chenghao.visible).toBe(false);
});

test('only the player’s own plate has the teleport button, with a hint for beginners, and the next owner of the plate has none', () => {
  setTable(DataFileName.GuideData2, [{ id: 'lijiqianwang', lvlimit: 20 }]);
  const heads = [me, tamsin].map((bag) => showHead(new HeadPlayer(), bag)) as [HeadPlayer, HeadPlayer];
  const offers = () => heads.map(({ node }) => node.nodes.some(({ visible }) => visible));
  // The event reaches both plates, but only the player's own reacts. The hint is looked up as the
  // last child of the last node on that plate, after 0.3 seconds to let it appear.
  const offer = () => {
    events.emit('SHOW_CHUANSONG', { type: 'flypos', info: { mapId: 'm1', x: 1, y: 1 } });
    runSeconds(0.3);
    const hint = heads[0].node.nodes.at(-1)?.nodes.at(-1);
    return hint?.isShown;
  };
  // The offer must come first in the list, because offers() looks at what it has put on the
  // plates.
  expect([offer(), offers()]).toEqual([true, [true, false]]);
  // Level 21 is above the limit of 20 in the guide table: the hint is gone, the button stays.
  GlobalData.playerData.level = 21;
  expect([offer(), offers()]).toEqual([false, [true, false]]);
  heads[0].unuse();
  heads[0].dataSource = heads[1].data;
  expect(offers()).toEqual([false, false]);
});
