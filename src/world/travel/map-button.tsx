import { EventType } from '../../core/events/event-type';
import { SafeAreaAdapterComp } from '../../core/safe-area';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { EdgeButton } from '../../ui/kit/edge-button';

/** Opens the map, until the main screen has a small one to tap. It stands left of the main screen's own buttons. */
export class MapButton extends SafeAreaAdapterComp {
  override margin = 12;

  view = () => (
    <EdgeButton name="openMap" icon="map" text="Map" onTap={() => LayerManager.showDlgById(DialogName.MapShowDlg)} />
  );

  override onLoad(): void {
    this.style = { position: 'absolute', right: 102 };
    this.visible = false;
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.visible = true;
    });
  }
}
