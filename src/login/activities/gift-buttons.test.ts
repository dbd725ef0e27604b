/*
 * Checks which gift buttons the main screen shows for a host and a server state. Each case
 * installs one imitated host, copies its state into `ActManager` and asks the registered buttons
 * whether they are shown. The bare import of `./gift-buttons` is what registers them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MyLog } from '../../core/my-log';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { NetClient } from '../../net/net-client';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import './gift-buttons';

// Drops the `ActManager` with the state of the last case, which would otherwise leak into the next
// one.
afterEach(() => SingletonManager.destroyAllInstances());

const onAlipay = (home: number, revisits: readonly [status: number, visits: number], systemOpen = 1) => ({
  alipayActivitiesData: {
    clubReward: [],
    joinStatus: 1,
    systemOpen,
    sheshouRewardStatus: { it1: home, it2: 0 },
    fufangRewardStatus: { it1: revisits[0], it2: revisits[1] },
  },
});
const places = (it1: number, it2: number, it3: number) => ({ dxActivitiesData: { it1, it2, it3 } });
const always = ['btnAlipayGameClub', 'btnAlipayPC'];

// With home status 2 the home button is gone. The revisit button stays at status 1 with 3 visits
// and goes at status 2 with 3 visits. On huawei without data `it3` is undefined rather than 0, so
// nothing is shown.
test.each<[host: keyof HostApis, isPc: boolean, state: Partial<ActManager>, shown: string[]]>([
  ['android', false, {}, []],
  ['wechat', false, {}, ['btnWXPromote']],
  ['alipay', true, {}, ['btnAlipayPC']],
  ['alipay', false, {}, always],
  ['alipay', false, onAlipay(0, [1, 0], 0), always],
  ['alipay', false, onAlipay(0, [0, 0]), [...always, 'alipayShouBtn']],
  ['alipay', false, onAlipay(1, [1, 1]), [...always, 'alipayShouBtn', 'alipayFufangBtn']],
  ['alipay', false, onAlipay(2, [1, 3]), [...always, 'alipayFufangBtn']],
  ['alipay', false, onAlipay(2, [2, 3]), always],
  ['bytedance', false, places(1, 1, 0), ['btnDyAct']],
  ['huawei', false, {}, []],
  ['huawei', false, places(0, 0, 0), ['btnDyAct']],
  ['huawei', false, places(0, 0, 1), []],
])('on %s (on a computer: %s) the state %j shows the buttons %j', async (host, isPc, state, shown) => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  // Three visits are needed, which the visit counts in the cases are measured against.
  setTable(DataFileName.AlipayActivitiesData1, [{ id: 'FuFangJiangLi', reTimes: 3 }]);
  build.apis = { [host]: imitations[host]({ account: 'ann', failures: 0, isPc }) };
  PlatformManager.init();
  Object.assign(ActManager.getInstance(), state);
  const buttons = mainButtons.entries();
  // `isShown` may answer with a boolean or a promise, and `Promise.all` takes both.
  const answers = await Promise.all(buttons.map(([, { isShown }]) => isShown!()));
  // The names are compared in the order of the registry, so `shown` has to list them in that order
  // too.
  expect(buttons.filter((_, i) => answers[i]).map(([name]) => name)).toEqual(shown);
});
