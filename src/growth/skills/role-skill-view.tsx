/*
 * Combines the skill book, the skill bar and a corner with hints and buttons into one page. draw()
 * derives everything from the current data, and runs after a tab change, a refresh or one of the
 * events bound in onLoad(). Dragging takes a second path: update() compares the state of
 * DragDropManager with the last one seen and calls showDraggedSkill() only on a change. draw()
 * ends with that same method, so a redraw in the middle of a drag keeps the highlights.
 */
import { canEquipSkill } from '../../combat/skill-sets/skill-set-cell';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { openFeature } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { RulesButton } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import type { DragBase } from '../../ui/widgets/drag-base';
import { DragDropManager } from '../../ui/widgets/drag-drop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { RuneSum } from '../runes/rune-sum';
import { RUNES_FEATURE_ID } from '../runes/runes';
import { RoleSkillItem } from './role-skill-item';
import { SkillBar } from './skill-bar';
import { SkillSlot } from './skill-slot';
import {
  hasUpgrade,
  isSkillNew,
  RELEVANT_ATTRIBUTES,
  skillsChangedBy,
  skillsOfTalentPage,
  whyNotUsable,
} from './skills';

const CASTING_ORDER_HINT = 'Skill position determines casting order';
/** Margin by which the tabs stand out from the page. */
const OUTER_MARGIN = -12;

/** Skill page of the role screen: the skill book, and below it the skill bar. */
export class RoleSkillView extends BaseView {
  /**
   * The digits are placeholders until refresh() knows the vocation. The position of a tab is also
   * the number of its talent page, with 0 for the general skills.
   */
  private readonly skilltab = make(Tab, {
    name: 'skilltab',
    look: 'inner',
    tabs: ['General', '1', '2', '3'],
    style: { marginHorizontal: OUTER_MARGIN },
  });
  private readonly skillList = new List({ name: 'skillList', columns: 2, cell: RoleSkillItem, gap: 12 });
  /** Text about the skills that a talent page changes, besides the one that it brings. */
  private readonly changes = make(Label, {
    color: textColor.vellum.muted,
    wrap: true,
    align: 'center',
    style: { position: 'absolute', left: 40, right: 40, top: '45%' },
  });
  /** Overlay on the skill book while a skill is dragged. */
  private readonly mist = make(Box, {
    skin: 'bookMist',
    visible: false,
    style: { position: 'absolute', left: OUTER_MARGIN, right: OUTER_MARGIN, top: 0, bottom: 0 },
  });
  private readonly skillPanel = make(SkillBar, { name: 'skillPanel', style: { marginHorizontal: OUTER_MARGIN } });
  private readonly title = make(Label, { look: 'heading', color: textColor.ink.title });
  private readonly hint = make(Label, { look: 'small', color: textColor.ink.muted, wrap: true, style: { width: 250 } });
  private readonly nodeFuWen = make(RuneSum, { name: 'nodeFuWen', style: { width: 236 } });
  private readonly button_fenwen = make(Button, {
    name: 'button_fenwen',
    size: 'small',
    style: { width: 176 },
    onTap: () => openFeature(RUNES_FEATURE_ID),
    children: [
      <Icon icon="runes" size={38} style={{ marginLeft: -4, marginRight: 8 }} />,
      <Label look="buttonSmall" color={color.ink7} text="Runes" />,
      <RedPointComp redPointIdList={[RedPointId.fuwen_freeCall_count, RedPointId.fuwen_fulired]} />,
    ],
  });
  private readonly doors = (
    <Row gap={14}>
      {this.button_fenwen}
      <RulesButton side={{ position: 'relative', top: 0 }} onTap={() => this.onRuleBtnEvent('fuwen')} />
    </Row>
  );
  private readonly tip = make(Label, {
    look: 'small',
    color: textColor.ink.muted,
    text: 'Tip: Upgrade skills to improve effects.',
    wrap: true,
    style: { width: 250 },
  });
  private readonly aside = (
    <Column gap={14} align="flex-start">
      <Button
        name="btnPreset"
        text="Skill Sets"
        size="small"
        style={{ width: 176 }}
        onTap={() => this.onBtnPresetClick()}
      >
        <RedPointComp redPointIdList={[RedPointId.skillPreset, RedPointId.skillPreset2]} />
      </Button>
      {[this.doors, this.nodeFuWen, this.tip]}
    </Column>
  );
  /**
   * The cells seen by the last update(), kept to notice changes and to restore the highlights
   * after a redraw.
   */
  private carried?: DragBase;
  private aimed?: DragBase;

  view = () => {
    this.style = { gap: 12 };
    return [
      this.skilltab,
      <Column grow={1}>{[this.skillList, this.changes, this.mist]}</Column>,
      this.skillPanel,
      <Column gap={8} style={{ position: 'absolute', left: 12, bottom: 20, width: 300, height: 368 }}>
        {[this.title, this.hint, this.aside]}
      </Column>,
    ];
  };

