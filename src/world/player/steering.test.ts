/*
 * Tests `Steering` and `MoveReports` on small maps drawn as text, with a walker that needs no
 * model and no server. `loadMap` replaces the shared `MapGrid.current`, so a test loads its map
 * before it creates a `TestWalker`. An order is given through `goTo` or the joystick, and `pass`
 * then lets time run frame by frame. What happened is read from `log`, and what would be reported
 * to the server from `sent`. Cells are 60 pixels wide, so the middle of cell 0 lies at 30, and at
 * 200 pixels a second a frame covers 3.33.
 */
import { afterAll, expect, test } from 'vitest';
import { seededRandom } from '../../ui/kit/random';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { decodeCells, MapGrid } from '../grid/map-grid';
import { ActionComponentEx } from '../things/action-component-ex';
import { isLineFree } from './free-way';
import { MoveReports } from './move-reports';
import { Steering, type Walker, type WalkGoal } from './steering';

const FRAME = 1 / 60;
const SPEED = 200;

/** Loads a map from text: # is a blocked cell, letters name cells. */
function loadMap(...rows: string[]) {
  // The rows are joined into one list, 1 for a blocked cell and 0 for a free one. They must be
  // equally long, because the width is taken from the first.
  const cells = decodeCells(Uint8Array.from(rows.join(''), (sign) => Number(sign === '#')));
  MapGrid.current = new MapGrid(rows[0]!.length, rows.length, cells);
  return (place: string): Point => {
    const y = rows.findIndex((row) => row.includes(place));
    return { x: rows[y]!.indexOf(place), y };
  };
}

// The grid is shared state, which would otherwise keep the map of the last test.
afterAll(() => {
  MapGrid.current = MapGrid.unknown;
});

const cellOf = ({ x, y }: Point) => ThingUtils.pixesPos2LogicPos(x, y);

/** A walking character without a model. */
class TestWalker implements Walker {
  /**
   * Changed in place and never replaced, so whoever holds this object sees the current position.
   */
  readonly place: Point;
  canWalk = true;
  isDashing = false;
  isStanding = true;
  time = 0;
  readonly log: string[] = [];
  /**
   * An entry without `to` reports a stop. `from` is copied, because `place` goes on changing after
   * the report.
   */
  readonly sent: { time: number; from: Point; to?: Point }[] = [];
  readonly feet: ActionComponentEx;
  readonly steering = new Steering(this);
  readonly reports = new MoveReports({
    now: () => this.time * 1000,
    speed: () => SPEED,
    setOut: (from, to) => this.sent.push({ time: this.time, from: { ...from }, to }),
    stop: (from) => this.sent.push({ time: this.time, from: { ...from } }),
  });

  constructor(cell: Point) {
    this.place = ThingUtils.logicPos2PixesPos(cell.x, cell.y);
    this.feet = new ActionComponentEx(this.place);
    this.feet.onMoveUpdate = (x, y) => Object.assign(this.place, { x, y });
    // The end of a leg isn't the end of the walk. Steering may set out on the next leg at once,
    // and only if it doesn't does the walker stand. That is why a turn leaves no "stands" in the
    // log.
    this.feet.onActionEnd = (x, y) => {
      Object.assign(this.place, { x, y });
      if (!this.steering.continueWalk()) this.stand();
    };
    this.steering.storePosition();
  }

  get isWalking() {
    return this.feet.isMoving;
  }

  /**
   * Logs "walks" only when he starts from standing, so a new leg on the way isn't logged as a
   * start. The feet need a duration, not a speed: 300 pixels take 1.5 seconds.
   */
  walk(to: Point, isSteered: boolean) {
    if (this.isStanding) this.log.push('walks');
    this.isStanding = false;
    this.feet.move2Pos(Math.hypot(to.x - this.place.x, to.y - this.place.y) / SPEED, to);
    this.reports.reportWalk(this.place, to, isSteered);
  }

  stand() {
    if (!this.isStanding) this.log.push('stands');
    this.isStanding = true;
    this.feet.stopMove();
  }

  turnTo({ x }: Point) {
    this.log.push(x < this.place.x ? 'looks left' : 'looks right');
  }

