/*
 * Tests the looks from the tables and server messages through to the page that the player taps.
 * Each test starts from the same small tables, player and bag, then fills the look tables that it
 * needs and hands the owned looks to `WaiGuanManager`. The first tests ask the manager directly
 * for the order of the list and for the red dot. The later ones push messages through the fake
 * server, so they also depend on the handlers that importing `./register` adds.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex, SkinType, VOCATION } from '../../core/constants/codes';
import type { Entity } from '../../core/entity';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { NetData } from '../../core/record/net-data';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap as touch } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { hudServices } from '../../hud/services';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import { motion } from '../../ui/kit/appear';
import '../../ui/kit/icons-in-game';
import { WaiGuanStatus, WaiGuanType } from './look-rules';
import './register';
import { WaiGuanManager } from './wai-guan-manager';

const { TouXiang, ChengHao, Skin } = WaiGuanType;
const { Locked, Unlocked, Using, NoUsing } = WaiGuanStatus;
const { pBag } = ItemIndex;
/**
 * Item ids: `KEY` unlocks looks and `INK` pays for levels.
 */
const [KEY, INK] = ['I1', 'I2'];

/**
 * `unlock` is 1 but `itemid` is empty, so a locked look made from this has no price until a test
 * adds one.
 */
const plain = { quality: 2, avatarIcon: 'face', itemid: [], unlock: 1, ignore: 0, race: 0, job: 0, limit: '' };
/**
 * Has both `maxLv` and `maxStar`, so the same row fits the avatar, title and outfit tables. `more`
 * comes last and can override any column.
 */
const row = (id: string, sort: number, more: object = {}) => ({
  id,
  name: `Look ${id}`,
  ...plain,
  sort,
  magics: ['hpVal'],
  magicsPars: [100],
  maxLv: 3,
  maxStar: 3,
  ...more,
});

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.ItemAttData, [{ id: 'hpVal', name: 'Health' }]);
  setTable(
    DataFileName.Item,
    [KEY, INK].map((tempId) => ({ tempId, name: tempId, quality: 1, packageType: pBag })),
  );
  // Empties the three look tables, so that rows set by one test don't reach the next.
  for (const name of [DataFileName.TouXiangData, DataFileName.ChengHaoData, DataFileName.PiFuData]) setTable(name, []);
  // Going from level 1 to 2 costs one `INK`, and from 2 to 3 costs two. There is no row for level
  // 3, the highest.
  setTable(
    DataFileName.TouXiangUplvData,
    [1, 2].map((lv) => ({ key: `a_${lv}`, ConsMate: [[INK, `${lv}`]] })),
  );
  // Each outfit has a row for 0 stars only. The different `avatarSpine` values let a test tell
  // which one is worn.
  setTable(DataFileName.PiFuAdvenData, [
    { key: 'robe_0', id: 'robe', lv: 0, type: SkinType.Other, avatarSpine: 'robe', ConsMate: [], rates: 0 },
    { key: 'own_0', id: 'own', lv: 0, type: SkinType.Default, avatarSpine: 'own', ConsMate: [], rates: 0 },
  ]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 20, vocation: VOCATION.WARRIOR, race: 1 });
  // One `KEY` pays for `held` but not for `short`, and nine `INK` cover both steps of avatar "a",
  // which cost three together.
  carry([KEY, 1], [INK, 9]);
});

/**
 * Fills the bag with one stack for each pair. The template id also serves as `uuid`, so an id
 * should be given only once in a call.
 */
function carry(...items: [tempId: string, count: number][]): void {
  const list = items.map(([tempId, count], currIndexY) => ({
    tempId,
    uuid: tempId,
    count,
    currIndexX: pBag,
    currIndexY,
  }));
  ItemManager.initItemInfo({ weidu: pBag, items: list as unknown as ItemInfo[] });
}

/**
 * The level may be left out and is then 1. Default clothes and locked looks pass 0 where it
 * matters.
 */
type Own = readonly (readonly [id: string, status: number, lv?: number])[];
/**
 * Builds the data of one type as the server sends it. An `endTime` of 0 gives the look no
 * countdown on its page.
 */
const looks = (type: number, own: Own) => ({
  type,
  waiGuan: own.map(([id, status, lv = 1]) => ({ id, status, lv, endTime: 0 })),
});
const init = (type: number, own: Own) => WaiGuanManager.getInstance().initWaiGuans([looks(type, own)]);

