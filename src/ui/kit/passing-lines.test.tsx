import { expect, test } from 'vitest';
import { stage } from '../../engine/game';
import type { PropsOf } from '../../engine/make';
import { make } from '../../engine/make';
import { runSeconds } from '../../engine/testing/finger';
import { Label } from './label';
import { PassingLines } from './passing-lines';

function open(settings: PropsOf<PassingLines>) {
  const lines = make(PassingLines, settings);
  stage.addChild(lines.node);
  const say = (text: string, key?: string) => lines.show(() => make(Label, { text }), key);
  const shown = () => lines.node.nodes.map(({ nodes }) => nodes[0]!.getComponent(Label)!.text).join(' ');
  return { lines, say, shown };
}

test('one line too many replaces the oldest', () => {
  const { lines, say, shown } = open({ most: 3, stay: 1.8 });
  for (let i = 1; i <= 50; i++) {
    say(`${i}`);
    runSeconds(0.02);
    expect(lines.node.nodes.length).toBeLessThanOrEqual(3);
  }
  expect(shown()).toBe('48 49 50');
  runSeconds(2.5);
  expect([shown(), lines.visible]).toEqual(['', false]);
});

test('a line that is already visible is shown anew, not twice', () => {
  const { say, shown } = open({ most: 3, stay: 1 });
  say('a', 'a');
  runSeconds(0.5);
  say('b', 'b');
  runSeconds(0.4);
  say('a', 'a');
  expect(shown()).toBe('a b');
  runSeconds(0.9);
  expect(shown()).toBe('a');
});

test('visible lines leave sooner while others wait', () => {
  const { say, shown } = open({ most: 2, stay: 3, hurry: 1 });
  for (const text of ['a', 'b', 'c']) say(text);
  runSeconds(0.9);
  expect(shown()).toBe('a b');
  runSeconds(0.5);
  expect(shown()).toBe('c');
  runSeconds(2);
  expect(shown()).toBe('c');
});

test('a lower limit removes the oldest lines, a higher one shows those that wait', () => {
  const { lines, say, shown } = open({ most: 3, stay: 3, hurry: 1 });
  for (const text of ['a', 'b', 'c', 'd', 'e']) say(text);
  lines.most = 1;
  runSeconds(0.5);
  expect(shown()).toBe('c');
  lines.most = 3;
  expect(shown()).toBe('c d e');
});

test("a long frame while a line appears doesn't count for its time", () => {
  const { say, shown } = open({ stay: 1.8 });
  say('a');
  runSeconds(4, 2);
  expect(shown()).toBe('a');
  runSeconds(4, 2);
  expect(shown()).toBe('');
});
