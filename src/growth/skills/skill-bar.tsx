import { SkillControl } from '../../combat/casting/skill-control';
import { isCaster } from '../../combat/own';
import { attackPlace, slotPlaces, styleAt } from '../../combat/quick-bar/places';
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import { SkillManager } from '../../combat/skills/skill-manager';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, whole } from '../../ui/kit/box';
import { Medallion } from '../../ui/kit/medallion';
import { Painting } from '../../ui/kit/painting';
import type { DragBase } from '../../ui/widgets/drag-base';
import type { CellKeeper } from '../../ui/widgets/drag-drop-manager';
import { duskField } from './dusk-field';
import { SkillSlot } from './skill-slot';

const HEIGHT = 410;
/** The middle of the attack button, from the lower right corner. */
const THUMB = { x: 96, y: 103 };
/** A skill that falls no further than this from the rim of a slot is meant for it. */
const SLACK = 24;

const skillIn = (slot: number) => SkillManager.getSkill(Number(GlobalData.playerData.skillQuickMap.get(slot)?.skillId));

/** The slots of the quick bar, round the thumb as they lie in a fight. */
export class SkillBar extends Box implements CellKeeper {
  private readonly attack = make(Medallion, { size: attackPlace.size, style: styleAt(attackPlace, THUMB) });
  readonly slots = slotPlaces.map((place, i) =>
    make(SkillSlot, { name: `slot${i + 1}`, place, style: styleAt(place, THUMB) }),
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: HEIGHT };
    this.node.blocksTouch = true;
    this.append([
      <Painting
        style={whole}
        makeDrawing={(width, height) => duskField(width, height, width - THUMB.x, height - THUMB.y)}
      />,
      this.attack,
      this.slots,
    ]);
  }

  refresh(): void {
    for (const [i, slot] of this.slots.entries()) slot.init(skillIn(i), i);
    // Who only casts strikes with his first slot.
    const strike = (isCaster() && skillIn(0)) || SkillManager.getSkill(SkillControl.BaseAtkId);
    this.attack.skill = strike ? skillPicture(strike) : undefined;
  }

  cellNear(place: { x: number; y: number }): SkillSlot | undefined {
    const away = ({ node }: SkillSlot) => {
      const { x, y } = node.toLocal(place);
      return Math.hypot(x - node.width / 2, y - node.height / 2) - node.width / 2;
    };
    const [nearest] = [...this.slots].sort((a, b) => away(a) - away(b));
    return nearest && away(nearest) <= SLACK ? nearest : undefined;
  }

  /** All slots but the one from which something is carried call for it. Over one of them the book's skill replaces. */
  summon(carried: DragBase, aimed: DragBase | undefined): void {
    for (const slot of this.slots) {
      const isTaken = slot === aimed && !!slot.dataSource && !(carried instanceof SkillSlot);
      slot.summon(slot === carried ? 'quiet' : isTaken ? 'taken' : 'free');
    }
  }

  rest(): void {
    for (const slot of this.slots) slot.summon('quiet');
  }
}
