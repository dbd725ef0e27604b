/*
 * Builds a row with the item cell, name and effect of a food, and places `children` at its end.
 * The row keeps no selection: the caller passes `isChosen` and changes it in `onChoose`.
 */
import type { Child } from '../../engine/component';
import { plainWords } from '../../engine/texts/plain-words';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { TipsBtnType } from '../../ui/tips/tips-const';
import type { Food } from './foods';

/**
 * Has to fit the row: its height of 104 less 4 of padding leaves 100, so a cell of 80 has 20 to
 * spare.
 */
const CELL_SIZE = 80;

/** Row for a food. A tap on its cell opens the tooltip, with buttons if the player has the item. */
export function FoodRow(props: { food: Food; isChosen: boolean; onChoose: () => void; children?: Child }) {
  const { food, isChosen, onChoose, children } = props;
  const { id, name, effect, item } = food;
  const cell = uiServices.createItemCell(CELL_SIZE);
  cell.init(item, { btnsType: TipsBtnType.Bag });
  return (
    <Row
      name={id}
      skin={isChosen ? 'rowOwn' : 'row'}
      gap={16}
      style={{ height: 104, paddingHorizontal: 16, paddingBottom: 4 }}
      onTap={onChoose}
      isSelected={isChosen}
    >
      {cell}
      <Column grow={1} gap={7}>
        <Label look="heading" text={name} fit />
        <Label look="caption" color={textColor.vellum.muted} text={plainWords(effect)} fit />
      </Column>
      {children}
    </Row>
  );
}