  onLegEnd() {
    this.log.push('leg');
  }

  onEnter({ x, y }: Point) {
    this.log.push(`enters ${x} ${y}`);
  }

  /**
   * The feet move first, so steering judges the new position, and the reports see what steering
   * has decided in the same frame. The number of frames is rounded: 0.2 seconds are 12 frames.
   */
  pass(seconds: number, frame = FRAME) {
    for (let frames = Math.round(seconds / frame); frames > 0; frames--) {
      this.time += frame;
      this.feet.onFrame(frame);
      this.steering.update(frame);
      this.reports.update(this.place, this.isWalking);
    }
  }

  goTo(cell: Point, more: Partial<WalkGoal> = {}) {
    const onArrival = ({ x, y }: Point) => this.log.push(`arrives ${x} ${y}`);
    return this.steering.walkTo({ cell, onArrival, onLost: () => this.log.push('lost'), ...more });
  }
}

test('orders during a dash are carried out at its end', () => {
  const at = loadMap('a........b', 'c.........');
  const runner = new TestWalker(at('a'));
  // Gives an order in the middle of a dash and returns what was logged until its end. `splice(0)`
  // also empties the log for the next check.
  const dash = (order: () => void) => {
    runner.isDashing = true;
    order();
    runner.pass(0.2);
    runner.isDashing = false;
    return runner.log.splice(0);
  };
  expect(dash(() => runner.steering.steer({ x: 60, y: 0 }))).toEqual([]);
  runner.pass(0.2);
  expect(runner.log.splice(0)).toContain('walks');
  runner.steering.release();
  runner.log.length = 0;
  expect(dash(() => runner.goTo(at('b')))).toEqual([]);
  runner.pass(5);
  expect(runner.log.at(-1)).toBe('arrives 9 0');
});

// Two seconds lead from 30 to 430. Legs reach 300 pixels ahead and are renewed after 180, at 210
// and 390, long before they run out. The last one ends at 599 instead of 690, because ten cells
// are 600 pixels wide.
test('the character walks as long as the joystick is held, also if the finger doesn’t move', () => {
  const runner = new TestWalker(loadMap('..........', 'a.........')('a'));
  runner.steering.steer({ x: 60, y: 0 });
  runner.pass(2);
  expect(runner.place.x).toBeCloseTo(430);
  runner.steering.release();
  runner.pass(1);
  expect([runner.place.x, runner.log.filter((word) => !word.startsWith('enters'))]).toEqual([
    expect.closeTo(430),
    ['walks', 'stands'],
  ]);
  // Each leg is reported when it begins, with the position at that time. At the end, the final position is reported.
  expect(runner.sent.map(({ from, to }) => [Math.round(from.x), to && Math.round(to.x)])).toEqual([
    [30, 330],
    [210, 510],
    [390, 599],
    [430, undefined],
  ]);
});

// Two frames of 160 pixels lead from 30 to 190 and on to 350, thus from cell 0 to 3 and then to 5.
// Cells 1, 2 and 4 are skipped by the position, but must still be entered.
test('no cell on the way is left out in a slow frame, because it may be a gate', () => {
  const runner = new TestWalker(loadMap('a.........')('a'));
  runner.steering.steer({ x: 60, y: 0 });
  runner.pass(1.6, 0.8);
  expect(runner.log).toEqual(['walks', 'enters 1 0', 'enters 2 0', 'enters 3 0', 'enters 4 0', 'enters 5 0']);
});

test.each([
  ['along a wall', { x: 3, y: -4 }, 'b', ['#####', 'a...b']],
  ['along a wall, and on as soon as it ends', { x: 1, y: -2 }, 'b', ['#####b##', '#####.##', 'a.......']],
  ['down along a wall', { x: 4, y: 3 }, 'b', ['a#', '.#', 'b#']],
  ['into a corner', { x: 3, y: -4 }, 'b', ['##b#', 'a..#']],
  ['nowhere, if it points straight at a wall', { x: 3, y: -60 }, 'a', ['#####', 'a....']],
  ['around a corner that he only touches', { x: 1, y: -1 }, 'b', ['.#b', '.a.', '...']],
])('the joystick leads the character %s', (_, stick, end, rows) => {
  const at = loadMap(...rows);
  const runner = new TestWalker(at('a'));
  runner.steering.steer(stick);
  runner.pass(4);
  expect(cellOf(runner.place)).toEqual(at(end));
  // The joystick is still held here. He stands because no way is left in its direction.
  expect(runner.isWalking).toBe(false);
});

