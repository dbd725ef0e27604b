import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { swell } from '../kit/animations';
import { ButtonEntry } from './button-entry';
import { type MainButton, mainButtons } from './main-buttons';

type ButtonRows = readonly (readonly [name: string, row: MainButton])[];

export const buttonsAt = (wanted: MainButton['place']): ButtonRows =>
  mainButtons.entries().filter(([, { place = 'edge' }]) => place === wanted);

/** Group of buttons that appear and disappear with what the game offers. */
export abstract class ButtonGroup extends MyComponent {
  protected readonly entries = [...this.buttonRows()]
    .sort(([, a], [, b]) => a.order - b.order)
    .map(([name, row]) => new ButtonEntry(name, row, () => this.arrangeButtons()));

  protected abstract buttonRows(): ButtonRows;

  override onLoad(): void {
    this.on.addEvent(EventType.SYSTEM_CLOSE, this.refresh, this);
    this.on.addEvent(EventType.MAP_ENTER, this.refresh, this);
    // Some buttons ask the server whether they should be visible.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, this.refresh, this);
    for (const entry of this.entries)
      for (const event of entry.row.asks ?? []) this.on.addEvent(event, () => void entry.refresh());
    this.refresh();
  }

  /** Called when buttons should appear or disappear. */
  protected arrangeButtons(): void {
    for (const { button, isShown } of this.entries) button.visible = isShown;
  }

  refresh(): void {
    for (const entry of this.entries) void entry.refresh();
  }

  /** Shows the button of a new feature. Called after the player was told about the feature. */
  showNewButton(system: string): void {
    for (const entry of this.entries) if (entry.row.system === system) void this.showAndSwell(entry);
  }

  private async showAndSwell(entry: ButtonEntry): Promise<void> {
    await entry.refresh();
    if (entry.isShown && this.isValid) swell(this.buttonLeadingTo(entry).node);
  }

  /** Returns the button that the player has to tap to reach an entry. */
  protected buttonLeadingTo({ button }: ButtonEntry): Component {
    return button;
  }
}
