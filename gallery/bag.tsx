/*
 * Registers a sample dialog with tabs and the three views it shows; importing the module is
 * enough, since the factories are added as it loads. The dialog's parameter travels through
 * refresh to the tab bar, whose select handler looks up the view with the same index and shows it
 * in the panel. On closing, the dialog searches its own nodes for the note and asks before the
 * text is lost.
 */
import { make } from '../src/engine/make';
import { BaseDialog } from '../src/ui/dialogs/base-dialog';
import { BaseView } from '../src/ui/dialogs/base-view';
import { dialogs } from '../src/ui/dialogs/dialogs';
import { LayerManager } from '../src/ui/dialogs/layer-manager';
import { Column } from '../src/ui/kit/box';
import { Button } from '../src/ui/kit/button';
import { Input } from '../src/ui/kit/form';
import { DialogFrame, Foot } from '../src/ui/kit/frame';
import { Icon } from '../src/ui/kit/icon';
import { ItemCell } from '../src/ui/kit/item-cell';
import { Label } from '../src/ui/kit/label';
import { ListRow } from '../src/ui/kit/list-row';
import { textColor } from '../src/ui/kit/theme';
import { PopManager } from '../src/ui/popups/pop-manager';
import { RedPointId } from '../src/ui/red-dots/red-point-id';
import { List } from '../src/ui/widgets/list';
import { Tab } from '../src/ui/widgets/tab';
import { items } from './items';
import { OwnDialog } from './own-dialog';

const SLOTS = 48;
const friends = ['Tamsin', 'Bramwell', 'Sable', 'Orrin', 'Ines', 'Wren', 'Corin', 'Maud', 'Perrin', 'Isolde'];

class Things extends BaseView {
  private readonly list = new List<ItemCell>({
    columns: 6,
    cell: ItemCell,
    // The list gets an empty array and a number of slots, so each cell looks up its item by its
    // index; slots beyond the sample items get null.
    renderCallback: (cell, index) => {
      cell.content = items[index] ?? null;
    },
  });

  view = () => this.list;

  override refresh(): void {
    this.list.setData([], SLOTS);
  }
}

class Friend extends ListRow<string> {
  private readonly title = make(Label, { look: 'heading' });

  view = () => [<Icon icon="account" size={56} />, this.title];

  protected override updateByDataSource(): void {
    this.title.text = this.dataSource ?? '';
  }
}

class Friends extends BaseView {
  private readonly list = new List({ name: 'friends', cell: Friend });

  view = () => this.list;

  override refresh(): void {
    // Doubling the ten names before numbering them gives twenty rows, so Tamsin stands in row 1
    // and again in row 11.
    this.list.setData(friends.concat(friends).map((name, i) => `${i + 1}. ${name}`));
  }
}

class Notes extends BaseView {
  /**
   * BagDlg finds this field by its node name when it closes, so the name has to agree with the one
   * in onClickCloseBtn.
   */
  readonly note = make(Input, { name: 'note', placeholder: 'Something to remember', text: '' });

  view = () => (
    <Column gap={16} grow={1}>
      {this.note}
      <Label color={textColor.vellum.muted} text="It is still there when you come back from another tab." wrap />
    </Column>
  );
}

/**
 * Indexed by tab, so the order must follow the tabs of BagDlg: 0 is Things, 1 Friends, 2 Notes.
 */
const views = [OwnDialog.things, OwnDialog.friends, OwnDialog.notes] as const;

/**
 * Sample dialog with tabs, each with a view, and a close button that may ask first. The parameter is the index of the
 * tab.
 */
class BagDlg extends BaseDialog<number> {
  private readonly tabs = make(Tab, {
    tabs: [
      { text: 'Things', redPoints: [RedPointId.bagNewItem] },
      { text: 'Friends', redPoints: [RedPointId.friendApply] },
      'Notes',
    ],
  });
  private readonly panel = make(Column, { grow: 1 });
  private readonly counter = make(Label, { name: 'openings', color: textColor.vellum.muted });
  private openings = 0;

  view = () => (
    <DialogFrame
      title="Bag"
      tabs={this.tabs}
      onRules={() => this.onRuleBtnEvent('shuxing')}
      onClose={this.onClickCloseBtn}
    >
      {this.panel}
      <Foot line={this.counter}>
        <Button
          text="Open it again"
          grow={1}
          onTap={() => LayerManager.instance!.showDlg(OwnDialog.bag, this.tabs.selectIndex)}
        />
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => this.showSubView(views[tab]!, this.panel, 1));
  }

  /**
   * The counter belongs to the instance and goes up with each refresh; a new BagDlg starts at 0
   * again. Without a parameter, the first tab is selected.
   */
  override refresh(tab = 0): void {
    this.counter.text = `Opened ${++this.openings} times`;
    this.tabs.selectIndex = tab;
  }

  override onClickCloseBtn(): void {
    // The dialog holds no reference to the Notes view, hence the search. If no field is found, or
    // its text is empty, the dialog closes without a question.
    const note = this.node.find('note')?.getComponent(Input)?.text;
    // Confirming calls the close method of the base class; calling this override again would find
    // the same note and ask once more.
    if (note) PopManager.showPop('Forget your notes?', () => super.onClickCloseBtn());
    else super.onClickCloseBtn();
  }
}

dialogs.add(OwnDialog.bag, () => new BagDlg());
dialogs.add(OwnDialog.things, () => new Things());
dialogs.add(OwnDialog.friends, () => new Friends());
dialogs.add(OwnDialog.notes, () => new Notes());
