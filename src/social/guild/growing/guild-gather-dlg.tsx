/*
 * Lists the open guild summons, with a tab for each map that has some, and lets the player open
 * one or clear those on view. The summons live in a module outside the dialog, which only keeps
 * the chosen map and the filtered rows. A refresh rebuilds the tabs and the height and goes back
 * to all maps, while choosing a tab merely filters and redraws. Clearing removes summons from the
 * shared store and then refreshes, as does the closing of a single summons' dialog.
 */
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
import { logTimeText } from '../hall/log';
import { mapNameOf, openSummons, removeSummons, type Summons, summonsText } from './summons';

const ROW_HEIGHT = 100;
const ROW_GAP = 10;
/** Limits for the height of the list in pixels: with few rows the dialog is lower. */
const LIST_HEIGHT = { least: 300, most: 560 };
/**
 * Serves both as the caption of the first tab and as the filter value that lets every summons
 * through.
 */
const ALL_MAPS = 'All';

class SummonsRow extends ListRow<Summons> {
  private readonly txtWhat = make(RichText, { maxWidth: 370 });
  private readonly txtTime = make(Label, { look: 'small', color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    this.style = { height: ROW_HEIGHT, gap: 14 };
    this.append([
      <Icon icon="horn" size={52} />,
      <Row grow={1}>{this.txtWhat}</Row>,
      this.txtTime,
      <SkinPicture skin="more" tint={textColor.vellum.link} />,
    ]);
    // Reads the data at the time of the tap, so a row that has been given another summons opens
    // the current one.
    this.onTap = () => LayerManager.showDlgById(DialogName.GuildZhaoJi, this.dataSource);
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    this.txtWhat.text = summonsText(this.dataSource);
    this.txtTime.text = logTimeText(this.dataSource.time);
  }
}

/** Dialog with all guild summons that the player hasn't answered, which can be filtered by map. */
export class GuildGatherDlg extends BaseDialog {
  override kind = 'popup' as const;
  private chosenMap = ALL_MAPS;
  private shown: readonly Summons[] = [];
  private readonly txtCount = make(RichText, { name: 'txtCount', align: 'center' });
  private readonly mapTabs = make(Column, {});
  private readonly list = new List<SummonsRow, Summons>({ name: 'summons', cell: SummonsRow, gap: ROW_GAP });
  private readonly emptyState = make(Column, {
    grow: 1,
    children: <EmptyState icon="horn" text="No summons right now" />,
  });
  private readonly rows = make(Column, { children: [this.list, this.emptyState] });
  private readonly btnClear = make(Button, { name: 'btnClear', text: 'Clear All', onTap: () => this.clearShown() });

  view = () => (
    <Popup title="Guild Summons" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch', gap: 16 }}>
      {[this.txtCount, this.mapTabs, this.rows, this.btnClear]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Updates the list after the dialog of a summons has closed: the player may have answered it.
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      // Other dialogs close too; a refresh for them would needlessly throw the player back to the
      // tab for all maps.
      if (name === DialogName.GuildZhaoJi) this.refresh();
    });
  }

  override refresh(): void {
    // The set keeps one name per map in order of first appearance: summons from m2, m1, m2 give
    // three tabs, All, m2 and m1.
    const names = [ALL_MAPS, ...new Set(openSummons().map(mapNameOf))];
    // Without summons only the name All remains and no tabs are made.
    this.mapTabs.replaceChildren(names.length > 1 && this.makeTab(names));
    // Counts all open summons, not the filtered ones, so the dialog keeps its height when the tab
    // changes. Two rows need 220 and get 300, four get 440, and six would need 660 but get 560.
    this.rows.style = {
      height: Math.max(LIST_HEIGHT.least, Math.min(openSummons().length * (ROW_HEIGHT + ROW_GAP), LIST_HEIGHT.most)),
    };
    // The new tabs don't know the earlier choice, and its map may have no summons left, so the
    // filter starts over with them.
    this.chosenMap = ALL_MAPS;
    this.draw();
  }

  private makeTab(names: readonly string[]): Tab {
    const tab = make(Tab, { look: 'inner', tabs: names });
    tab.bindSelectHandler((index) => {
      this.chosenMap = names[index]!;
      this.draw();
    });
    return tab;
  }

  private draw(): void {
    const all = openSummons();
    // Kept in a field because the clear button must remove exactly the rows that are on view.
    this.shown = all.filter((summons) => this.chosenMap === ALL_MAPS || mapNameOf(summons) === this.chosenMap);
    this.txtCount.text = StringUtils.formatStr(LanguageConst.family_zhaoji, this.shown.length);
    this.list.visible = this.btnClear.visible = this.shown.length > 0;
    this.emptyState.visible = !this.shown.length;
    this.list.setData(this.shown);
  }

  private clearShown(): void {
    // With a map chosen, summons for other maps survive, and the refresh then shows them.
    removeSummons(this.shown);
    this.refresh();
  }
}
