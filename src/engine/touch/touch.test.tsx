/*
 * Drives buttons on the real stage through the shared `touches` object and checks which callbacks
 * run. A test adds its nodes, runs a frame with `step(0)`, then starts, moves and ends touches by
 * hand, with `step` letting time pass in between. The first tests cover a single press, the later
 * ones the taps that are ignored because the button under the finger has changed.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { step } from '../frame';
import { stage, touches } from '../game';
import { make } from '../make';
import { Label } from '../texts/label';
import { Pressable } from './pressable';
import type { Touch, TouchListener } from './touch';

// Stage and touches are shared by the tests, so nodes and unfinished touches must not reach the
// next one.
afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  touches.cancelAll();
});

const box = (left: number, width: number) => ({ position: 'absolute', left, top: 0, width, height: 50 }) as const;

function tap(x: number, y = 10): void {
  touches.start(1, x, y);
  touches.end(1, x, y);
}

/** Claims the touch once the finger has moved, as a scroll view does. */
class Scroller extends Component implements TouchListener {
  /**
   * Claims on any movement. The 2 pixels in the scroll test are far below the 24 that `Pressable`
   * tolerates, so it is the claim that cancels the tap there.
   */
  onTouchMove(touch: Touch) {
    touch.claim(this);
  }
}

/**
 * The boxes overlap from 0 to 100, so x 50 lies on both buttons and x 150 on the outer one alone.
 */
function pair() {
  const [inner, outer] = [vi.fn(), vi.fn()];
  stage.addChild(
    (
      <Scroller style={box(0, 300)}>
        <Pressable name="outer" onTap={outer} style={box(0, 200)}>
          <Pressable name="inner" onTap={inner} style={box(0, 100)} />
        </Pressable>
      </Scroller>
    ).node,
  );
  step(0);
  return { inner, outer };
}

test('the innermost button takes the tap', () => {
  const { inner, outer } = pair();
  tap(50);
  expect([inner.mock.calls.length, outer.mock.calls.length]).toEqual([1, 0]);
  tap(150);
  expect([inner.mock.calls.length, outer.mock.calls.length]).toEqual([1, 1]);
});

test('a scroll cancels the tap', () => {
  const { inner } = pair();
  touches.start(1, 50, 10);
  touches.move(1, 52, 10);
  touches.end(1, 52, 10);
  expect(inner).not.toHaveBeenCalled();
});

test('a finger that moves far off the button does not tap it', () => {
  const onTap = vi.fn();
  stage.addChild(make(Pressable, { onTap, style: box(0, 100) }).node);
  step(0);
  touches.start(1, 50, 10);
  // 190 pixels down is outside the box and beyond the tolerated distance, so the button gives up
  // the touch. Coming back before lifting doesn't restore it.
  touches.move(1, 50, 200);
  touches.end(1, 50, 10);
  expect(onTap).not.toHaveBeenCalled();
});

test('a disabled button says why; a second tap too soon does not count', () => {
  const [onTap, onRefuse] = [vi.fn(), vi.fn()];
  const button = make(Pressable, { onTap, onRefuse, rest: 1, style: box(0, 100) });
  stage.addChild(button.node);
  step(0);
  tap(50);
  tap(50);
  expect(onTap).toHaveBeenCalledOnce();
  button.active = false;
  // Without this the third tap would still fall into the rest of one second, which holds back
  // `onRefuse` as well.
  button.rest = 0;
  tap(50);
  expect([onTap.mock.calls.length, onRefuse.mock.calls.length]).toEqual([1, 1]);
});

test('a long press does not count as a tap', () => {
  const [onTap, onLongPress] = [vi.fn(), vi.fn()];
  stage.addChild(make(Pressable, { onTap, onLongPress, style: box(0, 100) }).node);
  step(0);
  touches.start(1, 50, 10);
  // Longer than the half second of a long press, whose callback clears `touch.taker`. The release
  // then finds no taker and isn't a tap.
  step(0.6);
  touches.end(1, 50, 10);
  expect([onTap.mock.calls.length, onLongPress.mock.calls.length]).toEqual([0, 1]);
});

test('a button returns to its position, however often it is pressed meanwhile', () => {
  const plate = make(Pressable, { onTap: () => {}, style: { width: 100, height: 50 } });
  plate.node.position.set(20, 300);
  const town = new Component();
  town.children = plate;
  stage.addChild(town.node);
  step(0);
  // 0.05 seconds are less than the 0.12 of the release motion, so the next press begins while the
  // button is still moving. If it took its current `y` as the resting one, it would drift away
  // from 300.
  for (let i = 0; i < 3; i++) {
    tap(50, 310);
    step(0.05);
  }
  step(0.3);
  expect(plate.node.y).toBe(300);
});