  override onLoad(): void {
    // Only a change of tab scrolls back to the top. Redraws caused by events leave the position
    // alone, so the player doesn't lose the place in the list.
    this.skilltab.bindSelectHandler(() => {
      this.draw();
      this.skillList.scrollTo(0);
    });
    const { SKILL_CHANGE_UP, SKILL_OCCUR_CHANGE, SKILL_NEW_CHANGE, ITEM_CHANGE, SYSTEM_OPEN } = EventType;
    // The list has to cover whatever draw() reads. SYSTEM_OPEN belongs to it because the corner
    // depends on whether the runes are open.
    drawnBy(this, () => this.draw(), {
      on: [SKILL_CHANGE_UP, SKILL_OCCUR_CHANGE, SKILL_NEW_CHANGE, ITEM_CHANGE, SYSTEM_OPEN],
      attributes: RELEVANT_ATTRIBUTES,
    });
  }

  override refresh(): void {
    const pages = VocationTalentsStr[GlobalData.playerData.vocation] ?? [];
    // Tab 0 keeps its label "General". A vocation without an entry leaves the other three labels
    // empty.
    for (const page of [1, 2, 3]) this.skilltab.setTabBtnLabel(page, pages[page] ?? '');
    this.draw();
  }

  override update(): void {
    const { sourceCell: carried, targetCell: aimed } = DragDropManager.getInstance();
    // Both cells count: moving the same skill from one slot to another changes only the target,
    // yet needs a new text and highlight.
    if (carried === this.carried && aimed === this.aimed) return;
    this.carried = carried;
    this.aimed = aimed;
    this.showDraggedSkill();
  }

  private draw(): void {
    const page = this.skilltab.selectIndex;
    // The general page, 0, has no talents that could change other skills, so it gets an empty list
    // and no text.
    const changed = page ? skillsChangedBy(page) : [];
    this.skillList.setData(skillsOfTalentPage(page));
    this.changes.visible = changed.length > 0;
    this.changes.text = `These talents also change ${changed.join(', ')}.`;
    // Every tab is examined, not just the open one, so that the seals also point to new or
    // improvable skills on the other pages.
    for (let tab = 0; tab < this.skilltab.getLen(); tab++)
      this.skilltab.setSeal(
        tab,
        skillsOfTalentPage(tab).some((skill) => isSkillNew(skill) || hasUpgrade(skill)),
      );
    this.skillPanel.refresh();
    // The sum of the runes and the tip take turns: exactly one of them is visible.
    const hasRunes = services.isOpenById(RUNES_FEATURE_ID);
    this.nodeFuWen.visible = hasRunes;
    this.tip.visible = !hasRunes;
    // Comes after the refresh of the bar, so that the drop targets are set on the slots as they
    // are now.
    this.showDraggedSkill();
  }

  /** While a skill is dragged, highlights the slots that can take it, and says what will happen when it is dropped. */
  private showDraggedSkill(): void {
    const { carried, aimed, skillPanel } = this;
    // A dragged cell without data is treated as if nothing were dragged.
    const skill = carried?.dataSource as LearnedSkill | undefined;
    // The buttons make room for the name and the hint of the dragged skill, and return when the
    // drag ends.
    this.aside.visible = !skill;
    this.mist.visible = !!skill;
    this.title.text = skill?.model.name ?? 'Equip Skills';
    // A reason why the skill can't be used takes precedence; only if there is none does the text
    // describe the drop.
    this.hint.text = skill ? whyNotUsable(skill) || dropText(carried, aimed) : CASTING_ORDER_HINT;
    // In all other cases the targets are cleared, which also removes the highlights left from a
    // drag that has ended.
    if (carried && skill && canEquipSkill(skill)) skillPanel.showDropTargets(carried, aimed);
    else skillPanel.clearDropTargets();
  }

  private onBtnPresetClick(): void {
    LayerManager.showDlgById(DialogName.SkillPreSetDlg);
  }
}

/** Text that says what happens if the dragged skill is dropped there. */
function dropText(carried: DragBase | undefined, aimed: DragBase | undefined): string {
  // A drag that starts on the bar moves a skill already equipped, so the same target gets a
  // different text than for one from the book.
  const isOnBar = carried instanceof SkillSlot;
  const other = aimed instanceof SkillSlot ? aimed.dataSource?.model.name : '';
  // An empty slot is handled first and reads the same for both origins; `index` counts from 0, so
  // index 2 becomes "Put into slot 3".
  if (aimed instanceof SkillSlot && !other) return `Put into slot ${aimed.index + 1}`;
  // Over an occupied slot, a skill from the bar trades places, whereas one from the book takes the
  // place of the other.
  if (other) return isOnBar ? `Swap with ${other}` : `Replace ${other}`;
  // Reached only away from the slots, where letting go removes a skill of the bar, while one from
  // the book still needs a target.
  return isOnBar ? 'Let go to remove it' : 'Drop it on a slot';
}
