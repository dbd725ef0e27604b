import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../src/engine/game';
import { loadScene } from '../src/engine/scenes';
import { fitView, screen } from '../src/engine/screen';
import { shownNodes } from '../src/engine/shown';
import { wait } from '../src/engine/testing/finger';
import { player } from '../src/engine/testing/player';
import { groundOf } from '../src/ui/main-screen/areas';
import { UISpineComp } from '../src/ui/model/ui-spine-comp';
import { MapBgLayer } from '../src/world/maps/map-bg-layer';
import { prepareGallery } from './testing';

vi.hoisted(() => vi.stubGlobal('location', { search: '?page=Stage' }));

beforeAll(prepareGallery);
beforeEach(async () => {
  // Wreaths are there at once.
  vi.spyOn(UISpineComp.prototype, 'play').mockImplementation((_model, _name, ready) => ready?.());
  // Much would wait for the ground, which never comes here.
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
const wanted = new Set([...always, ...touched, ...passing, 'btnQuests', 'btnGm', 'btn_gongnengpre', 'nodeGonglueBtn']);
/** A number over the fight is no harm. */
const overGround = new Set(['QuestCountNode']);
/** Rims and shadows may touch. */
const RIM = 12;

interface Piece {
  name: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Whatever has a place of its own, as large as it is drawn. */
function pieces(): Piece[] {
  return shownNodes().flatMap((node) => {
    const { left, top, right, bottom } = node.getBounds();
    const isThere = (wanted.has(node.label) || /^skill\d$/.test(node.label)) && right > left && bottom > top;
    return isThere ? { name: node.label, left, top, right, bottom } : [];
  });
}

function ground(): Piece {
  const { width, height } = screen;
  return { name: 'the ground', left: width / 2 - 280, right: width / 2 + 280, ...groundOf(height) };
}

const overlaps = (a: Piece, b: Piece): boolean =>
  a.left < b.right - RIM && b.left < a.right - RIM && a.top < b.bottom - RIM && b.top < a.bottom - RIM;

/** Skills are round: their corners may. */
const isMeant = (a: Piece, b: Piece) =>
  (a.name.startsWith('skill') && b.name.startsWith('skill')) || (a.name === 'the ground' && overGround.has(b.name));

function clashes(): string[] {
  const all = [ground(), ...pieces()];
  const pairs = all.flatMap((a, i) => all.slice(i + 1).map((b) => [a, b] as const));
  return pairs.filter(([a, b]) => overlaps(a, b) && !isMeant(a, b)).map(([a, b]) => `${a.name} and ${b.name}`);
}

const sizes = [
  [360, 640],
  [390, 844],
  [750, 1334],
  [1024, 768],
] as const;

test.each(sizes)('at %i×%i everything comes at once, and nothing lies on anything', async (width, height) => {
  // The page of a wide window is three quarters as wide as high, and here fingers count in pixels of the design.
  const view = { ...fitView(Math.min(width, height * 0.75), height, 1), scale: 1 };
  stage.setSize(view);
  screen.set(view, { left: 0, top: 0, right: 0, bottom: 0 });
  await player.tap('Everything at once');
  wait(1.3);
  const seen = pieces().map(({ name }) => name);
  // A low screen has no room for finds below a hint, or for lines of chat above a question.
  const low = ['FindsNode', 'node_0'];
  expect(passing.filter((name) => !seen.includes(name))).toEqual(height > width * 2 ? [] : low);
  expect(clashes()).toEqual([]);
  await player.tap('Back to the gallery');
  await player.tap('Everything and a boss');
  wait(0.7);
  expect(clashes()).toEqual([]);
});