test('a blocking node keeps touches from the nodes behind it; each press is emitted once', () => {
  const [onTap, press] = [vi.fn(), vi.fn()];
  touches.on('press', press);
  stage.addChild(make(Pressable, { onTap, style: box(0, 100) }).node);
  // Added after the button, the lid lies in front and covers x 0 to 60: a tap at 50 meets the lid,
  // one at 80 the button.
  const lid = make(Component, { style: box(0, 60) });
  lid.node.blocksTouch = true;
  stage.addChild(lid.node);
  step(0);
  tap(50);
  expect(onTap).not.toHaveBeenCalled();
  tap(80);
  expect(onTap).toHaveBeenCalledOnce();
  expect(press).toHaveBeenCalledTimes(2);
  touches.off('press', press);
});

/** Two views, one over the other, both with a button at the same position. */
function layers(words = ['Try On', 'Transmog']) {
  const taps: string[] = [];
  const [above, below] = words.map((text) => {
    const button = make(Pressable, { onTap: () => taps.push(text), style: box(0, 300) });
    button.children = make(Label, { text });
    return button;
  });
  // The first word belongs to the view in front, which is therefore added last.
  stage.addChild(below!.node, above!.node);
  step(0);
  return { above: above!, below: below!, taps };
}

test('a second tap is ignored where the first one has uncovered another button', () => {
  const { above, taps } = layers();
  above.onTap = () => {
    taps.push('Try On');
    above.visible = false;
  };
  tap(50);
  tap(50);
  // Opening a view makes for one long frame.
  step(0.5);
  // Close to the first tap, so it is still ignored although half a second has passed in a single
  // frame. The tap at 200 is far enough away to count.
  tap(60);
  expect(taps).toEqual(['Try On']);
  tap(200);
  expect(taps).toEqual(['Try On', 'Transmog']);
});

test('tapping in a steady rhythm stops when the button changes, and can go on after a pause', () => {
  const { above, taps } = layers(['Use', 'Sell']);
  // Taps 0.4 seconds apart. The last call ends with such a gap, so the extra 0.3 seconds below
  // make a pause of 0.7, after which a tap counts again.
  const rhythm = (times: number) => {
    for (let i = 0; i < times; i++) {
      tap(50);
      for (let frame = 0; frame < 4; frame++) step(0.1);
    }
  };
  rhythm(3);
  above.visible = false;
  rhythm(2);
  expect(taps).toEqual(['Use', 'Use', 'Use']);
  step(0.3);
  tap(50);
  expect(taps.at(-1)).toBe('Sell');
});

// `taps` includes the tap before the change: 1 means that the second tap was ignored, 2 that it
// counted. A label whose number alone differs, `Use 5` and `Use 4`, still passes for the same
// button.
test.each<[change: string, means: (view: ReturnType<typeof layers>) => void, taps: number]>([
  ['it is shown anew', ({ above }) => void [false, true].map((visible) => Object.assign(above, { visible })), 1],
  [
    'it says something else',
    ({ above }) => Object.assign(above.node.nodes[0]!.getComponent(Label)!, { text: 'Take Off' }),
    1,
  ],
  ['a word on its price changes', ({ above }) => above.node.nodes[0]!.addChild(make(Label, { text: 'Free' }).node), 1],
  ['its row shows another item', ({ above }) => touches.cancelWithin(above.node), 1],
  ['its number falls', ({ above }) => Object.assign(above.node.nodes[0]!.getComponent(Label)!, { text: 'Use 4' }), 2],
  ['something changes elsewhere', ({ below }) => Object.assign(below, { visible: false }), 2],
])('a button that was tapped, and then %s', (_, change, count) => {
  const view = layers(['Use 5', '']);
  tap(50);
  change(view);
  step(0.1);
  tap(50);
  expect(view.taps).toHaveLength(count);
});

// Mirrored at x 100, the figure extends left to 0, and the doubled scale makes that 0 to 200 on
// the stage. So 150 hits and 250 misses; without mirroring it would be the other way round.
test('touches follow nodes that are moved, scaled and mirrored', () => {
  const onTap = vi.fn();
  const world = new Component();
  const figure = make(Pressable, { onTap });
  figure.node.setSize(100, 50);
  figure.node.position.set(100, 0);
  figure.node.scale.x = -1;
  world.node.scale.set(2);
  world.children = figure;
  stage.addChild(world.node);
  step(0);
  tap(150);
  expect(onTap).toHaveBeenCalledOnce();
  tap(250);
  expect(onTap).toHaveBeenCalledOnce();
});
