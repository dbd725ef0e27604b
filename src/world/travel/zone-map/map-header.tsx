import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box, Row } from '../../../ui/kit/box';
import { RoundButton, Title } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';

/** Above a map that fills the screen: its name, and the button that closes it. */
export class MapHeader extends Row {
  onClose?: () => void;
  private readonly txtMapName = make(Title, { name: 'txtMapName' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 96, justifyContent: 'center' };
  }

  set title(title: string) {
    this.txtMapName.text = title;
  }

  view = () => [
    // Goes on behind the notch.
    <Box skin="mapEdge" style={{ position: 'absolute', left: -10, right: -10, top: -200, bottom: 0 }} />,
    this.txtMapName,
    <RoundButton name="btnClose" side={{ right: 18 }} onTap={() => this.onClose?.()}>
      <SkinPicture skin="cross" />
    </RoundButton>,
  ];
}
