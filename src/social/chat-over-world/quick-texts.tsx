/*
 * Lists the prepared texts from a battleground table as rows, and hands the text of a tapped row
 * to `onPick`; sending it is left to the owner.
 */
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';

/**
 * An entry is a text or a list of parts: `['Help', 'north gate']` reads 'Help, north gate'.
 */
const battlegroundConstTable = table<{ value: readonly (string | readonly string[])[] }>(
  DataFileName.moxiZhanChangConstData,
);

/** Prepared texts for the chat on a battleground. */
const quickTexts = (): string[] =>
  (battlegroundConstTable.get('quickText')?.value ?? []).map((text) => [text].flat().join(', '));

/** List of prepared texts that the player sends with one tap. */
export class QuickTexts extends Column {
  onPick?: (text: string) => void;

  constructor(node?: Node) {
    super(node);
    this.skin = 'page';
    this.node.blocksTouch = true;
    this.style = { paddingHorizontal: 20, paddingVertical: 16, gap: 4 };
  }

  /**
   * Builds the rows anew each time, so the list follows the table's current content.
   */
  onEnable(): void {
    this.replaceChildren(
      quickTexts().map((text) => (
        <Row name={text} style={{ height: 46 }} onTap={() => this.onPick?.(text)}>
          {make(Label, { text, fit: true })}
        </Row>
      )),
    );
  }
}
