/*
 * Opens the vault dialog with 41 boxes, opens the last one on the second page, and then lets the
 * server lock the vault. `vaultOf` builds the messages, `player` taps and waits for texts, and the
 * sent requests are answered by hand. The test thus sets the order in which the dialog hears of
 * its own tap and of the vault's new state.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import '../../../items/widgets/register';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { GlobalData } from '../../../core/record/global-data';
import { SingletonManager } from '../../../core/start/singleton';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { GuildManager } from '../../../social/guild/guild-manager';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import './register';

const { tap, see, gone } = player;

/** Vault with a number of boxes, of which the player may have opened one. */
const vaultOf = (count: number, own = -1, isBoxOpen = 1) =>
  ({
    isBoxOpen,
    surplusOpenTime: isBoxOpen && own < 0 ? 1 : 0,
    allOpenTime: 1,
    openTime: 60,
    boxList: Array.from({ length: count }, (_, i) => ({
      isOpen: Number(i === own),
      ...(i === own && { playerId: 'me', playerName: 's1.Wren' }),
    })),
  }) as never;

beforeEach(async () => {
  motion.isReduced = true;
  SingletonManager.destroyAllInstances();
  await loadScene('main');
  await server.open();
  // Equals the `playerId` that `vaultOf` gives to the opened box, which makes box 40 the player's
  // own.
  GlobalData.playerData.id = 'me';
});

test('the last box is on the second page; a locked vault shows the first page again', async () => {
  LayerManager.showDlgById(DialogName.GuildPKBaokuDlg, { msg: vaultOf(41), guild: { rankName: 'Silver' } });
  await see('Silver Vault');
  expect(GuildManager.isShowBaokuRed).toBe(true);
  await tap('button_right');
  // Names count from 0 and a page holds 40 boxes, so the 41st box is `box40`.
  await tap('box40');
  expect(sentRequestsOf(MsgId.C2S_1117)[0]!.body).toEqual({ it: 40 });
  sentRequestsOf(MsgId.C2S_1117)[0]!.answer();
  sentRequestsOf(MsgId.C2S_1116)[0]!.answer(vaultOf(41, 40));
  await see('Wren');
  expect(GuildManager.isShowBaokuRed).toBe(false);

  // The locked vault comes without boxes, yet `box39` has to exist: a full first page is drawn,
  // with no button to a next one.
  server.push(MsgId.S2C_1116, vaultOf(0, -1, 0));
  await see('Treasure unlocks after settlement');
  await gone('Wren');
  expect(gameInspector.texts()).toContain('1');
  expect(gameInspector.find('box39')).toBeTruthy();
  expect(gameInspector.find('button_right')).toBeFalsy();
});