/**
 * `held` costs exactly the one `KEY` in the bag, and `short` costs one more than that.
 */
const held = { itemid: [KEY, '1'] };
const short = { itemid: [KEY, '2'] };
const hidden = { isHideTitle: 1 };

// In the first case "b" has sort 9 but precedes "e" with sort 0, because the bag pays for "b" and
// not for "e"; "e", "c" and "d" then follow by sort. In the second, "d" is missing because the
// server sent no entry for it. In the last, "robe" stays although its race differs from the
// player's, since only default clothes are expected to be filtered by race and class.
test.each<[string, type: number, table: DataFileName, rows: object[], own: Own, shown: string]>([
  [
    'what is worn comes first, then what he has, what could be unlocked, and the others as they are sorted',
    TouXiang,
    DataFileName.TouXiangData,
    [row('d', 4), row('c', 3), row('b', 9, held), row('a', 5), row('worn', 8), row('e', 0, short)],
    [
      ['a', Unlocked],
      ['b', Locked],
      ['c', Locked],
      ['d', Locked],
      ['e', Locked],
      ['worn', Using],
    ],
    'worn a b e c d',
  ],
  [
    'an avatar that has run out is gone, and so is what nobody may see or have',
    TouXiang,
    DataFileName.TouXiangData,
    [row('a', 1), row('b', 2), row('c', 3, { ignore: 1 }), row('d', 4)],
    [
      ['a', NoUsing],
      ['b', Locked],
      ['c', Unlocked],
    ],
    'b',
  ],
  [
    'nobody hears of a hidden title before he could unlock it',
    ChengHao,
    DataFileName.ChengHaoData,
    [row('a', 1, { ...hidden, ...short }), row('b', 2, { ...hidden, ...held }), row('c', 3, hidden)],
    [
      ['a', Locked],
      ['b', Locked],
      ['c', Unlocked],
    ],
    'c b',
  ],
  [
    'plain clothes are those of his people and his class, and an outfit that has run out stays',
    Skin,
    DataFileName.PiFuData,
    [
      row('own', 1, { type: SkinType.Default, race: 1, job: 1 }),
      row('mage', 2, { type: SkinType.Default, race: 1, job: 2 }),
      row('dwarf', 3, { type: SkinType.Default, race: 3, job: 1 }),
      row('robe', 4, { type: SkinType.Other, race: 3 }),
    ],
    [
      ['own', Using, 0],
      ['mage', Unlocked],
      ['dwarf', Unlocked],
      ['robe', NoUsing],
    ],
    'own robe',
  ],
])('%s', (_what, type, table, rows, own, shown) => {
  // The rows must be in place before the manager is asked, since each case brings its own.
  setTable(table, rows);
  init(type, own);
  expect(
    WaiGuanManager.getShowCfgByType(type)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(shown);
});

// "Can rise" is at level 2 of 3 and needs two of the nine `INK`. "Is not for sale" has the item in
// the bag, so `unlock: 0` alone must keep the dot off.
test.each<[string, look: Own[number], rest: object, expected: boolean]>([
  ['can be unlocked', ['a', Locked, 0], held, true],
  ['is too dear', ['a', Locked, 0], short, false],
  ['is not for sale', ['a', Locked, 0], { ...held, unlock: 0 }, false],
  ['can rise', ['a', Unlocked, 2], {}, true],
  ['is at its highest level', ['a', Using, 3], {}, false],
])('the red dot of a look that %s', (_what, look, rest, expected) => {
  setTable(DataFileName.TouXiangData, [row('a', 1, rest)]);
  init(TouXiang, [look]);
  expect(WaiGuanManager.getInstance().checkWaiguan(TouXiang)).toBe(expected);
});

test('a new outfit or title is reported once, and dead characters keep their looks', () => {
  // Two other characters with their own data. "ghost" is marked dead and must cause no event.
  const bags = new Map(['bob', 'ghost'].map((id) => [id, new NetData()]));
  bags.get('ghost')!.setValue(NET_ATT.net_dead, true);
  // Ids outside `bags` give null, which covers "nobody", a character that isn't there. "me" isn't
  // in it either; the player's own values are checked on `GlobalData.playerData`.
  vi.spyOn(services, 'getThing').mockImplementation((id) => {
    const bag = bags.get(id);
    return bag ? ({ getData: () => bag } as Entity) : null;
  });
  const heard: string[] = [];
  const { instance: events } = EventCenter;
  events.on(EventType.SKIN_CHANGED, (id) => heard.push(`${id} wears another skin`));
  events.on(EventType.CHENGHAO_CHANGED, (id) => heard.push(`${id} has another title`));

  setTable(DataFileName.TouXiangData, [row('a', 1)]);
  setTable(DataFileName.ChengHaoData, [row('5', 1)]);
  // Wearing "own" here causes the first "me wears another skin" in `heard`. The empty list of
  // titles must cause nothing.
  WaiGuanManager.getInstance().initWaiGuans([
    looks(TouXiang, []),
    looks(ChengHao, []),
    looks(Skin, [['own', Using, 0]]),
  ]);
  // Changing clothes alters two looks, so the message carries both: the old one is merely unlocked
  // and the new one is worn.
  server.push(
    MsgId.S2C_524,
    looks(Skin, [
      ['own', Unlocked, 0],
      ['robe', Using, 0],
    ]),
  );
  server.push(MsgId.S2C_524, looks(ChengHao, [['5', Using]]));
  // A new avatar adds no line to `heard`; it shows in `wornAvatar` below.
  server.push(MsgId.S2C_524, looks(TouXiang, [['a', Using]]));
  const { netData } = GlobalData.playerData;
  expect([netData.getString(NET_ATT.net_resData), netData.getNumber(NET_ATT.net_skin_type)]).toEqual([
    'player/robe',
    0,
  ]);
  // "face" is the `avatarIcon` of `plain`, so the picture comes from the row of the worn avatar.
  expect(hudServices.wornAvatar()).toContain('waiguan/face.png');

  // The second message for "bob" repeats the same skin and title, so it must not be reported
  // again.
  for (const id of ['bob', 'bob', 'ghost', 'nobody'])
    server.push(MsgId.S2C_34, { id, piFuId: 'robe_0', chenghaoId: id === 'bob' ? '5' : '' });
  expect(heard).toEqual([
    'me wears another skin',
    'me wears another skin',
    'me has another title',
    'bob wears another skin',
    'bob has another title',
  ]);
});

test('twenty quick taps pay only for the levels that were shown', async () => {
  setTable(DataFileName.TouXiangData, [row('a', 1)]);
  init(TouXiang, [['a', Using, 1]]);
  LayerManager.instance!.showDlg(DialogName.WaiGuanDlg);
  await player.see('Lv 1 / 3');
  // Measured once, before the first tap. Later taps hit the same spot even after other buttons
  // have taken it, as happens to a real finger.
  const { x, y, width, height } = gameInspector.find('btn2')!;
  let lv = 1;
  // Taps are 0.05 seconds apart. Answers come at `i` = 2 and `i` = 5 and raise the level to 2 and
  // then 3. From then on two requests are fewer than level 3, so the loop answers nothing more.
  for (let i = 0; i < 20; i++) {
    touch(x + width / 2, y + height / 2);
    runSeconds(0.05);
    // Each answer takes a while, and the server sends the changed looks before it.
    if (i % 3 < 2 || sentRequests.length < lv) continue;
    // The push redraws the page with the new level while the request is still open; only then is
    // the request answered.
    server.push(MsgId.S2C_524, looks(TouXiang, [['a', Using, ++lv]]));
    sentRequests.at(-1)!.answer();
  }
  // At level 3 the upgrade button is gone, and the remaining taps must not take the avatar off.
  // Each ignored tap prolongs the pause of 600 ms, so fast tapping never outlasts it.
  expect(sentRequests.map(({ id, body }) => [id, body])).toEqual([
    [MsgId.C2S_525, { intValue: TouXiang, strValue: 'a' }],
    [MsgId.C2S_525, { intValue: TouXiang, strValue: 'a' }],
  ]);
  await player.see('Lv 3 / 3');
  // One second without taps is longer than the pause, so the next tap on `btn1` counts and takes
  // the avatar off.
  runSeconds(1);
  await player.tap('btn1');
  expect(sentRequests.at(-1)!.id).toBe(MsgId.C2S_523);
});
