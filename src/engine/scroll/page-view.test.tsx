/*
 * Swipes through four pages, each 400 pixels wide, and checks where the view comes to rest. A
 * helper puts the view on the shared stage and runs one frame to lay it out. The tests then let
 * simulated time pass until the movement is over.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { stage } from '../game';
import { make } from '../make';
import { FRAME_SECONDS, runSeconds, swipe } from '../testing/finger';
import { PageView } from './page-view';

function show(settings: object = {}) {
  const onPage = vi.fn();
  const children = Array.from({ length: 4 }, () => make(Component, { style: { height: 100 } }));
  const view = make(PageView, { style: { width: 400, height: 100 }, children, onPage, ...settings });
  stage.addChild(view.node);
  runSeconds(FRAME_SECONDS);
  return { view, onPage };
}

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

// Speed decides first: 60 pixels in 0.1 seconds are 600 per second, above the flick limit of 300.
// Slower movements rest at the nearest page, so 150 pixels of 400 fall back.
test.each([
  { what: 'a short, quick way', x: -60, seconds: 0.1, page: 2 },
  { what: 'a short, slow way', x: -150, seconds: 2, page: 1 },
  { what: 'more than half of the width', x: -250, seconds: 2, page: 2 },
  { what: 'a quick way back', x: 60, seconds: 0.1, page: 0 },
])('$what', ({ x, seconds, page }) => {
  const { view } = show({ page: 1 });
  swipe(200, 50, { x }, seconds);
  runSeconds(1.5);
  expect([view.page, view.offset]).toEqual([page, page * 400]);
});

// The next finger comes down while the page is still moving, so pages must be counted from the one
// aimed at, not from the offset.
test('each of some quick flicks turns a page', () => {
  const { view, onPage } = show();
  for (let i = 0; i < 3; i++) {
    swipe(200, 50, { x: -80 }, 0.08);
    runSeconds(0.1);
  }
  runSeconds(1.5);
  expect(view.page).toBe(3);
  expect(onPage.mock.calls.flat()).toEqual([1, 2, 3]);
});

test('the same page stays in view when the width changes', () => {
  const { view } = show({ page: 2 });
  view.style = { width: 300 };
  runSeconds(0.1);
  // The page has to be read before the page length changes: the old offset 800 divided by 300
  // would round to page 3.
  expect([view.page, view.offset]).toEqual([2, 600]);
});
