/*
 * Tests the chat dialog as a player uses it: taps and typing go in through `player`, messages from
 * the server through `hear`, and the results are read from the screen or from the recorded
 * requests. Each test loads the main scene and starts with its own list of requests.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { CHANNEL_TAG } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import '../../items/widgets/register';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import '../icons';
import './register';
import { lineOf, type SentRequest, startChatTest } from './testing';

const { WORLD, PRIVATE, JIHESHI } = CHANNEL_TAG;
const { tap, see, gone, write } = player;
const bram = { id: 'b', name: 's1.Bram', serverId: 's1' };
const open = (params?: object) => LayerManager.instance!.showDlg(DialogName.ChatDlg, params);
const hear = (...line: Parameters<typeof lineOf>) => messages.deliver(MsgId.S2C_352, lineOf(...line));
/**
 * 'a' is the player's own id, so these whispers are addressed to the player; choosing the same id
 * as a target is refused with a notice.
 */
const whisper = (msg: string) => hear(msg, { type: PRIVATE, targetId: 'a' });

let asked: SentRequest[];
beforeEach(async () => {
  await loadScene('main');
  asked = startChatTest();
});
/**
 * Picks the chat messages out of the recorded requests.
 */
const sent = () => asked.filter(({ id }) => id === MsgId.C2S_351);

test('a whisper goes to the chosen player, and another tab clears the choice', async () => {
  open({ type: PRIVATE, data: bram });
  await see('@Bram');
  await write('inputMsg', 'Hello!');
  await tap('btnSend');
  expect(sent()[0]!.body).toEqual({ type: PRIVATE, msg: 'Hello!', playerId: 'b', name: 's1.Bram', svrId: 's1' });
  EventCenter.instance.emit(EventType.CHAT_SEND_TARGET, { ...bram, id: 'a' });
  await see('Cannot message yourself');
  // Leaving PM for another tab drops the target, so PM asks for one again on return.
  await tap('World');
  await tap('PM');
  await see('Click to add whisper target');
});

test('a seal marks an unread whisper; once it is read, its sender is the whisper target', async () => {
  open();
  whisper('Psst!');
  await see('PM/redPoint');
  await tap('PM');
  await see('Psst!');
  await see('@Bram');
  // This one arrives while PM is open and counts as read at once, so the seal mustn't come back.
  whisper('Are you there?');
  await see('Are you there?');
  expect(gameInspector.find('PM/redPoint')).toBeNull();
});

test('players can’t write to the Team Finder, and lines written under "All" go to the world channel', async () => {
  open();
  await tap('Team Finder');
  for (const part of ['inputMsg', 'btnSend', 'btnEnjoy', 'btnItem']) {
    await tap(part);
    await see('No chatting in Team Finder channel');
    // The notice must be gone before the next tap, or the old one would satisfy the next check.
    await gone('No chatting in Team Finder channel');
  }
  hear('Bring bread.', { type: JIHESHI });
  await see('Bring bread.');
  await tap('All');
  // Lines of the Team Finder are left out under "All".
  await gone('Bring bread.');
  await write('inputMsg', 'Who has bread?');
  await tap('btnSend');
  expect(sent()[0]!.body).toMatchObject({ type: WORLD });
  // Once the request is answered, the button counts down from 5 before the next message.
  sent()[0]!.answer({});
  await see('Send (5)');
});

test('an emoji is added to the text, and the picker lifts the chat for as long as it is open', async () => {
  open();
  const height = () => gameInspector.find('btnSend')!.y;
  // The usual height is taken after a second, when the dialog must stand still, since the last
  // check demands exactly the same value.
  runSeconds(1);
  const usual = height();
  await tap('btnEnjoy');
  await tap('img_biaoqing04');
  await tap('img_biaoqing07');
  await see('/04/07');
  // A smaller y is higher on the screen: the button must rise by more than 400 pixels.
  expect(height()).toBeLessThan(usual - 400);
  await tap('btnEnjoy');
  runSeconds(1);
  expect(height()).toBe(usual);
});
