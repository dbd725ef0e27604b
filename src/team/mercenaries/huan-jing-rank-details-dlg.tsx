/*
 * Shows the members of a team in a popup, with a button on each row that opens the player's
 * details. The dialog accepts several message types and tells them apart by the fields they have,
 * not by a type tag. `refresh` sets the title and the result text, then turns the team into
 * `Member` objects through `membersOf` and makes a `MemberRow` for each.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { playersOf, teamOf } from '../../dungeon/rankings/teams';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import type { Person } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PersonRow } from '../../ui/kit/person-row';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { uiServices } from '../../ui/services';

type RankedTeam = Body<'DreamRankPlayer'> | Body<'SoldierTeamRankInfo'>;
/** Team in a ranking, or a mercenary company. */
type Team = RankedTeam | Body<'SoldierRecruitInfo'>;

interface Member extends Person {
  id: string;
  serverId: string;
  power: number;
}

/**
 * Teams with `playerOtherInfo` are read by `playersOf`, which needs that field. For the others the
 * players are taken straight from `playerInfo`, and entries without a `playerMsg` are dropped.
 */
function membersOf(team: Team): Member[] {
  const players =
    'playerOtherInfo' in team ? playersOf(team) : team.playerInfo.flatMap(({ playerMsg }) => playerMsg ?? []);
  return players.map((player) => {
    const { id, serverId, zhanli: power } = player;
    return { ...personOf(player), id, serverId, power };
  });
}

/** Returns what kind of team it is, or its result in a ranking. */
function teamResultText(team: Team): string {
  // The order of the tests matters: a ranked team with a floor must be caught here, before the
  // check for `rank` alone would call it a mercenary team.
  if ('floor' in team) {
    const { rank, reached, time } = teamOf(team);
    return `Rank ${rank} · ${reached} · ${time}`;
  }
  return 'rank' in team ? `Mercenary team · Rank ${team.rank}` : 'Mercenary team';
}

class MemberRow extends PersonRow<Member> {
  constructor(node?: Node) {
    super(node);
    this.about.gap = 6;
    this.about.children = [<Icon icon="power" size={28} />, this.txtNote];
  }

  protected override makeEnd(): Child {
    // The member is read at the moment of the tap, so the button follows a changed `dataSource`
    // and does nothing while there is none.
    const look = () => this.dataSource && uiServices.lookAtPlayer(this.dataSource.serverId, this.dataSource.id);
    return (
      <Button name="btnRole" text="Their Role" size="small" style={{ width: 158, paddingHorizontal: 8 }} onTap={look} />
    );
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    this.txtNote.text = MyUtils.formatNum2(this.dataSource?.power ?? 0);
  }
}

/** Dialog with the members of a team or of a mercenary company. */
export class HuanJingRankDetailsDlg extends BaseDialog<Team> {
  override kind = 'popup' as const;
  private readonly txtResult = make(Label, { color: textColor.vellum.muted, align: 'center' });
  private readonly members = make(Column, { gap: 10 });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    style: { width: 690 },
    pageStyle: { alignItems: 'stretch', gap: 14, padding: 26, paddingTop: 20 },
    children: [this.txtResult, this.members],
  });

  view = () => this.frame;

  override refresh(team?: Team): void {
    // Without a team the dialog keeps what it shows.
    if (!team) return;
    this.frame.title = 'name' in team ? GameUtils.getRealName(team.name) : 'Team Members';
    this.txtResult.text = teamResultText(team);
    // Rows are named after their member, so a button can be found by a path such as
    // `Isolde/btnRole`.
    this.members.replaceChildren(
      membersOf(team).map((dataSource) => make(MemberRow, { name: dataSource.name, dataSource })),
    );
  }
}
