/*
 * Turns touches on one slot of the quick bar into casts, uses of an item or drags, and shows what
 * the slot holds. `init` replaces the content: a skill or an item gets an object that draws on the
 * slot's one face, and events about casts, cooldowns and item counts are passed on to it. One
 * finger at a time is followed from its start to its end. A drop doesn't change the slot directly
 * but goes to `QuickBarManager`, whose change event makes the bar call `init` again.
 */
import { CellType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Container } from '../../engine/pictures/sprite';
import type { Touch } from '../../engine/touch/touch';
import { fillParent } from '../../ui/kit/box';
import { UISpineEffectComp } from '../../ui/model/ui-spine-effect-comp';
import { DragBase, DragGroup } from '../../ui/widgets/drag-base';
import type { LearnedSkill } from '../skills/learned-skill';
import { castByHand } from './cast-by-hand';
import { createDraggedSkill } from './dragged-skill';
import { ItemOnBar } from './item-on-bar';
import { QuickBarManager } from './quick-bar-manager';
import { SkillCell } from './skill-cell';
import { SkillOnBar } from './skill-on-bar';

/**
 * Has no `id` at its top level, which is how the code tells it from a skill.
 */
interface ItemData {
  model: { id: string };
}

/** Milliseconds after which a press is no longer a tap. */
const MAX_TAP_MS = 1000;
/** Pixels that the finger may move during a tap. */
const MAX_TAP_DISTANCE = 2;

/**
 * Slot of the quick bar. A tap casts its skill. After a press of half a second, the skill can be dragged to another
 * slot.
 */
export class QuickCell extends DragBase<LearnedSkill | ItemData> {
  cellType: (typeof CellType)[keyof typeof CellType] = CellType.SKILL_CELL;
  index = -1;
  readonly face = make(SkillCell, { skill: undefined });
  /** Called when the player taps an item in the slot. */
  onItemTap?: (id: string) => void;
  /**
   * At most one of `skill` and `item` is set; in an empty slot, both are unset.
   */
  private skill?: SkillOnBar;
  private item?: ItemOnBar;
  private effect?: UISpineEffectComp;
  private finger?: Touch;
  private pressedAt = 0;
  private isTap = false;

  override view = () => this.face;

  constructor(node?: Node) {
    super(node);
    this.dragGroup = DragGroup.SkillSet2;
    // Shorter than `MAX_TAP_MS`: between 0.5 and 1 second the skill is already lifted, but letting
    // go without having moved still casts it.
    this.hold = 0.5;
    this.isPulled = false;
    this.isRound = true;
  }

  override onLoad(): void {
    const { on } = this;
    // Every cast is passed on, not just those of this skill, because the cast of another skill can
    // start the shared cooldown.
    on.addEvent(EventType.SKILL_CDSHOW, (id, shared, status) => this.skill?.onCast(id, shared, status));
    on.addEvent(EventType.SKILL_RESETCD, (id, change) => this.skill?.onCooldownChange(id, change));
    on.addEvent(EventType.SKILL_CDCHNAGE, (id, change) => this.skill?.onCooldownChange(id, change));
    on.addEvent(EventType.ITEM_CD, (id, group) => this.item?.onUse(id, group));
    on.addEvent(EventType.ITEM_CHANGE, (items) => this.item && items.has(this.item.id) && this.item.updateCount());
  }

  set size(size: number) {
    this.face.size = size;
  }

  /** Sets the content of the slot. `null`: the slot is empty. */
  init(data: LearnedSkill | ItemData | null, index: number, cellType = this.cellType): void {
    const { face } = this;
    this.showOrHideEffect(false);
    // An empty slot stores `undefined`, never `null`; the bar compares with that to find the slots
    // that have changed. Only skills can be dragged, items can't.
    Object.assign(this, { index, cellType, dataSource: data ?? undefined, isDragAble: !!data && 'id' in data });
    // The face outlives its content, so the old countdowns and count have to go first. `ItemOnBar`
    // may start a countdown in its constructor, which a later stop would end.
    face.sweep.stop();
    face.charging.stop();
    face.charges = undefined;
    this.skill = this.item = undefined;
    if (!data) face.clear();
    else if ('id' in data) this.skill = new SkillOnBar(data, face);
    else this.item = new ItemOnBar(data.model.id, face);
  }

