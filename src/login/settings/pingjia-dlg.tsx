import { MyUtils } from '../../core/my-utils';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { NativeManager } from '../platform/native-manager';

const STAR_COUNT = 10;
/** Seconds for which the player sees the chosen stars before the app store opens. */
const RATING_SHOWN_SECONDS = 0.4;

/** Dialog in which the player rates the game, and which then opens the game's page in the app store. */
export class PingjiaDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly stars = Array.from({ length: STAR_COUNT }, (_, i) => (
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
    this.lightStars(0);
  }

  private rate(count: number): void {
    this.lightStars(count);
    this.node.ignoresTouch = true;
    this.scheduleOnce(() => {
      NativeManager.showAppRating();
      this.onClickCloseBtn();
    }, RATING_SHOWN_SECONDS);
  }

  private lightStars(count: number): void {
    for (const [i, star] of this.stars.entries()) MyUtils.setAllGray(star.node, i >= count);
  }
}
