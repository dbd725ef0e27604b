import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { FubenManager } from '../../dungeon/rooms/fuben-manager';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import './register';

const { tap, see } = player;
const place = (id: string, name: string) => ({
  id,
  name,
  isShow: 2,
  ignore: 0,
  boss: [],
  tickets: [],
  doubleTicket: [],
  conditionMagicList: [],
  conditionMagicPars: [],
});

beforeEach(async () => {
  motion.isReduced = true;
  await loadScene('main');
  await server.open();
  SingletonManager.destroyAllInstances();
  ActManager.getInstance();
  setTable(DataFileName.FubenConfig, [place('f2001', 'Barrow'), place('f2002', 'Stair')]);
  setTable(DataFileName.JiheyuanzhengTuijianData, [
    { mapId: 'f2001', bossIds: [], tuijianLvs: [1, 40] },
    { mapId: 'f2002', bossIds: [], tuijianLvs: [41, 60] },
  ]);
});

const isShown = (name: string) => stage.find(name)!.isShown;

test.each([
  [45, 'Stair', true],
  [30, 'Barrow', true],
  [70, 'Barrow', true],
  [0, 'Barrow', false],
])('at level %i the dialog starts with %s', async (level, name, isOpen) => {
  GlobalData.playerData.level = level;
  LayerManager.showDlgById(DialogName.JiheyuanzhengDlg);
  await see(name);
  expect([isShown('btnGo'), shownTexts().includes('Lv Require Not Met')]).toEqual([isOpen, !isOpen]);
});

test('arrows lead to the other dungeons, and "Go" opens the room form for the selected one', async () => {
  const go = vi.spyOn(CmdUtils, 'doCmdOption').mockReturnValue();
  GlobalData.playerData.level = 45;
  LayerManager.showDlgById(DialogName.JiheyuanzhengDlg);
  server.push(MsgId.S2C_1461, { intValue: 1, strValue: `${SvrTimeUtils.svrCurTime + 90_000}` });
  await see('01:30');
  await tap('btnUp');
  await see('Barrow');
  await tap('btnGo');
  expect([FubenManager.jiheyuanzhengMapId, go.mock.lastCall![0]]).toEqual(['f2001', ['mainbottom', 0, 0, 'yingxiong']]);
});
