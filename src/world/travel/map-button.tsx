import { EventType } from '../../core/events/event-type';
import { SafeAreaAdapterComp } from '../../core/safe-area';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Opens the map, until the main screen has a small one to tap. It stands left of the main screen's own buttons. */
export class MapButton extends SafeAreaAdapterComp {
  override margin = 12;

  view = () => (
    <Column
      name="openMap"
      align="center"
      style={{ width: 84 }}
      onTap={() => LayerManager.showDlgById(DialogName.MapShowDlg)}
    >
      <Box skin="activity" justify="center" align="center" style={{ width: 62, height: 62 }}>
        <Icon icon="map" size={46} />
      </Box>
      <Box style={{ marginTop: -5 }}>
        <Label look="bar" color={textColor.ink.text} text="Map" />
      </Box>
    </Column>
  );

  override onLoad(): void {
    this.style = { position: 'absolute', right: 102 };
    this.visible = false;
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.visible = true;
    });
  }
}
