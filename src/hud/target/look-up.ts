import { MyComponent } from '../../core/start/my-component';
import { fightMargins } from '../../ui/main-screen/areas';
import { MainScene } from '../../world/scene/main-scene';
import { TargetHeadView } from './target-head';

/** Pixels by which a lord may move before the camera goes along, and the part of its way that it goes in a second. */
const CALM = 40;
const SPEED = 3;

/** Leads the camera up as far as a lord's plate would cover his head. The player stays above what lies under the thumbs. */
export class LookUp extends MyComponent {
  override update(seconds: number): void {
    const { camera } = MainScene.instance ?? {};
    if (!camera) return;
    const hidden = TargetHeadView.instance?.hiddenOfLord;
    let goal = 0;
    if (hidden !== undefined) {
      const least = camera.lift + hidden * camera.zoom;
      goal = Math.max(0, Math.min(Math.max(camera.lift, least), least + CALM, fightMargins.below));
    }
    const way = goal - camera.lift;
    camera.lift += Math.abs(way) < 1 ? way : way * Math.min(1, seconds * SPEED);
  }
}
