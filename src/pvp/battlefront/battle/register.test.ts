/*
 * Checks when the player is free to move, by delivering start messages, changing maps and
 * advancing time. Importing `./register` installs the handlers under test. The steps share the
 * global player data and the pending timer, so their order matters.
 */
import { expect, test } from 'vitest';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { TimeManager } from '../../../core/time/time-manager';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import './register';

const VALLEY = 'fmxzc1001';

function goTo(mapId: string): void {
  GlobalData.playerData.curMapId = mapId;
  EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, mapId);
}

/**
 * A negative value is the time still to wait: -20 means 20 seconds, while 700 means that the
 * battle is already running.
 */
const isFreeAfter = (intValue: number): boolean => {
  messages.deliver(MsgId.S2C_1162, { intValue, strValue: '0,0' });
  return GlobalData.playerData.isBattleStart;
};

test('players wait in their camps until the battle begins, or until they leave the valley', () => {
  // The first score may arrive before the player is on the map.
  expect(isFreeAfter(-20)).toBe(false);
  goTo(VALLEY);
  expect(GlobalData.playerData.isBattleStart).toBe(false);
  expect(isFreeAfter(700)).toBe(true);

  expect(isFreeAfter(-2)).toBe(false);
  // Just past the 2 seconds set above, so the timer fires.
  TimeManager.getInstance().onFrame(2.1);
  expect(GlobalData.playerData.isBattleStart).toBe(true);

  expect(isFreeAfter(-20)).toBe(false);
  // Frees him at once, though 20 seconds were left.
  goTo('m1001');
  expect(GlobalData.playerData.isBattleStart).toBe(true);
});
