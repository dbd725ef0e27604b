import { FightControl } from '../../combat/casting/fight-control';
import '../../combat/quick-bar/icons';
import { styleAt } from '../../combat/quick-bar/places';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { textColor } from '../../ui/kit/theme';
import { whileFree } from '../../ui/messages/while-free';

/** Above the potion, where either thumb reaches it. */
const PLACE = { size: 78, left: 359, up: 66 };
/** With the word below it. */
const TOUCH = PLACE.size + 12;

/** In runs the player decides whether his character fights by himself. */
export class AutoSwitch extends MyComponent {
  private readonly medallion = make(Medallion, { size: PLACE.size, icon: 'auto' });
  private readonly state = make(Label, { look: 'bar', color: textColor.ink.text });

  override view = () => {
    this.style = styleAt(PLACE);
    return (
      <Column name="btnAuto" align="center" style={{ width: PLACE.size, height: TOUCH }} onTap={() => this.turn()}>
        {this.medallion}
        <Row style={{ position: 'absolute', bottom: 0 }}>{this.state}</Row>
      </Column>
    );
  };

  override onLoad(): void {
    this.on.addEvent(EventType.FUBEN_AUTOFIGHT_CHANGE, this.refresh, this);
    this.refresh();
  }

  private turn(): void {
    whileFree(() => FightControl.getInstance().changeFubenAutoFight(!GlobalData.playerData.isFubenAutoFight));
  }

  private refresh(): void {
    const { isFubenAutoFight } = GlobalData.playerData;
    this.medallion.ground = isFubenAutoFight ? 'skillWind' : 'skillAttack';
    this.medallion.node.alpha = isFubenAutoFight ? 1 : 0.75;
    // It starts switched on: whoever read "Auto" there and wanted it turned it off.
    this.state.text = isFubenAutoFight ? 'Auto' : 'Manual';
  }
}
