import { CellType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { fillParent } from '../../ui/kit/box';
import { DragDropManager } from '../../ui/widgets/drag-drop-manager';
import { combatServices } from '../services';
import type { LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import { AttackButton } from './attack-button';
import { type ButtonPosition, buttonStyleAt, itemSlotPosition, slotPositions } from './button-positions';
import { flyToSlots } from './new-skills';
import { QuickCell } from './quick-cell';

const createCell = (place: ButtonPosition, name: string): QuickCell =>
  make(QuickCell, { name, size: place.size, style: buttonStyleAt(place) });

const skillInSlot = (slot: number): LearnedSkill | null =>
  SkillManager.getSkill(Number(GlobalData.playerData.skillQuickMap.get(slot)?.skillId));

/**
 * Skill buttons on the main screen, in reach of the right thumb: the attack button, and round it ten slots for skills.
 */
export class MainQuickCellUI extends MyComponent {
  private readonly attack = make(AttackButton, { name: 'btnAttack' });
  private readonly cells = slotPositions.map((place, i) => createCell(place, `skill${i}`));
  /** Indexes of the slots whose skills can't be cast now. */
  private blockedSlots: readonly number[] = [];
  private readonly item = createCell(itemSlotPosition, 'quickItem');

  override view = () => {
    this.style = fillParent;
    return [this.item, this.cells, this.attack];
  };

  override onLoad(): void {
    const { on } = this;
    this.item.onItemTap = (id) => combatServices.useItem(id);
    on.addEvent(EventType.SKILL_CHANGE_UP, this.refresh, this);
    on.addEvent(EventType.SKILL_PRESET_USE, this.refresh, this);
    on.addEvent(EventType.SKILL_OCCUR_CHANGE, this.updateSlots, this);
    on.addEvent(EventType.NEWSKILL_ANI, (skills) => flyToSlots(skills, this.cells, this.node));
    on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_currMp]) for (const cell of this.cells) cell.showPrice();
    });
    on.addEvent(EventType.RELEASE_CONDITION_CHANGED, (slots) => {
      this.blockedSlots = slots;
    });
    this.refresh();
  }

  override update(): void {
    const { prioritySkill } = SkillManager.getInstance();
    // Without a target, almost no skill can be cast: the whole bar would flicker between two enemies.
    const blocked = GlobalData.playerData.targetId ? this.blockedSlots : [];
    const isCarrying = DragDropManager.getInstance().sourceCell instanceof QuickCell;
    for (const { face, dataSource, index, node } of this.cells) {
      face.isBlocked = blocked.includes(index);
      face.isQueued = !!dataSource && 'id' in dataSource && prioritySkill.includes(dataSource.id);
      face.isDropTarget = isCarrying && !dataSource;
      // Touches on an empty slot go to the ground below.
      node.ignoresTouch = !isCarrying && !dataSource;
    }
  }

  private refresh(): void {
    for (const [i, cell] of this.cells.entries()) cell.init(skillInSlot(i), i);
    const [item] = GlobalData.playerData.itemBarMap.keys();
    this.item.visible = item !== undefined;
    if (item) this.item.init({ model: { id: item } }, 0, CellType.ITEM_CELL);
    this.attack.refresh();
  }

  /** Updates the slots that have changed. Other slots keep their cooldowns. */
  private updateSlots(): void {
    for (const [i, cell] of this.cells.entries()) {
      const skill = skillInSlot(i);
      if (cell.dataSource !== (skill ?? undefined)) cell.init(skill, i);
    }
    this.attack.refresh();
  }
}
