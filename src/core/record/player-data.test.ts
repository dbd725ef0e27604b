/*
 * Checks the state that `PlayerData` and its base class derive from messages, without any services
 * or events. Each test starts with a new object, feeds it small records as the server would send
 * them, and reads the result through fields and getters. Many cases send a second message, to show
 * what it replaces and what it leaves alone.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { NET_ATT } from './net-att';
import { PlayerData } from './player-data';

let player: PlayerData;
beforeEach(() => {
  player = new PlayerData();
});

// Only the first dot separates the prefix. A name without a dot serves as both prefix and name.
it.each([
  ['s12.Alice', 's12', 'Alice'],
  ['s1.Mr.Fox', 's1', 'Mr.Fox'],
  ['Alice', 'Alice', 'Alice'],
])('reads the name %s', (fullName, preName, name) => {
  player.origanlName = fullName;
  expect([player.preName, player.name]).toEqual([preName, name]);
});

describe('titles', () => {
  const wear = (id: string, place: number) => player.setTitleStatus({ strValue2: id, intValue: 1, intValue2: place });
  const worn = () => player.getNetString(NET_ATT.net_title);

  beforeEach(() => {
    // Writing to `titleList` doesn't touch the attribute `net_title`. Only `wear` does, so each
    // test starts with A in slot 0 and B and C owned but not worn.
    for (const id of ['A', 'B', 'C']) player.titleList[id] = { id, status: 0, index: -1 };
    wear('A', 0);
  });

  it('are sorted by slot, with one title in each', () => {
    wear('C', 2);
    // The position in the text is the slot, so the empty slot 1 leaves nothing between the two
    // commas.
    expect(worn()).toBe('A,,C');
    wear('B', 0);
    expect(worn()).toBe('B,,C');
    expect(player.getTitle('A')).toEqual({ id: 'A', status: 0, index: -1 });
  });

  it('stay worn when they are put on again, and when an unknown title is put on', () => {
    // The title itself doesn't count as another title in its slot, and an id missing from the list
    // ends the call early.
    wear('A', 0);
    wear('nobody has it', 0);
    expect(worn()).toBe('A');
  });

  it('are no longer worn when the character loses them', () => {
    player.delTitle({ strValue: 'A' });
    expect(worn()).toBe('');
  });
});

describe('the login', () => {
  it('sends the bosses of each map, and later messages replace those of one map', () => {
    const boss = (bossId: string, firstKill = 0) => ({ bossId, firstKill });
    player.initOther({
      mapBossInfo: [
        { mapId: 'f1', bossInfo: [boss('b1'), boss('b2')] },
        { mapId: 'f2', bossInfo: [boss('b3')] },
      ],
    });
    // The new list replaces the whole entry of 'f1', so 'b1' disappears, while 'f2' keeps its
    // boss.
    player.updateBossInfo({ mapId: 'f1', bossInfo: [boss('b2', 1)] });

    const bosses = [...player.bossInfoData].map(([map, states]) => [map, [...states.keys()]]);
    expect(bosses).toEqual([
      ['f1', ['b2']],
      ['f2', ['b3']],
    ]);
  });

  // Kind 2 is unlocked by state 1, but kinds 3 and 4 by state 0.
  it.each([
    [3, 0, [true, false, false]],
    [3, 1, [false, false, false]],
    [2, 1, [false, true, false]],
    [4, 0, [false, false, true]],
    [4, 2, [false, false, false]],
  ])('unlocks the privileges of kind %d in state %d', (intValue, intValue2, flags) => {
    player.initOther({ zunxiangInfo: { list: [{ intValue, intValue2 }] } });
    // A later record without `zunxiangInfo` must leave the flags as they are.
    player.initOther({});
    expect([player.isFreeChuanSong, player.isDuLangTeQuan, player.isMysteryDiantang]).toEqual(flags);
  });

  it('keeps bag sizes that aren’t sent, and replaces lists that are', () => {
    player.initOther({ bagNum: 60, cards: [{ uuid: 'c1', lv: 1, star: 0, status: 1 }] });
    // A size of 0 counts as not sent, so 60 remains. The cards are missing from this record, and
    // the collection is empty afterwards.
    player.initOther({ bagNum: 0 });
    expect([player.bagNum, player.Cards.size]).toEqual([60, 0]);
  });
});

it('removes a dungeon without free entries from the list', () => {
  player.initFubenFreeData([
    { key: 'f1', value: 2 },
    { key: 'f2', value: 1 },
  ]);
  // The list is merged: 0 removes 'f1', and 'f2' stays although the message doesn't mention it.
  player.initFubenFreeData([{ key: 'f1', value: 0 }]);
  expect([...player.fbFreeEnterMap]).toEqual([['f2', 1]]);
});

it('stores the enhancement of each worn set', () => {
  // Builds new objects at each call, so that the two sets can't share a level.
  const lvs = () => [{ it1: 0, it2: 4 }];
  player.initOther({ zbStrengLvs: [2, 3].map((weidu) => ({ weidu, lvs: lvs() })) });
  // Without a set, the one in use is meant, which is 2 by default. Slot 0 rises to 5 there and
  // stays at 4 in set 3. The next call names slot 7, which was never sent, and has no effect.
  player.setEquipStrengthLv(5, 0);
  player.setEquipStrengthLv(9, 7);
  expect([player.getEquipStrengthLv(0), player.getEquipStrengthLv(0, 3), player.getEquipStrengthLv(7)]).toEqual([
    5,
    4,
    undefined,
  ]);
});
