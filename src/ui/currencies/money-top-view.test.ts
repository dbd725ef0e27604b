/*
 * Puts one money bar on the stage, switches it between types and compares the texts on screen. At
 * the end it changes an amount and checks that the existing purse follows.
 */
import { expect, test } from 'vitest';
import { OtherMoneyType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { stage } from '../../engine/game';
import { runSeconds } from '../../engine/testing/finger';
import { shownTexts } from '../../engine/testing/shown-texts';
import { MoneyTopView } from './money-top-view';

const { net_bind_money, net_bind_gold, net_rongyu, net_guild_gongxian } = NET_ATT;
const { netData } = GlobalData.playerData;

test('each money bar shows its own currencies, and updates their amounts', () => {
  // Amounts on both sides of 10,000, where shortening starts: 12,345 becomes "12.3K" and 9,999
  // stays. The guild currency is marked `isWhole`, so 123,456 keeps all its digits.
  const purses = { [net_bind_money]: 12_345, [net_bind_gold]: 9999, [net_rongyu]: 7, [net_guild_gongxian]: 123_456 };
  for (const [key, amount] of Object.entries(purses)) netData.setValue(Number(key), amount);
  const bar = new MoneyTopView();
  stage.addChild(bar.node);
  const shown = (type: number) => {
    bar.refreshMoneyType(type);
    runSeconds(0.1);
    return shownTexts();
  };
  expect(shown(OtherMoneyType.Arena)).toBe('12.3K | 9,999 | 7');
  expect(shown(-1)).toBe('');
  expect(shown(OtherMoneyType.gonghui)).toBe('123,456');
  netData.setValue(net_guild_gongxian, 123_460);
  // A purse reads the stored amount again on this event, so the new value has to be set first.
  EventCenter.instance.emit(EventType.ATTR_CHANGE, {
    [net_guild_gongxian]: { oldValue: 123_456, newValue: 123_460 },
  });
  // Gives the counter time to finish running to the new amount.
  runSeconds(1);
  expect(shownTexts()).toBe('123,460');
});
