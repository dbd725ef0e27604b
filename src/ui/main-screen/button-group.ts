import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { swell } from '../kit/gestures';
import { ButtonEntry } from './button-entry';
import { type MainButton, mainButtons } from './main-buttons';

type Rows = readonly (readonly [name: string, row: MainButton])[];

export const buttonsAt = (wanted: MainButton['place']): Rows =>
  mainButtons.entries().filter(([, { place = 'edge' }]) => place === wanted);

/** Buttons that come and go with what the game has to offer. */
export abstract class ButtonGroup extends MyComponent {
  protected readonly entries = [...this.rows()]
    .sort(([, a], [, b]) => a.order - b.order)
    .map(([name, row]) => new ButtonEntry(name, row, () => this.arrange()));

  protected abstract rows(): Rows;

  override onLoad(): void {
    this.on.addEvent(EventType.SYSTEM_CLOSE, this.refresh, this);
    this.on.addEvent(EventType.MAP_ENTER, this.refresh, this);
    // Some ask the server whether they are shown.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, this.refresh, this);
    for (const entry of this.entries)
      for (const event of entry.row.asks ?? []) this.on.addEvent(event, () => void entry.refresh());
    this.refresh();
  }

  /** Some have come or gone. */
  protected arrange(): void {
    for (const { button, isShown } of this.entries) button.visible = isShown;
  }

  refresh(): void {
    for (const entry of this.entries) void entry.refresh();
  }

  /** A new function is told to the player first, and its button appears when that has been seen. */
  present(system: string): void {
    for (const entry of this.entries) if (entry.row.system === system) void this.greet(entry);
  }

  private async greet(entry: ButtonEntry): Promise<void> {
    await entry.refresh();
    if (entry.isShown && this.isValid) swell(this.wayTo(entry).node);
  }

  /** What the player touches to find it. */
  protected wayTo({ button }: ButtonEntry): Component {
    return button;
  }
}
