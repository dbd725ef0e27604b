import { Text, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { step } from '../frame';
import { stage } from '../game';
import type { PropsOf } from '../make';
import { tap } from '../testing/finger';
import { Pressable } from '../touch/pressable';
import { richPictures } from './pictures';
import { RichText } from './rich-text';

const font = { family: 'Signika', weight: '500', size: 20, lineHeight: 1.5, middle: 0.325 } as const;

beforeEach(() => {
  const coins = new Texture({ source: Texture.WHITE.source });
  richPictures.find = (name) => (name === 'coins' ? coins : undefined);
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const make = (settings: PropsOf<RichText>) => (<RichText font={font} {...settings} />) as RichText;

/** Shows the text in a row that can be tapped. */
function show(settings: PropsOf<RichText>, width = 200) {
  const text = make(settings);
  const row = new Component();
  row.style = { width, alignItems: 'flex-start' };
  row.children = text;
  const onTap = vi.fn();
  row.node.addComponent(Pressable).onTap = onTap;
  stage.addChild(row.node);
  step(0);
  return { text, onTap };
}

const drawn = <T,>({ node }: RichText, type: abstract new (...args: never[]) => T): T[] =>
  node.children.filter((child): child is T & typeof child => child instanceof type);

test('the size is known before the layout, and equals that of the box', () => {
  const markup = '<outline>Ann</outline> needs <color=red><u>crystals</u></color> for the smith in Moonwatch';
  const one = make({ text: markup });
  expect(one.size.height).toBe(30);
  const bubble = make({ text: markup, maxWidth: 180 });
  expect([bubble.size.width <= 180, bubble.size.height]).toEqual([true, 90]);
  const { text } = show({ text: markup, maxWidth: 180 }, 400);
  expect({ width: text.node.width, height: text.node.height }).toEqual(bubble.size);
  const narrow = show({ text: markup }, 120).text;
  expect([narrow.node.width <= 120, narrow.node.height]).toEqual([true, 120]);
});

test('a link on two lines can be tapped on both, and taps beside it reach the row', () => {
  const onLink = vi.fn();
  const { text, onTap } = show(
    { text: `See the <on click="open" param='1'>Privacy <u>Policy</u></on> now`, onLink },
    160,
  );
  const { x } = text.node.find('Privacy Policy')!.toGlobal({ x: 0, y: 0 });
  tap(x + 10, 15);
  tap(10, 45);
  expect(onLink.mock.calls).toEqual([
    ['open', '1'],
    ['open', '1'],
  ]);
  expect(onTap).not.toHaveBeenCalled();
  tap(10, 15);
  tap(90, 45);
  expect(onTap).toHaveBeenCalledTimes(2);
  text.onLink = undefined;
  tap(10, 45);
  expect(onTap).toHaveBeenCalledTimes(3);
});

test('a line is one PixiJS text, whose parts have the positions of pictures and links', () => {
  const { text } = show(
    {
      text: '<outline width=3><color=red>Ann</color>: 3 < 5 <b> <img src=coins width=30/>500<u>!</u></outline> each',
    },
    600,
  );
  const [letters, ...more] = drawn(text, Text);
  expect(more).toEqual([]);
  expect(Math.ceil(letters!.width - 6)).toBe(text.size.width);
});

test('large pictures make their line higher; unknown ones take no room and are reported once', () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const plain = make({ text: 'Cost: 5' }).size;
  expect(make({ text: 'Cost: <img src=nothing/>5<img src=nothing/>' }).size).toEqual(plain);
  expect(told).toHaveBeenCalledOnce();
  expect(make({ text: 'Cost: 5<img src=coins/>' }).size).toEqual({ width: plain.width + 24, height: 30 });
  expect(make({ text: 'Cost: 5<img src=coins height=50/>' }).size.height).toBe(53);
});

test('a long text consists of several textures that every device can draw, and a shorter one removes them', () => {
  const { text } = show({ text: 'A rule of the game.<br/>'.repeat(200) });
  const heights = drawn(text, Text).map(({ height }) => height);
  expect(Math.max(...heights)).toBeLessThan(4096 / 3);
  expect(heights.reduce((sum, height) => sum + height, 0)).toBeGreaterThanOrEqual(200 * 30);
  text.text = 'Short';
  step(0);
  expect(text.node.children).toHaveLength(1);
});

test('a line that is too wide for a texture consists of several texts beside each other', () => {
  const { text } = show({
    text: `<color=red>${'Ann has won. '.repeat(200)}</color><img src=coins/>`,
    style: { flexShrink: 0, width: 40_000 },
  });
  const parts = drawn(text, Text);
  expect(parts.length).toBeGreaterThan(10);
  for (const [i, part] of parts.entries()) {
    expect(part.width).toBeLessThan(1300);
    if (i) expect(Math.abs(part.x - parts[i - 1]!.x - parts[i - 1]!.width)).toBeLessThan(12);
  }
});
