import { SafeAreaAdapterComp } from '../../../core/safe-area';
import { make } from '../../../engine/make';
import { Box, Row } from '../../../ui/kit/box';
import { Title } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';

/** The upper edge of a map that fills the screen: its name, and the button that closes it. */
export class MapHeader extends SafeAreaAdapterComp {
  onClose?: () => void;
  override margin = 0;
  private readonly txtMapName = make(Title, { name: 'txtMapName' });

  set title(title: string) {
    this.txtMapName.text = title;
  }

  view = () => {
    this.node.blocksTouch = true;
    this.style = {
      position: 'absolute',
      left: 0,
      right: 0,
      height: 96,
      alignItems: 'center',
      justifyContent: 'center',
    };
    return [
      // Goes on behind the notch.
      <Box skin="mapEdge" style={{ position: 'absolute', left: -10, right: -10, top: -200, bottom: 0 }} />,
      this.txtMapName,
      <Row
        name="btnClose"
        skin="roundButton"
        justify="center"
        style={{ position: 'absolute', right: 18, top: 14, width: 60, height: 60 }}
        onTap={() => this.onClose?.()}
      >
        <SkinPicture skin="cross" />
      </Row>,
    ];
  };
}
