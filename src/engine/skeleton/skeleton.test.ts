/*
 * Shows figures of a small model on the shared stage, with its files served from an object that
 * tests may change. Where time matters, a test steps through frames of known length and compares
 * angles, positions and callbacks with values worked out by hand. The stage, the model cache and
 * the frame counter outlive a test, so the clean-up after each one also checks that no model or
 * texture is left.
 */
import type { RegionAttachment } from '@esotericsoftware/spine-pixi-v8';
import { type PointData, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { step } from '../frame';
import { stage } from '../game';
import { textureCount } from '../pictures/assets';
import { createPng, serveFiles, waitForFiles } from '../testing/files';
import { models } from './model';
import { prioritizeModels } from './model-queue';
import { type PlayOptions, Skeleton } from './skeleton';

/**
 * Turns the arm evenly from 0 to `degrees`, so the angle tells the time: `turn(1, 90)` stands at
 * 81 after 0.9 seconds.
 */
const turn = (seconds: number, degrees: number) => ({
  bones: { arm: { rotate: [{ time: 0 }, { time: seconds, value: degrees }] } },
});
const region = { width: 10, height: 10 };
/**
 * The origin lies between the feet. The arm sits 60 above it and the hand 30 to the right of the
 * arm, so at 90 degrees the hand is straight above the arm.
 */
const json = JSON.stringify({
  skeleton: { spine: '4.3.13', x: -20, y: 0, width: 40, height: 100 },
  bones: [{ name: 'root' }, { name: 'arm', parent: 'root', y: 60 }, { name: 'hand', parent: 'arm', x: 30 }],
  slots: [{ name: 'weapon', bone: 'hand', attachment: 'sword' }],
  skins: [
    { name: 'default', attachments: { weapon: { sword: region } } },
    { name: 'rage', attachments: { weapon: { sword: { ...region, color: 'ff0000ff' } } } },
  ],
  animations: {
    walk: turn(1, 90),
    hit: turn(0.5, 90),
    pose: { bones: { arm: { rotate: [{ value: -90 }] } } },
    blink: { slots: { weapon: { attachment: [{ time: 0 }, { time: 0.1 }] } } },
  },
});
const atlasOf = (page: string) => `${page}.png\nsize: 16, 16\nfilter: Linear, Linear\nsword\nbounds: 2, 2, 10, 10\n`;

let files: Record<string, string | Uint8Array | Promise<string>>;
let served: ReturnType<typeof serveFiles>;

beforeEach(() => {
  files = {};
  for (const name of ['a', 'b'])
    Object.assign(files, {
      [`m/${name}.json?v=3`]: json,
      [`m/${name}.atlas?v=3`]: atlasOf(name),
      [`m/${name}.png?v=3`]: createPng(16, 16),
    });
  served = serveFiles(files);
});

// A model can be freed only when no figure uses it any more, so the nodes have to be destroyed
// first. A texture that is still counted afterwards was leaked by the test before.
afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  expect(models.unusedAddresses().every((address) => models.free(address))).toBe(true);
  expect(textureCount()).toBe(0);
});

/**
 * Without blending, the angle of an animation isn't mixed with the pose before it. The expected
 * positions below build on feet at (300, 500).
 */
function show(src = 'm/a?v=3'): Skeleton {
  const figure = Object.assign(new Skeleton(), { src, blend: 0 });
  figure.node.position.set(300, 500);
  stage.addChild(figure.node);
  return figure;
}

const arm = (figure: Skeleton) => Math.round(figure.findBone('arm')!.pose.rotation);

test('figures of one model share its files', async () => {
  show();
  const second = show();
  await waitForFiles();
  expect(served.asked.sort()).toEqual(['m/a.atlas?v=3', 'm/a.json?v=3', 'm/a.png?v=3']);
  expect([second.node.width, second.node.height]).toEqual([40, 100]);
  expect(stage.nodes.every((node) => node.contains({ x: 300, y: 499 }) && !node.contains({ x: 300, y: 501 }))).toBe(
    true,
  );
  expect(textureCount()).toBe(1);
});

// Four requests are the JSON, the atlas and two pictures. The second page is known only from the
// atlas.
test('the atlas names all pages of a model', async () => {
  files['m/a.atlas?v=3'] = `${atlasOf('a')}\n${atlasOf('b').replace('sword', 'shield')}`;
  show();
  await waitForFiles();
  expect(served.asked).toHaveLength(4);
  expect(textureCount()).toBe(2);
});

// The files that did arrive have to be released too, for example the picture when only the JSON is
// missing.
test.each(['m/a.json?v=3', 'm/a.atlas?v=3', 'm/a.png?v=3'])('without %s nothing of a model stays', async (file) => {
  const fail = vi.fn();
  delete files[file];
  show().onFail = fail;
  await waitForFiles();
  expect([fail.mock.calls.length, textureCount()]).toEqual([1, 0]);
});

