import { beforeEach, expect, test } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { step } from '../../engine/frame';
import { stage } from '../../engine/game';
import { shownTexts } from '../../engine/testing/shown-texts';
import { gainLinesOf } from './gain-lines';
import { MsgAttComp } from './msg-att-comp';

const { net_maxHp, net_maxMp, net_nengLiang, net_baoJi, net_minAttack, net_maxAttack } = NET_ATT;
const { instance: events } = EventCenter;

const grow = (key: number, oldValue: number, newValue: number) =>
  events.emit(EventType.ATTR_CHANGE, { [key]: { oldValue, newValue } });

beforeEach(() => {
  setTable(DataFileName.ItemAttData, [
    { id: 'hpVal', name: 'Health' },
    { id: 'mpVal', name: 'Rage#Mana' },
    { id: 'nengLiangVal', name: 'Mana' },
    { id: 'baoJiVal', name: 'Critical' },
    { id: 'minAttackVal', name: 'Attack' },
    { id: 'maxAttackVal', name: 'Attack' },
  ]);
  GlobalData.playerData.vocation = 2;
});

test.each<[gains: [number, number][], lines: string[]]>([
  [[[net_maxMp, 8]], ['Mana +8']],
  [
    [
      [net_maxMp, 8],
      [net_nengLiang, 8],
    ],
    ['Mana +8'],
  ],
  [[[net_baoJi, 0.0125]], ['Critical +1.25%']],
  [
    [
      [net_minAttack, 3],
      [net_maxAttack, 5],
    ],
    ['Attack +3-5'],
  ],
  [[[net_minAttack, 3]], ['Attack +0-3']],
  [[[net_maxAttack, 5]], ['Attack +0-5']],
])('%j reads %j', (gains, lines) => {
  expect(gainLinesOf(new Map(gains)).map(({ name, gain }) => `${name} ${gain}`)).toEqual(lines);
});

test('gains during a message are added up in the next one', () => {
  stage.addChild(new MsgAttComp().node);
  step(0.01);
  grow(net_maxHp, 100, 110);
  step(0.1);
  expect(shownTexts()).toBe('Health: | +10');
  grow(net_maxHp, 110, 115);
  grow(net_maxHp, 115, 122);
  grow(net_maxHp, 122, 100);
  for (let i = 0; i < 13; i++) step(0.1);
  expect(shownTexts()).toBe('Health: | +12');
  grow(net_maxMp, 0, 8);
  events.emit(EventType.MAP_WILL_CHANGE, 'm2');
  step(0.1);
  expect(shownTexts()).toBe('');
  GlobalConfig.isInBackground = true;
  grow(net_maxHp, 100, 110);
  GlobalConfig.isInBackground = false;
  step(0.1);
  expect(shownTexts()).toBe('');
  grow(net_maxHp, 110, 113);
  step(0.1);
  expect(shownTexts()).toBe('Health: | +3 | Mana: | +8');
});
