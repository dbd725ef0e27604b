/*
 * Shows a character's skill sets as tappable cells, three to a row, and reports the index of the
 * tapped one. The panel doesn't remember the choice: showSets rebuilds the cells, so the highlight
 * moves only when the caller passes a new index.
 */
import type { Node } from '../../../engine/node';
import { Box, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { color, textColor } from '../../../ui/kit/theme';

const SKILL_SET_COLUMNS = 3;

/** Panel in which the player chooses one of a character's skill sets. */
export class SetChoice extends Box {
  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { alignSelf: 'stretch', flexWrap: 'wrap', padding: 5 };
    this.visible = false;
  }

  /**
   * Indexes count from 0 but button names from 1: the cell btnPreSet_3 calls choose with 2.
   */
  showSets(names: readonly string[], chosen: number, choose: (set: number) => void): void {
    this.visible = true;
    this.replaceChildren(
      names.map((text, set) => (
        <Row
          name={`btnPreSet_${set + 1}`}
          style={{ width: `${100 / SKILL_SET_COLUMNS}%`, height: 60, padding: 4 }}
          onTap={() => choose(set)}
        >
          <Row grow={1} skin={set === chosen ? 'segmentOn' : 'segmentOff'} justify="center" style={{ height: 52 }}>
            <Label look="heavy" color={set === chosen ? color.ink8 : textColor.vellum.muted} text={text} fit />
          </Row>
        </Row>
      )),
    );
  }
}
