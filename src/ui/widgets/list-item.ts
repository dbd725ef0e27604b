import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box } from '../kit/box';

const OUT = -8;

/** A row that shows whether it is selected. Its item is its `dataSource`. */
export class ListItem<Item = unknown> extends MyComponent<Item> {
  /** Shown while the row is selected. A row that has none of its own gets a frame. */
  selectedFlag?: Component;

  set selected(isSelected: boolean) {
    if (isSelected) this.selectedFlag ??= this.addFrame();
    if (this.selectedFlag) this.selectedFlag.visible = isSelected;
  }

  private addFrame(): Component {
    const frame = make(Box, { skin: 'selection' });
    frame.style = { position: 'absolute', left: OUT, right: OUT, top: OUT, bottom: OUT };
    this.append(frame);
    return frame;
  }
}
