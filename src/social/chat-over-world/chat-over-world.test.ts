/*
 * Checks how chat lines appear over the game: as plain text in one row, as lines that cross the
 * screen, and in the chat box of dungeons. Before each test, `startChatTest` supplies the list of
 * recorded requests and the main scene is loaded. The screen tests put a part on the stage with
 * `lay`, let time pass or tap, and then look at nodes, dialogs or requests.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../feature';
import { CHANNEL_TAG } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box } from '../../ui/kit/box';
import '../../ui/kit/icons-in-game';
import { ChatManager } from '../chat/chat-manager';
import { lineOf, type SentRequest, startChatTest } from '../chat/testing';
import { ChatBullet } from './chat-bullet';
import { ChatItem } from './chat-item';
import { FbChat } from './fb-chat';
import { plainTextOf } from './plain-text';

const { BATTLEFRONT, PRIVATE } = CHANNEL_TAG;
const { instance: events } = EventCenter;
let asked: SentRequest[];

beforeEach(async () => {
  asked = startChatTest();
  await loadScene('main');
});

// Parts left on the stage would still be there in the next test.
afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const lay = (part: Box | ChatBullet | FbChat) => {
  stage.addChild(make(Box, { style: { width: 750, height: 1334 }, children: part }).node);
  runSeconds(0.1);
};

// `/03` stands for a picture and becomes a space, which is merged with its neighbours; a line of
// nothing else ends as '…'. The last message is markup that must stay as typed.
test.each([
  ['See /03 you <b>there</b>', 'See you <b>there</b>'],
  [`<goto>${JSON.stringify({ type: 'pos', pos: [4, 7], name: 'Mill' })}</goto>`, 'Mill[4, 7]'],
  ['/03', '…'],
  ['<on click="x" param="y">&lt;u&gt;</on>', '<on click="x" param="y">&lt;u&gt;</on>'],
])('in one row "%s" reads "%s"', (msg, words) => {
  expect(plainTextOf(lineOf(msg))).toBe(words);
});

test('two lines at a time cross a short screen, below the fight; the oldest waiting lines are dropped', () => {
  const bullets = new ChatBullet();
  lay(bullets);
  // Counts visible lines alone: nodes two levels below `bulletNode` that are hidden or have no
  // ChatItem are left out.
  const seen = () =>
    bullets.node
      .find('bulletNode')!
      .nodes.flatMap(({ nodes }) => nodes)
      .flatMap((node) => (node.visible && node.getComponent(ChatItem)) || []);
  bullets.showBullet(lineOf('much too long '.repeat(700)));
  for (let i = 0; i < 13; i++) bullets.showBullet(lineOf(`${i}`));
  runSeconds(0.05);
  expect(seen()).toHaveLength(2);
  // With −2 digits the match allows 50 pixels, so the line must still be close to the right edge
  // of the 750-pixel box.
  expect(seen()[0]!.node.x).toBeCloseTo(750, -2);
  for (let i = 0; i < 60; i++) bullets.showBullet(lineOf(`${i}`));
  runSeconds(0.05);
  expect(seen()).toHaveLength(2);
  const before = seen()[0]!.node.x;
  runSeconds(1);
  // Lines move left by 150 pixels per second; 0 digits allow a deviation of less than half a
  // pixel.
  expect(before - seen()[0]!.node.x).toBeCloseTo(150, 0);
  // At this speed, 20 seconds are 3000 pixels, four times the width of the box.
  runSeconds(20);
  expect(seen()).toEqual([]);
  expect(bullets.enabled).toBe(false);
});

test('the chat box on a battleground has its own channel, and prepared texts', async () => {
  setTable(DataFileName.moxiZhanChangConstData, [{ id: 'quickText', value: ['Fall back!'] }]);
  GlobalData.playerData.curMapId = 'fmxzc1';
  lay(new FbChat());
  // The first tap opens the box, the second shows the list, and the third sends the text.
  for (const name of ['btn_chat', 'btn_KuaiJie', 'Fall back!']) await player.tap(name);
  expect(asked.at(-1)!.body).toMatchObject({ type: BATTLEFRONT, msg: 'Fall back!' });
  await player.gone('Fall back!');
  await player.tap('World');
  await player.gone('btn_KuaiJie');
});

test('either the chat box or the chat dialog takes a whisper target, and a closed box opens for it', async () => {
  GlobalData.playerData.curMapId = 'f1';
  lay(new FbChat());
  const bram = { id: 'b', name: 's1.Bram', serverId: 's1' };
  LayerManager.showDlgById(DialogName.ChatDlg);
  runSeconds(0.5);
  // While the dialog is open, `receivesPickedItems` is false, so the box stays closed.
  events.emit(EventType.CHAT_SEND_TARGET, bram);
  await player.gone('chatbox');
  LayerManager.instance!.closeDlg(DialogName.ChatDlg);
  // The whisper arrives while the box is closed, so it stays unread until the target event opens
  // the box.
  ChatManager.getInstance().addChatMsg(lineOf('Hello', { type: PRIVATE, targetId: 'a' }));
  expect(ChatManager.getInstance().isPrivateMsg).toBe(true);
  events.emit(EventType.CHAT_SEND_TARGET, bram);
  await player.see('@Bram');
  await player.see('Hello');
  expect(ChatManager.getInstance().isPrivateMsg).toBe(false);
});

test('leaving the dungeon closes the chat box, and everything that it has opened', async () => {
  GlobalData.playerData.curMapId = 'f1';
  lay(new FbChat());
  for (const name of ['btn_chat', 'PM', 'btnEnjoy']) await player.tap(name);
  expect(LayerManager.instance!.isOpened(DialogName.ChatWupinDlg)).toBe(true);
  await player.tap('privateTarget');
  GlobalData.playerData.curMapId = '101';
  // The map id is changed first, as the handler of this event decides at once whether the chat is
  // visible on the new map.
  events.emit(EventType.MAP_ENTER, '101');
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
  await player.gone('btn_chat');
});
