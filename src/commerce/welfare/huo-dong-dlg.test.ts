/*
 * Checks on which page the welfare dialog opens, and that each page alone shows the main button
 * and lights its red dots. The cases share `open`, the one system that counts as unlocked, and the
 * claim states, which `light` replaces as a whole, so each call puts out what an earlier one lit.
 */
import { expect, test } from 'vitest';
import { HuoDongType } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { defaultTab, welfarePages } from './huo-dong-dlg';
import './register';

const { LIBAO, LIEREN_JIJIN, AD } = HuoDongType;
let open = '';
provideServices(services, { isOpenById: (id) => id === open });

const light = (...lit: readonly number[]) => {
  RedPointManager.activityStatus = Array.from({ length: 13 }, (_, type) => (lit.includes(type) ? '1' : '0'));
};

// Funds are page 1 and packs page 2, so with both lit the dialog opens on 1.
test.each([
  ['the first of two tabs', [LIBAO, LIEREN_JIJIN], 1],
  ['the last one', [AD], 4],
  ['the first page if there is nothing to claim', [], 0],
])('the dialog opens on %s', (_, lit: readonly number[], tab) => {
  light(...lit);
  expect(defaultTab()).toBe(tab);
});

test.each(welfarePages)(
  'the page $text alone is enough for the main button, and has a red dot for each reward',
  (page) => {
    open = page.system;
    expect(mainButtons.get('huoDongBtn')?.isShown?.()).toBe(true);
    for (const [type, dot] of page.states) {
      const lit = new Set<number>();
      const stop = EventCenter.instance.on(EventType.RED_POINT_CHANGE, ({ id, isShow }) => isShow && lit.add(id));
      light(type);
      // Runs just the dots that depend on message 531. The listener collects those that turn on,
      // and extra ones are allowed.
      for (const [name, { on }] of redDots.entries()) if (on?.includes(531)) RedPointManager.run(name);
      stop();
      expect([...lit]).toEqual(expect.arrayContaining([dot, ...(page.dots ?? [])]));
    }
  },
);
