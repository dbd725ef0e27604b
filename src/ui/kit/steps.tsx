import { Column, Row } from './box';
import { Label } from './label';
import { ListRow } from './list-row';

/** Numbered instructions. `inRows`: each has a row of its own, for pages with little else on them. */
export const Steps = ({ texts, inRows }: { texts: readonly string[]; inRows?: boolean }) => (
  <Column gap={inRows ? 12 : 16} style={{ alignSelf: 'stretch' }}>
    {texts.map((text, index) => {
      const step = [
        <Row skin="knob" justify="center" style={{ width: 40, height: 40 }}>
          <Label look="heavy" text={`${index + 1}`} />
        </Row>,
        <Label text={text} wrap />,
      ];
      return inRows ? <ListRow>{step}</ListRow> : <Row gap={16}>{step}</Row>;
    })}
  </Column>
);
