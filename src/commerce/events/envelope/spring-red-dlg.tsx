import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
import { MainUI } from '../../../hud/main-ui';
import { ask } from '../../../net/ask';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { motion } from '../../../ui/kit/appear';
import { Box, Row, whole } from '../../../ui/kit/box';
import { breathe, swell } from '../../../ui/kit/gestures';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { pour } from '../../../ui/kit/pour';
import { textColor } from '../../../ui/kit/theme';
import type { Feast } from '../feast';
import { coin, envelope, flap, glow } from './envelope';

const SIZE = { width: 470, height: 640 } as const;
const FLAP = 274;
const RIM = 12;
const SEAL = 176;
/** Wider than the envelope by this on each side. */
const GLOW = 200;
const light = { position: 'absolute', left: -GLOW, right: -GLOW, top: -GLOW, bottom: -GLOW } as const;
/** Seconds in which the flap swings up, and until the envelope has gone. */
const [SWING, GONE] = [0.2, 0.5];

/** A red envelope in the dark. There is nothing else to do but to open it. */
export class SpringRedDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly flap = make(Painting, { name: 'flap', makeDrawing: flap });
  private readonly word = make(Label, { look: 'title', color: textColor.ink.title, text: 'Open' });
  private readonly coin = (
    <Row justify="center" style={whole}>
      <Painting makeDrawing={coin} style={whole} />
      {this.word}
    </Row>
  );
  private readonly seal = make(Box, {
    name: 'button_open',
    style: { width: SEAL, height: SEAL },
    children: this.coin,
    onTap: () => this.open(),
  });

  constructor(private readonly message: NonNullable<Feast['envelope']>['open']) {
    super();
  }

  view = () => {
    this.flap.node.setSize(SIZE.width, FLAP);
    // It swings round its upper edge, which lies a little lower than its box begins.
    this.flap.node.pivot.y = this.flap.node.y = RIM;
    return (
      <Box style={SIZE}>
        {[<Painting makeDrawing={glow} style={light} />, <Painting makeDrawing={envelope} style={whole} />, this.flap]}
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: SIZE.height * 0.33 }}>
          {this.seal}
        </Row>
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: SIZE.height * 0.63 }}>
          <Label look="title" color={textColor.ink.title} text="A gift for you" />
        </Row>
      </Box>
    );
  };

  override onLoad(): void {
    super.onLoad();
    breathe(this.word.node, this);
  }

  private open(): void {
    const close = () => this.close();
    ask(this, this.message, {}, () => this.unfold(), close);
  }

  private unfold(): void {
    GlobalData.playerData.isHaveRedPacket = false;
    this.seal.visible = false;
    move(this.flap.node.scale, this)
      .to(motion.isReduced ? 0 : SWING, { y: -0.8 }, 'sineInOut')
      .call(() => this.empty())
      .delay(GONE - SWING)
      .call(() => this.close())
      .start();
  }

  /** What was in it flies into his purse. */
  private empty(): void {
    const purse = MainUI.instance?.node.find('bGold');
    if (!purse) return;
    const from = { node: this.flap.node, x: SIZE.width / 2, y: 0 };
    pour('boundGems', from, { node: purse, x: purse.width / 2, y: purse.height / 2 }, () => swell(purse));
  }
}
