/*
 * Checks `Image` together with the stage, the texture store and served files, from layout to
 * cleanup. `show` builds an image and puts it on the stage, `look` reads what it draws, and
 * `waitForFiles` comes before anything that depends on a download. All tests share the stage and
 * the texture store, so the hook after each one empties both.
 */
import { createCanvas } from '@napi-rs/canvas';
import { type Mesh, type MeshGeometry, type Sprite, Texture, type ViewContainer } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { step } from '../frame';
import { stage } from '../game';
import type { PropsOf } from '../make';
import { createPng, serveFiles, waitForFiles } from '../testing/files';
import { textureCount, textures } from './assets';
import type { FillDirection } from './filling';
import { builtInPictures, Image } from './image';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  // The nodes go first, because a destroyed image releases its hold, and an address counts as
  // unused only without holds. A hold that was never released shows up in the count below.
  for (const address of textures.unusedAddresses()) textures.free(address);
  expect(textureCount()).toBe(0);
});

function show(settings: PropsOf<Image>): Image {
  const image = (<Image {...settings} />) as Image;
  image.style = { alignSelf: 'flex-start' };
  stage.addChild(image.node);
  return image;
}

/** Returns the position of the picture in the node, and the part of the texture that it shows. */
function look({ node }: Image) {
  const drawn = node.children.at(-1) as Sprite;
  const { width, height } = drawn.texture.frame;
  return { at: [drawn.x, drawn.y, drawn.width, drawn.height].map(Math.round), of: [width, height] };
}

// In a box of 60 × 60 the scale is min(60 / 40, 60 / 20) = 1.5, so the picture is 60 × 30 and
// starts at (60 - 30) / 2 = 15. With `cover` the texture is cut to 20 × 20 instead. `slice` also
// switches to `stretch`, so it fills its box.
test.each<[PropsOf<Image>, box: number[], at: number[], of: number[]]>([
  [{}, [40, 20], [0, 0, 40, 20], [40, 20]],
  [{ style: { maxWidth: 30 } }, [30, 15], [0, 0, 30, 15], [40, 20]],
  [{ style: { width: 60, height: 60 } }, [60, 60], [0, 15, 60, 30], [40, 20]],
  [{ style: { width: 60, height: 60 }, fit: 'stretch' }, [60, 60], [0, 0, 60, 60], [40, 20]],
  [{ style: { width: 60, height: 60 }, fit: 'cover' }, [60, 60], [0, 0, 60, 60], [20, 20]],
  [{ style: { width: 90, height: 30 }, slice: 8 }, [90, 30], [0, 0, 90, 30], [40, 20]],
])('a picture of 40 × 20 with %j', async (settings, box, at, of) => {
  serveFiles({ banner: createPng(40, 20) });
  const image = show({ src: 'banner', ...settings });
  await waitForFiles();
  step(0);
  expect({ box: [image.node.width, image.node.height], ...look(image) }).toEqual({ box, at, of });
});

test('only the picture that was set last is shown, and is faded in', async () => {
  let answer = (_picture: Uint8Array) => {};
  serveFiles({ slow: new Promise<Uint8Array>((resolve) => (answer = resolve)), quick: createPng(6, 6) });
  const image = show({ src: 'slow' });
  image.src = 'quick';
  await waitForFiles();
  // The replaced download finishes last. If its result still counted, the size would be 9 × 9.
  answer(createPng(9, 9));
  await waitForFiles();
  const drawn = image.node.children[0] as ViewContainer;
  expect([look(image).of, drawn.alpha]).toEqual([[6, 6], 0]);
  step(0.2);
  expect(drawn.alpha).toBe(1);
  // A cached picture arrives while `load` is still running, before `isLate` is set, so it isn't
  // faded in.
  expect((show({ src: 'quick' }).node.children[0] as ViewContainer).alpha).toBe(1);
});

test('the placeholder stays when the download fails, and another try may succeed', async () => {
  vi.spyOn(builtInPictures, 'find').mockImplementation((name) => (name === 'unknown' ? Texture.WHITE : undefined));
  const files: Record<string, Uint8Array> = {};
  serveFiles(files);
  const onFail = vi.fn();
  const image = show({ src: 'head', placeholder: 'unknown', onFail });
  await waitForFiles();
  expect([onFail.mock.calls.length, look(image).of]).toEqual([1, [1, 1]]);
  files.head = createPng(5, 5);
  // The failure has reset `src` to an empty string, so the same address counts as a new one.
  image.src = 'head';
  await waitForFiles();
  expect(look(image).of).toEqual([5, 5]);
});

test('`onReady` is called even if the picture is cached', async () => {
  serveFiles({ old: createPng(), fresh: createPng() });
  const told: string[] = [];
  const image = show({ onReady: () => told.push(image.src) });
  image.src = 'old';
  image.src = 'fresh';
  await waitForFiles();
  // Nothing is loaded here: the address is unchanged and its picture is there, so the setter calls
  // `onReady` at once. `old` was replaced before it arrived and is never told.
  image.src = 'fresh';
  expect(told).toEqual(['fresh', 'fresh']);
});

test('a grey copy keeps brightness and transparency, and is destroyed with the original', async () => {
  const canvas = createCanvas(2, 1);
  const ctx = canvas.getContext('2d');
  ctx.fillStyle = '#ff0000';
  ctx.fillRect(0, 0, 1, 1);
  serveFiles({ red: canvas.toBuffer('image/png') });
  const image = show({ src: 'red', grey: true });
  await waitForFiles();
  const { source } = (image.node.children[0] as Sprite).texture;
  const [r, g, b, a, ...gap] = source.resource.getContext('2d').getImageData(0, 0, 2, 1).data;
  // Red has a brightness of about 0.3 × 255 = 76.5, and dividing by 10 before rounding allows for
  // small differences. `gap` is the second pixel, which must stay transparent.
  expect([r === g && g === b, Math.round(r / 10), a, gap]).toEqual([true, 8, 255, [0, 0, 0, 0]]);
  image.destroy();
  textures.free('red');
  expect(source.destroyed).toBe(true);
});

test('an image can contain other images', () => {
  vi.spyOn(builtInPictures, 'find').mockReturnValue(Texture.WHITE);
  const badge = new Component();
  badge.style = { width: 7, height: 7 };
  const image = show({ frame: 'card', children: badge });
  step(0);
  // The width comes from the child, not from the picture, which is 1 × 1 and counts again once the
  // child is gone.
  expect(image.node.width).toBe(7);
  badge.destroy();
  image.frame = 'other';
  step(0);
  expect(image.node.width).toBe(1);
});

// Radial 0.6 ends at 216°, clockwise from the top: the first point lies at about 194°, the second
// at about 284°. Vertical 0.3 covers y from 0.7 to 1.
test.each<[FillDirection, part: number, inside: number[], outside: number[]]>([
  ['radial', 0.25, [0.9, 0.1], [0.9, 0.6]],
  ['radial', 0.6, [0.4, 0.9], [0.1, 0.4]],
  ['horizontal', 0.3, [0.25, 0.5], [0.35, 0.5]],
  ['vertical', 0.3, [0.5, 0.75], [0.5, 0.65]],
])('%s filled to %d', (fill, part, [x, y], [outX, outY]) => {
  const { node } = show({ fill, part });
  const mesh = node.children[0] as Mesh<MeshGeometry>;
  const shown = (x: number, y: number) => mesh.containsPoint({ x, y } as never);
  expect([shown(x!, y!), shown(outX!, outY!)]).toEqual([true, false]);
});
