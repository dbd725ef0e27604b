import { create } from '@bufbuild/protobuf';
import { beforeEach, expect, test, vi } from 'vitest';
import { RankRespSchema, ViewPlayerSchema } from '../../../proto/generated/index';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { PlatformManager } from '../../login/platform/platform-manager';
import { onGetServerName } from '../../login/servers/group-labels';
import { sentRequests, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { MsgManager } from '../../ui/messages/msg-manager';
import '../players/register';
import './register';

const { tap, see, gone } = player;

beforeEach(async () => {
  motion.isReduced = true;
  await loadScene('main');
  await server.open();
  GlobalData.playerData.id = 'me';
});

const ranking = (name: string, myRank = -1) =>
  create(RankRespSchema, { myRank, rankPlayer: name ? [{ id: name, name: `s1.${name}`, lv: 9, rank: 1 }] : [] });

test("it opens on the player's own class, and shows the list of the tab that is open, whichever answer comes last", async () => {
  GlobalData.playerData.vocation = 3;
  LayerManager.instance!.showDlg(DialogName.RankDlgUI);
  await tap('Mage');
  const [priests, mages] = sentRequests;
  expect([priests!.body, mages!.body]).toEqual([{ it: 3 }, { it: 2 }]);
  mages!.answer(ranking('Ines'));
  priests!.answer(ranking('Bram'));
  await see('Ines');
  await see('Not Ranked!');
  await gone('Bram');
  await tap('Priest');
  await gone('Ines');
  // The answer is lost with the connection.
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(sentRequests.at(-1)!.body).toEqual({ it: 3 });
  sentRequests.at(-1)!.answer(ranking(''));
  await see('No Rank record');
});

test('a hidden profile shows only the gear', async () => {
  const toast = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  const somebody = (isLook: number) => create(ViewPlayerSchema, { isLook, playerMsg: { id: 'q1', name: 's1.Ines' } });
  LayerManager.instance!.showDlg(DialogName.OtherRoleInfo, somebody(0));
  for (const way of ['Account', 'Skill', 'btnCollect']) await tap(way);
  expect(toast.mock.calls).toEqual(Array(3).fill(['Player hide profile']));
  LayerManager.instance!.showDlg(DialogName.OtherRoleInfo, somebody(1));
  await tap('btnCollect');
  await see('Account Achievements');
});

test.each([
  ['krtnvs', 100, 'Rurovir Uvevozizer100Server'],
  ['krtnvs', '112', 'Rud Evadaz12Server'],
  ['qovexwx', '12', '微信12Zone'],
  ['vellicorn', '12', '12Server'],
] as const)('on %s server %s is called %s', (pid, index, name) => {
  PlatformManager.pid = pid;
  expect(onGetServerName(index)).toBe(name);
});
