/*
 * Tells the player that a chest held nothing, with a picture of the empty chest above a message
 * and a tip. The content is fixed: the dialog takes no data, and only the backdrop is computed,
 * from the size that the scene passes in.
 */
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { Box, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import './icons';

/**
 * Later shapes cover earlier ones: the gradient, faint corner patches, thin lines, then the dark
 * ground on which the chest stands. Shapes on the right are measured from the width, and the
 * ground from the middle and the lower edge, so they keep their places at other sizes; their own
 * dimensions stay fixed.
 */
const makeBackground = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#39426E', '#6E7BA4', '#B4BCD2') },
  {
    d: `M0 0H120Q44 30 30 110T0 160ZM${width} 0H${width - 90}Q${width - 30} 26 ${width - 20} 90T${width} 130Z`,
    fill: '#FFFFFF',
    alpha: 0.1,
  },
  {
    d: `M0 0Q60 70 0 130M0 0Q90 40 120 0M0 0L76 76M${width} 0Q${width - 46} 54 ${width} 100`,
    line: '#FFFFFF',
    width: 2,
    alpha: 0.5,
  },
  { d: circle(width / 2, height - 34, 190, 26), fill: '#4A5480' },
];

/** Dialog that says that a chest was empty. */
export class FubenNotRewardDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;

  /**
   * The scene comes before the row with the icon, so that the chest is drawn over the backdrop.
   */
  view = () => (
    <Popup
      title="Chest"
      onClose={this.onClickCloseBtn}
      style={{ width: 660 }}
      pageStyle={{ gap: 20, padding: 26, alignItems: 'stretch' }}
    >
      <Box style={{ height: 270 }}>
        <Scene makeDrawing={makeBackground} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 26 }}>
          <Icon icon="chestEmpty" size={200} />
        </Row>
      </Box>
      <Label look="heading" align="center" text="Unfortunately, the chest is empty~" />
      <Label
        color={textColor.vellum.muted}
        align="center"
        wrap
        text="Tip: More team members increase Boss chest drop rates. 5-member parties guarantee Gear drops!"
      />
    </Popup>
  );
}
