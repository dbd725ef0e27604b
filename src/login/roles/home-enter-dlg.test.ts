import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import { GameUtils } from '../../core/game-utils';
import { type AccountRole, GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap as touch } from '../../engine/testing/finger';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MainInput } from '../../ui/dialogs/main-input';
import { PlatformManager } from '../platform/platform-manager';
import './register';

const role = (id: string, lv: number): AccountRole => ({
  id,
  lv,
  name: `s1.${id}`,
  race: 1,
  vocation: 1,
  sex: 0,
  items: [],
  piFuId: '',
});
/** Taps the node that has this name or text. */
function tap(what: string): void {
  const shows = (node: Node): boolean =>
    node.isShown && (node.label === what || node.components.some((one) => 'text' in one && one.text === what));
  const find = (node: Node): Node | undefined =>
    node.nodes.reduceRight<Node | undefined>((found, child) => found ?? find(child), undefined) ??
    (shows(node) ? node : undefined);
  const node = find(stage)!;
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  touch(x, y);
  runSeconds(0.3);
}

beforeEach(async () => {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(MyLog, say).mockReturnValue();
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  PlatformManager.init();
  await loadScene('main');
  GlobalConfig.selectedRoleId = '';
  GlobalConfig.selectedRoleList = [role('Wren', 35), role('Moss', 20)];
  setTable(DataFileName.CreateRoleData, []);
  LayerManager.showDlgById(DialogName.HomeEnterDlg);
  runSeconds(50);
});

const ask = () => tap('btnDelete');

test.each<[what: string, act: () => void, soon: string, late: string]>([
  ['nothing', () => {}, 'Wren', 'Wren'],
  ['a choice', () => tap('Moss'), 'Moss', 'Moss'],
  ['a question', ask, '', ''],
  ['a question and its answer', () => [ask(), tap('Cancel')], '', 'Wren'],
  ['the way to a new character', () => tap('Create New Role'), '', ''],
])(
  'after %s the character enters by himself, at the end of a minute in which nothing else is open',
  (_, act, soon, late) => {
    act();
    runSeconds(11);
    expect(GlobalConfig.selectedRoleId).toBe(soon);
    runSeconds(60);
    expect(GlobalConfig.selectedRoleId).toBe(late);
  },
);

test('without a character, the back key returns to the title', () => {
  const relogin = vi.spyOn(GameUtils, 'gameRelogin').mockReturnValue();
  GlobalConfig.selectedRoleList = [];
  LayerManager.instance!.closeDlg(DialogName.HomeEnterDlg);
  LayerManager.showDlgById(DialogName.CreateRolesDlg);
  runSeconds(1);
  stage.find('main/MainInput')!.getComponent(MainInput)!.goBack();
  runSeconds(1);
  expect(relogin).toHaveBeenCalledOnce();
});

test('a new character slot needs enough characters at a certain level', () => {
  const isOpen = () => LayerManager.instance!.isOpened(DialogName.CreateRolesDlg);
  setTable(DataFileName.CreateRoleData, [{ id: '3', needcount: 2, needlv: 30 }]);
  tap('Create New Role');
  expect(isOpen()).toBe(false);
  GlobalConfig.selectedRoleList = [role('Wren', 35), role('Moss', 30)];
  tap('Create New Role');
  expect(isOpen()).toBe(true);
});
