/*
 * Drags cells in the real scene with a simulated finger, and checks which cell is told about the
 * drop. `show` builds a scrollable list and two single cells, `carry` moves the finger without
 * lifting it, and the cells write what they are told to `said`. The first group of cases lifts the
 * finger after an undisturbed move; the second ends the drag by other means first, after which
 * lifting must have no effect.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { Main } from '../../core/start/main';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { FRAME_SECONDS, lift, press, runSeconds } from '../../engine/testing/finger';
import { Box, fillParent } from '../kit/box';
import { iconTexture } from '../kit/textures';
import { DragBase } from './drag-base';
import { List } from './list';

const said: string[] = [];

class Cell extends DragBase<string> {
  constructor(thing?: string) {
    super();
    this.style = { width: 100, height: 88 };
    this.dataSource = thing;
  }

  override onItemDrop(from: Cell): void {
    said.push(`${this.dataSource} gets ${from.dataSource}`);
  }

  override onItemDelete(): void {
    said.push(`${this.dataSource} is dropped`);
  }

  protected override updateByDataSource(): void {
    // A cell without an item can't be dragged but still accepts drops, which is why the empty slot
    // reports `undefined gets b`.
    this.isDragAble = this.dataSource !== undefined;
    this.dragSpriteFrame = iconTexture('bag', 60);
  }
}

/** Shows a list with a row every hundred pixels at the left, and two single cells at the right. */
async function show() {
  await loadScene('main');
  const { CenterLayer, ToastLayer } = Main.instance!.layers;
  const list = new List({ cell: Cell, style: { position: 'absolute', left: 0, top: 0, width: 124, height: 512 } });
  list.style = { marginHorizontal: 0, marginVertical: 0 };
  // Twelve rows of 100 pixels are far more than the 512 of the list, so it can scroll.
  list.setData([...'abcdefghijkl']);
  const [bow, slot] = [new Cell('bow'), new Cell()];
  bow.style = { position: 'absolute', left: 300, top: 0 };
  slot.style = { position: 'absolute', left: 300, top: 200 };
  CenterLayer.children = [list, bow, slot];
  runSeconds(FRAME_SECONDS);
  // Counts the nodes in `ToastLayer`, where the carried picture is expected: one during a drag,
  // none afterwards.
  return { list, bow, carried: () => ToastLayer.node.nodes.length };
}

type Shown = Awaited<ReturnType<typeof show>>;

beforeEach(() => {
  said.length = 0;
});

type Place = readonly [x: number, y: number];

/** Puts a finger down, waits, and moves the finger to another position, where it stays. */
function carry(from: Place, to: Place, hold: number): void {
  // A `hold` of 0.3 seconds exceeds the 0.2 that a cell waits for, so the content is picked up
  // before the finger moves. With 0, the first step decides: from row d to row b it is 20 pixels,
  // more than the 10 that count as a pull.
  press(...from);
  runSeconds(hold);
  for (let i = 1; i <= 10; i++) {
    runSeconds(FRAME_SECONDS);
    touches.move(1, from[0] + ((to[0] - from[0]) * i) / 10, from[1] + ((to[1] - from[1]) * i) / 10);
  }
}

const rowB: Place = [60, 150];
const rowD: Place = [60, 350];
const bowAt: Place = [350, 40];
const slotAt: Place = [350, 240];
const nowhere: Place = [600, 700];

test.each([
  { what: 'a held row to a slot', from: rowB, hold: 0.3, to: slotAt, told: 'undefined gets b' },
  { what: 'a held row to another', from: rowB, hold: 0.3, to: rowD, told: 'd gets b' },
  { what: 'a held row to nowhere', from: rowB, hold: 0.3, to: nowhere, told: 'b is dropped' },
  { what: 'a row that is not held', from: rowD, hold: 0, to: rowB, told: undefined, scrolls: true },
  { what: 'a cell outside lists', from: bowAt, hold: 0, to: rowB, told: 'b gets bow' },
  { what: 'a cell that is put back', from: bowAt, hold: 0.3, to: bowAt, told: undefined },
  { what: 'an empty cell', from: slotAt, hold: 0.3, to: rowB, told: undefined },
])('drags $what', async ({ from, hold, to, told, scrolls = false }) => {
  const { list, carried } = await show();
  carry(from, to, hold);
  lift(...to);
  runSeconds(2);
  expect(said).toEqual(told ? [told] : []);
  expect(list.scrollView.offset > 100).toBe(scrolls);
  expect(carried()).toBe(0);
});

test.each([
  ['its row shows something else', ({ list }: Shown) => list.setData([...'xyzabcdefghi'])],
  ['its row is gone', ({ list }: Shown) => list.setData([])],
  ['its dialog is closed', ({ list }: Shown) => list.destroy()],
  ['the touch is cancelled', () => touches.cancelAll()],
  [
    'a dialog opens over it',
    () => {
      Main.instance!.layers.CenterLayer.children = make(Box, { style: fillParent, onTap() {} });
      runSeconds(FRAME_SECONDS);
    },
  ],
])('nothing is dropped when %s', async (_, happen) => {
  const shown = await show();
  carry(rowB, bowAt, 0.3);
  // Makes sure that the drag has begun; otherwise the empty result at the end would prove nothing.
  expect(shown.carried()).toBe(1);
  happen(shown);
  // The finger is still over the bow, so a drag that had survived would report `bow gets b` here.
  lift(...bowAt);
  runSeconds(0.5);
  expect([said, shown.carried()]).toEqual([[], 0]);
});
