/*
 * Runs UISpineComp and UISpineEffectComp on the shared stage with served model files, then moves
 * the clocks by hand to see which animation plays or how far the bone has turned. Both tests wait
 * for the files before they let time pass.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { waitForFiles } from '../../engine/testing/files';
import { modelFiles, passSeconds, serveModels } from './testing';
import { UISpineComp } from './ui-spine-comp';
import { UISpineEffectComp } from './ui-spine-effect-comp';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const star = () => serveModels(modelFiles('other/star', { animation: 0.5, animation01: 1 }));

test.each([
  ['other/star', true],
  ['other/none', false],
])('the animations of %s play one after the other', async (path, exists) => {
  star();
  const [onLoaded, onEnd] = [vi.fn(), vi.fn()];
  const comp = UISpineComp.create(stage);
  comp.play(path, 'animation01', onLoaded);
  // Called before the files arrive, so it replaces the 'animation01' that `play` has stored as
  // first action. Once loaded, 'animation' ends at 0.5 and 'animation01' at 1.5 seconds, so 1.45
  // is just before the last change.
  comp.playAni2('animation', 0, () => comp.playAni2('animation01', 1, () => comp.playAni2('animation', -1, onEnd)));
  await waitForFiles();
  expect(onLoaded).toHaveBeenCalledTimes(exists ? 1 : 0);
  passSeconds(1.45);
  expect(comp.action).toBe(exists ? 'animation01' : 'animation');
  passSeconds(2);
  expect([comp.action, onEnd.mock.calls.length]).toEqual(['animation', 0]);
});

test('an animation restarts when it is requested or shown again', async () => {
  star();
  const comp = UISpineComp.create(stage);
  const mark = make(UISpineEffectComp, { spineName: 'star', aniName: 'animation01', style: { width: 60, height: 50 } });
  stage.addChild(mark.node);
  const angles = () =>
    [comp, mark.node.nodes[0]!.getComponent(UISpineComp)!].map(({ skeleton }) =>
      Math.round(skeleton.findBone('root')!.pose.rotation),
    );
  comp.play('other/star', 'animation01');
  await waitForFiles();
  passSeconds(0.5);
  expect(angles()).toEqual([45, 45]);
  comp.play('other/star', 'animation01');
  mark.visible = false;
  passSeconds(0.1);
  mark.visible = true;
  // The bone turns 90 degrees in one second: 0.1 seconds after its restart `comp` is at 9, while
  // `mark` has only just begun again.
  expect(angles()).toEqual([9, 0]);
  expect(mark.node.nodes[0]).toMatchObject({ width: 60, height: 50 });
});
