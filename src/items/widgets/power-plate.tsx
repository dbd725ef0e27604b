/*
 * Shows the player's power and keeps it current. Loading sets the number at once, and later
 * attribute changes let it run to the new value. Both read the amount from the player's data, not
 * from the event.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Row } from '../../ui/kit/box';
import { Counter } from '../../ui/kit/counter';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const { net_zhanli } = NET_ATT;
const ownPower = (): number => GlobalData.playerData.getNetNumber(net_zhanli);

/**
 * Plate at the character's feet with the player's power. The number counts up when the power rises. A tap calls
 * `onTap`.
 */
export class PowerPlate extends MyComponent {
  /**
   * Read when the view is built: without it the plate has no arrow and ignores taps.
   */
  onTap?: () => void;
  /**
   * Kept outside `view`, so that a rebuilt view holds the same counter.
   */
  private readonly power = make(Counter, { size: 26 });

  override view = () => (
    <Row name="btnAttr" justify="center" onTap={this.onTap} style={{ height: 60, marginBottom: -6 }}>
      <Row skin="pill" gap={8} style={{ height: 48, paddingHorizontal: 16 }}>
        <Icon icon="power" size={34} />
        <Label look="caption" color={textColor.ink.muted} text="Power" />
        {this.power}
        {!!this.onTap && <SkinPicture skin="more" tint={textColor.ink.hint} />}
      </Row>
    </Row>
  );

  override onLoad(): void {
    // The format is set before the first amount, so that the number has its separators from the
    // start.
    this.power.format = (amount) => amount.toLocaleString('en');
    this.refresh();
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      // Changes to other attributes don't start the counter.
      if (changes[net_zhanli]) this.power.runTo(ownPower());
    });
  }

  /** Shows the current power without counting up. */
  refresh(): void {
    this.power.amount = ownPower();
  }
}
