/*
 * Plays through the help dialog with the real dialog, tabs and taps, while the network is mocked.
 * Messages from the server are emitted by hand on the event center, and requests are only
 * recorded. The steps build on each other: the list of read topics arrives, the dialog opens,
 * another topic is unfolded, and its reward is claimed.
 */
import { expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ReadTopics } from './read-topics';
import './register';

const topic = (id: string, tab: string) => ({
  id,
  tab,
  title: id,
  text: `About ${id}`,
  cmd: [],
  awards: [['10002', '5']],
});

function touch(name: string): void {
  const node = stage.find(name)!;
  // The middle of the node is converted to global coordinates, because tap works on the stage. The
  // half second afterwards lets the interface react.
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  tap(x, y);
  runSeconds(0.5);
}

test('the first page with a new topic opens, and reading a topic is rewarded once', async () => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  const asked = vi.spyOn(NetClient, 'sendMsgCallBack').mockReturnValue();
  setTable(DataFileName.gonglueData, [topic('road', 'Steps'), topic('fight', 'Fights'), topic('fall', 'Fights')]);
  await loadScene('main');
  const topics = ReadTopics.getInstance();
  // Nothing counts as new before the server's list has arrived, though no topic has been read.
  expect(topics.hasNew).toBe(false);
  // With road read, the page Steps has no news, so the dialog must open on Fights, with its first
  // topic unfolded.
  EventCenter.instance.emit(MsgId.S2C_461, 0, { str: 'road' });
  LayerManager.showDlgById(DialogName.GonglueDlg);
  runSeconds(0.5);
  expect(stage.find('morefight')?.isShown).toBe(true);
  touch('topicfall');
  // Only one topic is unfolded at a time. The details of the other are not hidden but left out of
  // the rebuilt list, hence undefined.
  expect([stage.find('morefight')?.isShown, stage.find('morefall')?.isShown]).toEqual([undefined, true]);
  touch('btnClaim');
  expect(asked.mock.lastCall?.slice(0, 2)).toEqual([MsgId.C2S_461, { str: 'fall' }]);
  EventCenter.instance.emit(MsgId.S2C_461, 0, { str: 'road,fall,fight' });
  expect([stage.find('claimed')?.isShown, topics.hasNew]).toEqual([true, false]);
});
