/*
 * Shows a caption above a value and copies the value on a tap. The value's label is the one place
 * where the text is kept: the `text` setter writes it and sets the button to match, and `copy`
 * reads it back.
 */
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';

/** Row with a name or code and a button that copies the text. */
export class CopyLine extends Row {
  private readonly heading = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly value = make(Label, { name: 'value', look: 'heading', fit: true });
  private readonly btnCopy = make(Button, {
    name: 'btnCopy',
    text: 'Copy',
    size: 'small',
    style: { width: 130 },
    onTap: () => this.copy(),
    onRefuse: () => MsgManager.showText('Nothing to copy yet'),
  });

  constructor(node?: Node) {
    super(node);
    this.gap = 16;
    // The labels and the button are made by field initialisers, which run once `super` has
    // returned, so they can't be added earlier.
    this.append([
      <Column gap={8} grow={1}>
        {this.heading}
        {this.value}
      </Column>,
      this.btnCopy,
    ]);
  }

  set title(title: string) {
    this.heading.text = title;
  }

  /**
   * An empty text turns the button off, so there is no copying of nothing.
   */
  set text(text: string) {
    this.value.text = text;
    this.btnCopy.active = !!text;
  }

  private copy(): void {
    GameUtils.Copy(this.value.text);
    MsgManager.showText('Copied');
  }
}
