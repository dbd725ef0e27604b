/*
 * Runs components on the real stage and steps frames by hand, without a renderer. A component is
 * built and loaded when its node joins the stage, while `start`, `update`, timers and layout wait
 * for `step`, so each test changes something, steps, and then looks at the result. The stage is
 * shared, so it is emptied after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from './component';
import { step } from './frame';
import { stage } from './game';
import { make } from './make';
import type { Node } from './node';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

class Spoken extends Component {
  /**
   * Several instances can be given one array, which then shows the order of calls across them.
   */
  said: string[] = [];
  onLoad() {
    this.say('load');
  }
  onEnable() {
    this.say('enable');
  }
  start() {
    this.say('start');
  }
  update() {
    this.say('update');
  }
  onDisable() {
    this.say('disable');
  }
  onDestroy() {
    this.say('destroy');
  }
  private say(what: string) {
    this.said.push(`${this.name} ${what}`);
  }
}

test('lifecycle methods are called in order, and on children first', () => {
  const said: string[] = [];
  const child = make(Spoken, { name: 'child', said });
  const parent = make(Spoken, { name: 'parent', said, children: child });
  // Empties the array as it reads, so each check sees only the calls since the one before.
  const told = () => said.splice(0).join(', ');

  stage.addChild(parent.node);
  expect(told()).toBe('child load, parent load, parent enable, child enable');
  // Frame listeners run in the order in which they were enabled, so here the parent comes first,
  // unlike in `onLoad`.
  step(0.1);
  expect(told()).toBe('parent start, child start, parent update, child update');
  parent.visible = false;
  // A frame while hidden adds no `update`, and showing the parent again adds no second `start`, as
  // `isStarted` stays true.
  step(0.1);
  parent.visible = true;
  step(0.1);
  expect(told()).toBe('parent disable, child disable, parent enable, child enable, parent update, child update');
  parent.destroy();
  step(0.1);
  expect(told()).toBe('parent disable, child disable, parent destroy, child destroy');
  expect(child.isValid).toBe(false);
});

test('a hidden component is loaded, and starts when it is first shown', () => {
  const one = make(Spoken, { name: 'one', visible: false });
  stage.addChild(one.node);
  step(0.1);
  expect(one.said).toEqual(['one load']);
  // All three changes come before a frame. Hiding takes the component off the list of those to
  // start, and showing it puts it back, so one `start` is left.
  one.visible = true;
  one.visible = false;
  one.visible = true;
  step(0.1);
  expect(one.said.filter((word) => word === 'one start')).toHaveLength(1);
});

test('the children from `view` exist in `onLoad`', () => {
  class Screen extends Component {
    readonly part = new Component();
    found: Node | null = null;
    view = () => <Component name="row">{this.part}</Component>;
    onLoad() {
      this.found = this.part.node.parentNode;
    }
  }
  const screen = new Screen();
  stage.addChild(screen.node);
  expect(screen.found?.label).toBe('row');
});

test('an error in a lifecycle method is reported, and stops no other component', () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  class Broken extends Component {
    update() {
      throw new Error('broken');
    }
  }
  const well = make(Spoken, { name: 'well' });
  // The broken component is added first, so its error comes before the other's `update` in the
  // same frame.
  stage.addChild(new Broken().node, well.node);
  step(0.1);
  expect(well.said).toContain('well update');
  expect(told).toHaveBeenCalled();
  told.mockRestore();
});

test('scheduled calls run on time, and end with their owner', () => {
  const owner = new Component();
  const [once, often, next] = [vi.fn(), vi.fn(), vi.fn()];
  owner.scheduleOnce(once, 0.25);
  owner.schedule(often, 0.1, 3);
  owner.scheduleOnce(next);
  step(0.1);
  expect([once, often, next].map((call) => call.mock.calls.length)).toEqual([0, 1, 1]);
  // Ten steps make one second: `once` is due in the third, and `often` ends after its 3 calls
  // although there is time for more.
  for (let i = 0; i < 9; i++) step(0.1);
  expect([once, often, next].map((call) => call.mock.calls.length)).toEqual([1, 3, 1]);
  // Without a number of times this would go on, so only the destroyed owner keeps the count at 3.
  owner.schedule(often, 0.1);
  owner.destroy();
  step(1);
  expect(often).toHaveBeenCalledTimes(3);
});

test('`siblingIndex` accepts any number, and the layout follows the order', () => {
  const row = make(Component, { style: { width: 300, height: 10 } });
  const [a, b, c] = [10, 20, 30].map((width) => make(Component, { style: { width } }).node) as [Node, Node, Node];
  row.node.addChild(a, b, c);
  stage.addChild(row.node);
  const places = () => {
    // Positions are those of the last layout, which runs at the end of a step.
    step(0);
    return [a, b, c].map((node) => node.toGlobal({ x: 0, y: 0 }).x);
  };
  expect(places()).toEqual([0, 10, 30]);
  c.siblingIndex = -1000;
  expect(places()).toEqual([30, 40, 0]);
  c.siblingIndex = 9999;
  expect(places()).toEqual([0, 10, 30]);
  a.visible = false;
  // A hidden box takes no room: `b` moves to 0 and `c` to 20. `a` itself isn't placed anew, so its
  // position is left out.
  expect(places().slice(1)).toEqual([0, 20]);
});

test('`find` looks for a name in nodes without a name as well', () => {
  const tree = (
    <Component>
      <Component name="head">
        <Component name="btn" />
      </Component>
      <Component name="foot">
        <Component>
          <Component name="btn" />
        </Component>
      </Component>
    </Component>
  );
  // The `btn` under `head` comes earlier in the tree but must not match. The first parent is the
  // node without a name, the second is `foot`.
  expect(tree.node.find('foot/btn')?.parentNode?.parentNode?.label).toBe('foot');
  expect(tree.node.find('foot/none')).toBeNull();
});
