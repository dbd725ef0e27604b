import { expect, test } from 'vitest';
import { Component } from '../../engine/component';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { runSeconds, swipe } from '../../engine/testing/finger';
import { Carousel } from './carousel';

test('pages turn by themselves, and continue from where the player has turned them to', () => {
  const carousel = make(Carousel<Component>, { makeRow: () => new Component(), style: { width: 400, height: 300 } });
  stage.addChild(carousel.node);
  carousel.count = 3;
  const pages = [0.1, 2.5, 2, 2].map((seconds) => {
    runSeconds(seconds);
    return carousel.page;
  });
  expect(pages).toEqual([0, 1, 2, 0]);
  swipe(100, 100, { x: 250 });
  runSeconds(1);
  expect(carousel.page).toBe(2);
  runSeconds(2);
  expect(carousel.page).toBe(0);
});
