/*
 * Shows one skill and, for the strength skill, a way to the NPC with the quest that raises it.
 * `refresh` stores the skill it is given and fills the controls that `view` lays out. Later
 * redraws come from `drawnBy` without an argument and use the stored skill, while the acceptable
 * quests are read anew from the player's data. The button leaves the popup through
 * `goToQuestGiver`, which works from the same stored skill.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { taskTable } from '../../hud/tasks/task-tables';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { BonFireSkillCell } from './bon-fire-skill-cell';
import { type BonfireSkill, effectTexts, isHighestSkillLevel, questThatRaises } from './bonfire-skills';
import { STRENGTH_SKILL } from './bonfire-tables';

/** Index of the main screen's tab that shows the world. */
const WORLD_TAB = 2;
/** NPC who offers quests for the bonfire if the table names no quest. */
const DEFAULT_QUEST_GIVER = 'N1008006';

/** Popup about a skill of the bonfire: what it does, and the quest that raises it. */
export class BonFireSkillInfoDlgUI extends BaseDialog<BonfireSkill> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private skill?: BonfireSkill;
  private readonly cell = make(BonFireSkillCell, { size: 108 });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtLevel = make(Label, { name: 'level', color: textColor.vellum.muted });
  private readonly effect = make(RichText, { name: 'effect', align: 'center' });
  private readonly more = make(RichText, { name: 'more', look: 'caption', align: 'center' });
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'Go',
    look: 'primary',
    size: 'small',
    style: { width: 160 },
    onTap: () => this.goToQuestGiver(),
  });
  private readonly noQuest = make(Label, { color: textColor.vellum.muted, text: 'No available quests currently' });
  private readonly quests = (
    <Row justify="center" style={{ alignSelf: 'stretch', minHeight: 72 }}>
      {[this.btnGo, this.noQuest]}
    </Row>
  );

  view = () => (
    <Popup title="Bonfire Skill" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch', gap: 20 }}>
      <Row gap={24}>
        {this.cell}
        <Column gap={8} grow={1}>
          {[this.txtName, this.txtLevel]}
        </Column>
      </Row>
      <Panel style={{ gap: 12, paddingVertical: 20 }}>{[this.effect, this.more]}</Panel>
      {this.quests}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Quest events can change the result of `questThatRaises`, and the player's level enters the
    // bonus that `effectTexts` computes, so both must redraw an open popup.
    drawnBy(this, () => this.refresh(), {
      on: [EventType.TASK_ADD_ACCEPT, EventType.TASK_ADD, EventType.TASK_REMOVE],
      attributes: [NET_ATT.net_lv],
    });
  }

  /**
   * The default keeps the last skill when a redraw passes nothing. Before a first skill has
   * arrived, nothing is filled in.
   */
  override refresh(skill = this.skill): void {
    this.skill = skill;
    if (!skill) return;
    // Skills with a single text leave `more` empty, which hides the second line below.
    const [effect, more = ''] = effectTexts(skill);
    const isDone = isHighestSkillLevel(skill);
    this.cell.row = skill;
    this.txtName.text = skill.name;
    this.txtLevel.text = `Lv: ${skill.lv}${isDone ? ' · Max Lv' : ''}`;
    this.effect.text = HtmlUtils.addOutline(effect);
    // The second text says how to raise the skill.
    this.more.visible = !!more && !isDone;
    this.more.text = HtmlUtils.addOutline(more);
    const hasQuest = !!questThatRaises(skill);
    // The row shows only for the strength skill, above level 1 and below its highest level. Inside
    // it, `hasQuest` shows either the button or the label, not both.
    this.quests.visible = skill.id === STRENGTH_SKILL && skill.lv > 1 && !isDone;
    this.btnGo.visible = hasQuest;
    this.noQuest.visible = !hasQuest;
  }

  private goToQuestGiver(): void {
    const { skill } = this;
    if (!skill) return;
    // The quest is looked up at the tap, so it is one that can be accepted at that moment. If no
    // NPC is found, the dialogs still close and the world tab opens, but no command is run.
    const giver = skill.otherpar.length
      ? taskTable.get(questThatRaises(skill) ?? '')?.acceptNpcId
      : DEFAULT_QUEST_GIVER;
    this.close();
    LayerManager.instance?.closeDlg(DialogName.BonFireDlg);
    EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: WORLD_TAB });
    if (giver) CmdUtils.doCmdOption(['npc', giver]);
  }
}