test('the character turns without stopping, and stands only at the end of the path', () => {
  const at = loadMap('a..#...', '...#..b', '.......');
  const runner = new TestWalker(at('a'));
  expect(runner.goTo(at('b'))).toBe(true);
  const steps: number[] = [];
  while (runner.isWalking) {
    const { x, y } = runner.place;
    runner.pass(FRAME);
    // The last step is left out below, since he may arrive partway through the frame.
    steps.push(Math.hypot(runner.place.x - x, runner.place.y - y));
  }
  // Around a corner, the straight distance is slightly shorter than the path.
  expect(steps.slice(0, -1).filter((step) => step < SPEED * FRAME * 0.9)).toEqual([]);
  expect(runner.log).toEqual(['walks', 'leg', 'leg', 'stands', 'arrives 6 1']);
  expect(runner.place).toEqual({ x: 390, y: 90 });
  expect(runner.sent.map(({ to }) => to && cellOf(to))).toEqual([{ x: 3, y: 2 }, { x: 6, y: 1 }, undefined]);
});

// The third column is added to the goal. `range` is a squared distance in pixels: b is 180 away
// from a, so a range of 200 is met at once, while 100 is met at about x = 110, in cell 1. The
// letter c isn't on the map and stands for a blocked cell.
test.each<[string, string, Partial<WalkGoal>, string[]]>([
  ['where he stands already', 'a', {}, ['arrives 0 0']],
  ['the cell nearest to the middle of a lake', 'c', {}, ['walks', 'leg', 'stands', 'arrives 4 1']],
  ['beside an NPC', 'b', { isTaken: true }, ['walks', 'leg', 'stands', 'looks right', 'arrives 3 0']],
  ['a target as soon as it is in range', 'b', { range: 100 ** 2 }, ['walks', 'stands', 'arrives 1 0']],
  ['a target that is in range', 'b', { range: 200 ** 2 }, ['arrives 0 0']],
])('the character arrives: %s', (_, goal, more, log) => {
  const at = loadMap('a..b..', '.....#', '....##');
  const place = goal === 'c' ? { x: 5, y: 2 } : at(goal);
  const runner = new TestWalker(at('a'));
  expect(runner.goTo(place, more)).toBe(true);
  // Arrival isn't announced inside `walkTo`, even if he needn't walk. A caller can finish its own
  // work before `onArrival` runs.
  expect(runner.log.filter((word) => word.startsWith('arrives'))).toEqual([]);
  runner.pass(3);
  expect(runner.log).toEqual(log);
});

test('the character walks to a goal, though a finger still rests on the joystick', () => {
  const at = loadMap('a.........', '......b...');
  const runner = new TestWalker(at('a'));
  runner.steering.steer({ x: 1, y: 0 });
  runner.pass(0.5);
  // A goal ends the steering by joystick, so letting go of it later must neither stop him nor add
  // to the log.
  expect([runner.goTo(at('b')), runner.steering.isSteered]).toEqual([true, false]);
  runner.pass(3);
  runner.steering.release();
  expect([runner.log.at(-1), runner.isWalking]).toEqual(['arrives 6 1', false]);
});

// A refusal is told by the return value alone, and `onLost` isn't called. The second order fails
// although the cell is free, because he can't walk.
test('without a path, the character reports that immediately and stays', () => {
  const at = loadMap('a.#.......b');
  const runner = new TestWalker(at('a'));
  expect(runner.goTo(at('b'))).toBe(false);
  runner.canWalk = false;
  expect(runner.goTo({ x: 1, y: 0 })).toBe(false);
  runner.pass(1);
  expect(runner.log).toEqual([]);
});

