/*
 * Shows how many collections an account has activated, as a sum and as a list by kind. `refresh`
 * displays the data it is given at once and then asks the server; the answer passes through the
 * same `show`, which updates the sum and the list together.
 */
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import type { Body } from '../../net/bodies';
import { type Answers, MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Heading } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';

type Achievement = Body<'Achievement'>;

class AchievementRow extends ListRow<Achievement> {
  private readonly icon = make(Image, { style: { width: 60, height: 60 } });
  private readonly txtKind = make(Label, { look: 'heading', fit: true });
  private readonly txtCount = make(Label, { look: 'heading' });

  /**
   * The widgets are fields, so later updates change them without building the row again.
   */
  view = () => {
    this.style = { height: 92 };
    return [this.icon, <Column grow={1}>{this.txtKind}</Column>, this.txtCount];
  };

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    // The message has generic field names: the first text is the picture, the second the kind, and
    // the number is the count.
    const { strValue: icon, strValue2: kind, intValue: count } = this.dataSource;
    this.icon.frame = icon;
    this.txtKind.text = kind;
    this.txtCount.text = count.toLocaleString('en');
  }
}

/** Page of a player's profile with the collections of his account. */
export class OtherAchievementUI extends BaseView<Answers[25]> {
  private readonly txtSum = make(Label, { name: 'txtSum', look: 'heading', color: textColor.vellum.link });
  private readonly list = new List<AchievementRow, Achievement>({
    name: 'achievements',
    cell: AchievementRow,
    gap: 10,
  });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, gap: 14 };
    return [
      <Heading text="Account Achievements" />,
      <Row justify="space-between" skin="sunk" style={{ paddingHorizontal: 20, paddingVertical: 16 }}>
        <Label look="heavy" color={textColor.vellum.muted} text="Activated Collections Count" />
        {this.txtSum}
      </Row>,
      this.list,
    ];
  };

  /** Shows the known collections, and requests them again, as the player may have completed more. */
  override refresh(player?: Answers[25]): void {
    // Without `playerMsg` there is no id to ask for, so the page stays as it was.
    if (!player?.playerMsg) return;
    const { id, serverId } = player.playerMsg;
    // Shown before the request, so the page isn't empty while the answer is on its way.
    this.show(player);
    queryServer(this, MsgId.C2S_25, { strValue: serverId, strValue2: id }, (news) => this.show(news));
  }

  private show({ achievements }: Answers[25]): void {
    // Adds up the counts, not the rows: 1200 and 34 give '1,234'. An empty list gives '0'.
    this.txtSum.text = achievements.reduce((sum, { intValue }) => sum + intValue, 0).toLocaleString('en');
    this.list.setData(achievements);
  }
}
