import { LineUp } from '../../../dungeon/room-dialogs/line-up';
import type { Member, Room } from '../../../dungeon/rooms/room-kinds';
import { membersOf } from '../../../dungeon/team-member';
import type { Node } from '../../../engine/node';
import type { Hold } from '../../../engine/pictures/assets';
import { SpineDataManager } from '../../../ui/model/spine-data-manager';
import { Parties } from './parties';
import { NOBODY } from './teams';

/** One team of a raid in full figure. */
export class TeamStage extends LineUp {
  /** The server has told who is in the team that is shown. */
  onMembers?: () => void;
  protected override readonly figureScale = 0.86;
  private gid = NOBODY;
  readonly parties = new Parties();
  /** Models of those who have stood here: they may come back. */
  private readonly kept = new Map<string, Hold>();

  constructor(node?: Node) {
    super(node);
    this.showsMasters = false;
  }

  onDestroy(): void {
    for (const hold of this.kept.values()) hold.release();
  }

  get members(): readonly Member[] {
    return this.parties.of(this.gid);
  }

  /** `isMember`: in his own room the player may send some away. `isOpen`: he could bring others along. */
  look(room: Room, gid: string, isMember: boolean, isOpen: boolean): void {
    const { leaderId, daoshi } = room;
    const draw = (isTurn: boolean) => {
      const party = { playerInfo: [...this.members], leaderId, daoshi };
      this.show(membersOf(party, isMember), isOpen, isTurn);
    };
    const isTurn = gid !== this.gid;
    if (isTurn) this.keepModels();
    this.gid = gid;
    if (gid !== NOBODY)
      this.parties.ask(room, gid, (isFirst) => {
        if (!this.isValid || gid !== this.gid) return;
        draw(isFirst);
        this.onMembers?.();
      });
    draw(isTurn);
  }

  private keepModels(): void {
    for (const { figure } of this.cards)
      if (figure.resId && !this.kept.has(figure.resId))
        this.kept.set(figure.resId, SpineDataManager.loadSpine(figure.resId));
  }
}
