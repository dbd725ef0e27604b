import { MyComponent } from '../../core/start/my-component';
import { fightMargins } from '../../ui/main-screen/areas';
import { MainScene } from '../../world/scene/main-scene';
import { TargetHeadView } from './target-head';

/**
 * Pixels by which a boss may move before the camera follows, and the share of its way that the camera moves in a
 * second.
 */
const MAX_IDLE_CAMERA_DISTANCE = 40;
const CAMERA_SPEED = 3;

/**
 * Moves the camera up if the plate of a boss would cover the boss's head. The player stays above the controls at the
 * bottom.
 */
export class LookUp extends MyComponent {
  override update(seconds: number): void {
    const { camera } = MainScene.instance ?? {};
    if (!camera) return;
    const hidden = TargetHeadView.instance?.coveredBossPixels;
    let goal = 0;
    if (hidden !== undefined) {
      const least = camera.lift + hidden * camera.zoom;
      goal = Math.max(0, Math.min(Math.max(camera.lift, least), least + MAX_IDLE_CAMERA_DISTANCE, fightMargins.below));
    }
    const way = goal - camera.lift;
    camera.lift += Math.abs(way) < 1 ? way : way * Math.min(1, seconds * CAMERA_SPEED);
  }
}
