/*
 * Tests the fighter panel on the stage with sample fighters: the texts from `init`, the bars that
 * follow an attribute bag, and the sign that each side gets from a result message. Attributes and
 * results reach the panels through the global event center, as several panels listen at once.
 */
import { expect, test, vi } from 'vitest';
import { VOCATION } from '../../core/constants/codes';
import type { Entity } from '../../core/entity';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { NetData } from '../../core/record/net-data';
import { stage } from '../../engine/game';
import { runSeconds } from '../../engine/testing/finger';
import { MsgId } from '../../net/message-proto';
import type { Fighter } from './entrants';
import { PKPlayerItem } from './pk-player-item';
import { sampleTeams } from './sample-fighters';

const { instance: events } = EventCenter;
const [[ava, ...comrades], [maud]] = sampleTeams() as [Fighter[], [Fighter]];

/**
 * The side's 1268 points and rank 128 are what a fighter without values of his own falls back on.
 */
function seat(fighter: Fighter, side: 'left' | 'right' = 'left'): PKPlayerItem {
  const panel = new PKPlayerItem(side);
  stage.addChild(panel.node);
  panel.init(fighter, { score: 1268, rank: 128 });
  return panel;
}

/** Changes an attribute of a fighter, and tells the panels. */
function changeAttribute(bag: NetData, key: keyof typeof NET_ATT, value: number): void {
  // The bag has to change before the event is sent: panels take only the key from the event, and
  // read the value from their own bag.
  bag.setValue(NET_ATT[key], value);
  events.emit('ATTR_ROBOT_CHANGE', NET_ATT[key], value, 0);
  // Gives the bars time to run to their new values.
  runSeconds(1);
}

test('the panel shows points and rank of the side, unless the fighter has his own', () => {
  const own = { ...ava!, score: 1300, rank: 7 };
  const shown = [ava!, own].map((one) => seat(one)).map(({ labJiFeng, labRank }) => [labJiFeng.text, labRank.text]);
  expect(shown).toEqual([
    ['1,268', 'Rank: 128'],
    ['1,300', 'Rank: 7'],
  ]);
});

test.each([
  ['a warrior has rage', VOCATION.WARRIOR, 'net_nuQi'],
  ['a rogue has energy', VOCATION.ROGUE, 'net_nengLiang'],
  ['a mage has mana', VOCATION.MAGE, 'net_maxMp'],
] as const)('%s, and nobody shows what another one has', (_, job, pool) => {
  const [panel, other] = [seat(ava!), seat(maud, 'right')];
  const [bag, theirs] = [new NetData(), new NetData()];
  // The job in the bag decides which attribute is the maximum of the resource; the vocation of the
  // sample fighter stays the same in all three cases.
  bag.setValue(NET_ATT.net_job, job);
  panel.initNetData(bag);
  changeAttribute(bag, 'net_currMp', 0);
  // The second panel got the event too, but has no bag yet, so its resource bar stays hidden.
  expect([panel.barMp.visible, panel.barMp.part, other.barMp.visible]).toEqual([true, 0, false]);
  other.initNetData(theirs);
  bag.setValue(NET_ATT[pool], 200);
  bag.setValue(NET_ATT.net_maxHp, 100);
  bag.setValue(NET_ATT.net_currHp, 25);
  // 50 of 200 makes 0.25 for the resource.
  changeAttribute(bag, 'net_currMp', 50);
  // This event is about the other fighter, yet it also makes the first panel read its own bag
  // again, where 25 of 100 health makes 0.25.
  changeAttribute(theirs, 'net_currHp', 0);
  expect([panel.barMp.part, panel.barHp.part, other.barHp.part]).toEqual([0.25, 0.25, 0]);
});

const WON = 'jingjichang_icon_05';
const LOST = 'jingjichang_icon_04';

test.each([
  ['a lost duel', MsgId.S2C_638, 0, [LOST, WON]],
  ['a duel that was won', MsgId.S2C_638, 1, [WON, LOST]],
  ['teams, the player lost', MsgId.S2C_968, 0, [LOST, LOST, WON]],
  ['teams, the player won', MsgId.S2C_968, 1, [WON, WON, LOST]],
] as const)('%s: each side wears its sign', (_, id, res, expected) => {
  // Has to be set before the panels are filled, because `init` compares the ids just once.
  GlobalData.player = { id: ava!.id } as Entity;
  const isDuel = id === MsgId.S2C_638;
  // The comrade isn't the player's own character, so his sign depends on the list of ids in the
  // team result.
  const panels = [ava!, ...(isDuel ? [] : [comrades[0]!]), maud].map((one) => seat(one));
  // The spies have to be in place before the message, to catch the picture that it sets.
  const signs = panels.map(({ winIcon }) => vi.spyOn(winIcon, 'frame', 'set'));
  events.emit(id, 0, { res, playerInfo: [ava!, ...comrades] } as never);
  expect(signs.map(({ mock }) => mock.lastCall?.[0])).toEqual(expected);
  expect(panels.every(({ winIcon }) => winIcon.visible)).toBe(true);
  // The player is global, so he is removed again for other tests.
  GlobalData.player = null;
});
