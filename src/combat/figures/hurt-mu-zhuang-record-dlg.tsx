import { monsterPortraitUrl } from '../../core/content/monster-head';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { DateUtils } from '../../core/time/date-utils';
import { DateDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { EmptyState } from '../../ui/kit/panel';
import { Portrait } from '../../ui/kit/portrait';
import { SCROLL_PADDING } from '../../ui/kit/scroll';
import { gap, textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import './icons';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Index of the past fight that is to be shown. */
    SHOW_MUZHUANG_OLD_HURT: [index?: number];
  }
}

type DummyFight = Body<'MzHarm'>;

const dummyTable = table<{ id: string; name: string; monsteHead: string }>(DataFileName.MonsterData);

/** Height of a row with the gap below it, and maximum number of rows visible at a time. */
const ROW_HEIGHT = 124 + gap.rows;
const MAX_VISIBLE_ROWS = 6;

class FightRow extends ListRow<DummyFight> {
  private readonly head = make(Portrait, { size: 80, color: 'Gold' });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtTime = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly txtSecond = make(Label, { look: 'heading' });
  private readonly txtLength = make(Label, { look: 'caption', color: textColor.vellum.muted });

  view = () => [
    this.head,
    <Column grow={1} gap={6}>
      {[this.txtName, this.txtTime]}
    </Column>,
    <Column align="flex-end" gap={6}>
      {[this.txtSecond, this.txtLength]}
    </Column>,
  ];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { tempId, startTime, zhandouShichang, allPlayerSecondHarm } = this.dataSource;
    const { name = '', monsteHead = '' } = dummyTable.get(tempId) ?? {};
    this.head.src = monsterPortraitUrl(monsteHead);
    this.txtName.text = name;
    this.txtTime.text = `Started at ${DateUtils.formatTime2Date(startTime, DateDisplay.DISPLAY_2)}`;
    this.txtSecond.text = `${MyUtils.formatNum(Math.round(allPlayerSecondHarm))} DPS`;
    this.txtLength.text = `Fight time: ${MyUtils.formatTime(zhandouShichang)}`;
  }
}

/** Dialog with the last fights against training dummies. Its parameter is the server's answer. */
export class HurtMuZhuangRecordDlg extends BaseDialog<Body<'MzHarmInfo'>> {
  override kind = 'popup' as const;
  private readonly empty = (
    <Column style={{ height: 300 }}>
      <EmptyState icon="dummy" text="You have not fought a dummy yet." />
    </Column>
  );
  private readonly list = new List<FightRow, DummyFight>({
    cell: FightRow,
    style: { alignSelf: 'stretch', flexGrow: 0 },
    selectedMode: 'one',
    repeatEventSingle: true,
    selectedCallBack: (_row, index) => {
      EventCenter.instance.emit(EventType.SHOW_MUZHUANG_OLD_HURT, index);
      this.close();
    },
  });

  view = () => (
    <Popup title="Combat Log" onClose={this.onClickCloseBtn} style={{ width: 700 }}>
      {[this.list, this.empty]}
    </Popup>
  );

  override refresh(data?: Body<'MzHarmInfo'>): void {
    const fights = data?.mzHarmList ?? [];
    this.list.style = {
      flexBasis: Math.min(fights.length, MAX_VISIBLE_ROWS) * ROW_HEIGHT - gap.rows + 2 * SCROLL_PADDING,
    };
    this.list.setData(fights);
    this.list.visible = fights.length > 0;
    this.empty.visible = !fights.length;
  }
}
