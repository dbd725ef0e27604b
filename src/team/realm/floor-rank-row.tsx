/*
 * Adapts the general person row to the ranking: badge at the start, power beside its icon in the
 * middle, floor and time at the end. The labels are fields that `makeStart` and `makeEnd` put in
 * place, so `updateByDataSource` only has to write new values into them.
 */
import type { TeamEntry } from '../../dungeon/rankings/teams';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import type { Person } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PersonRow } from '../../ui/kit/person-row';
import { RankBadge } from '../../ui/kit/rank-badge';
import { textColor } from '../../ui/kit/theme';

export interface RankedPlayer extends Person {
  entry: TeamEntry;
  /**
   * Floor, time and power come as finished texts; the row shows them unchanged.
   */
  floor: string;
  time: string;
  power: string;
  isOwn: boolean;
}

/** Row in the ranking of the solo mode. */
export class FloorRankRow extends PersonRow<RankedPlayer> {
  private readonly badge = new RankBadge();
  private readonly txtTower = make(Label, { name: 'txt_tower', look: 'heading' });
  private readonly txtTime = make(Label, { name: 'txt_time', look: 'caption', color: textColor.vellum.muted });

  protected override makeStart(): Child {
    this.about.gap = 6;
    this.about.children = [<Icon icon="power" size={26} />, this.txtNote];
    return this.badge;
  }

  protected override makeEnd(): Child {
    return (
      <Column gap={6} align="flex-end">
        {this.txtTower}
        <Row gap={5}>
          <Icon icon="time" size={24} />
          {this.txtTime}
        </Row>
      </Column>
    );
  }

  protected override updateByDataSource(): void {
    // The base class fills its part first, so the power written to `txtNote` below is what
    // remains.
    super.updateByDataSource();
    // Without data the row keeps its former values.
    if (!this.dataSource) return;
    const { entry, floor, time, power, isOwn } = this.dataSource;
    this.own = isOwn;
    this.badge.rank = entry.rank;
    this.txtTower.text = floor;
    this.txtTime.text = time;
    this.txtNote.text = power;
  }
}
