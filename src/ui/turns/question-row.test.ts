/*
 * Runs a QuestionRow in the main scene and answers its questions with simulated taps while time
 * passes. Questions enter through askInPassing, as in the game, so the tests cover the row
 * together with the turns that decide when it may ask.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { provideServices } from '../../core/declare-services';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { Component } from '../../engine/component';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { shownTexts } from '../../engine/testing/shown-texts';
import '../feature';
import '../kit/icons-in-game';
import { uiServices } from '../services';
import { askInPassing, type Question, QuestionRow } from './question-row';

let isBossThere = false;
provideServices(uiServices, { isBossThere: () => isBossThere });
let agreed: string[] = [];

beforeEach(async () => {
  agreed = [];
  await loadScene('main');
  const row = new QuestionRow();
  row.style = { position: 'absolute', left: 96, top: 774 };
  stage.find('main/CenterLayer')!.addChild(row.node);
  runSeconds(1);
});

const ask = (name: string, more: Partial<Question> = {}) =>
  askInPassing({ name, picture: () => new Component(), button: 'Yes', onAgree: () => agreed.push(name), ...more });

/** Returns the name of what the player is asked now. */
const asked = () => /Bow|Shield|Loot/.exec(shownTexts())?.[0];

function agree(): void {
  const { x, y } = stage.find('btnAgree')!.toGlobal({ x: 40, y: 30 });
  tap(x, y);
}

test("a tap just after the question has appeared doesn't answer it, and a double tap answers only one", () => {
  ask('Bow');
  ask('Shield');
  // Taps are ignored for the first 0.62 seconds, so after 0.3 the shield still catches this one.
  runSeconds(0.3);
  agree();
  expect([asked(), agreed]).toEqual(['Bow', []]);
  runSeconds(1);
  agree();
  // The first tap has already cleared the question, so the second finds nothing to accept.
  agree();
  runSeconds(0.9);
  expect([asked(), agreed]).toEqual([undefined, ['Bow']]);
  runSeconds(2);
  agree();
  expect(agreed).toEqual(['Bow', 'Shield']);
});

test('a question is hidden during a boss fight, and comes back with its remaining time', () => {
  ask('Bow');
  // Uses up about 10 of the 15 seconds. The time stands still during the boss fight, so Bow is
  // still there 4 seconds after it.
  runSeconds(10);
  isBossThere = true;
  runSeconds(60);
  expect(asked()).toBe(undefined);
  isBossThere = false;
  runSeconds(4);
  expect(asked()).toBe('Bow');
  isBossThere = true;
  // With nothing to wait for, Loot opens despite the boss and ends after 5 seconds. The row asks
  // Bow again when Loot replaces it.
  ask('Loot', { waitsFor: [], endsAt: SvrTimeUtils.svrCurTime + 5000 });
  runSeconds(4);
  expect(asked()).toBe('Loot');
  isBossThere = false;
  runSeconds(3);
  expect(asked()).toBe('Bow');
  // Bow was asked anew and got its full 15 seconds back, which have passed by now.
  runSeconds(16);
  expect(asked()).toBe(undefined);
});
