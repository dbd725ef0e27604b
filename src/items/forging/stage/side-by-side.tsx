import type { Child } from '../../../engine/component';
import type { Style } from '../../../engine/flex';
import { make } from '../../../engine/make';
import { Row } from '../../../ui/kit/box';
import { LongList } from '../../../ui/kit/long-list';

/** Puts two lists beside each other. If the screen is too low for them, they scroll together. */
export function sideBySide(lists: Child, style: Style = {}): LongList {
  const children = (
    <Row gap={12} align="stretch" style={style}>
      {lists}
    </Row>
  );
  return make(LongList, { style: { flexShrink: 1 }, children });
}
