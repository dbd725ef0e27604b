/*
 * Lets the player arrange the quick bar by dragging: a slot takes a skill from the list, swaps
 * with another slot, or loses its skill. The skill in a slot is its `dataSource`. Each change is
 * made twice, on display through `init` and in the record through `QuickBarManager`, and the two
 * must stay in step. Where a change touches two slots, the first save passes `false` and the last
 * one `true`, and both reach the server as one request.
 */
import { VocationTalentType } from '../../core/constants/codes';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Container } from '../../engine/pictures/sprite';
import { Pressable } from '../../engine/touch/pressable';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Rate } from '../../ui/kit/rate';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { DragBase, DragGroup } from '../../ui/widgets/drag-base';
import { createDraggedSkill } from '../quick-bar/dragged-skill';
import { QuickBarManager } from '../quick-bar/quick-bar-manager';
import { SkillCell } from '../quick-bar/skill-cell';
import { skillPicture } from '../quick-bar/skill-on-bar';
import { combatServices } from '../services';
import { AUTO_CAST_SKILL_TYPE, type LearnedSkill } from '../skills/learned-skill';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** A skill is put into a slot, and has to leave its old one. */
    SKILL_QUICK_CELL_REMOVE: [skillId: number];
  }
}

const { Common } = VocationTalentType;

/**
 * A skill without an `ascription` belongs to the common page, which `canEquipSkill` accepts
 * whatever page is in use.
 */
export const talentPageOf = ({ model }: Pick<LearnedSkill, 'model'>): number => model.ascription ?? Common;

/** Whether the character has learned the skill and its talent page is in use. */
export const canEquipSkill = (skill: LearnedSkill): boolean =>
  skill.lv > 0 && [Common, combatServices.talentPage()].includes(talentPageOf(skill));

/** Whether the skill can be put into the quick bar. Racial abilities can't. */
export const fitsQuickBar = ({ model }: LearnedSkill): boolean => !model.skillSwitch && !model.zhongzuId;

/**
 * Slot in the skill window, where the player arranges the quick bar. Skills are dragged here from the list of skills or
 * from another slot.
 */
export class SkillSetCell extends DragBase<LearnedSkill> {
  /**
   * Position in the quick bar, -1 until `init` is given one. Changes are saved under it, so a slot
   * needs its index before it can take a drop.
   */
  index = -1;
  /** Whether the skill can be dragged. `false` where the slot is only shown. */
  draggable = true;
  protected readonly face = make(SkillCell, { skill: undefined, isDropTarget: true });
  protected readonly level = make(Rate, { look: 'none' });
  protected readonly skillName = make(Label, { name: 'skillName', look: 'bar', color: textColor.ink.text });

  override view = () => [
    this.face,
    this.level,
    <Row justify="center" style={{ position: 'absolute', left: -30, right: -30, bottom: -20 }}>
      {this.skillName}
    </Row>,
  ];

  constructor(node?: Node) {
    super(node);
    this.dragGroup = DragGroup.SkillSet1;
    this.isRound = true;
    this.node.addComponent(Pressable).onTap = () => this.onTap();
  }

  override onLoad(): void {
    this.on.addEvent(EventType.SKILL_QUICK_CELL_REMOVE, (id) => {
      // The slot that holds the moved skill empties itself. Slots in another drag group keep
      // theirs.
      if (this.dragGroup === DragGroup.SkillSet1 && this.dataSource?.id === id) this.init(null);
    });
  }

  set size(size: number) {
    this.face.size = size;
  }

  /** Sets the skill in the slot. `null`: the slot is empty. */
  init(skill: LearnedSkill | null, index = -1): void {
    // Without an index the slot keeps its position: after `init(null)`, slot 3 is empty but still
    // slot 3.
    if (index >= 0) this.index = index;
    this.dataSource = skill ?? undefined;
    this.isDragAble = !!skill && this.draggable;
    this.face.skill = skill ? skillPicture(skill) : undefined;
    // This concerns the face only: `onItemDrop` accepts a skill on a filled slot too.
    this.face.isDropTarget = !skill;
    this.face.isAuto = skill?.type === AUTO_CAST_SKILL_TYPE;
    this.level.visible = !!skill;
    this.level.text = `${skill?.lv ?? ''}`;
    this.skillName.text = skill?.model.name ?? '';
  }

  override makeCarried(): Container {
    return createDraggedSkill(this.node.width, this.dataSource && skillPicture(this.dataSource));
  }

  override onItemDrop(from: DragBase): void {
    const skill = from.dataSource as LearnedSkill | undefined;
    if (!skill || this.dragGroup !== DragGroup.SkillSet1) return;
    // A skill from the list is placed here and the list stays as it is; between two slots the
    // skills change places.
    if (from.dragGroup === DragGroup.Skill) this.equip(skill);
    else if (from instanceof SkillSetCell) this.swapSkills(from, skill);
  }

  override onItemDelete(): void {
    QuickBarManager.getInstance().saveSkillQuickCellData(this.index, null, true);
    this.init(null);
  }

  /**
   * Keeps a skill from lying in two slots. With 10001 in slot 3 and a drop on slot 5, slot 3 is
   * emptied first, then slot 5 is filled. A different skill that lay in slot 5 is overwritten.
   */
  private equip(skill: LearnedSkill): void {
    if (!canEquipSkill(skill)) {
      const page = VocationTalentsStr[GlobalData.playerData.vocation]?.[talentPageOf(skill)] ?? '';
      MsgManager.showText(`The [${page}] talent is not enabled and cannot be assembled!`);
      return;
    }
    const bar = QuickBarManager.getInstance();
    const before = bar.getQuickAuIndexById(skill.id);
    if (before >= 0) {
      // Has to come before `init` below. If the skill already lies in this very slot, the event
      // empties this slot too, and `init` then fills it again; in the other order it would end up
      // empty.
      EventCenter.instance.emit(EventType.SKILL_QUICK_CELL_REMOVE, skill.id);
      bar.saveSkillQuickCellData(before, null, false);
    }
    this.init(skill);
    bar.saveSkillQuickCellData(this.index, skill.id, true);
  }

  /** Swaps the skills of two slots. */
  private swapSkills(from: SkillSetCell, skill: LearnedSkill): void {
    const bar = QuickBarManager.getInstance();
    // Kept before `init` overwrites it. Dragging 10001 from slot 3 to an empty slot 4 makes this
    // `null`, so slot 3 is saved as empty and slot 4 as 10001.
    const own = this.dataSource ?? null;
    from.init(own);
    bar.saveSkillQuickCellData(from.index, own?.id ?? null, false);
    this.init(skill);
    bar.saveSkillQuickCellData(this.index, skill.id, true);
  }

  private onTap(): void {
    const skill = this.dataSource;
    if (!skill) return;
    skill.btnShow = true;
    LayerManager.showDlgById(DialogName.SkillInfoDlgUI, { roleSkillModel: skill, onlyshow: false });
  }
}