const seconds = (...frames: number[]) => frames.forEach(step);

// The arm makes 90 degrees per second. A frame of 3.5 seconds passes three cycles but reports one,
// and leaves the arm at 0.5 × 90 = 45. With `seconds: 1.5`, frames that add up to 1.6 end the
// animation at 0.6 × 90 = 54, so the pose isn't cut back to the limit. An animation that the model
// lacks ends without a cycle, unless it loops.
test.each<[animation: string, how: PlayOptions, frames: number[], cycles: number, ends: number, arm: number]>([
  ['walk', {}, [0.5, 0.4], 0, 0, 81],
  ['walk', {}, [0.5, 0.6, 0.4], 1, 1, 90],
  ['walk', { loop: 2 }, [0.9, 0.2], 1, 0, 9],
  ['walk', { loop: 2 }, [0.9, 0.2, 1], 2, 1, 90],
  ['walk', { loop: true }, [3.5], 1, 0, 45],
  ['walk', { seconds: 1.5 }, [0.9, 0.5], 1, 0, 36],
  ['walk', { seconds: 1.5 }, [0.5, 0.4, 0.7], 1, 1, 54],
  ['pose', {}, [0.1], 1, 1, -90],
  ['no such thing', {}, [0.1, 0.1], 0, 1, 0],
  ['no such thing', { loop: true }, [0.1, 0.1], 0, 0, 0],
])('%s, %j, over %j', async (animation, how, frames, cycles, ends, rotation) => {
  const [onCycle, onEnd] = [vi.fn(), vi.fn()];
  const figure = Object.assign(show(), { onCycle });
  figure.play(animation, { ...how, onEnd });
  await waitForFiles();
  seconds(...frames);
  expect([onCycle.mock.calls.length, onEnd.mock.calls.length, arm(figure)]).toEqual([cycles, ends, rotation]);
});

test.each<[string, (figure: Skeleton) => void]>([
  ['off the screen', ({ node }) => node.position.set(-900, 500)],
  ['culled', () => Object.assign(stage, { culled: true })],
  ['hidden', (figure) => Object.assign(figure, { visible: false })],
])('%s only the clock runs on', async (_why, hide) => {
  const onEnd = vi.fn();
  const figure = show();
  await waitForFiles();
  hide(figure);
  figure.play('hit', { onEnd });
  // Read after `play`, which poses the figure once even if it can't be seen. Only the frames that
  // follow must leave the bone alone.
  const hand = figure.findBone('hand')!.appliedPose;
  const before = hand.worldX;
  seconds(0.3, 0.3);
  expect(hand.worldX).toBe(before);
  // Asking for a position brings the pose up to date. `hit` is over after 0.6 seconds, so the arm
  // points straight up and the hand is above the feet.
  expect(figure.bonePosition('hand')!.x).toBeCloseTo(figure.node.x, 3);
  expect(onEnd).toHaveBeenCalledOnce();
  // The stage is shared, so a culled one would keep figures of later tests from being posed.
  Object.assign(stage, { culled: false });
});

test('in a crowd half of the figures update their poses in each frame, and all animations end on time', async () => {
  const crowd = [show(), show()];
  const ends = vi.fn();
  await waitForFiles();
  for (const figure of crowd) {
    figure.pace.isCalm = true;
    figure.play('walk', { onEnd: ends });
  }
  // Each step is worth 9 degrees. A figure that skips a frame catches up in the next, from 0 to
  // 18. The angles are sorted because the turn depends on how many paces and frames came before.
  const poses = [1, 2, 3].map(() => {
    step(0.1);
    return crowd.map(arm).sort((a, b) => a - b);
  });
  expect(poses).toEqual([
    [0, 9],
    [9, 18],
    [18, 27],
  ]);
  // The clock is now at 1.05 seconds for both, so the figure whose pose isn't due has to end as
  // well.
  step(0.75);
  expect(ends).toHaveBeenCalledTimes(2);
});

test('an animation is visible in the frame in which it was started', async () => {
  const figure = show();
  await waitForFiles();
  figure.animation = 'pose';
  // No frame has passed since the animation was set.
  expect(arm(figure)).toBe(-90);
});

test('figures blink now and then during their animation', async () => {
  const figure = show();
  await waitForFiles();
  figure.animation = 'walk';
  const isBlinking = () => {
    step(0.05);
    return !figure.findSlot('weapon')!.appliedPose.attachment;
  };
  // These are 20.5 seconds. With 2 to 6 seconds between blinks there are 3 to 10 of them, each
  // lasting a few frames, so only limits can be tested. The arm ends half-way through a cycle, at
  // 45, because blinking runs beside the walk without disturbing it.
  const frames = Array.from({ length: 410 }, isBlinking);
  expect(frames.filter(Boolean).length).toBeGreaterThan(4);
  expect(frames.filter(Boolean).length).toBeLessThan(40);
  expect(arm(figure)).toBe(45);
});

