import { SkillControl } from '../../combat/casting/skill-control';
import { isCaster } from '../../combat/own';
import { attackButtonPosition, buttonStyleAt, slotPositions } from '../../combat/quick-bar/button-positions';
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import { SkillManager } from '../../combat/skills/skill-manager';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, fillParent } from '../../ui/kit/box';
import { Medallion } from '../../ui/kit/medallion';
import { Painting } from '../../ui/kit/painting';
import type { DragBase } from '../../ui/widgets/drag-base';
import type { DropArea } from '../../ui/widgets/drag-drop-manager';
import { barBackground } from './bar-background';
import { SkillSlot } from './skill-slot';

const BAR_HEIGHT = 410;
/** Middle of the attack button, from the lower right corner. */
const ATTACK_BUTTON = { x: 96, y: 103 };
/** Maximum distance from the edge of a slot at which a dropped skill still falls into the slot. */
const MAX_DROP_DISTANCE = 24;

const skillInSlot = (slot: number) =>
  SkillManager.getSkill(Number(GlobalData.playerData.skillQuickMap.get(slot)?.skillId));

/** Skill bar on the skill page. Its slots lie around the thumb, as they do in a fight. */
export class SkillBar extends Box implements DropArea {
  private readonly attack = make(Medallion, {
    size: attackButtonPosition.size,
    style: buttonStyleAt(attackButtonPosition, ATTACK_BUTTON),
  });
  readonly slots = slotPositions.map((buttonPosition, i) =>
    make(SkillSlot, { name: `slot${i + 1}`, buttonPosition, style: buttonStyleAt(buttonPosition, ATTACK_BUTTON) }),
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: BAR_HEIGHT };
    this.node.blocksTouch = true;
    this.append([
      <Painting
        style={fillParent}
        makeDrawing={(width, height) => barBackground(width, height, width - ATTACK_BUTTON.x, height - ATTACK_BUTTON.y)}
      />,
      this.attack,
      this.slots,
    ]);
  }

  refresh(): void {
    for (const [i, slot] of this.slots.entries()) slot.init(skillInSlot(i), i);
    // Classes that only cast spells attack with the skill in their first slot.
    const strike = (isCaster() && skillInSlot(0)) || SkillManager.getSkill(SkillControl.BaseAtkId);
    this.attack.skill = strike ? skillPicture(strike) : undefined;
  }

  cellNear(place: { x: number; y: number }): SkillSlot | undefined {
    const away = ({ node }: SkillSlot) => {
      const { x, y } = node.toLocal(place);
      return Math.hypot(x - node.width / 2, y - node.height / 2) - node.width / 2;
    };
    const [nearest] = [...this.slots].sort((a, b) => away(a) - away(b));
    return nearest && away(nearest) <= MAX_DROP_DISTANCE ? nearest : undefined;
  }

  /**
   * Highlights all slots except the one from which a skill is dragged. A skill from the book replaces the one in the
   * slot below the finger.
   */
  showDropTargets(carried: DragBase, aimed: DragBase | undefined): void {
    for (const slot of this.slots) {
      const isTaken = slot === aimed && !!slot.dataSource && !(carried instanceof SkillSlot);
      slot.setDropState(slot === carried ? 'quiet' : isTaken ? 'taken' : 'free');
    }
  }

  clearDropTargets(): void {
    for (const slot of this.slots) slot.setDropState('quiet');
  }
}
