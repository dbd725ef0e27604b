/*
 * Plays events and the passing of time to an `Inquirer` and checks which inquiries it sends, and
 * in which order. The inquiries here only write their names into `asked`. `within` empties that
 * list, triggers the events and then moves both clocks on by hand, so no test waits for real time.
 * Each test starts with a new `Inquirer` that has already sent its first round.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { NET_ATT } from '../core/record/net-att';
import { services } from '../core/services';
import { SingletonManager } from '../core/start/singleton';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { TimeManager } from '../core/time/time-manager';
import { DialogName } from '../ui/dialogs/dialog-name';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { Inquirer, inquiries } from './inquiries';
import { server } from './testing';

const { instance: events } = EventCenter;
const asked: string[] = [];
const ask = (name: string) => ({ ask: () => void asked.push(name) });
/**
 * Holds ids of unlocked functions as well as names of open dialogs. The mocks look into it at each
 * call, so a test can change it at any time.
 */
const open = new Set<string>();
let end = 0;

// The inquiries have to be registered before the `Inquirer` is created, because its `_init` goes
// through their `on` events just once.
inquiries.add('bank', { ...ask('bank') });
inquiries.add('day', { ...ask('day'), on: [EventType.DAY_UPDATE] });
inquiries.add('level', { ...ask('level'), attributes: [NET_ATT.net_lv] });
inquiries.add('locked', { ...ask('locked'), gate: 'so_family' });
inquiries.add('phase', { ...ask('phase'), until: () => end });
inquiries.add('shop', { ...ask('shop'), on: [EventType.DAY_UPDATE], shownIn: [DialogName.ShopDlg] });

/** Returns the inquiries that are sent within a number of seconds. */
function within(seconds: number, happen?: () => void): string[] {
  asked.length = 0;
  happen?.();
  for (let left = seconds; left > 0; left -= 0.1) {
    SvrTimeUtils.onFrame(0.1);
    TimeManager.getInstance().onFrame(0.1);
  }
  return [...asked];
}

beforeEach(async () => {
  SingletonManager.destroyAllInstances();
  SvrTimeUtils.setServerTime(Date.parse('2024-01-08T12:00Z'), 0);
  end = 0;
  open.clear();
  open.add('so_family');
  vi.spyOn(services, 'isOpenById').mockImplementation((id) => open.has(id));
  LayerManager.instance = { isOpened: (name: string) => open.has(name) } as unknown as LayerManager;
  // The connection must be open before the first frame, since the `Inquirer` forgets everything
  // due while there is none.
  await server.open();
  Inquirer.getInstance();
  // Sends off what is due from the start, at most three inquiries per frame, so that it doesn't
  // show up in the tests.
  within(1);
});

const all = ['bank', 'day', 'level', 'locked', 'phase', 'shop'];
const beginPhase = () => {
  // The check once a second has to see this time while it is still ahead. With the tolerance of
  // 1000 ms the inquiry is due about 3 seconds from now.
  end = SvrTimeUtils.svrCurTime + 2000;
};
const change = (attribute: number) => () =>
  events.emit(EventType.ATTR_CHANGE, { [attribute]: { oldValue: 1, newValue: 2 } });

test.each<[what: string, happen: () => void, questions: string[]]>([
  ['a reconnect', () => events.emit(EventType.SOCKET_RECONNECT_SUCCEED), all],
  ['a new day', () => events.emit(EventType.DAY_UPDATE), ['day', 'shop']],
  ['a new level', change(NET_ATT.net_lv), ['level']],
  ['a change of health', change(NET_ATT.net_currHp), []],
  ['the unlocking of a function', () => events.emit(EventType.SYSTEM_OPEN, { id: 'so_family' }), ['locked']],
  ['the end of a phase', beginPhase, ['phase']],
])('after %s the outdated data is requested once', (_, happen, questions) => {
  // Everything happens twice, but a name is due only once. Five seconds cover the random delay of
  // a new day, below 3 seconds, and the end of the phase.
  expect(within(5, () => [happen(), happen()])).toEqual(questions);
});

test('data of open dialogs is requested first, that of locked functions never', () => {
  open.add(DialogName.ShopDlg);
  open.delete('so_family');
  const reconnect = () => events.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  // The first frame sends `shop`, `bank` and `day`, the second `level` and `phase`. `locked` is
  // dropped there without being sent.
  expect(within(1, reconnect)).toEqual(['shop', 'bank', 'day', 'level', 'phase']);
  expect(within(0.1, () => events.emit(EventType.DAY_UPDATE))).toEqual(['shop']);
});

test('without a connection nothing is requested', async () => {
  server.close();
  expect(within(1, change(NET_ATT.net_lv))).toEqual([]);
});
