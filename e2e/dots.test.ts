/*
 * Checks that a red dot anywhere in the game also leads the player there from the main screen.
 * `beforeAll` builds the real main screen with a silent network, shows all its buttons and moves
 * the game's own dot checks into `checkByDot`. The first test asks those checks directly, once for
 * each type of activity. The second lights one dot after the other by events and looks for any lit
 * dot on the screen. Both measure against `hiddenDots`, the list of exceptions.
 */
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
import { serveFiles, waitForFiles } from '../src/engine/testing/files';
import { runSeconds } from '../src/engine/testing/finger';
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

/**
 * Both the key of a group in `hiddenDots` and the way the first test finds that group again.
 */
const UNDER_REWARDS = 'it is never lit without "huodong"';
/** Red dots that light nothing on the main screen when they are lit alone, with the reason why that is right. */
const hiddenDots: Readonly<Record<string, readonly (keyof typeof RedPointId)[]>> = {
  'the game never lights it': ['Default', 'guildUpSkill', 'huozhanRichDijing', 'actZhanling'],
  'the main screen offers the new item itself': ['kuaijieEquip'],
  'new items light a dot on the main screen only if they are better': ['bagNewItem'],
  'the button decides by itself whether it has a dot': ['shouchong', 'alipayFufangRed'],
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
  'the feature has no button, but a character in the world': [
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

/**
 * Filled in `beforeAll` from `redDots`. Dots without a group have no entry.
 */
const groupByDot = new Map<RedPoint, RedPoint>();
/** The checks that the game itself has for its red dots. */
const checkByDot = new Map<RedPoint, () => boolean>();

function setDot(id: RedPoint, isShow: boolean): void {
  // With the game's checks switched off, nobody else passes a dot's state on to its group, so both
  // are sent here.
  for (const one of [id, groupByDot.get(id)])
    if (one !== undefined) EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: one, isShow });
}

const isAnyLit = (): boolean => shownNodes().some((node) => node.getComponent(RedPointComp)?.isOn);
/** Waits until the main screen has updated the dots of the town. */
const waitForTown = () => runSeconds(0.6, 0.1);

beforeAll(async () => {
  serveFiles({});
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  for (const log of [console, MyLog])
    for (const way of ['log', 'warn', 'error'] as const) vi.spyOn(log, way).mockReturnValue();
  // A promise that never settles keeps the client connecting: neither a success nor a failure
  // interferes with the tests.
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
  // Shows every main button that exists, and switches off the game's own checks: only this test lights dots.
  for (const [, row] of mainButtons.entries())
    Object.assign(row, { isShown: undefined, dots: typeof row.dots === 'function' ? [] : row.dots });
  // The original check is held in `ask` before the row's own is replaced below. In the other order
  // `checkByDot` would only ever get undefined.
  for (const [, check] of redDots.entries()) {
    const { ids, group, check: ask } = check;
    for (const [i, id] of ids.entries()) {
      if (group !== undefined) groupByDot.set(id, group);
      checkByDot.set(id, () => {
        // A check answers for all its dots at once, with a list in the order of `ids` or with one
        // value for all. For two ids, `[false, true]` lights only the second.
        const answer = ask();
        return typeof answer === 'object' ? !!answer[i] : !!answer;
      });
    }
    Object.assign(check, { check: () => undefined });
  }
  await loadScene('main');
  await waitForFiles();
  stage.find('LoadingUI')!.destroy();
  // The map is set before the main screen opens, so that it starts out in the town.
  GlobalData.playerData.curMapId = 'm1001';
  LayerManager.showDlgById(DialogName.MainUI);
  waitForTown();
});

test.each(Object.entries(HuoDongType))(
  '%s: no red dot in the rewards is lit without the one on their button',
  (_, type) => {
    // Just one activity is switched on: type 3 would turn the fourth of the 13 entries into "1".
    RedPointManager.activityStatus = Object.assign(Array<string>(13).fill('0'), { [type]: '1' });
    // A dot that has no check counts as unlit.
    const isLit = (name: keyof typeof RedPointId) => checkByDot.get(RedPointId[name])?.() ?? false;
    // Makes sure that this activity lights at least one of the dots, as the next line would prove
    // little otherwise.
    expect(hiddenDots[UNDER_REWARDS]!.some(isLit)).toBe(true);
    expect(isLit('huodong')).toBe(true);
  },
);

test('every red dot also lights one on the main screen', () => {
  // A dot that is lit from the start would make every other one look seen.
  expect(isAnyLit()).toBe(false);
  const dark = Object.entries(RedPointId).filter(([, id]) => {
    setDot(id, true);
    waitForTown();
    const isSeen = isAnyLit();
    // Each dot is put out, and the screen updated, before the next one is lit. Otherwise a dot
    // could be credited with the light of the one before it.
    setDot(id, false);
    waitForTown();
    return !isSeen;
  });
  // Works in both directions: a dot that lights nothing must be listed, and a listed dot that does
  // light something has to leave the list. Sorting makes the order irrelevant.
  expect(dark.map(([name]) => name).sort()).toEqual(Object.values(hiddenDots).flat().sort());
});
