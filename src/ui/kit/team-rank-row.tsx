import { make } from '../../engine/make';
import { Column, Row } from './box';
import { Icon } from './icon';
import { IconButton } from './icon-button';
import { Label } from './label';
import { TeamRow, type TeamWithRank } from './team-row';
import { textColor } from './theme';

export interface RankedTeam extends TeamWithRank {
  /** Progress of the team, and the time that the team needed for it. */
  reached: string;
  time: string;
}

/** Row for a team in a ranking: the heads of all members, then their progress and time. */
export class TeamRankRow<Team extends RankedTeam = RankedTeam> extends TeamRow<Team> {
  protected readonly btnLook = make(IconButton, { name: 'btn_look', icon: 'view', visible: false });
  private readonly txtReached = make(Label, { look: 'heading', fit: true });
  private readonly txtTime = make(Label, { look: 'caption', color: textColor.vellum.muted });

  protected override makeEnd() {
    return [
      <Column gap={5} style={{ width: 138 }}>
        {this.txtReached}
        <Row gap={5}>
          <Icon icon="time" size={24} />
          {this.txtTime}
        </Row>
      </Column>,
      this.btnLook,
    ];
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    if (!this.dataSource) return;
    this.txtReached.text = this.dataSource.reached;
    this.txtTime.text = this.dataSource.time;
  }
}
