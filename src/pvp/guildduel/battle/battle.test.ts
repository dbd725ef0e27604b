import { expect, test } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { loadScene } from '../../../engine/scenes';
import { pass, player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import './register';

/** Index of the first opponent on the second page, who is already defeated. */
const FIRST_OUT = 6;
const rivals = Array.from({ length: 9 }, (_, i) => ({
  playerInfo: { playerMsg: { id: `rival ${i}`, name: `s2.Rival ${i}`, zhanli: 100 } },
  lost: i === FIRST_OUT ? 3 : 0,
  star: 1,
}));

test('turning the page chooses an opponent on the visible page', async () => {
  motion.isReduced = true;
  await loadScene('main');
  await server.open();
  const msg = { list: rivals, count: 3, maxCount: 3, closeTime: 60_000, teamZhanli: 200 };
  LayerManager.showDlgById(DialogName.GuildDuiJueDlg, { msg });
  for (const [arrow, id] of [
    ['arrowR', 'rival 7'],
    ['arrowL', 'rival 0'],
  ] as const) {
    await player.tap(arrow);
    await pass(0.5);
    await player.tap('button_challenge');
    const request = sentRequestsOf(MsgId.C2S_1109).at(-1)!;
    expect(request.body).toMatchObject({ strValue: id });
    request.refuse();
  }
});
