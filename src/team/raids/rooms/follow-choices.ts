import { ChoiceMenu } from '../../../dungeon/room-dialogs/choices';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import type { Component } from '../../../engine/component';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { raidTeamsOf } from '../raid-teams';
import { isPlayerTeam, type TeamView, titleOfTeam } from './teams';

/** List from which the leader chooses the team that a hired team follows. */
export class FollowChoices extends ChoiceMenu {
  showChoices(room: Room, { gid, follows }: TeamView, { node }: Component): void {
    const choices = raidTeamsOf(room)
      .filter(isPlayerTeam)
      .map((team) => {
        const title = titleOfTeam(team);
        const onTap = (row: Component) =>
          sendRequest(row, MsgId.C2S_1013, { strValue: gid, strValue2: team.gid }, () => this.closeMenu());
        return { name: `follow${team.index}`, text: `Follow ${title}`, isChosen: title === follows, onTap };
      });
    this.openFor(node, choices);
  }
}
