/*
 * Checks that a touch reveals waiting components early, and that each is still reported only once.
 */
import { expect, test } from 'vitest';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { runSeconds, tap } from '../../engine/testing/finger';
import { Column } from '../kit/box';
import { showLater } from './won-popup';

test('a touch shows all cells at once', () => {
  const heard: string[] = [];
  const cells = [0.1, 0.8].map((seconds) => {
    const cell = make(Column, {});
    stage.addChild(cell.node);
    showLater(cell, seconds, () => heard.push(`${seconds}`));
    return cell;
  });
  const alphas = () => cells.map(({ node }) => node.alpha);
  runSeconds(0.4);
  expect(alphas()).toEqual([1, 0]);
  tap(1, 1);
  // Only 0.7 seconds have passed by now, so the cell with a delay of 0.8 can only be visible
  // because of the tap.
  runSeconds(0.3);
  expect(alphas()).toEqual([1, 1]);
  // Runs past 0.8 seconds: a timer that the tap hadn't stopped would add a second '0.8'.
  runSeconds(1);
  expect(heard).toEqual(['0.1', '0.8']);
});
