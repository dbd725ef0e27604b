import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Column, Row } from '../../ui/kit/box';
import { Input } from '../../ui/kit/form';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Creates a narrow text field, several of which fit in a row. */
export const createField = (placeholder: string): Input =>
  make(Input, {
    name: placeholder,
    placeholder,
    style: { height: 52, paddingHorizontal: 8, flexGrow: 1, flexBasis: 0 },
  });

/** Layout of an editor page: the list of entries on the left, the fields of the selected entry beside it. */
export const EditorLayout = ({ list, children }: { list: Child; children: Child }) => (
  <Row gap={16} grow={1} style={{ alignItems: 'stretch' }}>
    <Column gap={8} style={{ width: 210 }}>
      {list}
    </Column>
    <ScrollView style={{ flexGrow: 1, flexBasis: 0, margin: -6 }} contentStyle={{ gap: 10, padding: 6 }}>
      {children}
    </ScrollView>
  </Row>
);

/** Row of fields that belong together, with a title above. */
export const FieldRow = ({ title, children }: { title?: string; children?: Child }) => (
  <Column gap={4}>
    {title && <Label look="small" color={textColor.vellum.muted} text={title} />}
    <Row gap={8}>{children}</Row>
  </Column>
);
