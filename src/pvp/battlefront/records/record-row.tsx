/*
 * Draws a team of a battle as a row with one line for each visible fighter. `RecordRow` gets the
 * team, its expanded state and the `best` function as data, and asks `best` which of a fighter's
 * values to highlight. A tap passes the team to `onUnfold`; the row itself keeps no expanded
 * state, so it changes when its owner sets new data.
 */
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { Column, Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { color, qualities, textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { personOf } from '../../../ui/model/person-of';
import { BattlefrontManager } from '../battlefront-manager';
import { type Side, sides } from '../sides';
import { compareFighters, type Member, type StatKey, statColumns, type Team } from './battles';

export interface RecordedTeam {
  team: Team;
  isOwn: boolean;
  isExpanded: boolean;
  best: (member: Member) => StatKey[];
}

/** Line with the statistics of a single fighter. */
const FighterStats = ({ who, side, best }: { who: Member; side: Side; best: readonly StatKey[] }) => {
  // A fighter without a player message still gets a line: the defaults stand in for the missing
  // fields, and the statistics come from the fighter itself.
  const { id = '', vocation = 0, race = 0, junXianId = '' } = who.playerInfo?.playerMsg ?? {};
  const name = who.playerInfo?.playerMsg ? personOf(who.playerInfo.playerMsg).name : id;
  // When the manager gives no address for the rank, the picture is left out.
  const badge = BattlefrontManager.getJunxianIconUrl(junXianId, race);
  return (
    <Row gap={6} grow={1} style={{ height: 58 }}>
      {side in sides && <Icon icon={sides[side].flag} size={34} />}
      <VocationSign vocation={vocation} style={{ width: 28, height: 28 }} />
      <Row grow={1} gap={4}>
        <Label look="heavy" text={name} fit />
        {badge && <Image src={DownLoadManager.getRemoteUrl(badge)} style={{ width: 32, height: 32 }} />}
      </Row>
      {statColumns.map(({ key, width }) => (
        <Label
          look="heavy"
          align="center"
          style={{ width }}
          color={best.includes(key) ? qualities[5].onVellum : textColor.vellum.text}
          text={MyUtils.formatNum2(who[key])}
        />
      ))}
    </Row>
  );
};

/** Row with a team's statistics. A tap shows or hides the other members. The best value of each column is gold. */
export class RecordRow extends ListRow<RecordedTeam> {
  onUnfold?: (team: Team) => void;
  private readonly arrow = make(SkinPicture, { skin: 'more', tint: color.vellum5 });
  private readonly lines = make(Column, { grow: 1 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 'auto', gap: 0, paddingLeft: 10, paddingRight: 12, paddingBottom: 4 };
    // `onUnfold` is read at the tap and not here, so it may be set after the constructor has run.
    this.onTap = () => this.dataSource && this.onUnfold?.(this.dataSource.team);
  }

  view = () => [this.lines, this.arrow];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { team, isOwn, isExpanded, best } = this.dataSource;
    // The rest pattern makes a new array, so sorting `others` below does not reorder the team's
    // own data.
    const [first, ...others] = team.teamData;
    this.own = isOwn;
    // Hidden arrows keep their space, so that the numbers stay below their columns.
    this.arrow.node.alpha = others.length ? 1 : 0;
    this.arrow.node.angle = isExpanded ? 90 : 0;
    // The first member stays on top as sent, and only the others are sorted. A team of three shows
    // one line when folded and three when expanded; an empty team shows none.
    const shown = [...(first ? [first] : []), ...(isExpanded ? others.sort(compareFighters) : [])];
    this.lines.replaceChildren(
      shown.map((who) => <FighterStats who={who} side={team.type as Side} best={best(who)} />),
    );
  }
}
