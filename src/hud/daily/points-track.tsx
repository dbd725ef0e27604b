import { make } from '../../engine/make';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { ChestTrack, type TrackedChest } from '../../ui/rewards/chest-track';

/** Points that are gathered for the chests of a day, or of a week. */
export class PointsTrack extends ChestTrack {
  title = '';
  icon!: IconName;
  private readonly points = make(Label, { look: 'heading', color: textColor.vellum.link });

  override show(points: number, chests: readonly TrackedChest[], isNew: boolean): void {
    super.show(points, chests, isNew);
    const most = chests.at(-1)?.need ?? 1;
    this.points.text = `${Math.min(points, most)} / ${most}`;
  }

  protected override makeHead() {
    return (
      <Row grow={1} justify="space-between" style={{ height: 36 }}>
        <Row gap={8}>
          <Icon icon={this.icon} size={34} />
          <Label look="heading" text={this.title} />
        </Row>
        {this.points}
      </Row>
    );
  }
}
