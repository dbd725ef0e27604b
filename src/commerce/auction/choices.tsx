import { Box, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';

interface Choice {
  text: string;
  /** Colour of the text; `undefined`: the default colour. */
  color?: string;
}

interface ChoicesProps {
  name: string;
  choices: readonly Choice[];
  chosen: number;
  /** Number of choices in each row. */
  columns: number;
  onChoose: (index: number) => void;
}

/** Grid of texts, one of which is chosen. */
export const Choices = ({ name, choices, chosen, columns, onChoose }: ChoicesProps) => (
  <Box name={name} skin="sunk" style={{ flexWrap: 'wrap', alignSelf: 'stretch', padding: 5 }}>
    {choices.map(({ text, color: own }, i) => (
      <Row
        name={text}
        style={{ width: `${Math.floor(10000 / columns) / 100}%`, height: 60, padding: 4 }}
        onTap={() => onChoose(i)}
        isSelected={i === chosen}
      >
        <Row grow={1} skin={i === chosen ? 'segmentOn' : 'segmentOff'} justify="center" style={{ height: 52 }}>
          <Label look="heavy" color={own ?? (i === chosen ? color.ink8 : textColor.vellum.muted)} text={text} fit />
        </Row>
      </Row>
    ))}
  </Box>
);
