import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../src/engine/game';
import { loadScene } from '../src/engine/scenes';
import { fitScreenSize, screen } from '../src/engine/screen';
import { shownNodes } from '../src/engine/shown';
import { runSeconds } from '../src/engine/testing/finger';
import { player } from '../src/engine/testing/player';
import { fightAreaOf } from '../src/ui/main-screen/areas';
import { UISpineComp } from '../src/ui/model/ui-spine-comp';
import { MapBgLayer } from '../src/world/maps/map-bg-layer';
import { prepareGallery } from './testing';

vi.hoisted(() => vi.stubGlobal('location', { search: '?page=Stage' }));

beforeAll(prepareGallery);
beforeEach(async () => {
  // Effects are ready at once.
  vi.spyOn(UISpineComp.prototype, 'play').mockImplementation((_model, _name, ready) => ready?.());
  // Without this, much would wait for the map's pictures, which are never loaded here.
  vi.spyOn(MapBgLayer.prototype, 'open').mockReturnValue();
  await loadScene('main');
});

const always = [
  'PlayerPlateNode',
  'MoneyTopViewNode',
  'TargetHeadViewNode',
  'MainMiniMapNode',
  'mainNode',
  'branchNode',
];
const touched = ['rocker', 'btnAttack', 'quickItem', 'btnPreSet', 'btn_chat', 'expBar'];
const passing = ['FindsNode', 'levelUp', 'grown', 'question', 'QuestCountNode', 'node_0', 'guidePanel'];
const expectedNames = new Set([
  ...always,
  ...touched,
  ...passing,
  'btnQuests',
  'btnGm',
  'btn_gongnengpre',
  'nodeGonglueBtn',
]);
/** Combat numbers may cover these nodes. */
const overGround = new Set(['QuestCountNode']);
/** Pixels by which edges may overlap, as they are only frames and shadows. */
const MAX_OVERLAP = 12;

interface Piece {
  name: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Returns the visible parts of the screen with the rectangles that they are drawn in. */
function findPieces(): Piece[] {
  return shownNodes().flatMap((node) => {
    const { left, top, right, bottom } = node.getBounds();
    const isThere = (expectedNames.has(node.label) || /^skill\d$/.test(node.label)) && right > left && bottom > top;
    return isThere ? { name: node.label, left, top, right, bottom } : [];
  });
}

function ground(): Piece {
  const { width, height } = screen;
  return { name: 'the ground', left: width / 2 - 280, right: width / 2 + 280, ...fightAreaOf(height) };
}

const overlaps = (a: Piece, b: Piece): boolean =>
  a.left < b.right - MAX_OVERLAP &&
  b.left < a.right - MAX_OVERLAP &&
  a.top < b.bottom - MAX_OVERLAP &&
  b.top < a.bottom - MAX_OVERLAP;

/** Skill buttons are round, so the corners of their rectangles may overlap. */
const mayOverlap = (a: Piece, b: Piece) =>
  (a.name.startsWith('skill') && b.name.startsWith('skill')) || (a.name === 'the ground' && overGround.has(b.name));

function findOverlaps(): string[] {
  const all = [ground(), ...findPieces()];
  const pairs = all.flatMap((a, i) => all.slice(i + 1).map((b) => [a, b] as const));
  return pairs.filter(([a, b]) => overlaps(a, b) && !mayOverlap(a, b)).map(([a, b]) => `${a.name} and ${b.name}`);
}

const sizes = [
  [360, 640],
  [390, 844],
  [750, 1334],
  [1024, 768],
] as const;

test.each(sizes)('at %i×%i everything appears at once, and nothing overlaps', async (width, height) => {
  // In a wide window the page is three quarters as wide as high. Touches count in pixels of the design here.
  const view = { ...fitScreenSize(Math.min(width, height * 0.75), height, 1), scale: 1 };
  stage.setSize(view);
  screen.set(view, { left: 0, top: 0, right: 0, bottom: 0 });
  await player.tap('Everything at once');
  runSeconds(1.3);
  const seen = findPieces().map(({ name }) => name);
  // A low screen has no space for new items below a hint, nor for chat lines above a question.
  const low = ['FindsNode', 'node_0'];
  expect(passing.filter((name) => !seen.includes(name))).toEqual(height > width * 2 ? [] : low);
  expect(findOverlaps()).toEqual([]);
  await player.tap('Back to the gallery');
  await player.tap('Everything and a boss');
  runSeconds(0.7);
  expect(findOverlaps()).toEqual([]);
});
