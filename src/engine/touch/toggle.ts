import { Pressable } from './pressable';

/** Button that is on or off. The component that uses it draws both states. */
export class Toggle extends Pressable {
  private isOn = false;
  /** Called to show whether the toggle is on. */
  renderOn?: (on: boolean) => void;
  /** Called before the player changes the toggle. Returning false prevents the change. */
  onBeforeChange?: (on: boolean) => boolean;
  onChange?: (on: boolean) => void;

  override onTap = () => {
    const on = !this.isOn;
    if (this.onBeforeChange?.(on) !== false) this.change(on);
  };

  get on(): boolean {
    return this.isOn;
  }

  /** Switches the toggle without calling `onChange`. */
  set on(on: boolean) {
    this.isOn = on;
    this.renderOn?.(on);
  }

  /** Switches the toggle and calls `onChange`, even if nothing has changed. */
  change(on: boolean): void {
    this.on = on;
    this.onChange?.(on);
  }
}

/** Group of toggles of which only one is on. */
export class ToggleGroup {
  readonly toggles: Toggle[] = [];
  /** Whether a tap on the selected toggle turns it off. */
  mayBeEmpty = false;
  /** Whether a tap on the selected toggle calls `onSelect` again. */
  repeats = false;
  /** Called before the player changes the selection, with -1 for none. Returning false prevents the change. */
  onBeforeSelect?: (index: number) => boolean;
  /** Called with the index of the selected toggle, or -1 if none is selected. */
  onSelect?: (index: number) => void;
  private chosen = -1;

  add(toggle: Toggle): void {
    const index = this.toggles.push(toggle) - 1;
    toggle.onTap = () => this.handleTap(index);
    toggle.isSelected = () => index === this.chosen;
    toggle.on = index === this.chosen;
  }

  get selected(): number {
    return this.chosen;
  }

  /** Selects a toggle without calling `onSelect`. */
  set selected(index: number) {
    this.chosen = index;
    for (const [i, toggle] of this.toggles.entries()) toggle.on = i === index;
  }

  /** Selects a toggle and calls `onSelect`, even if nothing has changed. */
  select(index: number): void {
    this.selected = index;
    this.onSelect?.(index);
  }

  private handleTap(index: number): void {
    const isOn = index === this.chosen;
    if (isOn && !this.mayBeEmpty && !this.repeats) return;
    const next = isOn && this.mayBeEmpty ? -1 : index;
    if (this.onBeforeSelect?.(next) !== false) this.select(next);
  }
}
