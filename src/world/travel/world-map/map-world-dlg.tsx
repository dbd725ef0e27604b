import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { turnPage } from '../../../ui/kit/turn-page';
import { Tab } from '../../../ui/widgets/tab';
import { Continent } from './continent';
import { MapBuLuoView } from './map-bu-luo-view';

const WEST_TAB = 1;

/** World map with both continents, for travelling to other zones. */
export class MapWorldDlg extends BaseDialog {
  private readonly mapNode = make(Continent, { name: 'mapNode' });
  private readonly buluoNode = make(MapBuLuoView, { name: 'buluoNode' });
  private readonly tab = make(Tab, { tabs: ['To East Continent\u200b\u200b', 'To West Continent\u200b\u200b'] });
  private touchedAt = 0;

  view = () => (
    <DialogFrame title="World Map" onClose={this.onClickCloseBtn} tabs={this.tab} pageStyle={{ padding: 16 }}>
      <Row skin="sea" grow={1} justify="center">
        {this.mapNode}
        {this.buluoNode}
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    this.tab.getBtnNode(0)!.label = 'button_eTab';
    this.tab.getBtnNode(WEST_TAB)!.label = 'button_wTab';
    this.tab.bindSelectHandler((index) => this.onChangeTab(index));
  }

  /** Opens the map with the player's own continent. */
  override refresh(): void {
    const index = ConfigManager.getPlayerZhenYing() === 2 ? WEST_TAB : 0;
    this.tab.selectIndexWithoutNotify(index);
    this.openContinent(index);
  }

  private onChangeTab(index: number): void {
    this.touchedAt = turnPage(this.openContinent(index).node, this.touchedAt);
  }

  private openContinent(index: number): Continent {
    const shown = index === WEST_TAB ? this.buluoNode : this.mapNode;
    for (const continent of [this.mapNode, this.buluoNode]) continent.visible = continent === shown;
    shown.refresh();
    return shown;
  }
}
