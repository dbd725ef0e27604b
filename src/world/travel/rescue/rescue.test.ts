import { expect, test, vi } from 'vitest';
import { stage } from '../../../engine/game';
import { Pressable } from '../../../engine/touch/pressable';
import { NetClient } from '../../../net/net-client';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { enterWorld, setMaps } from '../../player/testing';
import { PlayerMoveBugDlg } from './player-move-bug-dlg';

test('the dialog for stuck characters doesn’t work during a fight', async () => {
  const refusal = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  const send = vi.spyOn(NetClient, 'sendMsgCallBack').mockReturnValue();
  setMaps('m1');
  const { player } = await enterWorld();
  const dialog = new PlayerMoveBugDlg();
  const close = vi.spyOn(dialog, 'onClickCloseBtn').mockReturnValue();
  stage.addChild(dialog.node);
  const solve = () => dialog.node.find('btnSolve')!.getComponent(Pressable)!.onTap!();

  player.IsCombat = true;
  solve();
  expect(refusal).toHaveBeenCalledExactlyOnceWith('Cannot perform this action in combat!');
  expect(send).not.toHaveBeenCalled();

  player.IsCombat = false;
  solve();
  expect(send).toHaveBeenCalledExactlyOnceWith(22, { type: 9 }, expect.any(Function));
  const answer = send.mock.lastCall![2] as (body: object | null, code: number) => void;
  answer(null, 10103);
  expect(close).not.toHaveBeenCalled();
  answer({}, 0);
  expect(close).toHaveBeenCalledOnce();
});
