import type { Child } from '../../../engine/component';
import type { Style } from '../../../engine/flex';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { Row } from '../../../ui/kit/box';
import { dressScroller } from '../../../ui/kit/scroll';

/** Two lists of lines. More than a phone has room for scroll together. */
export function sideBySide(lists: Child, style: Style = {}): ScrollView {
  const children = (
    <Row gap={12} align="stretch" style={style}>
      {lists}
    </Row>
  );
  const view = make(ScrollView, { style: { flexShrink: 1 }, children });
  dressScroller(view, 'page');
  return view;
}
