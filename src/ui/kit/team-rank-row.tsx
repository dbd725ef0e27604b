import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from './box';
import { Head, type Person } from './head';
import { Icon } from './icon';
import { IconButton } from './icon-button';
import { Label } from './label';
import { ListRow } from './list-row';
import { RankBadge } from './rank-badge';
import { textColor } from './theme';

export interface RankedTeam {
  /** From 1 on. */
  rank: number;
  members: readonly Person[];
  /** How far they have come, and how long it took. */
  reached: string;
  time: string;
  /** The player is one of them. */
  isOwn?: boolean;
}

const HEAD = 60;

/** A party in a ranking: all their faces, then how far they came. */
export class TeamRankRow<Team extends RankedTeam = RankedTeam> extends ListRow<Team> {
  onMember?: (index: number, head: Node) => void;
  protected readonly btnLook = make(IconButton, { name: 'btn_look', icon: 'view', visible: false });
  private readonly badge = new RankBadge();
  private readonly team = make(Row, { gap: 4, grow: 1 });
  private readonly heads: Head[] = [];
  private readonly txtReached = make(Label, { look: 'heading', fit: true });
  private readonly txtTime = make(Label, { look: 'caption', color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 104, gap: 10, paddingLeft: 8, paddingRight: 14, paddingBottom: 4 };
  }

  view = () => [
    this.badge,
    this.team,
    <Column gap={5} style={{ width: 138 }}>
      {this.txtReached}
      <Row gap={5}>
        <Icon icon="time" size={24} />
        {this.txtTime}
      </Row>
    </Column>,
    this.btnLook,
  ];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { rank, members, reached, time, isOwn = false } = this.dataSource;
    this.own = isOwn;
    this.badge.rank = rank;
    this.txtReached.text = reached;
    this.txtTime.text = time;
    while (this.heads.length < members.length) this.addHead(this.heads.length);
    for (const [i, head] of this.heads.entries()) {
      head.visible = i < members.length;
      if (members[i]) head.show(members[i]);
    }
  }

  private addHead(index: number): void {
    const head = make(Head, { size: HEAD });
    this.heads.push(head);
    const name = `member${index + 1}`;
    this.team.children = make(Row, { name, onTap: ({ node }) => this.onMember?.(index, node), children: head });
  }
}
