import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { MsgManager } from '../messages/msg-manager';
import type { GiftState } from './gift-state';

/** Button of a reward: leads to where it is earned, claims it, or says that it has been claimed. */
export class ClaimButton extends Row {
  /** Called when the player claims the reward. The button can be busy until the answer comes. */
  onClaim?: (button: Button) => void;
  /** Leads to where the reward is earned. `undefined`: the button can't lead there. */
  onGo?: () => void;
  goText = 'Go';
  /** Text in place of the button, for rewards that nobody can earn sooner. */
  waitsFor = '';
  /** The button stands in a row of a list, where only rewards that can be claimed are highlighted. */
  private isSmall = false;
  private readonly button = make(Button, {
    style: { flexGrow: 1 },
    onRefuse: () => MsgManager.showText('Earn this gift first'),
  });
  private readonly wait = make(Label, {
    name: 'waitsFor',
    look: 'small',
    color: textColor.vellum.muted,
    wrap: true,
    align: 'center',
    style: { flexGrow: 1 },
  });
  private readonly mark = (
    <Row name="claimed" gap={6}>
      <Icon icon="done" size={36} />
      <Label look="heavy" color={textColor.vellum.good} text="Claimed" />
    </Row>
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: 80, justifyContent: 'center' };
    this.append([this.button, this.mark, this.wait]);
  }

  set size(size: 'small') {
    this.isSmall = true;
    this.button.size = size;
    this.wait.style = { flexGrow: 0, width: 112 };
  }

  /** State of the reward. Set it after all other properties. */
  set state(state: GiftState) {
    const { button, mark, wait, onGo } = this;
    const isReady = state === 'claimable';
    mark.visible = state === 'claimed';
    // Rows of a list have no button that does nothing.
    wait.text = this.waitsFor || (this.isSmall && !onGo ? 'Incomplete' : '');
    wait.visible = state === 'open' && !!wait.text;
    button.visible = !mark.visible && !wait.visible;
    button.name = isReady ? 'btnClaim' : 'btnGo';
    button.text = isReady ? 'Claim' : onGo ? this.goText : 'Incomplete';
    button.look = isReady || !this.isSmall ? 'primary' : 'secondary';
    button.active = isReady || !!onGo;
    button.onTap = isReady ? () => this.onClaim?.(button) : onGo;
  }
}