test('after corrections the character gives up his goal, but continues to follow the joystick', () => {
  const at = loadMap('a.........b');
  const runner = new TestWalker(at('a'));
  // Imitates a correction by the server. Steering is told last, when the walker already stands at
  // the corrected position and the old reports are forgotten.
  const putBack = () => {
    runner.stand();
    Object.assign(runner.place, { x: 30, y: 30 });
    runner.reports.reset();
    runner.steering.handleCorrection();
  };
  runner.goTo(at('b'));
  runner.pass(1);
  putBack();
  runner.pass(1);
  // After the first correction he sets out again and covers the same 200 pixels. The second one
  // makes him give up.
  expect(runner.place.x).toBeCloseTo(230);
  putBack();
  runner.pass(1);
  expect([runner.place.x, runner.log.at(-1)]).toEqual([30, 'lost']);

  runner.steering.steer({ x: 1, y: 0 });
  runner.pass(0.5);
  putBack();
  runner.pass(0.5);
  expect(runner.place.x).toBeCloseTo(130);
  expect(runner.sent.at(-1)).toMatchObject({ from: { x: 30 }, to: { x: 330 } });
});

test('a character who was held on his way continues later', () => {
  const at = loadMap('a..b');
  const runner = new TestWalker(at('a'));
  runner.goTo(at('b'));
  runner.pass(0.3);
  runner.canWalk = false;
  runner.pass(1);
  // He has walked 60 pixels, from 30 to 90, and one more frame brings him to 93.3, because the
  // feet move before steering notices that he can't walk.
  expect(runner.place.x).toBeCloseTo(93, 0);
  runner.canWalk = true;
  runner.pass(1);
  expect(runner.log.at(-1)).toBe('arrives 3 0');
});

test('the character never stands in a wall, and every reported leg is free', () => {
  const random = seededRandom(11);
  const below = (end: number) => Math.floor(random(0, end));
  for (let round = 0; round < 60; round++) {
    const rows = Array.from({ length: 12 }, () => Array.from({ length: 12 }, () => '#....'[below(5)]).join(''));
    // Puts the start on a free cell, as the random row may have a wall there.
    rows[5] = `a${rows[5]!.slice(1)}`;
    const runner = new TestWalker(loadMap(...rows)('a'));
    let inWalls = 0;
    let fastest = 0;
    for (let deed = 0; deed < 40; deed++) {
      const what = below(10);
      if (what === 0) runner.steering.release();
      else if (what === 1 && !runner.steering.isSteered) runner.goTo({ x: below(12), y: below(12) });
      else runner.steering.steer({ x: below(121) - 60, y: below(121) - 60 });
      for (let frames = below(30); frames > 0; frames--) {
        const { x, y } = runner.place;
        runner.pass(FRAME);
        const cell = cellOf(runner.place);
        inWalls += Number(MapGrid.current.isBlocked(cell.x, cell.y));
        fastest = Math.max(fastest, Math.hypot(runner.place.x - x, runner.place.y - y));
      }
    }
    // Stops have no `to` and are skipped. The check must come before the next round, because it
    // uses the grid that `loadMap` then replaces.
    const impossible = runner.sent.filter(({ from, to }) => to && !isLineFree(from, to));
    expect([round, inWalls, fastest <= SPEED * FRAME + 1e-6, impossible]).toEqual([round, 0, true, []]);
  }
});

test('turns of the joystick are reported five times a second at most, the last one included', () => {
  const runner = new TestWalker(
    loadMap(...Array.from({ length: 21 }, (_, y) => (y === 10 ? '..........a..........' : '.'.repeat(21))))('a'),
  );
  let angle = 0;
  for (; angle < 6; angle += 0.1) {
    runner.steering.steer({ x: Math.cos(angle), y: Math.sin(angle) });
    runner.pass(FRAME);
  }
  // The last turns may still be held back by the limit. This wait lets the final direction go out.
  runner.pass(0.2);
  const told = runner.sent.map(({ time }) => time);
  expect(told.length).toBeLessThanOrEqual(7);
  const { from, to } = runner.sent.at(-1)!;
  // `atan2` gives a negative angle for directions beyond half a turn, hence the full turn added.
  // The loop has raised `angle` once more after the last order, hence the 0.1 taken off.
  expect(Math.atan2(to!.y - from.y, to!.x - from.x) + 2 * Math.PI).toBeCloseTo(angle - 0.1, 1);
});
