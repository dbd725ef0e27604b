/*
 * Joins the manual and the automatic page under two tabs. `refresh` loads both pages and then
 * picks the tab; while the dialog is open, bag changes redraw the manual page, and a settings
 * message from the server reloads the automatic one. Closing sends automatic settings that are
 * still unsaved.
 */
import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { turnPage } from '../../ui/kit/turn-page';
import { Tab } from '../../ui/widgets/tab';
import { GradePicker } from '../widgets/grade-picker';
import { AutoPage } from './auto-page';
import { ANY_LEVEL } from './filter';
import { ManualPage } from './manual-page';

/** Dialog in which the player dissolves gear to get materials for forging. */
export class DecomposeDlg extends BaseDialog<number> {
  private readonly tab = make(Tab, { name: 'tab', tabs: ['Manual', 'Auto'] });
  private readonly selectNode = make(GradePicker, { grades: [10, 20, 30, 40, 50, 60, ANY_LEVEL] });
  private readonly manualNode = new ManualPage();
  /**
   * Fields are initialized in order, so `selectNode` has to be declared above this line.
   */
  private readonly autoNode = make(AutoPage, { picker: this.selectNode });
  private touchedAt = 0;

  view = () => [
    <DialogFrame
      title="Dissolve"
      tabs={this.tab}
      onRules={() => this.onRuleBtnEvent('fenjiezhuangbei')}
      onClose={this.onClickCloseBtn}
    >
      {[this.manualNode, this.autoNode]}
    </DialogFrame>,
    this.selectNode,
  ];

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => {
      const pages = [this.manualNode, this.autoNode];
      for (const [i, page] of pages.entries()) page.visible = i === index;
      this.touchedAt = turnPage(pages[index]!.node, this.touchedAt);
    });
    this.on.addEvent(EventType.ITEM_CHANGE, (_ids, _set, uuids) => {
      // Drawing selects the pieces anew, so changes that don't concern the gear bag are skipped.
      if ([...uuids.values()].some(({ posX }) => posX === ItemIndex.pteEquipBag)) this.manualNode.draw();
    });
    // `loadSettings` reads the player's record, not the message, and replaces edits that weren't
    // saved.
    this.on.addEvent(MsgId.S2C_65, () => this.autoNode.loadSettings());
  }

  /** `page`: 0 is the manual page, 1 the automatic one. */
  override refresh(page = 0): void {
    // Needed whichever tab opens: `preClose` compares with the baseline that is set here.
    this.autoNode.loadSettings();
    this.manualNode.loadSwitches();
    this.tab.selectIndex = page === 1 ? 1 : 0;
  }

  /** Saves the automatic settings even if the player hasn't confirmed them. */
  override preClose(): void {
    this.autoNode.saveSettings();
  }
}