  /** Shows or hides an effect over the slot that draws the player's attention. */
  showOrHideEffect(isShown: boolean, effectId = ''): void {
    this.effect?.destroy();
    this.effect = isShown ? make(UISpineEffectComp, { spineName: effectId, style: fillParent }) : undefined;
    this.append(this.effect);
  }

  showPrice(): void {
    this.skill?.showPrice();
  }

  /**
   * Also used for the picture of a new skill that flies into its slot.
   */
  override makeCarried(): Container {
    return createDraggedSkill(this.node.width, this.skill?.picture);
  }

  override onItemDrop(from: DragBase): void {
    // Only skills can be dropped, and only on a slot for skills, so the item slot keeps its item.
    if (!(from instanceof QuickCell) || !from.skill || this.cellType !== CellType.SKILL_CELL) return;
    const bar = QuickBarManager.getInstance();
    const dragged = from.skill.skill.id;
    // The skill of this slot goes back to where the dragged one came from; `null` empties that
    // slot. With A in slot 0 dropped on B in slot 1, B is saved for 0, then A for 1, and the
    // second call sends both together.
    bar.saveSkillQuickCellData(from.index, this.skill?.skill.id ?? null, false);
    bar.saveSkillQuickCellData(this.index, dragged, true);
  }

  override onItemDelete(): void {
    if (this.skill) QuickBarManager.getInstance().saveSkillQuickCellData(this.index, null, true);
  }

  override onTouchStart(touch: Touch): void {
    // A second finger is ignored until the first one is released.
    if (this.finger) return;
    this.finger = touch;
    this.pressedAt = touch.time;
    this.isTap = true;
    if (this.canTap) this.face.isHeld = true;
    super.onTouchStart(touch);
  }

  override onTouchMove(touch: Touch): void {
    if (touch !== this.finger) return;
    // A finger that moves isn't held still: its press never counts as too long for a tap.
    if (touch.dx || touch.dy) this.pressedAt = Number.POSITIVE_INFINITY;
    // Measured from the start of the touch, so slow movement adds up. Once too far, the press
    // stays no tap, even if the finger returns.
    if (Math.hypot(touch.x - touch.startX, touch.y - touch.startY) > MAX_TAP_DISTANCE) this.isTap = false;
    super.onTouchMove(touch);
  }

  override onTouchEnd(touch: Touch): void {
    if (touch !== this.finger) return;
    // A still press of 1100 ms fails here. After a movement, the difference is minus infinity, so
    // only the distance counts.
    const isTap = this.isTap && touch.time - this.pressedAt < MAX_TAP_MS;
    super.onTouchEnd(touch);
    this.releaseFinger();
    if (!isTap) return;
    if (this.skill) castByHand(this.skill.skill);
    else if (this.item) this.onItemTap?.(this.item.id);
  }

  override onTouchCancel(touch: Touch): void {
    if (touch !== this.finger) return;
    super.onTouchCancel(touch);
    this.releaseFinger();
  }

  override onDisable(): void {
    super.onDisable();
    // A finger that stayed set after the slot is disabled would make `onTouchStart` turn away
    // later touches.
    this.releaseFinger();
  }

  private get canTap(): boolean {
    // An item reacts to a press only if someone handles its tap; an empty slot never does.
    return !!this.skill || (!!this.item && !!this.onItemTap);
  }

  /**
   * Ends the press, so that the next touch can begin one. Without a finger it changes nothing, so
   * it may be called again.
   */
  private releaseFinger(): void {
    if (this.finger && this.canTap) this.face.isHeld = false;
    this.finger = undefined;
  }
}
