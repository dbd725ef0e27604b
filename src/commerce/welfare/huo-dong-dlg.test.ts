import { expect, test } from 'vitest';
import { HuoDongType } from '../../core/constants/codes';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { defaultTab } from './huo-dong-dlg';

const { LIBAO, LIEREN_JIJIN, AD } = HuoDongType;

test.each([
  ['the first of two tabs', [LIBAO, LIEREN_JIJIN], 1],
  ['the last one', [AD], 4],
  ['the first of all, where nothing waits', [], 0],
])('it opens on %s', (_, lit: readonly number[], tab) => {
  RedPointManager.activityStatus = Array.from({ length: 13 }, (_, type) => (lit.includes(type) ? '1' : '0'));
  expect(defaultTab()).toBe(tab);
});
