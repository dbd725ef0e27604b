import { Pressable } from './pressable';

/** A button that is on or off. How it looks is up to whoever wears it. */
export class Toggle extends Pressable {
  private isOn = false;
  /** Shows whether it is on. */
  renderOn?: (on: boolean) => void;
  /** Refuses with false what the player asks for. */
  onBeforeChange?: (on: boolean) => boolean;
  onChange?: (on: boolean) => void;

  override onTap = () => {
    const on = !this.isOn;
    if (this.onBeforeChange?.(on) !== false) this.change(on);
  };

  get on(): boolean {
    return this.isOn;
  }

  /** Tells nobody. */
  set on(on: boolean) {
    this.isOn = on;
    this.renderOn?.(on);
  }

  /** Tells it, even when it is nothing new. */
  change(on: boolean): void {
    this.on = on;
    this.onChange?.(on);
  }
}

/** Toggles of which only one is on. */
export class ToggleGroup {
  readonly toggles: Toggle[] = [];
  /** A tap on the one that is on turns it off. */
  mayBeEmpty = false;
  /** A tap on the one that is on is told again. */
  repeats = false;
  /** Refuses with false what the player asks for. */
  onBeforeSelect?: (index: number) => boolean;
  /** −1 when none is on. */
  onSelect?: (index: number) => void;
  private chosen = -1;

  add(toggle: Toggle): void {
    const index = this.toggles.push(toggle) - 1;
    toggle.onTap = () => this.tap(index);
    toggle.isSelected = () => index === this.chosen;
    toggle.on = index === this.chosen;
  }

  get selected(): number {
    return this.chosen;
  }

  /** Tells nobody. */
  set selected(index: number) {
    this.chosen = index;
    for (const [i, toggle] of this.toggles.entries()) toggle.on = i === index;
  }

  /** Tells it, even when it is nothing new. */
  select(index: number): void {
    this.selected = index;
    this.onSelect?.(index);
  }

  private tap(index: number): void {
    const isOn = index === this.chosen;
    if (isOn && !this.mayBeEmpty && !this.repeats) return;
    const next = isOn && this.mayBeEmpty ? -1 : index;
    if (this.onBeforeSelect?.(next) !== false) this.select(next);
  }
}
