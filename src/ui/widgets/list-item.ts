import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box } from '../kit/box';

const FRAME_OFFSET = -8;

/** Row that shows whether it is selected. Its item is `dataSource`. */
export class ListItem<Item = unknown> extends MyComponent<Item> {
  /** Component that is visible while the row is selected. Default: a frame. */
  selectedFlag?: Component;

  set selected(isSelected: boolean) {
    if (isSelected) this.selectedFlag ??= this.addFrame();
    if (this.selectedFlag) this.selectedFlag.visible = isSelected;
  }

  private addFrame(): Component {
    const frame = make(Box, { skin: 'selection' });
    frame.style = {
      position: 'absolute',
      left: FRAME_OFFSET,
      right: FRAME_OFFSET,
      top: FRAME_OFFSET,
      bottom: FRAME_OFFSET,
    };
    this.append(frame);
    return frame;
  }
}
