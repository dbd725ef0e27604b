/*
 * Shows another member's three teams without letting the viewer change them. `refresh` looks up
 * each team and place by its number and hands the result to a lane, so gaps in the message become
 * empty places.
 */
import { toTeamMember } from '../../../dungeon/team-member';
import { make } from '../../../engine/make';
import type { Answers } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { TeamLane, type TeamPlace } from './team-lane';

/** Dialog with the three duel teams of another member. */
export class GuildZhenXingInfoDlg extends BaseDialog<Answers[1103]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Numbered from 1 for display, while `teamId` counts from 0; `refresh` therefore matches teams
   * by the lane's index.
   */
  private readonly lanes = [1, 2, 3].map((team) => make(TeamLane, { name: `team${team}`, team, isFixed: true }));

  view = () => (
    <Popup title="Formation Info" style={{ width: 706 }} onClose={this.onClickCloseBtn} pageStyle={{ padding: 16 }}>
      <Column gap={10} style={{ alignSelf: 'stretch' }}>
        {this.lanes}
      </Column>
    </Popup>
  );

  override refresh(formation?: Answers[1103]): void {
    if (!formation) return;
    for (const [i, lane] of this.lanes.entries()) {
      const slots = formation.guildPlayerArrayList.find(({ teamId }) => teamId === i)?.guildPlayerArrayInfo ?? [];
      lane.show(
        this.lanes.map((_, place): TeamPlace => {
          // The lanes are mapped just for their count, as a team has three places as well. A
          // missing slot gets an empty id, and a fighter without `joinPlayerInfo` keeps his id but
          // has no `who`.
          const { playerId: id = '', joinPlayerInfo } = slots.find(({ teamIndex }) => teamIndex === place) ?? {};
          return { id, who: id && joinPlayerInfo ? toTeamMember(joinPlayerInfo) : undefined };
        }),
      );
    }
  }
}
