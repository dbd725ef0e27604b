import { MyUtils } from '../../core/my-utils';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { NativeManager } from '../platform/native-manager';

const STARS = 10;
/** Seconds in which the player sees what he has given. */
const PAUSE = 0.4;

/** Asks the player how he likes the game, and leads him to its page in the store. */
export class PingjiaDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly stars = Array.from({ length: STARS }, (_, i) => (
    <Row name={`star${i + 1}`} justify="center" style={{ width: 56, height: 72 }} onTap={() => this.rate(i + 1)}>
      <Icon icon="levelUp" size={50} />
    </Row>
  ));

  view = () => (
    <Popup title="RATE US" onClose={this.onClickCloseBtn}>
      <Label look="popup" text="Please rate us in App Store!" />
      <Row style={{ marginHorizontal: -10 }}>{this.stars}</Row>
    </Popup>
  );

  override refresh(): void {
    this.light(0);
  }

  private rate(count: number): void {
    this.light(count);
    this.node.ignoresTouch = true;
    this.scheduleOnce(() => {
      NativeManager.showAppRating();
      this.onClickCloseBtn();
    }, PAUSE);
  }

  private light(count: number): void {
    for (const [i, star] of this.stars.entries()) MyUtils.setAllGray(star.node, i >= count);
  }
}
