import { afterEach, expect, it } from 'vitest';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { EffectSpineComponent } from './effect-spine-component';
import { modelFiles, passSeconds, serveModels, stopwatch } from './testing';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

/** The owner of the effect starts it half a second after it has loaded. */
it.each<[rule: string, effect: string, rules: readonly number[], told: string]>([
  ['once', '10001', [], 'loaded, over after 1.0'],
  ['three times', '10001', [3], 'loaded, over after 2.0'],
  ['until it lands', '10001', [-1], 'loaded'],
  ['for a time, counted from the call', '10001', [0, 1, 1200], 'loaded, over after 1.2'],
  ['once, but missing', '10002', [], 'over after 0.0'],
  ['for a time, but missing', '10002', [0, 1, 1200], 'over after 1.2'],
  ['until it lands, but missing', '10002', [-1], ''],
])('plays an effect %s', async (_rule, id, rules, expected) => {
  serveModels(modelFiles('effect/10001', { animation: 0.5 }));
  const told: string[] = [];
  const seconds = stopwatch();
  const [loops, loopMode, duration] = rules;
  const effect = EffectSpineComponent.create(stage);
  effect.visible = false;
  const begin = () => {
    told.push('loaded');
    effect.scheduleOnce(() => effect.playAni('animation'), 0.5);
  };
  effect.play2(id, loops, loopMode, duration, begin, () => told.push(`over after ${seconds()}`));
  await waitForFiles();
  passSeconds(2.5);
  expect(told.join(', ')).toBe(expected);
});
