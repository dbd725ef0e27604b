import { LineUp } from '../../../dungeon/room-dialogs/line-up';
import type { Member, Room } from '../../../dungeon/rooms/room-kinds';
import { membersOf } from '../../../dungeon/team-member';
import type { Node } from '../../../engine/node';
import type { AssetHold } from '../../../engine/pictures/assets';
import { SpineDataManager } from '../../../ui/model/spine-data-manager';
import { Parties } from './parties';
import { NO_TEAM } from './teams';

/** Shows the members of one team in a raid room as figures. */
export class TeamStage extends LineUp {
  /** Called when the server has sent the members of the shown team. */
  onMembers?: () => void;
  protected override readonly figureScale = 0.86;
  private gid = NO_TEAM;
  readonly parties = new Parties();
  /** Models of members who were shown before. They stay loaded, as the player may look at their team again. */
  private readonly keptModels = new Map<string, AssetHold>();

  constructor(node?: Node) {
    super(node);
    this.showsMasters = false;
  }

  onDestroy(): void {
    for (const hold of this.keptModels.values()) hold.release();
  }

  get members(): readonly Member[] {
    return this.parties.membersOf(this.gid);
  }

  /** `isMember`: the player is in the room, and may remove members. `isOpen`: he can add partners. */
  showTeam(room: Room, gid: string, isMember: boolean, isOpen: boolean): void {
    const { leaderId, daoshi } = room;
    const draw = (isTurn: boolean) => {
      const party = { playerInfo: [...this.members], leaderId, daoshi };
      this.show(membersOf(party, isMember), isOpen, isTurn);
    };
    const isTurn = gid !== this.gid;
    if (isTurn) this.keepModelsLoaded();
    this.gid = gid;
    if (gid !== NO_TEAM)
      this.parties.requestMembers(room, gid, (isFirst) => {
        if (!this.isValid || gid !== this.gid) return;
        draw(isFirst);
        this.onMembers?.();
      });
    draw(isTurn);
  }

  private keepModelsLoaded(): void {
    for (const { figure } of this.cards)
      if (figure.resId && !this.keptModels.has(figure.resId))
        this.keptModels.set(figure.resId, SpineDataManager.loadSpine(figure.resId));
  }
}
