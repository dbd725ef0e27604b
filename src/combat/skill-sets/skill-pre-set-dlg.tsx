/*
 * Lists the skill sets on two tabs and keeps the cards in step with the set in use. The table rows
 * are read once, when the dialog is created; a change of tab runs `refresh`, which filters them by
 * type and hands them to the list. Events about skills and sets run only `redraw`, which has the
 * existing cards show the current state. The first tab has one more card above the list, for the
 * set in use.
 */
import { SkillOrderType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { getSkillOrdersByVocation } from '../../core/tables/queries/character';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Heading } from '../../ui/kit/panel';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { SkillManager } from '../skills/skill-manager';
import type { SkillOrderRow } from '../skills/skill-order-table';
import { markSetsSeen } from './news-of-sets';
import { SkillPreSetItem } from './skill-pre-set-item';

const { Custom } = SkillOrderType;

/** Row for the set in use, which has none in the table. */
const currentSetRow: SkillOrderRow = {
  id: 0,
  vocation: 0,
  typeValue: Custom,
  isDefault: 0,
  skillOrderTxt: '',
  skillGift: 0,
  skillIds: [],
  unclock: 0,
};

/** Dialog for switching the skill set: sets that the game recommends, and those that the player has arranged. */
export class SkillPreSetDlg extends BaseDialog {
  private readonly rows = getSkillOrdersByVocation<SkillOrderRow>();
  private readonly tab = make(Tab, {
    tabs: [
      LanguageConst.recommendPlan,
      { text: LanguageConst.customPlan, redPoints: [RedPointId.skillPreset, RedPointId.skillPreset2] },
    ],
  });
  private readonly curSkillSet = make(SkillPreSetItem, { isCurSet: true });
  private readonly currentSetArea = (
    <Column gap={8}>
      <Heading text="In use" />
      {this.curSkillSet}
      <Heading text="Recommended" />
    </Column>
  );
  private readonly list = new List<SkillPreSetItem, SkillOrderRow>({
    name: 'sets',
    cell: SkillPreSetItem,
    // The index counts within the filtered rows, not the whole table. The player's own sets are
    // found by it: the second row of type `Custom` shows plan 1.
    renderCallback: (card, index, row) => row && card.init(row, index),
  });

  view = () => (
    <DialogFrame title="Skill Sets" tabs={this.tab} pageStyle={{ gap: 8 }} onClose={this.onClickCloseBtn}>
      {this.currentSetArea}
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler(() => this.refresh());
    // Both events change what the cards show but not which rows are listed, so the list needs no
    // new data.
    this.on.addEvent(EventType.SKILL_OCCUR_CHANGE, this.redraw, this);
    this.on.addEvent(EventType.SKILL_PRESET_USE, this.redraw, this);
  }

  override refresh(): void {
    // The tabs must stand in the order of the type values: the first tab, index 0, gives type 1,
    // and the second gives type 2.
    const type = this.tab.selectIndex + 1;
    this.currentSetArea.visible = type !== Custom;
    this.list.setData(this.rows.filter(({ typeValue }) => typeValue === type));
    this.redraw();
    // Runs only when the player's own sets are on display; looking at the recommended ones doesn't
    // mark them as seen.
    if (type === Custom) markSetsSeen();
  }

  private redraw(): void {
    // The row has type `Custom`, so the card reads the plan at this position and finds it in use.
    // Its `unclock` of 0 keeps the card from being locked.
    this.curSkillSet.init(currentSetRow, SkillManager.getInstance().SkillPreSetIdx);
    this.list.updateAll();
  }
}
