import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { crestUrl } from '../../../social/guild/coat-of-arms';
import { Column, Row } from '../../../ui/kit/box';
import { Head, type Person } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { RankBadge } from '../../../ui/kit/rank-badge';
import { type Ranked, RankRow } from '../../../ui/kit/rank-row';
import { textColor } from '../../../ui/kit/theme';
import type { ContributorRankTexts } from './contributor-rank';

const ROW_HEIGHT = 100;
const PORTRAIT_SIZE = 72;
const { muted, link } = textColor.vellum;

export type Contributor = Ranked;

/** Row of a member with his contribution to the duel. */
export class ContributorRow extends RankRow<Contributor> {
  constructor(node?: Node) {
    super(node);
    this.head.size = PORTRAIT_SIZE;
    this.unit = 'guildContribution';
    this.style = { height: ROW_HEIGHT };
  }
}

/** Row with the player's own rank and the rewards for it. */
export class OwnContribution extends Column {
  private readonly txtPlace = make(Label, {
    name: 'ownPlace',
    look: 'heading',
    color: link,
    wrap: true,
    style: { maxWidth: 164 },
  });
  private readonly head = make(Head, { size: PORTRAIT_SIZE });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtNote = make(Label, { look: 'caption', color: muted });
  private readonly txtScore = make(Label, { name: 'ownScore', look: 'heading' });
  private readonly txtCaption = make(Label, { look: 'caption', color: muted });
  private readonly txtBracket = make(Label, { name: 'bracket', look: 'heavy', color: link });

  constructor(node?: Node) {
    super(node);
    this.skin = 'rowOwn';
    this.style = { gap: 6, padding: 14, paddingBottom: 18 };
  }

  view = () => [
    <Row gap={14}>
      <Column>
        <Label look="small" color={muted} text="Your rank" />
        {this.txtPlace}
      </Column>
      {this.head}
      <Column grow={1} gap={4}>
        {[this.txtName, this.txtNote]}
      </Column>
      <Column align="flex-end" gap={4}>
        <Label look="small" color={muted} text="Contribution" />
        <Row gap={8}>{[<Icon icon="guildContribution" size={34} />, this.txtScore]}</Row>
      </Column>
    </Row>,
    <Row gap={8} justify="center">
      {[this.txtCaption, this.txtBracket]}
    </Row>,
  ];

  show(who: Person, note: string, score: number, { place, caption, bracket }: ContributorRankTexts): void {
    this.head.show(who);
    this.txtName.text = who.name;
    this.txtNote.text = note;
    this.txtScore.text = MyUtils.formatNum2(score);
    this.txtPlace.text = place;
    this.txtCaption.text = caption;
    this.txtBracket.text = bracket;
  }
}

export interface RankedGuild {
  /** Rank, or a text that says why the guild has none. */
  rank: number | string;
  tier: number;
  name: string;
  server: string;
  stars: number;
}

/** Row of a guild with its stars and the crest of its tier. */
export class GuildRow extends ListRow<RankedGuild> {
  private readonly badge = new RankBadge();
  private readonly crest = make(Image, { style: { width: 80, height: 80 } });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly txtServer = make(Label, { look: 'caption', color: muted });
  private readonly txtStars = make(Label, { name: 'txtStars', look: 'heading' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: ROW_HEIGHT, gap: 14, paddingBottom: 4 };
  }

  view = () => [
    this.badge,
    this.crest,
    <Column grow={1} gap={4}>
      {[this.txtName, this.txtServer]}
    </Column>,
    <Row gap={8}>{[<Icon icon="levelUp" size={34} />, this.txtStars]}</Row>,
  ];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { rank, tier, name, server, stars } = this.dataSource;
    this.badge.rank = rank;
    this.crest.src = crestUrl(tier);
    this.txtName.text = name;
    this.txtServer.text = server;
    this.txtStars.text = MyUtils.formatNum2(stars);
  }
}
