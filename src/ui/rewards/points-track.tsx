/*
 * Adds a head to a chest track, with a counter that stops at the last chest's need. The labels are
 * fields, so `title` and `show` can change their text without building the head again, while
 * `icon` is read when `makeHead` runs and has to be set before that.
 */
import { make } from '../../engine/make';
import { Row } from '../kit/box';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { ChestTrack, type TrackedChest } from './chest-track';

/** Chests that are opened with points. Above them stand a title and the number of points. */
export class PointsTrack extends ChestTrack {
  icon!: IconName;
  private readonly heading = make(Label, { look: 'heading' });
  private readonly points = make(Label, { look: 'heading', color: textColor.vellum.link });

  set title(title: string) {
    this.heading.text = title;
  }

  override show(points: number, chests: readonly TrackedChest[], isNew: boolean): void {
    super.show(points, chests, isNew);
    // The last chest counts as the goal, so chests have to come in ascending order of need. With a
    // last need of 100, 130 points read "100 / 100"; without chests, 0 points read "0 / 1".
    const most = chests.at(-1)?.need ?? 1;
    this.points.text = `${Math.min(points, most)} / ${most}`;
  }

  protected override makeHead() {
    return (
      <Row grow={1} justify="space-between" style={{ height: 36 }}>
        <Row gap={8}>
          <Icon icon={this.icon} size={34} />
          {this.heading}
        </Row>
        {this.points}
      </Row>
    );
  }
}
