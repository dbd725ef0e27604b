import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box, Row } from '../../../ui/kit/box';
import { RoundButton, Title } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';

/** Header of a map that fills the screen, with the name of the map and a close button. */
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
    // The background continues behind the notch.
    <Box skin="mapEdge" style={{ position: 'absolute', left: -10, right: -10, top: -200, bottom: 0 }} />,
    this.txtMapName,
    <RoundButton name="btnClose" side={{ right: 18 }} onTap={() => this.onClose?.()}>
      <SkinPicture skin="cross" />
    </RoundButton>,
  ];
}
