/*
 * Checks the text and state of the revival button at once and again two seconds later. Each table
 * row gives type, seconds until ready, seconds until due, uses left and the two expected results.
 */
import { expect, test } from 'vitest';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { runSeconds } from '../../engine/testing/finger';
import { Button } from '../../ui/kit/button';
import { REVIVAL_TYPE } from './revival';
import { WayButton } from './way-button';

const { HERE, TOWN } = REVIVAL_TYPE;

test.each([
  ['has to wait', HERE, 9, 0, 3, ['Revive Here (9s)', false], ['Revive Here (7s)', false]],
  ['is ready in a moment', HERE, 1, 0, 3, ['Revive Here (1s)', false], ['Revive Here', true]],
  ['is used up', HERE, 1, 0, 0, ['Revive Here', false], ['Revive Here', false]],
  ['happens by itself', TOWN, 0, 60, 0, ['Returnstone (60s)', true], ['Returnstone (58s)', true]],
])('a revival option that %s', (_, type, ready, due, count, first, later) => {
  const now = SvrTimeUtils.svrCurTime;
  const way = new WayButton({ type, count, readyAt: now + ready * 1000, dueAt: due && now + due * 1000 }, true);
  stage.addChild(way.node);
  const button = way.node.nodes.map((node) => node.getComponent(Button)).find(Boolean)!;
  const look = () => [button.text, button.active];
  expect(look()).toEqual(first);
  // The clock is moved by hand, then 0.2 seconds run so that the button's 0.1 second schedule
  // fires. With 9 seconds to wait, 7000 ms remain and the text shows 7s.
  SvrTimeUtils.svrCurTime += 2000;
  runSeconds(0.2);
  expect(look()).toEqual(later);
  way.destroy();
});
