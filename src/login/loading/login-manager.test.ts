/*
 * Checks how LoginManager turns answers of the server into results, events and screens, without a
 * network. A mock answers each request at once with the current reply, so a test sets the reply
 * first and can check the outcome right after the call. Messages that the server sends unasked are
 * emitted on the event center.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { type AccountRole, GlobalConfig } from '../../core/global-config';
import { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LOGIN_RESULT, LoginManager } from './login-manager';

const { instance: events } = EventCenter;
const role: AccountRole = {
  id: 'r1',
  name: 's1.Wren',
  lv: 1,
  race: 1,
  vocation: 1,
  sex: 0,
  items: [],
  piFuId: '',
};

/** Answer of the server to the next request. */
let reply: [body: object | undefined, code: number];
let node: Node;
/**
 * Functions that remove the listeners of a test; otherwise these would go on hearing events of
 * later tests.
 */
let ends: (() => void)[];

beforeEach(() => {
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((_id, _body, answer) =>
    (answer as (...args: unknown[]) => void)(...reply),
  );
  node = new Node();
  // Binds the listeners of the manager to a new node, which is destroyed after the test.
  LoginManager.instance.init(node);
  ends = [];
});
afterEach(() => {
  node.destroy();
  for (const end of ends) end();
  GlobalConfig.destroy();
  vi.restoreAllMocks();
});

// The result depends on whether the selected id is in the list of players: 'r1' is found, 'r9'
// isn't. An undefined result means that the callback must not be called at all.
test.each<[what: string, players: AccountRole[] | number, selected: string, result: number | undefined]>([
  ['an account without characters', [], '', LOGIN_RESULT.NEED_ROLE],
  ['nobody is chosen', [role], '', LOGIN_RESULT.NEED_ROLE],
  ['a character of another server is chosen', [role], 'r9', LOGIN_RESULT.NEED_ROLE],
  ['a character of the account is chosen', [role], 'r1', LOGIN_RESULT.HAS_SELECTED_ROLE],
  ['a refusal', 10002, '', LOGIN_RESULT.Error],
  ['a frozen account, for which the loading screen has its own notice', -11, '', undefined],
])('%s', (_, answer, selected, result) => {
  const told = vi.fn();
  const heard = vi.fn();
  GlobalConfig.selectedRoleId = selected;
  LoginManager.instance.onInitLoginCallBack = told;
  ends.push(events.on(EventType.LOGIN_INIT_RESP, heard));
  reply = typeof answer === 'number' ? [undefined, answer] : [{ players: answer }, 0];
  LoginManager.instance.loginPreCheck();
  expect(told.mock.calls.map(([first]) => first)).toEqual(result === undefined ? [] : [result]);
  // The event carries the code in every row, even where the callback stays silent.
  expect(heard).toHaveBeenCalledWith(reply[1]);
});

test('managers start before their data arrive, and the game is entered once', () => {
  const log: string[] = [];
  for (const event of ['INIT_MANAGER', 'ENTER_GAME'] as const) ends.push(events.on(event, () => log.push(event)));
  LoginManager.instance.enterGameCallBack = () => log.push('main screen');
  reply = [{}, 0];
  LoginManager.instance.login();
  // An accepted character only starts the managers. Emptying the log with splice lets the next
  // check see new entries alone.
  expect(log.splice(0)).toEqual(['INIT_MANAGER']);
  events.emit(MsgId.S2C_4, 0, undefined);
  expect(log.splice(0)).toEqual(['ENTER_GAME', 'main screen']);
  // After a lost connection, the server sends all data again.
  events.emit(MsgId.S2C_4, 0, undefined);
  // IS_IN_GAME is set by now, so the repeated message neither emits ENTER_GAME nor opens the main
  // screen.
  expect(log).toEqual([]);
});

test('if a character is refused, the player returns to the list of characters', () => {
  const back = vi.spyOn(GameUtils, 'selectRole').mockReturnValue();
  const say = vi.spyOn(GameUtils, 'showToast').mockReturnValue();
  reply = [undefined, 10003];
  LoginManager.instance.login();
  // No tables are loaded here, so code 10003 has no text of its own and the general one appears.
  expect([back.mock.calls.length, say.mock.calls]).toEqual([1, [['Failed to link to server']]]);
});
