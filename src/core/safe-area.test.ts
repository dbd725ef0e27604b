/*
 * Checks how bars at the screen edges avoid a notch, from a host app's raw numbers to final
 * positions. Two tables cover the conversion to design pixels and the fitting of a screen. The
 * last test sets insets, then follows four bars through frames and orientation events.
 */
import { expect, test } from 'vitest';
import { step } from '../engine/frame';
import { stage } from '../engine/game';
import { make } from '../engine/make';
import { fitScreenSize, screen } from '../engine/screen';
import { EventCenter } from './events/event-center';
import { EventType } from './events/event-type';
import { GlobalConfig } from './global-config';
import { type HostScreen, hostNotchHeight, SafeAreaAdapterComp } from './safe-area';

test.each<[HostScreen, number]>([
  [{ host: 'alipay', pixelRatio: 3, safeAreaTop: 44, menuButtonTop: 50 }, 88],
  [{ host: 'alipay', pixelRatio: 3, menuButtonTop: 50 }, 90],
  [{ host: 'alipay' }, 80],
  [{ host: 'huawei', pixelRatio: 3, safeAreaTop: 30 }, 60],
  [{ host: 'xiaomi' }, 80],
  [{ host: 'oppo', pixelRatio: 3, notchHeight: 20, safeAreaTop: 44 }, 40],
  [{ host: 'vivo', pixelRatio: 3, safeAreaTop: 90 }, 60],
])('the notch of %o', (host, inset) => {
  // At 1.5 device pixels per design pixel, the first case gives 44 × 3 / 1.5 = 88 and ignores the
  // menu button. Without a safe area, the button gives 50 × 3 / 1.5 - 10 = 90.
  expect(hostNotchHeight(host, 1.5)).toBe(inset);
});

const view = (width: number, height: number, inset = 0) =>
  screen.set(fitScreenSize(width, height, 1), { left: 0, top: inset, right: 0, bottom: inset });

test.each([
  [1080, 2340, { width: 750, height: 1625 }, 812],
  [1080, 1920, { width: 750, height: 1334 }, 667],
  [561, 1000, { width: 750, height: 1337 }, 668],
  [1600, 2560, { width: 834, height: 1334 }, 667],
])('a screen of %i×%i', (width, height, size, half) => {
  view(width, height);
  expect(GlobalConfig.curViewSize).toEqual(size);
  expect(GlobalConfig.halfScreenHeight).toBe(half);
});

test('bars return to their positions, however often the device is turned', () => {
  view(375, 812, 20);
  const bars = [
    make(SafeAreaAdapterComp, { dire: 'top', margin: 10, style: { position: 'absolute' } }),
    make(SafeAreaAdapterComp, { dire: 'bottom', margin: 10, style: { position: 'absolute' } }),
    make(SafeAreaAdapterComp, { dire: 'top' }),
    make(SafeAreaAdapterComp, { dire: 'bottom' }),
  ];
  for (const { node } of bars) stage.addChild(node);
  const tops = () => {
    step(0);
    return bars.map(({ node }) => node.toGlobal({ x: 0, y: 0 }).y);
  };
  expect(tops()).toEqual([50, 1324, 40, 0]);
  for (let i = 0; i < 10; i++) {
    for (const degrees of [180, 0]) EventCenter.instance.emit(EventType.ORIENTATION_CHANGE, degrees);
  }
  // The lower bars got their inset of 40 at 180 degrees and keep it at 0, so one goes from 10 to
  // 40 + 30 above its edge. Each position is computed from `startY` or `margin`, so repeated turns
  // don't add up.
  expect(tops()).toEqual([50, 1264, 40, -40]);

  // `margin` is a plain field: the bar moves with the next `setSafeArea`, to 100 + 40.
  bars[0]!.margin = 100;
  bars[0]!.setSafeArea(0);
  expect(tops()[0]).toBe(140);
  for (const bar of bars) bar.destroy();
});
