import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Head, type Person } from './head';
import { ListRow } from './list-row';
import { RankBadge } from './rank-badge';

export interface TeamWithRank {
  /** Rank from 1 on. */
  rank: number;
  members: readonly Person[];
  /** The player is a member of the team. */
  isOwn?: boolean;
}

const HEAD_SIZE = 60;

/** Member in the row of a team. */
interface Member extends Component {
  show(person: Person): void;
}

/** Base class of rows for teams in a ranking, with the heads of all members. Subclasses add the team's result. */
export abstract class TeamRow<Team extends TeamWithRank> extends ListRow<Team> {
  onMember?: (index: number, head: Node) => void;
  protected readonly team = make(Row, { gap: 4, grow: 1 });
  private readonly badge = new RankBadge();
  private readonly members: Member[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { height: 104, gap: 10, paddingLeft: 8, paddingRight: 14, paddingBottom: 4 };
  }

  view = (): Child => [this.badge, this.team, this.makeEnd()];

  protected abstract makeEnd(): Child;

  protected makeMember(): Member {
    return make(Head, { size: HEAD_SIZE });
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { rank, members, isOwn = false } = this.dataSource;
    this.own = isOwn;
    this.badge.rank = rank;
    while (this.members.length < members.length) this.addMember(this.members.length);
    for (const [i, member] of this.members.entries()) {
      member.visible = i < members.length;
      if (members[i]) member.show(members[i]);
    }
  }

  private addMember(index: number): void {
    const member = this.makeMember();
    this.members.push(member);
    const name = `member${index + 1}`;
    this.team.children = make(Row, { name, onTap: ({ node }) => this.onMember?.(index, node), children: member });
  }
}
