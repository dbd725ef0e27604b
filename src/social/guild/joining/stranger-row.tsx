/*
 * Builds list rows for people in another guild. strangerRowData turns a server record into the
 * row's data and keeps the record with it; the row fills in its job, title and power from that
 * record when it is updated, and reads it again on a tap.
 */
import { MyUtils } from '../../../core/my-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { Row } from '../../../ui/kit/box';
import type { Person } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { PersonRow } from '../../../ui/kit/person-row';
import { personOf } from '../../../ui/model/person-of';
import { uiServices } from '../../../ui/services';
import { PlayerMenuManager } from '../../players/player-menu-manager';
import { jobIcons } from '../hall/members';

/** Data for the row of another guild's member. */
export interface StrangerRowData extends Person {
  record: Body<'BangPaiMemberBuilder'>;
}

export const strangerRowData = (record: StrangerRowData['record']): StrangerRowData => ({
  ...personOf(record),
  record,
});

/** Row of another guild's member. The button shows his profile, and a tap beside it opens his menu. */
export class StrangerRow extends PersonRow<StrangerRowData> {
  private readonly job = make(Icon, { icon: 'elite', size: 28 });
  private readonly power = make(Label, { look: 'heading' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 92 };
    this.head.size = 68;
    this.about.gap = 6;
    this.about.children = [this.job, this.txtNote];
    // dataSource is read at the time of the tap, so the menu is for the member shown then. The row
    // needs data by that point.
    this.onTap = () => uiServices.openPlayerMenu(this.dataSource!.record, { target: this.node });
  }

  protected override makeEnd(): Child {
    return [
      <Row gap={8}>
        <Icon icon="power" size={30} />
        {this.power}
      </Row>,
      <IconButton name="btnLook" icon="view" onTap={() => this.showProfile()} />,
    ];
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    // Without data, the job and power keep what they showed before.
    if (!this.dataSource) return;
    const { name, record } = this.dataSource;
    const icon = jobIcons[record.rank];
    this.name = name;
    // Set both ways, since a row may get another member: a rank without an icon has to hide the
    // previous one's.
    this.job.visible = !!icon;
    if (icon) this.job.icon = icon;
    // A rank that has no title gives an empty note instead of undefined.
    this.txtNote.text = LanguageConst.familyTitle[record.rank] ?? '';
    this.power.text = MyUtils.formatNum2(record.zhanDouLi);
  }

  private showProfile(): void {
    const { serverId, id } = this.dataSource!.record;
    PlayerMenuManager.lookOtherPlayer(serverId, id);
  }
}
