import { beforeAll, expect, test, vi } from 'vitest';
import { functions } from '../sandbox/tables/unlocking.ts';
import '../src/app/features';
import { SkillManager } from '../src/combat/skills/skill-manager';
import { HuoDongType } from '../src/core/constants/codes';
import { EventCenter } from '../src/core/events/event-center';
import { EventType } from '../src/core/events/event-type';
import { MyLog } from '../src/core/my-log';
import { GlobalData } from '../src/core/record/global-data';
import { services } from '../src/core/services';
import { DataFileName } from '../src/core/tables/data-file-name';
import { setTable } from '../src/core/tables/testing';
import { stage } from '../src/engine/game';
import { richPictures } from '../src/engine/rich-text/pictures';
import { loadScene } from '../src/engine/scenes';
import { shownNodes } from '../src/engine/shown';
import { arrivals, serve } from '../src/engine/testing/files';
import { wait } from '../src/engine/testing/finger';
import { PlatformManager } from '../src/login/platform/platform-manager';
import { NetClient } from '../src/net/net-client';
import { DialogName } from '../src/ui/dialogs/dialog-name';
import { LayerManager } from '../src/ui/dialogs/layer-manager';
import { frameTexture } from '../src/ui/kit/frames';
import { mainButtons } from '../src/ui/main-screen/main-buttons';
import { firstLook } from '../src/ui/red-dots/first-look';
import { redDots } from '../src/ui/red-dots/red-dots';
import { RedPointComp } from '../src/ui/red-dots/red-point-comp';
import { type RedPoint, RedPointId } from '../src/ui/red-dots/red-point-id';
import { RedPointManager } from '../src/ui/red-dots/red-point-manager';

const UNDER_REWARDS = 'it is never lit without "huodong"';
/** What lights nothing there when it is lit alone, and why that is right. */
const hidden: Readonly<Record<string, readonly (keyof typeof RedPointId)[]>> = {
  'nothing in the game decides about it': ['Default', 'guildUpSkill', 'huozhanRichDijing', 'actZhanling'],
  'the main screen itself shows the new thing': ['kuaijieEquip'],
  'whatever lies in the bag was new once: only what is better calls': ['bagNewItem'],
  'its button asks by itself': ['shouchong', 'alipayFufangRed'],
  [UNDER_REWARDS]: [
    ...([
      'zunxiangYinyi',
      'zunxiangDulang',
      'zunxiangBaiyin',
      'libaoReceiveFree',
      'qiandaoReward',
      'zunxiang',
      'jijin',
      'libao',
    ] as const),
    'qiandao',
    'fuli',
    'growup_jijin',
    'lieren_jijin',
    'fuben_jijin',
    'huozhan_jijin',
    'fuli_ad',
    'buji_jijin',
  ],
  'it is never lit without "fuwen_red"': ['fuwen_freeCall_count', 'fuwen_upgrade', 'fuwen_canqiyong'],
  'no button leads there, but somebody who stands in the world': [
    'baoxiang',
    'baoxiang_0',
    'baoxiang_1',
    'baoxiang_2',
    'baoxiangJF',
    'huanjing_box',
    'daoshi',
    'yongbing_reward',
    'yongbing_dengji',
  ],
};

const groups = new Map<RedPoint, RedPoint>();
/** The game's own checks, by their dots. */
const checks = new Map<RedPoint, () => boolean>();

function light(id: RedPoint, isShow: boolean): void {
  for (const one of [id, groups.get(id)])
    if (one !== undefined) EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: one, isShow });
}

const isAnyLit = (): boolean => shownNodes().some((node) => node.getComponent(RedPointComp)?.isOn);
/** Until the main screen has looked at the town. */
const look = () => wait(0.6, 0.1);

beforeAll(async () => {
  serve({});
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  for (const log of [console, MyLog])
    for (const way of ['log', 'warn', 'error'] as const) vi.spyOn(log, way).mockReturnValue();
  vi.spyOn(NetClient, 'connect').mockReturnValue(new Promise(() => {}));
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  vi.spyOn(NetClient, 'sendMsgCallBack').mockReturnValue();
  vi.spyOn(SkillManager.prototype, 'SkillPresetUnlocked', 'get').mockReturnValue(true);
  vi.spyOn(firstLook, 'isPending').mockReturnValue(false);
  Object.assign(services, { isOpenById: () => true });
  richPictures.find = frameTexture;
  PlatformManager.init();
  PlatformManager.ip = '/game/1';
  setTable(DataFileName.SystemOpenData, functions);
  // All that may be offered is, and nobody but this test decides.
  for (const [, row] of mainButtons.entries())
    Object.assign(row, { isShown: undefined, dots: typeof row.dots === 'function' ? [] : row.dots });
  for (const [, check] of redDots.entries()) {
    const { ids, group, check: ask } = check;
    for (const [i, id] of ids.entries()) {
      if (group !== undefined) groups.set(id, group);
      checks.set(id, () => {
        const answer = ask();
        return typeof answer === 'object' ? !!answer[i] : !!answer;
      });
    }
    Object.assign(check, { check: () => undefined });
  }
  await loadScene('main');
  await arrivals();
  stage.find('LoadingUI')!.destroy();
  GlobalData.playerData.curMapId = 'm1001';
  LayerManager.showDlgById(DialogName.MainUI);
  look();
});

test.each(Object.entries(HuoDongType))('%s: no dot of the rewards is lit without that of their button', (_, type) => {
  RedPointManager.activityStatus = Object.assign(Array<string>(13).fill('0'), { [type]: '1' });
  const isLit = (name: keyof typeof RedPointId) => checks.get(RedPointId[name])?.() ?? false;
  expect(hidden[UNDER_REWARDS]!.some(isLit)).toBe(true);
  expect(isLit('huodong')).toBe(true);
});

test('whatever waits for the player lights something on the main screen', () => {
  expect(isAnyLit()).toBe(false);
  const dark = Object.entries(RedPointId).filter(([, id]) => {
    light(id, true);
    look();
    const isSeen = isAnyLit();
    light(id, false);
    look();
    return !isSeen;
  });
  expect(dark.map(([name]) => name).sort()).toEqual(Object.values(hidden).flat().sort());
});