test('a model that is missing ends its animation', async () => {
  const [onEnd, onFail] = [vi.fn(), vi.fn()];
  const figure = Object.assign(show('m/none'), { onFail });
  figure.play('hit', { onEnd });
  await waitForFiles();
  seconds(0.1, 0.1);
  expect([onFail.mock.calls.length, onEnd.mock.calls.length]).toEqual([1, 1]);
});

test('the old model stays until the last requested one has arrived', async () => {
  const figure = show();
  await waitForFiles();
  const old = figure.findBone('hand');
  let answer = (_json: string) => {};
  // This answer is held back until another model has been requested, so it arrives too late to be
  // wanted.
  files['m/late.json'] = new Promise((resolve) => (answer = resolve));
  files['m/late.atlas'] = atlasOf('late');
  files['m/late.png'] = createPng();
  figure.src = 'm/late';
  figure.src = 'm/b?v=3';
  expect(figure.findBone('hand')).toBe(old);
  answer(json);
  await waitForFiles();
  expect(figure.findBone('hand')).not.toBe(old);
  // `m/b` is in use, and `m/late` was neither shown nor kept.
  expect(models.unusedAddresses()).toEqual(['m/a?v=3']);
});

test('a figure wears its own skin and pictures', async () => {
  const [plain, armed] = [show(), show()];
  await waitForFiles();
  armed.skin = 'rage';
  armed.setSlotPicture('weapon', new Texture({ source: Texture.WHITE.source }));
  armed.animation = 'hit';
  seconds(0.1);
  // Green is 0 in the red skin and 1 otherwise. The region is 10 wide in the atlas and 1 in the
  // white picture. Both figures share one model, so the plain one shows whether the other changed
  // shared data.
  const worn = (figure: Skeleton) => {
    const { color, sequence } = figure.findSlot('weapon')!.appliedPose.attachment as RegionAttachment;
    return [color.g, sequence.regions[0]!.width];
  };
  expect([worn(plain), worn(armed)]).toEqual([
    [1, 10],
    [0, 1],
  ]);
  armed.setSlotPicture('weapon', null);
  // Unknown names are passed over, which leaves the default skin.
  armed.skin = 'no such skin';
  expect(worn(armed)).toEqual([1, 10]);
  armed.clothes = ['no such clothes', 'rage'];
  expect(worn(armed)).toEqual([0, 10]);
});

test('attached nodes follow their bones, which can be positioned by code', async () => {
  const figure = show();
  const flag = new Component();
  figure.attach(flag, 'hand');
  await waitForFiles();
  figure.animation = 'walk';
  seconds(0.5);
  const at = ({ x, y }: PointData) => [Math.round(x), Math.round(y)];
  // At 45 degrees the hand is 30 × √½ ≈ 21 to the right of the arm and as far above it. On the
  // stage `y` points down, hence 440 minus the tip and an angle of -45 for the flag.
  const tip = 30 * Math.SQRT1_2;
  expect(at(figure.bonePosition('hand')!)).toEqual([Math.round(300 + tip), Math.round(440 - tip)]);
  expect(at(flag.node.toGlobal({ x: 0, y: 0 }))).toEqual(at(figure.bonePosition('hand')!));
  expect(flag.node.angle).toBeCloseTo(-45);
  // Given in stage directions: the arm goes to (300 + 200, 500 + 50), and 90 degrees clockwise
  // puts the hand 30 below it, at 580.
  figure.placeBone('arm', { x: 200, y: 50, angle: 90 });
  seconds(0.1);
  expect(at(figure.bonePosition('hand')!)).toEqual([500, 580]);
  // `walk` only turns the arm, so its place has to come back from the model.
  figure.placeBone('arm', null);
  seconds(0.4);
  expect(at(figure.bonePosition('arm')!)).toEqual([300, 440]);
});

test('in a layout a figure stands on the lower edge of its box', async () => {
  const figure = show();
  figure.style = { width: 200, height: 150 };
  await waitForFiles();
  step(0);
  // The middle of the lower edge is (300 + 200 / 2, 500 + 150).
  expect(figure.bonePosition('root')).toEqual({ x: 400, y: 650 });
});

test('other models wait until the prioritized ones are loaded', async () => {
  const end = prioritizeModels((address) => address.startsWith('m/a'));
  const [hero, other] = [show(), show('m/b?v=3')];
  await waitForFiles();
  expect([hero.isReady, other.isReady]).toEqual([true, false]);
  // Without this call `m/b` would wait forever. It starts in a later task even then, so the test
  // has to poll for it.
  end();
  await vi.waitFor(() => expect(other.isReady).toBe(true));
});
