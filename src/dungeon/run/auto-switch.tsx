import { FightControl } from '../../combat/casting/fight-control';
import '../../combat/quick-bar/icons';
import { buttonStyleAt } from '../../combat/quick-bar/button-positions';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { textColor } from '../../ui/kit/theme';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';

/** Position of the button above the potion, within reach of both thumbs. */
const BUTTON_POSITION = { size: 78, left: 359, up: 66 };
/** Height of the button with the text below it. */
const BUTTON_HEIGHT = BUTTON_POSITION.size + 12;

/** Button that switches auto-battle on and off in dungeons. */
export class AutoSwitch extends MyComponent {
  private readonly medallion = make(Medallion, { size: BUTTON_POSITION.size, icon: 'auto' });
  private readonly state = make(Label, { look: 'bar', color: textColor.ink.text });

  override view = () => {
    this.style = buttonStyleAt(BUTTON_POSITION);
    return (
      <Column
        name="btnAuto"
        align="center"
        style={{ width: BUTTON_POSITION.size, height: BUTTON_HEIGHT }}
        onTap={() => this.toggleAutoBattle()}
      >
        {this.medallion}
        <Row style={{ position: 'absolute', bottom: 0 }}>{this.state}</Row>
      </Column>
    );
  };

  override onLoad(): void {
    this.on.addEvent(EventType.FUBEN_AUTOFIGHT_CHANGE, this.refresh, this);
    this.refresh();
  }

  private toggleAutoBattle(): void {
    runUnlessAfk(() => FightControl.getInstance().changeFubenAutoFight(!GlobalData.playerData.isFubenAutoFight));
  }

  private refresh(): void {
    const { isFubenAutoFight } = GlobalData.playerData;
    this.medallion.ground = isFubenAutoFight ? 'skillWind' : 'skillAttack';
    this.medallion.node.alpha = isFubenAutoFight ? 1 : 0.75;
    // Auto-battle is on at the start. The text names the current state, so that players who want auto-battle don't
    // switch it off by mistake.
    this.state.text = isFubenAutoFight ? 'Auto' : 'Manual';
  }
}
