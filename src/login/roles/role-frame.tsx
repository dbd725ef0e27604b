import { SafeAreaAdapterComp } from '../../core/safe-area';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Title } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';

/** Frame of the dialogs to create and choose a character: a title, an optional close button, and the content. */
export class RoleFrame extends SafeAreaAdapterComp {
  private readonly words = new Title();
  private readonly btnClose = make(Row, { skin: 'roundButton', justify: 'center', visible: false });
  private readonly content = make(Column, { gap: 14, style: { width: '100%', maxWidth: 860, paddingHorizontal: 12 } });

  constructor(node?: Node) {
    super(node);
    this.margin = 40;
    this.style = { position: 'absolute', left: 0, right: 0, top: 40, bottom: 26, justifyContent: 'center' };
    this.btnClose.style = { position: 'absolute', right: 0, width: 60, height: 60 };
    this.btnClose.children = <SkinPicture skin="cross" />;
    this.content.children = (
      <Row justify="center" style={{ height: 60 }}>
        {this.words}
        {this.btnClose}
      </Row>
    );
    this.append(this.content);
  }

  set title(title: string) {
    this.words.text = title;
  }

  set onClose(close: (() => void) | undefined) {
    // The back key taps the button that has this name.
    this.btnClose.name = close ? 'btnClose' : '';
    this.btnClose.visible = !!close;
    this.btnClose.onTap = close;
  }

  override set children(children: Child) {
    this.content.children = children;
  }
}
