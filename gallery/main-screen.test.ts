/*
 * Checks that the main screen holds everything at once. The test opens the gallery at its quests
 * page, fills the main screen with taps and pages through the buttons at the edge. Then it
 * compares the rectangles of the visible parts pair by pair in four window sizes. Game time passes
 * only through the test's own calls, so the clock is run before positions are read.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { stage } from '../src/engine/game';
import type { Node } from '../src/engine/node';
import { loadScene } from '../src/engine/scenes';
import { fitScreenSize, screen } from '../src/engine/screen';
import { runSeconds } from '../src/engine/testing/finger';
import { player } from '../src/engine/testing/player';
import { mainButtons } from '../src/ui/main-screen/main-buttons';
import { prepareGallery } from './testing';

// `Gallery` reads `location.search` when it loads. Hoisting puts the stub in place before the
// imports run, so modules that read `location` while loading find it too.
vi.hoisted(() => vi.stubGlobal('location', { search: '?page=Quests' }));

beforeAll(prepareGallery);

interface Piece {
  name: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/**
 * The size is added to the global corner as it is, so a scaled parent would falsify the right and
 * bottom edges. Skill cells pass a common name, by which `overlap` recognises a pair of them.
 */
const pieceOf = (node: Node, name = node.label): Piece => {
  const { x, y } = node.toGlobal({ x: 0, y: 0 });
  return { name, left: x, top: y, right: x + node.width, bottom: y + node.height };
};

/** Skill buttons are round, so the corners of their rectangles may overlap. */
const overlap = (a: Piece, b: Piece): boolean =>
  a.name + b.name !== 'skillskill' &&
  a.left < b.right - 1 &&
  b.left < a.right - 1 &&
  a.top < b.bottom - 1 &&
  b.top < a.bottom - 1;

const seen = (node: Node): boolean => node.isShown && node.width > 0 && node.height > 0;

const plates = ['PlayerPlateNode', 'TargetHeadViewNode', 'buffs', 'MainMiniMapNode'];
const purses = ['money', 'bMoney', 'gold', 'bGold'];
const quests = ['mainNode', 'branchNode', 'btnQuests'];

/** Everything that can be seen or tapped, as rectangles that must not overlap. */
function findPieces(): Piece[] {
  // A missing node fails the test here. Otherwise it would drop out of the comparison unnoticed.
  const find = (name: string) => stage.find(name) ?? expect.fail(`there is no ${name}`);
  return [
    ...[...plates, ...purses, ...quests, 'rocker'].map((name) => pieceOf(find(name))),
    ...find('buttons')
      .nodes.flatMap((edge) => edge.nodes.filter(seen))
      .map((node) => pieceOf(node)),
    ...find('FloatingNodeNode')
      .nodes.flatMap((list) => list.nodes)
      .flatMap((list) => list.nodes)
      .map((node) => pieceOf(node)),
    ...find('MainQuickCellUINode')
      .nodes.flatMap((bar) => bar.nodes)
      .filter(seen)
      .map((node) => pieceOf(node, 'skill')),
  ];
}

/** Names of the visible buttons at the edge of the screen. */
const visibleButtons = (): string[] => {
  // Lets a change of page take effect before the nodes are read.
  runSeconds(0.1);
  return stage.find('buttons')!.nodes.flatMap((edge) => edge.nodes.filter(seen).map(({ label }) => label));
};

test('with everything shown at once nothing overlaps or leaves the screen, and every button can be reached', async () => {
  await loadScene('main');
  await player.tap('To the brim');
  await player.see('Second gift in');
  const first = visibleButtons();
  const all = new Set(first);
  // Taps on until the first button of the first page is back. This needs pages that wrap round and
  // start with different buttons: a repeated first button would end the loop too early.
  do {
    await player.tap('btnMore');
    for (const name of visibleButtons()) all.add(name);
  } while (visibleButtons()[0] !== first[0]);
  // Buttons whose place is 'town' aren't expected. `galleryFriends` must be the only one missing,
  // as its `isShown` is false on a full screen and `resetButtons` leaves it alone.
  const places = mainButtons.entries().filter(([, { place }]) => place !== 'town');
  expect(places.map(([name]) => name).filter((name) => !all.has(name))).toEqual(['galleryFriends']);
  expect(visibleButtons()).toEqual(first);
  for (const [width, height] of [
    [360, 640],
    [390, 844],
    [750, 1334],
    [768, 1024],
  ] as const) {
    const view = fitScreenSize(width, height, 1);
    stage.setSize(view);
    screen.set(view, { left: 0, top: 0, right: 0, bottom: 0 });
    runSeconds(0.5);
    const all = findPieces();
    const outside = all.filter(
      ({ left, top, right, bottom }) => left < 0 || top < 0 || right > view.width || bottom > view.height,
    );
    // Each pair is compared once, as `slice` leaves only later pieces. An overlap of one pixel is
    // allowed: a piece that ends at 100 clashes with a neighbour that starts at 98, not with one
    // at 99.
    const clashes = all.flatMap((a, i) =>
      all
        .slice(i + 1)
        .filter((b) => overlap(a, b))
        .map((b) => `${a.name} ${b.name}`),
    );
    // The width is on both sides only so that a failure tells which size it belongs to.
    expect([width, outside.map(({ name }) => name), clashes]).toEqual([width, [], []]);
  }
});
