import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from './box';
import { Head, type Person } from './head';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { TeamRow, type TeamWithRank } from './team-row';
import { textColor } from './theme';
import { VocationSign } from './vocation-sign';

export interface ScoredTeam extends TeamWithRank {
  points: number;
  members: readonly (Person & { power: number })[];
}

const MEMBER_WIDTH = 132;
const CLASS_ICON_SIZE = 26;

/** Member of a team: head, class, name and power. */
class ScoredMember extends Column {
  private readonly head = make(Head, { size: 60 });
  private readonly sign = make(VocationSign, {
    style: { position: 'absolute', right: -8, bottom: -2, width: CLASS_ICON_SIZE, height: CLASS_ICON_SIZE },
  });
  private readonly txtName = make(Label, { look: 'chip', fit: true });
  private readonly txtPower = make(Label, { look: 'small', color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    this.style = { width: MEMBER_WIDTH, alignItems: 'center' };
  }

  view = () => [<Column>{[this.head, this.sign]}</Column>, this.txtName, this.txtPower];

  show(person: Person & { power?: number }): void {
    this.head.show(person);
    this.sign.vocation = person.vocation;
    this.txtName.text = person.name;
    this.txtPower.text = MyUtils.formatNum2(person.power ?? 0);
  }
}

/** Row for a team in a ranking by points, with the name and power of each member. */
export class TeamScoreRow<Team extends ScoredTeam = ScoredTeam> extends TeamRow<Team> {
  private readonly unitIcon = make(Icon, { icon: 'arena', size: 30 });
  private readonly txtPoints = make(Label, { name: 'lbPoint', look: 'heading' });

  constructor(node?: Node) {
    super(node);
    this.team.gap = 0;
    this.style = { height: 120, gap: 6 };
  }

  /** Icon of the value by which teams are ranked. */
  set unit(icon: IconName) {
    this.unitIcon.icon = icon;
  }

  protected override makeMember() {
    return new ScoredMember();
  }

  protected override makeEnd() {
    return (
      <Row gap={6}>
        {this.unitIcon}
        {this.txtPoints}
      </Row>
    );
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    if (this.dataSource) this.txtPoints.text = MyUtils.formatNum2(Math.max(0, this.dataSource.points));
  }
}
