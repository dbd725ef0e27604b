import { EventType } from '../../../core/events/event-type';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { EmptyState } from '../../../ui/kit/panel';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { timeOf } from '../hall/log';
import { drop, placeOf, type Summons, summonsLeft, summonsText } from './summons';

const ROW = 100;
const GAP = 10;
/** Of the rows: with few of them the popup is lower. */
const HEIGHT = { least: 300, most: 560 };
const ALL = 'All';

class SummonsRow extends ListRow<Summons> {
  private readonly txtWhat = make(RichText, { maxWidth: 370 });
  private readonly txtTime = make(Label, { look: 'small', color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    this.style = { height: ROW, gap: 14 };
    this.append([
      <Icon icon="horn" size={52} />,
      <Row grow={1}>{this.txtWhat}</Row>,
      this.txtTime,
      <SkinPicture skin="more" tint={textColor.vellum.link} />,
    ]);
    this.onTap = () => LayerManager.showDlgById(DialogName.GuildZhaoJi, this.dataSource);
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    this.txtWhat.text = summonsText(this.dataSource);
    this.txtTime.text = timeOf(this.dataSource.time);
  }
}

/** All calls that the player hasn't answered yet, from everywhere or from one place. */
export class GuildGatherDlg extends BaseDialog {
  override kind = 'popup' as const;
  private place = ALL;
  private shown: readonly Summons[] = [];
  private readonly txtCount = make(RichText, { name: 'txtCount', align: 'center' });
  private readonly places = make(Column, {});
  private readonly list = new List<SummonsRow, Summons>({ name: 'summons', cell: SummonsRow, gap: GAP });
  private readonly nothing = make(Column, {
    grow: 1,
    children: <EmptyState icon="horn" text="No summons right now" />,
  });
  private readonly rows = make(Column, { children: [this.list, this.nothing] });
  private readonly btnClear = make(Button, { name: 'btnClear', text: 'Clear All', onTap: () => this.clear() });

  view = () => (
    <Popup title="Guild Summons" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch', gap: 16 }}>
      {[this.txtCount, this.places, this.rows, this.btnClear]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // One of them has been answered.
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.GuildZhaoJi) this.refresh();
    });
  }

  override refresh(): void {
    const names = [ALL, ...new Set(summonsLeft().map(placeOf))];
    this.places.refill(names.length > 1 && this.makeTab(names));
    this.rows.style = {
      height: Math.max(HEIGHT.least, Math.min(summonsLeft().length * (ROW + GAP), HEIGHT.most)),
    };
    this.place = ALL;
    this.draw();
  }

  private makeTab(names: readonly string[]): Tab {
    const tab = make(Tab, { look: 'inner', tabs: names });
    tab.bindSelectHandler((index) => {
      this.place = names[index]!;
      this.draw();
    });
    return tab;
  }

  private draw(): void {
    const all = summonsLeft();
    this.shown = all.filter((summons) => this.place === ALL || placeOf(summons) === this.place);
    this.txtCount.text = StringUtils.formatStr(LanguageConst.family_zhaoji, this.shown.length);
    this.list.visible = this.btnClear.visible = this.shown.length > 0;
    this.nothing.visible = !this.shown.length;
    this.list.setData(this.shown);
  }

  private clear(): void {
    drop(this.shown);
    this.refresh();
  }
}
