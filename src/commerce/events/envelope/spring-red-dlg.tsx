import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import { MainUI } from '../../../hud/main-ui';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { startPulse, swell } from '../../../ui/kit/animations';
import { motion } from '../../../ui/kit/appear';
import { Box, fillParent, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { pourIcons } from '../../../ui/kit/pour';
import { textColor } from '../../../ui/kit/theme';
import type { Feast } from '../feast';
import { coin, envelope, flap, glow } from './envelope';

const ENVELOPE_SIZE = { width: 470, height: 640 } as const;
const FLAP_HEIGHT = 274;
const FLAP_TOP = 12;
const SEAL_SIZE = 176;
/** Pixels by which the glow extends beyond the envelope on each side. */
const GLOW_MARGIN = 200;
const glowStyle = {
  position: 'absolute',
  left: -GLOW_MARGIN,
  right: -GLOW_MARGIN,
  top: -GLOW_MARGIN,
  bottom: -GLOW_MARGIN,
} as const;
/** Seconds in which the flap opens, and until the dialog closes. */
const [OPEN_SECONDS, CLOSE_SECONDS] = [0.2, 0.5];

/** Dialog with a red envelope, a gift that the player can only open. */
export class SpringRedDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly flap = make(Painting, { name: 'flap', makeDrawing: flap });
  private readonly word = make(Label, { look: 'title', color: textColor.ink.title, text: 'Open' });
  private readonly coin = (
    <Row justify="center" style={fillParent}>
      <Painting makeDrawing={coin} style={fillParent} />
      {this.word}
    </Row>
  );
  private readonly seal = make(Box, {
    name: 'button_open',
    style: { width: SEAL_SIZE, height: SEAL_SIZE },
    children: this.coin,
    onTap: () => this.openEnvelope(),
  });

  constructor(private readonly message: NonNullable<Feast['envelope']>['open']) {
    super();
  }

  view = () => {
    this.flap.node.setSize(ENVELOPE_SIZE.width, FLAP_HEIGHT);
    // The flap turns round its upper edge, which lies a little below the top of the drawing.
    this.flap.node.pivot.y = this.flap.node.y = FLAP_TOP;
    return (
      <Box style={ENVELOPE_SIZE}>
        {[
          <Painting makeDrawing={glow} style={glowStyle} />,
          <Painting makeDrawing={envelope} style={fillParent} />,
          this.flap,
        ]}
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: ENVELOPE_SIZE.height * 0.33 }}>
          {this.seal}
        </Row>
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: ENVELOPE_SIZE.height * 0.63 }}>
          <Label look="title" color={textColor.ink.title} text="A gift for you" />
        </Row>
      </Box>
    );
  };

  override onLoad(): void {
    super.onLoad();
    startPulse(this.word.node, this);
  }

  private openEnvelope(): void {
    const close = () => this.close();
    sendRequest(this, this.message, {}, () => this.openFlap(), close);
  }

  private openFlap(): void {
    GlobalData.playerData.isHaveRedPacket = false;
    this.seal.visible = false;
    animate(this.flap.node.scale, this)
      .to(motion.isReduced ? 0 : OPEN_SECONDS, { y: -0.8 }, 'sineInOut')
      .call(() => this.pourGift())
      .delay(CLOSE_SECONDS - OPEN_SECONDS)
      .call(() => this.close())
      .start();
  }

  /** Lets the gift fly to the player's money on the main screen. */
  private pourGift(): void {
    const purse = MainUI.instance?.node.find('bGold');
    if (!purse) return;
    const from = { node: this.flap.node, x: ENVELOPE_SIZE.width / 2, y: 0 };
    pourIcons('boundGems', from, { node: purse, x: purse.width / 2, y: purse.height / 2 }, () => swell(purse));
  }
}
